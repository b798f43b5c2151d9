#include "engine/system/folders.h"

namespace {

std::filesystem::path& Content() {
  static std::filesystem::path folder = CONTENT_FOLDER;
  return folder;
}

}  // namespace

const std::filesystem::path& AssetsFolder() {
  static const std::filesystem::path folder = ASSETS_FOLDER;
  return folder;
}

const std::filesystem::path& ContentFolder() { return Content(); }

void UseContentFolder(std::filesystem::path folder) { Content() = std::move(folder); }
