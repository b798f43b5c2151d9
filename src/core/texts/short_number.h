#pragma once

#include <cstdint>
#include <string>

// A large number in three digits, where more have no room: "1.23M". What follows them is cut off.
std::string ShortNumber(double value);

// Without its decimals. What a sum of floats falls short of a whole number is none.
int64_t WholePart(double value);
