#pragma once

#include "modes/challenges/challenge_poster.h"
#include "modes/challenges/custom_wave_data.h"

class Table;

// One boss, or one party, with its difficulties. Each is opened by a win of the one before.
struct CustomWavePair {
  std::string GetLocalizedTitle() const;

  BossChallengeId id = {};
  std::string lkTitle;
  int unlockEndlessIndex = 0;
  CardFaction faction = CardFaction::Factionless;  // Gives the tile its colour.
  ChallengePoster poster;
  std::vector<SO_CustomWaveData> data;
};

// All boss challenges, in the order of their tiles.
class CustomWaveFactory {
 public:
  static constexpr size_t MostBosses = 10, MostDifficulties = 4;  // That the screens hold.

  static const CustomWaveFactory& Instance();
  explicit CustomWaveFactory(const Table& table);  // What cannot be played is named and left out.

  const std::vector<CustomWavePair>& Pairs() const { return pairs; }
  std::vector<BossChallengeId> GetAllBC() const;
  const CustomWavePair* GetCustomWaveData(BossChallengeId id) const;
  const SO_CustomWaveData* Find(ChallengeId id) const;
  const CustomWavePair* PairOf(ChallengeId difficulty) const;

 private:
  void AddDifficulty(const TableRow& row);

  std::vector<CustomWavePair> pairs;
};
