#pragma once

#include <string>

namespace robot {

class Game;

// What a player would do, written down: "press Decks; drag Chef to 300,200; wait 0.5; key Escape". Throws
// std::runtime_error, which names the step that could not be done.
void Play(Game& game, const std::string& script);

// A line for each kind of step.
std::string DescribeSteps();

}  // namespace robot
