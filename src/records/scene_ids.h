#pragma once

#include "records/named_enum.h"

// What is handed over to the next scene.
NAMED_ENUM(SceneTransitionRawDataType, None = 0, BossChallenge_Rewards = 100, TapChallenge_Rewards = 200,
           HeroesChallenge_Rewards = 300, HeroesChallenge_Enter = 400)

NAMED_ENUM(PerformanceId, FullPerformance = 0, BatterySave)
