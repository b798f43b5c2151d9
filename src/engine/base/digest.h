#pragma once

#include <string>
#include <string_view>

// Digests of a text as lowercase hexadecimal digits.
std::string Sha256(std::string_view text);

// Only marks a value; what must be safe takes SHA-256.
namespace MD5Hash {
std::string GetMd5Hash(std::string_view text);
bool VerifyMd5Hash(std::string_view text, std::string_view hash);  // Its letters may be capitals.
}  // namespace MD5Hash
