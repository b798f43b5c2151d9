#include "engine/log.h"

#include <cstdio>

namespace {

std::function<void(LogLevel, const std::string&)>& Listener() {
  static std::function<void(LogLevel, const std::string&)> listener;
  return listener;
}

void Write(LogLevel level, const char* prefix, const std::string& text) {
  std::fprintf(stderr, "%s%s\n", prefix, text.c_str());
  if (Listener()) Listener()(level, text);
}

}  // namespace

void LogInfo(const std::string& text) { Write(LogLevel::Info, "", text); }

void LogWarning(const std::string& text) { Write(LogLevel::Warning, "Warning: ", text); }

void SetLogListener(std::function<void(LogLevel, const std::string&)> listener) { Listener() = std::move(listener); }
