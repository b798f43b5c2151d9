#pragma once

#include <string>
#include <string_view>

// Digests of a text as lowercase hexadecimal digits. MD5 only marks a value; what must be safe takes SHA-256.
std::string Sha256(std::string_view text);
std::string Md5(std::string_view text);
