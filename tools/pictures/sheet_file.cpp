/*
 * Turns bitmaps into QOI files and back, swapping red and blue on the way because cairo and the
 * format order their bytes differently. The swap is its own inverse, so one function serves both
 * directions and a bitmap that is written and read again has its old pixels.
 */
#include "sheet_file.h"

#define QOI_IMPLEMENTATION
#include <qoi.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace {

constexpr int Channels = 4;

// Between cairo's order of the bytes and the file's, either way.
uint32_t SwapRedAndBlue(uint32_t pixel) { return (pixel & 0xFF00FF00) | (pixel >> 16 & 0xFF) | (pixel & 0xFF) << 16; }

}  // namespace

void WriteQoi(const Bitmap& bitmap, const std::filesystem::path& file) {
  std::vector<uint32_t> pixels(bitmap.pixels.size());
  std::ranges::transform(bitmap.pixels, pixels.begin(), SwapRedAndBlue);
  const qoi_desc header{static_cast<unsigned>(bitmap.width), static_cast<unsigned>(bitmap.height), Channels, QOI_SRGB};
  // The library counts what it meant to write, also on a full disk.
  const auto size = static_cast<uintmax_t>(qoi_write(file.c_str(), pixels.data(), &header));
  // A result of 0 means that the library failed outright. Comparing with the size on disk catches
  // a file that was cut short.
  if (size == 0 || std::filesystem::file_size(file) != size) throw CannotWrite("cannot write " + file.string());
}

Bitmap ReadQoi(const std::filesystem::path& file) {
  qoi_desc header{};
  // The library allocates with malloc, so the pointer is released with free, also when a later
  // line throws.
  const std::unique_ptr<void, void (*)(void*)> bytes(qoi_read(file.c_str(), &header, Channels), std::free);
  if (!bytes) throw std::runtime_error("cannot read " + file.string());
  Bitmap bitmap(static_cast<int>(header.width), static_cast<int>(header.height));
  const auto* pixels = static_cast<const uint32_t*>(bytes.get());
  std::transform(pixels, pixels + bitmap.pixels.size(), bitmap.pixels.begin(), SwapRedAndBlue);
  return bitmap;
}
