// What brains buy in a battle: share levels, and the boost that comes with each.

#include <algorithm>

#include "board/drops/brains_composer.h"
#include "board/sides/hand_controller.h"
#include "core/shell/audio_manager.h"
#include "modes/battle/gameplay_pve.h"
#include "tap/tap_controller.h"

void GameplayPVE::SetBrainsCount(const Number& count) {
  currentBrains = count;
  BrainsChanged.Raise();
}

Number GameplayPVE::GetBrainTargetValue(int level) const { return BrainsComposer::GetTargetValue(level); }

void GameplayPVE::RefreshTargetValue() {
  targetValue = GetBrainTargetValue(CurrentShareLevel() + 1);
  BrainsChanged.Raise();
}

int GameplayPVE::CurrentShareLevel() const { return Hand().CurrentShareLevel(); }

void GameplayPVE::SetHandLevel(int level, bool directSet) {
  Hand().SetAllShareLevel(level);
  if (!directSet) {
    AudioManager::PlayAudio(AudioId::SFX_ShareLeveled);
    LeveledUp.Raise();
  }
  CurrentShareLevelChanged.Raise(level);
  board.tap->SetTapLevel(level);
  RefreshTargetValue();
}

LevelProjection GameplayPVE::LevelBoostAvailableCount(int limit) const {
  LevelProjection result{currentBrains, 0};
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
