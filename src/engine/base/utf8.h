#pragma once

// Texts are UTF-8, where a letter may take several bytes. Whether this one is not its first.
constexpr bool ContinuesLetter(char byte) { return (byte & 0xC0) == 0x80; }
