#include "modes/badges/boss_badge_runtime.h"

#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"

void BossBadgeRuntime::Apply(EndlessGameplay& run) {
  endlessGameplay = run;
  ApplyThis();
}

void BossBadgeRuntime::SetLevel(int value) {
  level = value;
  Modified();
}

std::string BossBadgeRuntime::GetDesc(const std::string& descFormat) const {
  return values.empty() ? descFormat : Format(descFormat, GetValue());
}
