#include "engine/system/folders.h"

const std::filesystem::path& AssetsFolder() {
  static const std::filesystem::path folder = ASSETS_FOLDER;
  return folder;
}

const std::filesystem::path& ContentFolder() {
  static const std::filesystem::path folder = CONTENT_FOLDER;
  return folder;
}
