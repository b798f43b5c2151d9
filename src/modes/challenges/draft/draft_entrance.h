#pragma once

#include "engine/scene/component.h"

class ChallengeSelection;

// The draft's tab in the hub: takes the tickets and goes. No deck is asked for.
class DraftEntrance : public Component {
 public:
  explicit DraftEntrance(ChallengeSelection& card) : selection(card) {}

  void OnShown() override;
  void Enter();

 private:
  Ref<ChallengeSelection> selection;
};
