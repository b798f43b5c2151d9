#pragma once

#include <filesystem>
#include <stdexcept>

#include "bitmap.h"

struct CannotWrite : std::runtime_error {
  using runtime_error::runtime_error;
};

// QOI, "the quite OK image format": packs well enough and is read faster than PNG. Alpha stays premultiplied.
void WriteQoi(const Bitmap& bitmap, const std::filesystem::path& file);
Bitmap ReadQoi(const std::filesystem::path& file);
