#pragma once

#include <map>

// Where a bonus or a buff comes from.
enum class BonusType {
  Base,
  SkorvinCardCount,
  ArtifactLevel,
  CardUpgrade,
  Skorvin,
  Buff,
  Artifact,
  TapChallengeUpgrade,
  LevelBoost,
  EndlessCard,
  BossBadge,
  FieldEffect,
  Other
};

// What each source comes to: a factor where the values compound (1.2 for +20 %), their sum where they add up.
using BonusGroups = std::map<BonusType, double>;
