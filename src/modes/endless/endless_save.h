#pragma once

#include <map>
#include <optional>
#include <string>

#include "modes/battle/level_boost.h"
#include "records/stored/saved_board.h"

// Who keeps something of its own with the run, in the order in which they are written and restored.
enum class RunFeature { PokerCards, ClockWarper, BossBadges };

// The state of a run in progress, beside its board.
struct EndlessGameData {
  int index = 0;
  int level = 1;
  float expPercent = 0;  // Brains held, as a share of the next level's price.
  int pendingDraw = 0;
  double dateSecond = 0;  // When it was saved: local time since 1970.
  LevelBoostRawData levelBoost;
  std::map<RunFeature, std::string> features;  // Each as JSON.

  static double SecondNow();  // As `dateSecond` counts.

  std::string ToJson() const;
  static std::optional<EndlessGameData> FromJson(const std::string& text);
};

struct SavedEndlessRun {
  BoardData board;
  EndlessGameData game;
};

void SaveEndlessData(const BoardData& board, const EndlessGameData& game);
std::optional<SavedEndlessRun> LoadEndlessData();  // None when any of it is missing or broken.
void ClearEndlessData();
