#pragma once

#include <string>

// What features write to the log. SetLogListener hears it, too.
namespace AppDebug {

void Log(const std::string& text);
void LogWarning(const std::string& text);
void LogError(const std::string& text);

// How calls of the online services ended.
void LogDoneCall(const std::string& function);
void LogErrorCall(const std::string& function, const std::string& error);

}  // namespace AppDebug
