#include "devtools/online/reports.h"

#include "engine/base/log.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_debugging.h"

namespace devtools {

std::string FlagText(bool flag) { return flag ? "True" : "False"; }

void ShowOnScreen(const std::string& line) { GoogleMusts::Debugging().LogTextAppendLine(line); }

Callback<bool> FlagOnScreen(std::string words) {
  return [words = std::move(words)](bool flag) { ShowOnScreen(words + FlagText(flag)); };
}

Callback<bool> FlagInLog(std::string words) {
  return [words = std::move(words)](bool flag) { LogInfo(words + FlagText(flag)); };
}

}  // namespace devtools
