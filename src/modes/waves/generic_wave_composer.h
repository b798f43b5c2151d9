#pragma once

#include <memory>

#include "board/sides/wave_data.h"

class PlateController;
struct CustomWave;

// Makes the waves of the game. The formulas are its difficulty curve, each a function of the wave's index.
namespace GenericWaveComposer {

double GetStatsFactor(int index);
int GetLevelIndex(int index);
double GetBossAttackMultiplier(int index);
double GetBossHealthMultiplier(int index);
Number GetOneHealthAtIndex(int index);  // Of a plain enemy.

std::shared_ptr<CardGameStats> MakeStats(CardId id, int level);

// The plates are the enemy's.
std::shared_ptr<WaveData> FetchNormalWaveData(const PlateController& plates, int worldId, int index);
std::shared_ptr<WaveData> FetchBossWaveData(const PlateController& plates, int worldId, int index);
std::shared_ptr<WaveData> GenerateWaveData(const PlateController& plates, int worldId, const CustomWave& script);

}  // namespace GenericWaveComposer
