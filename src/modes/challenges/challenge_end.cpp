#include "modes/challenges/challenge_end.h"

#include "core/dialogs/pop_up.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/slider.h"
#include "modes/challenges/challenge_rewards.h"

void ChallengeEnd::Awake() { StandardUIController::RespondToBack(BackStep::Panel, *this, &ChallengeEnd::Continue); }

void ChallengeEnd::Init(Callbacks mode) {
  callbacks = std::move(mode);
  if (winUI) winUI->Hide();
  if (loseUI) loseUI->Hide();
}

void ChallengeEnd::AddBonus(const Reward& reward, std::string_view captionKey) {
  addRewardItem(reward, WxLocalization::GetValue(captionKey));
}

void ChallengeEnd::ShowWin(const ChallengeRewards& rewards) {
  const std::vector<Reward> drops = RewardsOf(rewards);
  refRewardsTitle->SetShown(!drops.empty());
  txtNoDrops->node.SetShown(drops.empty());
  // A card wears its name.
  for (const Reward& drop : drops) addRewardItem(drop, drop.kind == RewardKind::Card ? "" : RewardName(drop));
  Show(*winUI, AudioId::SFX_LegendaryCardPack);
}

void ChallengeEnd::TellHowFar(int wave, int waves, int percentLeft) {
  const char* text = wave < waves ? "Challenges/reached_wave" : "Challenges/reached_last_wave";
  txtWave->SetText(Format(WxLocalization::GetValue(text), wave, waves));
  txtHealthLeft->SetText(Format(WxLocalization::GetValue("Challenges/health_left"), percentLeft));
  sldrHealthLeft->SetQuietly(static_cast<float>(percentLeft) / 100);
}

void ChallengeEnd::ShowLose() { Show(*loseUI, AudioId::SFX_CommonCardPack); }

void ChallengeEnd::Show(Node& panel, AudioId sound) {
  StandardUIController::Instance()->CloseAll();  // It is too late to ask whether the player gives up.
  PopUp::Bring(panel);
  AudioManager::PlayAudio(sound);
}

void ChallengeEnd::WinContinue() {
  callbacks.acceptRewards();
  LoseContinue();
}

void ChallengeEnd::LoseContinue() {
  if (!std::exchange(isLeft, true)) callbacks.challengeDone();
}

bool ChallengeEnd::Continue() {
  const bool hasWon = winUI && winUI->IsShown();
  if (!hasWon && !(loseUI && loseUI->IsShown())) return false;
  if (hasWon) {
    WinContinue();
  } else {
    LoseContinue();
  }
  return true;
}
