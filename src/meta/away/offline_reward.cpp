#include "meta/away/offline_reward.h"

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_effect.h"
#include "board/drops/brains.h"
#include "board/sides/enemy_controller.h"
#include "cards/catalogue/card_factory.h"
#include "core/animated/incrementing_number_text.h"
#include "core/dialogs/popup_queue.h"
#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "core/texts/counted_text.h"
#include "core/texts/wx_localization.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "engine/system/app.h"
#include "meta/missions/daily_mission_controller.h"
#include "meta/missions/screens/daily_mission_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "online/ads/ad_mob_manager.h"
#include "records/ids/endless_constants.h"

namespace {

constexpr size_t CrowdedBoard = 5;
constexpr double LongestHold = 60;  // Seconds.

// In percent; none without the artifact.
double ArtifactBonus(ArtifactId id) {
  ArtifactController& artifacts = *ArtifactController::Instance();
  return artifacts.HasArtifact(id) ? artifacts.GetArtifact(id)->GetBonusValue(artifacts.GetArtifactLevel(id)) : 0;
}

}  // namespace

OfflineReward::OfflineReward(EndlessGameplay& run) : refEndlessGameplay(run) {}

void OfflineReward::Start() {
  // A save ends the absence: what has not been reckoned by then would be lost.
  refEndlessGameplay->AboutToSave.Add(Bind(*this, &OfflineReward::FinishCalculation));
  if (auto* ads = AdMobManager::Instance()) ads->AdsLoadStateChanged.Add(Bind(*this, &OfflineReward::UpdateAdsButton));
}

const Number& OfflineReward::CurrentReward() const { return refEndlessGameplay->brainsOnOffer; }

// --- Reckoning

double OfflineReward::GetArtifactDamageBonus(ArtifactId artifactId, double factor) {
  return 1 + factor * ArtifactBonus(artifactId) / 100;
}

Number OfflineReward::BoardDamagePerSecond(const BoardData& boardData, int level) const {
  Number damage;
  for (const PlateData& plate : boardData.plateData) {
    const CardStats* stats = CardFactory::Instance().GetBaseStats(plate.cardId);
    if (stats)
      damage += CardStatsComposer::CreateLevelBindedStats(level, *stats).attack.Value() / stats->baseAttackTime;
  }
  double artifacts = GetArtifactDamageBonus(ArtifactId::AddSkorDamage, 1) *
                     GetArtifactDamageBonus(ArtifactId::AddSkorDamageAtFrontline, 0.5) *
                     GetArtifactDamageBonus(ArtifactId::AddSkorDamageAtBackline, 0.5);
  if (boardData.plateData.size() >= CrowdedBoard) {
    artifacts *= GetArtifactDamageBonus(ArtifactId::AddSkorDamageIfMoreThan, 1);
  }
  const double artifactLevels = 1 + ArtifactController::Instance()->TotalArtifactsLevel() / 100.0;
  const double boost = 1 + refEndlessGameplay->levelBoost.GetValue(LevelBoostType::SkorDamage) / 100;
  const double runCards = PokerCardsUI::Instance()->GetDamageBonusFromCards();
  return damage * (artifactLevels * artifacts * boost * runCards);
}

void OfflineReward::UpdateCurrentReward(const BoardData& boardData, const EndlessGameData& endlessData) {
  const double elapsedTime = EndlessGameData::SecondNow() - endlessData.dateSecond;
  if (calculation || elapsedTime < OfflineSimulation::MinimumElapsedTime) return;
  const EndlessGameplay& run = *refEndlessGameplay;
  calculation.emplace(OfflineSimulation::Run{.elapsedTime = elapsedTime,
                                             .index = endlessData.index,
                                             .stagePerBoss = run.StagePerBoss(),
                                             .totalDPS = BoardDamagePerSecond(boardData, endlessData.level),
                                             .enemyHealthFactor = 1 - ArtifactBonus(ArtifactId::SubtractEnemyHP) / 100,
                                             .brainsGain = run.GetTotalBrainsGainAdditive(),
                                             .bossBrainsGain = run.GetTotalBossBrainsGainAdditive()});
  StopRoutine(calculationRoutine);
  calculationRoutine = StartRoutine(Calculate());
}

Routine OfflineReward::Calculate() {
  while (calculation && calculation->ClearNextStage()) co_await NextFrame();
  FinishCalculation();
}

void OfflineReward::FinishCalculation() {
  if (!calculation) return;
  OfflineSimulation result = *calculation;
  calculation.reset();
  while (result.ClearNextStage()) {
  }

  // What is still on offer from an earlier absence stays so.
  refEndlessGameplay->brainsOnOffer += result.Brains();
  stagesCleared += result.StagesCleared();
  stageReached = EndlessConstants::StageIndex(result.Index());
  const bool hasReward = !CurrentReward().IsZero();
  if (isOpen) Refresh();
  // Before the run moves, so that this popup comes before those of its milestones.
  if (hasReward && !std::exchange(isInQueue, true)) PopupQueue::Enqueue(*this, Bind(*this, &OfflineReward::OnTurn));
  if (hasReward) StartRoutine(HoldNextWave());
  refEndlessGameplay->MoveToIndex(result.Index());
  if (!hasReward) StartRoutine(ShowDailyMissionLast());
}

// After today's reward, which is asked for only when the whole scene stands and the cover is gone.
Routine OfflineReward::ShowDailyMissionLast() {
  co_await NextFrame();
  co_await Until([] { return !SceneTransitionController::Instance()->IsSwitching(); });
  ShowDailyMission();
}

// The run may be much further on: its enemies wait until the last popup of the return is closed. Nobody may come to
// close it, as in a minimised game or after a laptop has woken by itself.
Routine OfflineReward::HoldNextWave() {
  const Ref<EnemyController> enemy = refEndlessGameplay->Parts().enemy;
  enemy->isNextWaveHeld = true;
  co_await Until([end = World::Get().Now() + LongestHold] {
    return PopupQueue::IsEmpty() || !App::Get().IsSeen() || World::Get().Now() >= end;
  });
  enemy->isNextWaveHeld = false;
}

// --- The popup

void OfflineReward::OnTurn() {
  isOpen = true;
  OnOpened();
  txtBrainsValue->SetDirectText(0);
  Refresh();
}

void OfflineReward::Refresh() {
  txtBrainsValue->SetText(CurrentReward(), Number::LerpMode::EaseOutQuadratic);
  // A stage that was under way is not counted, so it may be all there is to tell.
  txtStagesValue->SetText(stagesCleared > 0 ? CountedText("Away/stages", stagesCleared)
                                            : Format(WxLocalization::GetValue("Away/finished"), stageReached));
  txtStagesFrom->SetText(std::to_string(stageReached - stagesCleared));
  txtStagesTo->SetText(std::to_string(stageReached));
  receiveWithAds->SetShown(AdMobManager::Instance()->AdsReady());
}

// A clip may be ready only a moment after the game has started.
void OfflineReward::UpdateAdsButton() {
  if (isOpen && !receiveWithAds->IsShownSelf()) receiveWithAds->SetShown(AdMobManager::Instance()->AdsReady());
}

void OfflineReward::ReceiveRewards() {
  if (!std::exchange(isOpen, false)) return;
  const Number brains = std::exchange(refEndlessGameplay->brainsOnOffer, {});
  refEndlessGameplay->Parts().brains->SpawnBulk(CanvasSize * 0.5f, brains, SpawnPattern::ScatterMany);
  stagesCleared = 0;
  isInQueue = false;
  StandardUI::OnClosed();
  PopupQueue::Finish(*this);
  refEndlessGameplay->SaveCurrentProgress();
  AudioManager::PlayAudio(AudioId::SFX_GenericButtonPress);
  ShowDailyMission();
}

void OfflineReward::ReceiveRewardsWithAds() {
  if (isOpen) AdMobManager::Instance()->ShowRewardedAd({}, {}, Bind(*this, &OfflineReward::OnAdFinished));
}

void OfflineReward::OnAdFinished(AdShowResult result) {
  if (result == AdShowResult::Finished) refEndlessGameplay->brainsOnOffer = CurrentReward() * 2;
  ReceiveRewards();
}

void OfflineReward::ShowDailyMission() {
  const DailyMissionController* missions = DailyMissionController::Instance();
  if (dailyMissionUI && missions && missions->AnyMissionNotClaimed()) dailyMissionUI->OpenInTurn();
}
