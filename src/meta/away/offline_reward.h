#pragma once

#include <optional>

#include "core/dialogs/standard_ui.h"
#include "meta/away/offline_simulation.h"
#include "records/ids/artifact_ids.h"

class DailyMissionUI;
class EndlessGameplay;
class IncrementingNumberText;
class Label;
enum class AdShowResult;
struct BoardData;
struct EndlessGameData;

// Moves the run to where it would be after the player's time away, and offers the brains of the way there.
class OfflineReward : public StandardUI {
 public:
  explicit OfflineReward(EndlessGameplay& run);

  // With the run as it was saved. Ignored while an absence is being reckoned.
  void UpdateCurrentReward(const BoardData& boardData, const EndlessGameData& endlessData);
  void ReceiveRewards();
  void ReceiveRewardsWithAds();  // Twice as much for a clip that is watched to its end.
  void ShowDailyMission();
  const Number& CurrentReward() const;

  // 1 without the artifact; `factor` is the share of the board that it strengthens.
  static double GetArtifactDamageBonus(ArtifactId artifactId, double factor);
  Number BoardDamagePerSecond(const BoardData& boardData, int level) const;

  Ref<IncrementingNumberText> txtBrainsValue;
  Ref<Label> txtStagesValue, txtStagesFrom, txtStagesTo;
  Ref<Node> receiveWithAds;
  Ref<DailyMissionUI> dailyMissionUI;

  void Start() override;
  void OnClosed() override { ReceiveRewards(); }  // The back key collects.

 private:
  Routine Calculate();
  void FinishCalculation();
  Routine ShowDailyMissionLast();
  Routine HoldNextWave();
  void OnTurn();
  void Refresh();
  void UpdateAdsButton();
  void OnAdFinished(AdShowResult result);

  Ref<EndlessGameplay> refEndlessGameplay;
  std::optional<OfflineSimulation> calculation;
  RoutineId calculationRoutine = 0;
  int stagesCleared = 0, stageReached = 0;
  bool isInQueue = false;  // Or open.
  bool isOpen = false;
};
