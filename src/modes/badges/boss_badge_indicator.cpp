#include "modes/badges/boss_badge_indicator.h"

#include "core/animated/motion.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "looks/effect.h"

namespace {

void PlayFromStart(Effect& effect) {
  effect.node.Hide();
  effect.node.Show();
}

}  // namespace

void BossBadgeIndicator::Init(BossBadgeId badge) {
  id = badge;
  SetFill(1);
}

void BossBadgeIndicator::SetLevel(int level) { parts.txtLevel->SetText(std::to_string(level)); }

void BossBadgeIndicator::SetIcon(const std::string& icon) {
  parts.imgIcon->SetPicture(icon);
  parts.imgDurationFill->SetPicture(icon);
}

void BossBadgeIndicator::SetFill(float value) { parts.imgDurationFill->amount = value; }

float BossBadgeIndicator::Fill() const { return parts.imgDurationFill->amount; }

void BossBadgeIndicator::ActivateObject() {
  PoolObject::ActivateObject();
  parts.bump->Do(1.9f, 0.5f);
  PlayFromStart(*parts.effectAcquire);
}

void BossBadgeIndicator::OnIncreasedLevel() {
  SetFill(1);
  parts.bump->Do(1.5f, 0.4f);
  PlayFromStart(*parts.effectUpgraded);
}
