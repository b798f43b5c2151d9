#include "engine/base/log.h"

#include <cstdio>
#include <mutex>
#include <set>

namespace {

// Loading threads write, too, and a listener may write a line itself.
std::recursive_mutex mutex;

std::function<void(LogLevel, const std::string&)>& Listener() {
  static std::function<void(LogLevel, const std::string&)> listener;
  return listener;
}

void Write(LogLevel level, const char* prefix, const std::string& text) {
  const std::lock_guard lock(mutex);
  std::fprintf(stderr, "%s%s\n", prefix, text.c_str());
  if (Listener()) Listener()(level, text);
}

}  // namespace

void LogInfo(const std::string& text) { Write(LogLevel::Info, "", text); }

void LogWarning(const std::string& text) { Write(LogLevel::Warning, "Warning: ", text); }

void LogWarningOnce(const std::string& text) {
  static std::set<std::string> written;
  const std::lock_guard lock(mutex);
  if (written.insert(text).second) LogWarning(text);
}

void SetLogListener(std::function<void(LogLevel, const std::string&)> listener) {
  const std::lock_guard lock(mutex);
  Listener() = std::move(listener);
}
