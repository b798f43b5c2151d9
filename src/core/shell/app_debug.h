#pragma once

#include <string>

#include "engine/base/event.h"

// What features write to the log.
namespace AppDebug {

void Log(const std::string& text);
void LogWarning(const std::string& text);
void LogError(const std::string& text);

// How calls of the online services ended.
void LogDoneCall(const std::string& function);
void LogErrorCall(const std::string& function, const std::string& error);

// Each whole line after it has been written, the engine's lines too.
Event<const std::string&>& Logged();

}  // namespace AppDebug
