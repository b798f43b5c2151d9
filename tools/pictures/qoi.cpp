/*
 * Writes and reads bitmaps in the QOI format, a lossless coding that describes each pixel by the
 * ones before it. Writer and reader both keep the last colour and a table of 64 colours seen, and
 * update them by the same rules while they go along. Any change to the start values, the slot
 * formula or the moment of an update must therefore be made on both sides, or the colours drift
 * apart.
 */
#include "qoi.h"

#include <array>
#include <fstream>
#include <stdexcept>
#include <string>

namespace {

constexpr char Magic[] = "qoif";
constexpr size_t HeaderSize = 14;
constexpr std::array<uint8_t, 8> End = {0, 0, 0, 0, 0, 0, 0, 1};

struct Rgba {
  uint8_t r = 0, g = 0, b = 0, a = 255;
  friend bool operator==(const Rgba&, const Rgba&) = default;
  // The place of a colour in the table of seen ones. Opaque black gives 255 * 11 = 2805, which
  // leaves 53.
  size_t Slot() const { return (r * 3 + g * 5 + b * 7 + a * 11) % 64; }
};

Rgba FromPixel(uint32_t pixel) {
  return {static_cast<uint8_t>(pixel >> 16), static_cast<uint8_t>(pixel >> 8), static_cast<uint8_t>(pixel),
          static_cast<uint8_t>(pixel >> 24)};
}

uint32_t ToPixel(Rgba c) { return uint32_t{c.a} << 24 | uint32_t{c.r} << 16 | uint32_t{c.g} << 8 | c.b; }

// Highest byte first, whatever the machine's own order: 300 becomes 0, 0, 1, 44.
void AddNumber(std::vector<uint8_t>& bytes, uint32_t number) {
  for (int shift = 24; shift >= 0; shift -= 8) bytes.push_back(static_cast<uint8_t>(number >> shift));
}

// Tries the short forms first: one byte for tiny steps, two for steps in which red and blue follow
// green, then four for a whole colour. Only the five-byte form carries alpha, so a change of alpha
// must take it.
void AddChange(std::vector<uint8_t>& bytes, Rgba from, Rgba to) {
  const auto add = [&](auto... values) { (bytes.push_back(static_cast<uint8_t>(values)), ...); };
  if (from.a != to.a) return add(0xFF, to.r, to.g, to.b, to.a);
  // The differences wrap round at 256, so going from 255 to 1 counts as 2. The reader adds in
  // bytes and wraps the same way.
  const auto red = static_cast<int8_t>(to.r - from.r), green = static_cast<int8_t>(to.g - from.g),
             blue = static_cast<int8_t>(to.b - from.b);
  const int redToGreen = red - green, blueToGreen = blue - green;
  const auto within = [](int value, int limit) { return value >= -limit && value < limit; };
  if (within(red, 2) && within(green, 2) && within(blue, 2))
    return add(0x40 | (red + 2) << 4 | (green + 2) << 2 | (blue + 2));
  if (within(green, 32) && within(redToGreen, 8) && within(blueToGreen, 8))
    return add(0x80 | (green + 32), (redToGreen + 8) << 4 | (blueToGreen + 8));
  add(0xFE, to.r, to.g, to.b);
}

}  // namespace

void WriteQoi(const Bitmap& bitmap, const std::filesystem::path& file) {
  std::vector<uint8_t> bytes(Magic, Magic + 4);
  bytes.reserve(bitmap.pixels.size());
  AddNumber(bytes, static_cast<uint32_t>(bitmap.width));
  AddNumber(bytes, static_cast<uint32_t>(bitmap.height));
  bytes.insert(bytes.end(), {4, 0});

  std::array<Rgba, 64> seen{};
  // A new Rgba is opaque, but the format starts its table with clear black. The last colour does
  // start opaque.
  for (Rgba& colour : seen) colour.a = 0;
  Rgba last;
  int repeats = 0;
  const auto endRun = [&] {
    if (repeats > 0) bytes.push_back(static_cast<uint8_t>(0xC0 | (repeats - 1)));
    repeats = 0;
  };
  for (const uint32_t pixel : bitmap.pixels) {
    const Rgba colour = FromPixel(pixel);
    if (colour == last) {
      // A run ends at 62, written as 0xFD. Longer ones would give 0xFE and 0xFF, which mark whole
      // colours.
      if (++repeats == 62) endRun();
      continue;
    }
    // The waiting run belongs before this pixel, so it is written before anything else is.
    endRun();
    if (seen[colour.Slot()] == colour) {
      bytes.push_back(static_cast<uint8_t>(colour.Slot()));
    } else {
      seen[colour.Slot()] = colour;
      AddChange(bytes, last, colour);
    }
    last = colour;
  }
  endRun();
  bytes.insert(bytes.end(), End.begin(), End.end());

  std::ofstream out(file, std::ios::binary);
  out.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
  if (!out.flush()) throw std::runtime_error("cannot write " + file.string());
}

// A file that is missing or cut short makes the checked access in next throw std::out_of_range.
Bitmap ReadQoi(const std::filesystem::path& file) {
  std::ifstream in(file, std::ios::binary);
  const std::vector<char> bytes(std::istreambuf_iterator<char>(in), {});
  size_t at = 4;
  const auto next = [&]() -> uint8_t { return static_cast<uint8_t>(bytes.at(at++)); };
  const auto number = [&] {
    uint32_t value = 0;
    for (int i = 0; i < 4; ++i) value = value << 8 | next();
    return static_cast<int>(value);
  };
  const int width = number();
  Bitmap bitmap(width, number());

  // Skips the last two header bytes, the number of channels and the colour space.
  at = HeaderSize;
  std::array<Rgba, 64> seen{};
  for (Rgba& colour : seen) colour.a = 0;
  Rgba colour;
  int repeats = 0;
  for (uint32_t& pixel : bitmap.pixels) {
    if (repeats > 0) {
      --repeats;
    } else {
      const uint8_t tag = next();
      // Tested before the others, because the two highest bits of these tags are those of a run.
      if (tag >= 0xFE) {
        colour.r = next(), colour.g = next(), colour.b = next();
        if (tag == 0xFF) colour.a = next();
      } else if (tag >> 6 == 0) {
        colour = seen[tag];
      } else if (tag >> 6 == 1) {
        colour.r += (tag >> 4 & 3) - 2, colour.g += (tag >> 2 & 3) - 2, colour.b += (tag & 3) - 2;
      } else if (tag >> 6 == 2) {
        const int green = (tag & 63) - 32;
        const uint8_t others = next();
        // Red and blue are stored as their distance from green's step. The bytes A5 79 give green
        // 5, red 5 + 7 - 8 = 4 and blue 5 + 9 - 8 = 6.
        colour.r += green + (others >> 4) - 8, colour.g += green, colour.b += green + (others & 15) - 8;
      } else {
        // The tag holds the length less one, since this pixel is the first of the run.
        repeats = tag & 63;
      }
      seen[colour.Slot()] = colour;
    }
    pixel = ToPixel(colour);
  }
  return bitmap;
}
