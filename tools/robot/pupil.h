#pragma once

#include <functional>
#include <string>

namespace robot {

// Lessons done, with a first deck such as they and their pack leave: for whoever wants a young player without them.
void SkipLessons();

// Whether the player is still on his way through the gates, the first lessons or an introduction.
bool HasLessons();
// A new player who knows nothing but the screen. He reads on, does what the arrow or the objective asks, and otherwise
// plays, all through the real pointer.
void TakeOneStep();
// Throws std::runtime_error, with what the screen offers, when the time is up first. Returns the seconds played.
float FollowLessonsUntil(const std::function<bool()>& isDone, float atMostSeconds = 3600);
// The same to the end of the first lessons, with a picture of every step.
void DrawLessons(const std::string& folder);

}  // namespace robot
