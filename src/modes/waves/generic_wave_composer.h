#pragma once

#include <vector>

#include "board/sides/wave_data.h"
#include "modes/waves/wave_composer.h"

class Plate;

// Makes the waves of the game. The formulas are its difficulty curve, each a function of the wave's index.
class GenericWaveComposer final : public WaveComposer {
 public:
  std::shared_ptr<WaveData> FetchNormalWaveData(int worldId, int index) const override;
  std::shared_ptr<WaveData> FetchBossWaveData(int worldId, int index) const override;
  std::shared_ptr<WaveData> GenerateWaveData(int worldId, const CustomWave& script) const override;

  static double GetStatsFactor(int index);
  static int GetLevelIndex(int index);
  static double GetBossAttackMultiplier(int index);
  static double GetBossHealthMultiplier(int index);
  static Number GetOneHealthAtIndex(int index);  // Of a plain enemy.

  static int GetStage(int index);                // From 1.
  static int GetMilestoneIndex(int index);       // How many small steps of the curve lie behind it,
  static int GetThirdMilestoneIndex(int index);  // and how many leaps.
  static double GetWaveSmallMultiplier(int index);
  static double GetMultiplierByMilestone(int index);

  static std::shared_ptr<CardGameStats> MakeStats(CardId id, int level);
  static std::vector<Plate*> SortToFront(std::vector<Plate*> plates);  // The front line comes first.
};
