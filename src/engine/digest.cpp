/*
 * Hashes with OpenSSL and writes each byte as two digits, the high half first: 0xAF becomes "af".
 */
#include "engine/digest.h"

#include <openssl/sha.h>

std::string Sha256(std::string_view text) {
  unsigned char digest[SHA256_DIGEST_LENGTH];
  SHA256(reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest);
  std::string hex;
  for (const unsigned char byte : digest) {
    hex += "0123456789abcdef"[byte >> 4];
    hex += "0123456789abcdef"[byte & 15];
  }
  return hex;
}
