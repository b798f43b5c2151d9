#include "core/shell/app_debug.h"

#include "engine/base/log.h"

void AppDebug::Log(const std::string& text) { LogInfo("Log: " + text); }
void AppDebug::LogWarning(const std::string& text) { ::LogWarning(text); }
void AppDebug::LogError(const std::string& text) { LogLine(LogLevel::Error, "Warning: " + text); }
void AppDebug::LogDoneCall(const std::string& function) { LogInfo("Done Call: " + function); }
void AppDebug::LogErrorCall(const std::string& function, const std::string& error) {
  LogLine(LogLevel::Error, "Error Call: " + function + " > " + error);
}

Event<const std::string&>& AppDebug::Logged() { return LineLogged(); }
