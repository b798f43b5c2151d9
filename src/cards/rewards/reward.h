#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/base/event.h"
#include "records/ids/artifact_ids.h"
#include "records/ids/card_kinds.h"
#include "records/ids/reward_ids.h"

class TableRow;

// Anything that the player can be given.
struct Reward {
  RewardKind kind = RewardKind::Gem;
  int count = 0;  // An artifact's level.
  CardId card = NoCard;
  ArtifactId artifact = ArtifactId::Undefined;

  friend bool operator==(const Reward&, const Reward&) = default;
};

// Adds it to the record and saves that; nothing is shown. An artifact keeps the higher of its level and the given one.
void GrantReward(const Reward& reward);

// Of what is simply counted: no cards, no artifacts.
int BalanceOf(RewardKind kind);
Event<int>& BalanceChanged(RewardKind kind);  // With the new balance.

// Who runs the artifacts' effects fills this: it makes the artifact the player's, at this level. While it is empty,
// the level is only written into the record.
Callback<ArtifactId, int>& AddArtifactHook();

std::string RewardIcon(const Reward& reward);  // All cards have the same: show the card itself where there is room.
std::string RewardName(const Reward& reward);  // In the player's language, without the count.
std::string RewardCountText(const Reward& reward);  // "x10". Empty for an artifact.

// Missions, milestones, login days, drops and the inbox each number their rewards, and agree on the names. Nothing for
// what is no plain reward, such as a new world or a random card.
std::optional<RewardKind> RewardKindNamed(std::string_view name);
template <class Type>
std::optional<RewardKind> RewardKindOf(Type type) {
  return RewardKindNamed(ToName(type));
}

// Nothing, and a complaint, when the row is not one of these:
//   {"type": "Gem", "count": 10}
//   {"type": "Card", "card": "FrdChef", "count": 5}
//   {"type": "Artifact", "artifact": "AddSkorHP", "level": 1}
std::optional<Reward> ReadReward(const TableRow& row);
