#pragma once

#include <functional>
#include <string>

// The engine's own log: lines go to standard error and to whoever listens.
enum class LogLevel { Info, Warning };

void LogInfo(const std::string& text);

// Something is wrong, but the game goes on: say what, where and what is done instead.
void LogWarning(const std::string& text);
// For what would be said again in every frame: each text is written the first time only.
void LogWarningOnce(const std::string& text);

// A listener hears every line after it has been written, on the thread that wrote it. There is one; an empty one
// removes it.
void SetLogListener(std::function<void(LogLevel, const std::string&)> listener);
