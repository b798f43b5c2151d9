#include "research/tree/tap_challenge_upgrade_node.h"

#include "core/animated/motion.h"
#include "core/constants/game_constants.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "looks/ink.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "research/tap_challenge_upgrade_factory.h"

namespace {

constexpr Colour Lit = tint::White, Dimmed{0xB0B0B0};

}  // namespace

void TapChallengeUpgradeNode::SetUp(TapChallengeUpgradeType type) {
  currentType = type;
  iconImage->SetPicture(TapChallengeUpgradeFactory::Instance().GetTapChallengeUpgradeIcon(type));
  Refresh();
}

void TapChallengeUpgradeNode::UpgradeThis() {
  if (!Research().Buy(currentType)) return;
  bump->Do();
  AudioManager::PlayAudio(AudioId::SFX_UpgradeArtifact);
}

void TapChallengeUpgradeNode::Refresh() {
  CheckAvailability();
  if (Research().IsMaxed(currentType)) {
    level->SetText(WxLocalization::GetValue("Generic/g_max_fullcaps"));
    level->style.colour = GameConstants::MaxLevelColor;
    return;
  }
  level->SetText(std::to_string(Research().GetUpgradeLevel(currentType)));
  level->style.colour =
      Research().CanBuy(currentType) ? GameConstants::SufficientColor : GameConstants::NormalLevelColor;
}

void TapChallengeUpgradeNode::CheckAvailability() {
  if (Research().IsAvailable(currentType)) {
    UnlockThis();
  } else {
    LockThis();
  }
}

void TapChallengeUpgradeNode::SetLocked(bool value) {
  if (lockObj->IsShownSelf() && !value) bump->Do(1.3f);
  lockObj->SetShown(value);
  level->node.SetShown(!value);
  iconImage->look.isGrey = value;
  iconImage->look.tint = value ? Dimmed : Lit;
}

void TapChallengeUpgradeNode::Mark(bool isChosen, bool isNeeded) {
  chosenRing->SetShown(isChosen);
  neededRing->SetShown(isNeeded);
}
