#pragma once

#include <string>

// A large number in three digits, where more have no room: "1.23M". What follows them is cut off.
std::string ShortNumber(double value);
