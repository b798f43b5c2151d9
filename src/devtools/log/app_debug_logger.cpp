/*
 * Queues each line that AppDebug reports, moves it into a list of limited length in a later update
 * and rewrites the label from that list.
 */
#include "devtools/log/app_debug_logger.h"

#include "core/shell/app_debug.h"
#include "engine/text/text_layout.h"

namespace devtools {

void AppDebugLogger::Awake() {
  AppDebug::Logged().Add(Bind(*this, &AppDebugLogger::Enqueue));
  DisplayTo();
}

void AppDebugLogger::Enqueue(const std::string& line) {
  // The capture copies the line, because the entry runs later.
  queueLog.AddEntry([this, line] { OnLogged(line); });
}

void AppDebugLogger::OnLogged(const std::string& line) {
  logList.push_back(line);
  while (logList.size() > logMaxCount) logList.pop_front();
  DisplayTo();
}

void AppDebugLogger::DisplayTo() {
  std::string text;
  for (const std::string& line : logList) text += Verbatim(line) + "\n";
  txtLog->SetText(std::move(text));
}

}  // namespace devtools
