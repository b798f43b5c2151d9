#pragma once

#include <string>

#include "engine/text/label.h"

// What the online services do, for a developer's eyes. Without a label it keeps nothing.
class GoogleMustsDebugging : public Component {
 public:
  void LogTextAppend(const std::string& text);
  void LogTextAppendSingleLine(const std::string& text) { LogTextAppend(text + "\n"); }
  void LogTextAppendLine(const std::string& text) { LogTextAppend(text + "\n\n"); }
  void ClearLog();

  void ListFirebaseAuthLinks();
  void ShowCurrentUser();

  Ref<Label> txtLog;

 private:
  std::string written;
};
