#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

// A colour with straight alpha. Written as in CSS: Colour(0x2E1B3C).
struct Colour {
  uint8_t r = 255;
  uint8_t g = 255;
  uint8_t b = 255;
  uint8_t a = 255;

  constexpr Colour() = default;
  constexpr explicit Colour(uint32_t rgb, uint8_t alpha = 255)
      : r(static_cast<uint8_t>(rgb >> 16)), g(static_cast<uint8_t>(rgb >> 8)), b(static_cast<uint8_t>(rgb)), a(alpha) {}

  // From "FFC02E" or "#FFC02E", with two more digits for its alpha if need be. Nothing for any other text.
  static std::optional<Colour> Read(std::string_view text);

  constexpr uint32_t Rgb() const { return uint32_t{r} << 16 | uint32_t{g} << 8 | b; }
  constexpr Colour WithAlpha(float alpha) const { return Colour(Rgb(), static_cast<uint8_t>(alpha * 255 + 0.5f)); }
  friend constexpr bool operator==(const Colour&, const Colour&) = default;
};
