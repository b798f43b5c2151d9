#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/ref.h"

class Node;

// What a player makes out on the screen. Names and texts are asked for whole; `*` stands for any letters, and the key
// of a text ("Generic/g_start") for that text.
namespace robot {

// Something that reacts to the pointer.
struct Control {
  enum class State { Ready, OutOfView, Disabled, Covered };

  Ref<Node> node;
  // What stands on it: texts, icons ("gear"), a card ("Chef", "FrdChef"). One that shows nothing goes by what stands
  // beside it, as a toggle does. The last are the names of its nodes. Never empty.
  std::vector<std::string> names;
  State state = State::Ready;
  Vec2 place;  // Where a press reaches it; else its middle.
};

// All that are shown, row by row from the upper left.
std::vector<Control> Controls();
// "Choose", "Choose near Deck 2" (a text), or "Choose #2" (as Controls counts them). Of several, a ready one.
std::optional<Control> FindControl(std::string_view wanted, const std::vector<Control>& among = Controls());
// Only one that can be pressed now.
std::optional<Control> FindReadyControl(std::string_view wanted, const std::vector<Control>& among = Controls());
// A line for each that is not covered.
std::string ListControls();

std::vector<std::string> Texts();
bool Sees(std::string_view text);

}  // namespace robot
