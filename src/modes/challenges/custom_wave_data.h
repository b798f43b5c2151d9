#pragma once

#include <optional>
#include <string>
#include <vector>

#include "cards/rewards/reward.h"
#include "modes/waves/custom_wave.h"
#include "records/ids/audio_ids.h"
#include "records/ids/challenge_ids.h"

// One row of a challenge's drop table. Only cards and books ever drop.
struct CustomWaveReward {
  double chance = 0;  // In percent.
  Reward reward;
};

using FirstTimeClearReward = Reward;  // Only gems and cards are paid.

// The fight of a challenge.
struct CustomWaveData {
  int worldId = 0;
  int playerLevel = 1;                    // The share level, which stays as it is.
  float challengeTime = 0;                // Seconds for all waves together.
  std::vector<CustomWaveReward> rewards;  // Rolled in order; the first hit ends it.
  std::vector<CustomWave> waves;          // The last one is the boss wave.
};

// Everything that makes one challenge: of a boss, of the heroes, of the draft or of the slingshot.
struct SO_CustomWaveData {
  std::string GetLocalizedTitle() const;
  std::string GetLocalizedMinorTitle() const;
  std::string GetLocalizedDescription() const;
  std::vector<FieldEffectsPair> FieldEffects() const;  // Of all its waves, each at its highest level.
  CardId Leader() const { return data.waves.back().cardPlacements.front().id; }  // Whose face stands for it.

  ChallengeId id = {};
  std::string lkTitle, lkMinorTitle, lkDescription;  // Terms of the section "ChallengeTitle".
  std::string icon;
  std::string banner;         // A scenery, or nothing.
  int cost = 0;               // Tickets.
  bool lockUpgrades = false;  // Artifacts and the size of the collection add nothing.
  bool lockTap = false;
  int meantForStage = 0;  // Who has come so far should win it. 0: anybody.
  AudioId bgmId = AudioId::Undefined;
  std::vector<FirstTimeClearReward> firstClearRewards;
  CustomWaveData data;
  std::vector<double> extraValue;  // Whatever else its mode needs.
};

// Nothing, and a complaint, for a challenge that cannot be played. content/challenges/README.md lists the fields.
std::optional<SO_CustomWaveData> ReadCustomWaveData(const TableRow& row);
// The same for one whose first win is remembered under the row's name, and pays gems.
std::optional<SO_CustomWaveData> ReadRewardedChallenge(const TableRow& row);
