#pragma once

#include <functional>
#include <string>

template <class... Args>
class Event;

// The engine's own log: lines go to standard error and to whoever listens.
enum class LogLevel { Info, Warning, Error };

void LogLine(LogLevel level, const std::string& line);  // Written as it is.
void LogInfo(const std::string& text);

// Where they would only be in the way. Listeners still hear them.
void KeepInfoOffStandardError();

// Something is wrong, but the game goes on: say what, where and what is done instead.
void LogWarning(const std::string& text);
// For what would be said again in every frame: each text is written the first time only.
void LogWarningOnce(const std::string& text);

// For objects of the game: each whole line, on the game's own thread. What others have written comes after the frame.
Event<const std::string&>& LineLogged();
void RaiseLoggedLines();

// For the test or tool that runs the game: hears every whole line, on the thread that wrote it. There is one; an empty
// one removes it.
void SetLogListener(std::function<void(LogLevel, const std::string&)> listener);
