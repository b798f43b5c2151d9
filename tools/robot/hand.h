#pragma once

#include <string_view>

#include "engine/input/input.h"

// What a player does, through the real pointer and keyboard. A `target` is a control as FindControl knows it, or a
// place: "640,360". What cannot be done throws std::runtime_error, which says why and what the screen offers instead.
namespace robot {

constexpr float PatienceSeconds = 5;

// Lets the game run.
void Wait(float seconds);
void WaitFor(std::string_view text, float atMostSeconds = PatienceSeconds);

// Where a press reaches it. Waits for it to come, and scrolls to it.
Vec2 Reach(std::string_view target);

// These give the screen a moment to answer.
void Press(std::string_view target);
void Press(Key key);
void DoubleClick(std::string_view target);  // The second click goes to the same place, whatever lies there by then.
void Hold(std::string_view target);
// What it is dropped on may be covered or disabled.
void Drag(std::string_view from, std::string_view to);

}  // namespace robot
