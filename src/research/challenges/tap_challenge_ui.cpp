#include "research/challenges/tap_challenge_ui.h"

#include <algorithm>

#include "board/effects/gameplay_effects.h"
#include "core/dialogs/tell_player.h"
#include "core/dialogs/text_popup.h"
#include "core/shell/scene_transition_controller.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "modes/tap_challenge/tap_challenge.h"
#include "research/challenges/custom_tap_challenge.h"
#include "research/challenges/tap_challenge_selection.h"
#include "research/challenges/tap_challenge_tries_refresh_ui.h"
#include "research/tap_challenge_upgrade_controller.h"

namespace {

DailyBoundCount& ClipsLeft() { return Player().Data().bounds.dailyBoundTCCDReduction; }

std::string LockMessage(const TapChallengeUpgradeRequirements& requirements) {
  std::string message;
  for (const auto& requirement : requirements) message += (message.empty() ? "" : "\n") + requirement.ToString();
  return message;
}

}  // namespace

void TapChallengeUi::Awake() {
  page.perPage = static_cast<int>(selections.size());
  for (const auto& slot : selections) slot->Chosen.Add(Bind(*this, &TapChallengeUi::AttempStartChallenge));
  Research().TriesTick.Add(Bind(*this, &TapChallengeUi::UpdateChallengeCount));
}

void TapChallengeUi::OnShown() {
  UpdateTCSelections();
  UpdateChallengeCount();
}

void TapChallengeUi::UpdateTCSelections() {
  const std::vector<CustomTapChallenge>& challenges = TapChallenges();
  size_t entry = page.First();
  for (const Ref<TapChallengeSelection>& slot : selections) {
    if (entry >= challenges.size()) {
      slot->HideThis();
      continue;
    }
    const auto& [requirement, customData] = challenges[entry++];
    const bool isOpen = Research().AreMet(requirement);
    slot->SetUp(customData, isOpen, isOpen ? "" : LockMessage(requirement));
  }
  showPage(page, challenges.size());
}

void TapChallengeUi::Turn(int pages) {
  if (page.Turn(pages, TapChallenges().size())) UpdateTCSelections();
}

void TapChallengeUi::UpdateChallengeCount() {
  const bool offersClip = Research().CurrentTapChallengeTriesHold() == 0 && ClipsLeft().count > 0;
  watchAdsOnlyButton->SetShown(offersClip);
  watchAdsOnlyButton->interactable = AdMobManager::Instance()->AdsReady();
  triesRow->SetShown(!offersClip);
}

void TapChallengeUi::AttempStartChallenge(const SO_CustomWaveData& data) {
  if (SceneTransitionController::Instance()->IsSwitching()) return;  // A second click would cost a second try.
  if (StartThisChallenge()) GoToTapChallenge(data);
}

bool TapChallengeUi::StartThisChallenge() {
  if (Research().SpendTryCount()) return true;
  if (ClipsLeft().count > 0 && AdMobManager::Instance()->AdsReady()) {
    WatchAdsReduceTime();
  } else {
    TextPopup::Instance()->DoText(Format(WxLocalization::GetValue("Taps/no_tries"), WaitText(Research().TimeLeft())));
  }
  return false;
}

void TapChallengeUi::WatchAdsReduceTime() {
  if (ClipsLeft().count <= 0) return;
  if (!AdMobManager::Instance()->AdsReady()) return TellPlayer("Taps/no_clip");
  constexpr TimeSpan Reduction = DailyBoundConstants::TapChallengeRefreshTimeReduction;
  const TimeSpan sooner = std::min(Reduction, -Research().TimeLeft());
  adsText->SetText(Format(WxLocalization::GetValue("Taps/clip_offer"), WaitText(sooner), ClipsLeft().count));
  adsRoot->OnOpened();
}

// The dialog may have been left open until all tries were back, and stays open when a clip is left early.
void TapChallengeUi::WatchAds() {
  if (Research().IsCurrentTriesMax()) return adsRoot->OnClosed();
  if (!AdMobManager::Instance()->AdsReady()) return TellPlayer("Taps/no_clip");
  AdMobManager::Instance()->ShowRewardedAd({}, {}, Bind(*this, &TapChallengeUi::OnAdFinished));
}

void TapChallengeUi::OnAdFinished(AdShowResult result) {
  if (result != AdShowResult::Finished) return;
  ClipsLeft().SetValue(ClipsLeft().count - 1);
  ClipsLeft().Save();
  Research().ReduceTapChallengeRefreshTime();
  adsRoot->OnClosed();
  effects::Show(GameplayEffectType::TimeReducedEffect, spsTimer->WorldPosition());
}
