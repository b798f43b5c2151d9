#pragma once

#include "modes/challenges/custom_wave_data.h"
#include "research/tap_challenge_upgrade_data.h"

// A tap challenge with the research that opens it.
struct CustomTapChallenge {
  TapChallengeUpgradeRequirements requirement;
  SO_CustomWaveData customData;
};

// Without those that cannot be played.
std::vector<CustomTapChallenge> ReadTapChallenges(const Table& table);
const std::vector<CustomTapChallenge>& TapChallenges();  // Of content/research/tap_challenges.json.
