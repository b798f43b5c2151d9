// What brains buy in a battle: share levels, and the boost that comes with each.

#include <algorithm>

#include "board/drops/brains_composer.h"
#include "board/sides/hand_controller.h"
#include "core/shell/audio_manager.h"
#include "modes/battle/gameplay_pve.h"
#include "modes/hud/brains_ui.h"
#include "modes/hud/level_info.h"
#include "tap/tap_controller.h"

void GameplayPVE::SetBrainsCount(const Number& count) {
  currentBrains = count;
  brainsUI->SetCurrentValue(currentBrains);
  levelInfo->SetCurrentValue(currentBrains);
}

Number GameplayPVE::GetBrainTargetValue(int level) const { return BrainsComposer::GetTargetValue(level); }

void GameplayPVE::RefreshTargetValue() {
  targetValue = GetBrainTargetValue(CurrentShareLevel() + 1);
  OnTargetValueModified();
}

void GameplayPVE::OnTargetValueModified() {
  brainsUI->SetTargetValue(targetValue);
  levelInfo->SetTargetValue(targetValue);
}

int GameplayPVE::CurrentShareLevel() const { return Hand().CurrentShareLevel(); }

void GameplayPVE::SetHandLevel(int level, bool directSet) {
  SetCurrentShareLevel(level, directSet);
  board.tap->SetTapLevel(level);
  RefreshTargetValue();
}

void GameplayPVE::SetCurrentShareLevel(int level, bool directSet) {
  brainsUI->SetCurrentLevel(level);
  levelInfo->SetCurrentLevel(level, directSet);
  Hand().SetAllShareLevel(level);
  if (!directSet) AudioManager::PlayAudio(AudioId::SFX_ShareLeveled);
  CurrentShareLevelChanged.Raise(level);
}

LevelProjection GameplayPVE::LevelsFor(Number brains, int limit) const {
  LevelProjection result{std::move(brains), 0};
  constexpr int MostAtOnce = 3000;  // By then prices have stopped rising, and the count might never end.
  while (result.jumpIndex < std::min(limit, MostAtOnce)) {
    const Number price = GetBrainTargetValue(CurrentShareLevel() + result.jumpIndex + 1);
    if (result.brainsLeft < price) break;
    result.brainsLeft -= price;
    ++result.jumpIndex;
  }
  return result;
}

void GameplayPVE::AddLevelBoost(LevelBoostType type, int value) {
  if (!LevelBoostAvailable()) return;
  const LevelProjection levels = LevelBoostAvailableCount(value);
  SetHandLevel(CurrentShareLevel() + levels.jumpIndex, false);
  SetBrainsCount(levels.brainsLeft);
  levelBoost.AddLevel(type, levels.jumpIndex);
}
