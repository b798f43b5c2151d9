#include "meta/progress/career_stats_manager.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_identity.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"
#include "tap/tap_controller.h"

namespace {

CareerStatsData& Stats() { return Player().Data().careerStatsData; }

}  // namespace

void CareerStatsManager::Start() {
  Player().RuntimeIdeaIncreased.Add(Bind(*this, &CareerStatsManager::IdeaEarned));
  Player().RuntimeGemIncreased.Add(Bind(*this, &CareerStatsManager::GemEarned));
  Player().RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &CareerStatsManager::MaxEndlessIndexChanged));
  MaxEndlessIndexChanged(Player().Data().maxEndlessIndex);
  auto* transitions = SceneTransitionController::Instance();
  if (!transitions) return;
  transitions->OnNewSceneEntered.Add(Bind(*this, &CareerStatsManager::EnteredScene));
  EnteredScene(SceneTransitionController::CurrentScene());
}

void CareerStatsManager::EnteredScene(const std::string& scene) {
  auto* run = dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance());
  if (scene != SceneId::Endless || !run) return;
  run->Parts().tap->OnPlayerTap.Add(Bind(*this, &CareerStatsManager::PlayerTap));
  run->CurrentShareLevelChanged.Add(Bind(*this, &CareerStatsManager::PlayerLevelChanged));
  run->GetEnemyPlateController().PlateDamaged.Add(Bind(*this, &CareerStatsManager::OnEnemyPlateDamaged));
  run->AdsDawgClicked.Add(Bind(*this, &CareerStatsManager::AdsDawgClicked));
  run->EnemyKilled.Add(Bind(*this, &CareerStatsManager::OnEnemyKilled));
}

void CareerStatsManager::IdeaEarned(int count) { Stats().totalIdeaEarned += count; }
void CareerStatsManager::GemEarned(int count) { Stats().totalGemEarned += count; }
void CareerStatsManager::PrestigeActivated() { ++Stats().totalPrestigeCount; }
void CareerStatsManager::PlayerTap() { ++Stats().totalPlayerTap; }
void CareerStatsManager::AdsDawgClicked() { ++Stats().adsDawgClicked; }

void CareerStatsManager::MaxEndlessIndexChanged(int index) {
  Stats().highestEndlessStage = EndlessConstants::StageIndex(index) + 1;
}

void CareerStatsManager::PlayerLevelChanged(int level) {
  Stats().highestPlayerLevel = std::max(Stats().highestPlayerLevel, level);
}

void CareerStatsManager::OnEnemyPlateDamaged(Plate& plate, DamageInfo& hit, Plate* source) {
  const bool isPayment = source == &plate && hit.type == DamageType::Minimal;  // What an enemy's own skill costs it.
  if (isPayment) return;
  if (hit.value > Stats().highestDamageDealt) Stats().highestDamageDealt = hit.value;
}

void CareerStatsManager::OnEnemyKilled(Card& card) {
  if (CardIdentity::IsBoss(card.Id())) {
    ++Stats().totalBossKilled;
  } else if (CardIdentity::IsNeutral(card.Id())) {
    ++Stats().totalEnemyKilled;
  }
}

void CareerStatsManager::CompleteTapChallenge(const Number& newScore) {
  ++Stats().totalTapChallengeCompleted;
  Stats().highestTapChallengeScore = std::max(Stats().highestTapChallengeScore, newScore);
  Stats().totalTapChallengeScore += newScore;
  Player().Save(Stats());
}

void CareerStatsManager::UpdateClaimedTapChallengeScore(const Number& highscore) {
  Stats().claimedTapChallengeScore = highscore;
  Player().Save(Stats());
  Player().RuntimeCareerStatsChanged.Raise();
}
