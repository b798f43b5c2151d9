#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/log.h"
#include "engine/system/preferences.h"

// Preferences in a folder of their own, and what the log said meanwhile.
class StoredPlayer : public testing::Test {
 protected:
  StoredPlayer() {
    // In memory where that is possible: hundreds of saves would wait for the disk.
    const std::filesystem::path memory = "/dev/shm";
    const bool hasMemory = access(memory.c_str(), W_OK) == 0;
    std::string name = (hasMemory ? memory : std::filesystem::temp_directory_path()) / "picnic-XXXXXX";
    folder = mkdtemp(name.data());
    Preferences::Get().Open(file = folder / "preferences.txt");
    SetLogListener([this](LogLevel level, const std::string& line) {
      if (level != LogLevel::Info) warnings.push_back(line);
    });
  }
  ~StoredPlayer() override {
    SetLogListener({});
    Preferences::Get().Open({});
    std::filesystem::remove_all(folder);
  }

  int FilesNamed(const std::string& word) const {
    int count = 0;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
      count += entry.path().filename().string().find(word) != std::string::npos;
    }
    return count;
  }

  std::filesystem::path folder, file;
  std::vector<std::string> warnings;
};
