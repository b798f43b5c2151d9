#include "engine/base/colour.h"

#include <charconv>

std::optional<Colour> Colour::Read(std::string_view text) {
  if (text.starts_with('#')) text.remove_prefix(1);
  uint32_t value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
  if (error != std::errc() || end != text.data() + text.size()) return {};
  if (text.size() == 6) return Colour(value);
  if (text.size() == 8) return Colour(value >> 8, static_cast<uint8_t>(value));
  return {};
}
