#include "meta/prestige/prestige_ui.h"

#include <algorithm>

#include "artifacts/artifact_controller.h"
#include "core/animated/incrementing_number_text.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/app_debug.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "meta/milestones/milestone_ui.h"
#include "meta/prestige/prestige_popup.h"
#include "meta/progress/career_stats_manager.h"
#include "modes/endless/endless_gameplay.h"

namespace {

constexpr float SuccessSeconds = 3;

bool ShowsSomething(const Node& place) { return place.IsShownSelf() && !place.Children().empty(); }

}  // namespace

PrestigeUI::PrestigeUI(EndlessGameplay& mode) : run(mode) {}

void PrestigeUI::Awake() {
  ArtifactController::Instance()->ArtifactModified.Add(Bind(*this, &PrestigeUI::OnArtifactsModified));
  OnArtifactsModified();
}

void PrestigeUI::OnArtifactsModified() {
  const ArtifactController& artifacts = *ArtifactController::Instance();
  const bool hasBonus = std::ranges::any_of(bonusArtifacts, [&](ArtifactId id) { return artifacts.HasArtifact(id); });
  refHasBonusArtifacts->SetShown(hasBonus);
  refNoBonusArtifacts->SetShown(!hasBonus);
  refBonusArtifactFlower->SetShown(artifacts.HasArtifact(ArtifactId::AddPrestigeReward));
  txtBALevelFlower->SetText(
      Format(WxLocalization::GetValue("Generic/g_lvx"), artifacts.GetArtifactLevel(ArtifactId::AddPrestigeReward)));
}

void PrestigeUI::InitializeReward(const EndlessReward& reward) {
  if (hasPaid) return;  // The fight goes on for a moment, but earns nothing more.
  currentIdeas = reward.GetTotalRewardWithExtra();
  totalReward->SetText(PrestigePopup::DescribeWorth(reward));
  txtStages->SetText(PrestigePopup::DescribeStages(reward));
  popup->Init(reward);
}

void PrestigeUI::OnPrestigeButtonClicked() { popup->Show(); }

void PrestigeUI::Prestige() {
  if (!currentIdeas) return AppDebug::LogWarning("Cannot Prestige due to no source of index");
  if (!run->BeginPrestige()) return;
  hasPaid = true;
  const int ideas = *currentIdeas;
  const AdditionOperationResult result = Player().AddToIdea(ideas);
  if (result != AdditionOperationResult::Success) AppDebug::LogWarning("Something went wrong here: " + ToName(result));
  CareerStatsManager::Instance()->PrestigeActivated();
  StandardUIController::Instance()->SetDisabledUntilSceneSwitched();
  if (ideas == 0) return ActivatedPrestige.Raise();
  popup->StartRoutine(ShowSuccess(ideas));  // A routine of this page would end if the page were closed.
}

Routine PrestigeUI::ShowSuccess(int ideas) {
  refPrestigeSuccess->Show();
  txtPrestigeRewardCount->SetText(ideas, Number::LerpMode::EaseOutQuadratic);
  AudioManager::PlayAudio(AudioId::SFX_Reward_Sound);
  co_await Seconds(SuccessSeconds);
  ActivatedPrestige.Raise();
}

void PrestigeUI::Layout() {
  const bool isShared = ShowsSomething(*refBattleChestUI) || ShowsSomething(*refClockWarper);
  milestoneUI->node.SetShown(!isShared);
  milestoneStrip->node.SetShown(isShared);
}
