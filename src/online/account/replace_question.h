#pragma once

#include <optional>

#include "core/dialogs/standard_ui.h"
#include "engine/text/label.h"

struct PlayerRuntimeData;

// Stages, cards, artifacts or levels. Gems and the like are there to be spent.
bool HoldsMore(const PlayerRuntimeData& copy, const PlayerRuntimeData& progress);

// Asks before the player's progress and his account's copy replace one another, and shows how far each has come.
class ReplaceQuestion : public StandardUI {
 public:
  void Ask(const std::optional<PlayerRuntimeData>& copy, Callback<bool> answer);  // None: it cannot be read.
  void Agree();
  void OnClosed() override;  // Says no, unless he has agreed.

  Ref<Label> txtProgress, txtCopy, txtWarning;

 private:
  Callback<bool> answer;
};
