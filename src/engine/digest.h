#pragma once

#include <string>
#include <string_view>

// SHA-256 of the text, as 64 lowercase hexadecimal digits.
std::string Sha256(std::string_view text);
