#pragma once

#include <array>

#include "engine/scene/component.h"

// The note under the deck: how it is edited, or why a card may not come in.
class DeckHints : public Component {
 public:
  enum Hint { Help, Locked, Full, NoMoreFriends, HasCard, HintCount };

  void Show(Hint hint);
  void Stress(Hint hint);  // Shows it, and draws the eye to it and to its counter.

  std::array<Ref<Node>, HintCount> notes;
  std::array<Ref<Node>, HintCount> counters;  // Only of the limits.
};
