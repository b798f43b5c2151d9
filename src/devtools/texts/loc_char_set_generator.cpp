#include "devtools/texts/loc_char_set_generator.h"

namespace devtools {

void LocCharSetGenerator::WriteAllCharacters(const std::vector<int>& langIndexList, Callback<> onCompleted,
                                             std::filesystem::path file) {
  completionValue = static_cast<int>(langIndexList.size());
  Completed = std::move(onCompleted);
  filePath = std::move(file);
}

void LocCharSetGenerator::ThreadDone(const BuildListThreadObject& worker) {
  ++completedThread;
  finalStringList.insert(finalStringList.end(), worker.stringList.begin(), worker.stringList.end());
  if (completedThread >= completionValue) Completed();
}

}  // namespace devtools
