#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/callback.h"

namespace devtools {

// A request for all characters that some languages use, as a font sheet would need them. Our glyphs are drawn when they
// are first shown, so the request is only recorded: no worker is started and no file is written.
class LocCharSetGenerator {
 public:
  // Gathers the texts of one language.
  struct BuildListThreadObject {
    BuildListThreadObject(int language, Callback<BuildListThreadObject&> onCompleted)
        : index(language), Completed(std::move(onCompleted)) {}

    void BuildListThread() { Completed(*this); }

    int index;
    std::vector<std::string> stringList;
    Callback<BuildListThreadObject&> Completed;
  };

  void WriteAllCharacters(const std::vector<int>& langIndexList, Callback<> onCompleted, std::filesystem::path file);
  void ThreadDone(const BuildListThreadObject& worker);  // Not from two threads at once.

  int completedThread = 0;
  int completionValue = 0;  // How many workers are expected.
  std::filesystem::path filePath;
  std::vector<std::string> finalStringList;
  Callback<> Completed;
};

}  // namespace devtools
