#include "engine/base/digest.h"

#include <openssl/evp.h>

#include <algorithm>
#include <cctype>
#include <stdexcept>

namespace {

std::string Digest(std::string_view text, const EVP_MD* kind) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  if (!EVP_Digest(text.data(), text.size(), digest, &size, kind, nullptr)) throw std::runtime_error("no such digest");
  std::string hex;
  for (unsigned i = 0; i < size; ++i) {
    hex += "0123456789abcdef"[digest[i] >> 4];
    hex += "0123456789abcdef"[digest[i] & 15];
  }
  return hex;
}

}  // namespace

std::string Sha256(std::string_view text) { return Digest(text, EVP_sha256()); }
std::string MD5Hash::GetMd5Hash(std::string_view text) { return Digest(text, EVP_md5()); }

bool MD5Hash::VerifyMd5Hash(std::string_view text, std::string_view hash) {
  return std::ranges::equal(GetMd5Hash(text), hash, [](char a, unsigned char b) { return a == std::tolower(b); });
}
