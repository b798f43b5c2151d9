#pragma once

#include <string>

// A player without a plan, to find what nobody has thought of.
namespace robot {

class Game;

// So many presses, double clicks, drags, keys and waits, with restarts, sleeps, midnights and power cuts in between.
// The game's seed decides which. Answers with a line on what was done.
// Throws std::runtime_error, with the last steps, at a warning in the log, when nothing can be pressed any more, where
// there is no way home, and when a restart or a power cut changes what the player owns.
std::string Fidget(Game& game, int steps);

// From any screen to the hub's first page: through the lessons if they are not done, then with Escape and the answer to
// "Go home?". Throws std::runtime_error.
void GoHome();

}  // namespace robot
