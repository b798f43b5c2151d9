#include "engine/base/log.h"

#include <cstdio>
#include <mutex>
#include <set>
#include <thread>
#include <utility>
#include <vector>

#include "engine/base/event.h"

namespace {

// Loading threads write, too, and a listener may write a line itself.
std::recursive_mutex mutex;
bool printsInfo = true;
const std::thread::id gameThread = std::this_thread::get_id();
std::vector<std::string> unheard;  // Lines of other threads, until the game's own takes them.

std::function<void(LogLevel, const std::string&)>& Listener() {
  static std::function<void(LogLevel, const std::string&)> listener;
  return listener;
}

}  // namespace

void LogLine(LogLevel level, const std::string& line) {
  const std::lock_guard lock(mutex);
  if (printsInfo || level != LogLevel::Info) std::fprintf(stderr, "%s\n", line.c_str());
  if (Listener()) Listener()(level, line);
  unheard.push_back(line);
  if (std::this_thread::get_id() == gameThread) RaiseLoggedLines();
}

void RaiseLoggedLines() {
  const std::lock_guard lock(mutex);
  for (const std::string& line : std::exchange(unheard, {})) LineLogged().Raise(line);
}

void LogInfo(const std::string& text) { LogLine(LogLevel::Info, text); }

void KeepInfoOffStandardError() { printsInfo = false; }

void LogWarning(const std::string& text) { LogLine(LogLevel::Warning, "Warning: " + text); }

void LogWarningOnce(const std::string& text) {
  static std::set<std::string> written;
  const std::lock_guard lock(mutex);
  if (written.insert(text).second) LogWarning(text);
}

Event<const std::string&>& LineLogged() {
  static Event<const std::string&> logged;
  return logged;
}

void SetLogListener(std::function<void(LogLevel, const std::string&)> listener) {
  const std::lock_guard lock(mutex);
  Listener() = std::move(listener);
}
