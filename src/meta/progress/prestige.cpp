/*
 * Pays out a run's total reward as ideas, then counts the prestige in the career statistics.
 */
#include "meta/progress/prestige.h"

#include "data/player_data_controller.h"
#include "meta/progress/career_stats_manager.h"
#include "modes/endless/endless_gameplay.h"

std::optional<int> PayPrestige(EndlessGameplay& run) {
  // A refusal ends the call before any ideas are added.
  if (!run.BeginPrestige()) return std::nullopt;
  const int ideas = run.CurrentReward().GetTotalRewardWithExtra();
  (void)PlayerDataController::Instance()->AddToIdea(ideas);  // Adding is never refused.
  CareerStatsManager::Instance()->PrestigeActivated();
  return ideas;
}
