#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/log.h"
#include "engine/system/preferences.h"
#include "robot/temporary_folder.h"

// Preferences in a folder of their own, and what the log said meanwhile.
class StoredPlayer : public testing::Test {
 protected:
  StoredPlayer() {
    folder = robot::MakeTemporaryFolder();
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
