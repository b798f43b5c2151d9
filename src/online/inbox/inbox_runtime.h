#pragma once

#include <optional>
#include <string>
#include <vector>

#include "cards/rewards/reward.h"
#include "data/cloud/cloud_value.h"
#include "records/ids/reward_ids.h"
#include "records/stored/date_time.h"

// One gift in the inbox.
struct InboxRuntime {
  bool claimed = false;
  DateTime createdTime{};
  std::string desc{};
  InboxGiftType giftid{};
  std::vector<int> giftvalues{};  // The amount; for cards and artifacts the id, then the copies or the level.
  std::string pushid{};           // What it is claimed by.
  std::string title{};
};

struct InboxFunctionData {
  InboxFunctionData() = default;
  explicit InboxFunctionData(const CloudValue& gifts);  // Throws std::runtime_error at a gift that it cannot read.

  bool IsEmpty() const { return runtimes.empty(); }

  std::vector<InboxRuntime> runtimes;
};

// Nothing for a type that pays nothing, and for values that are too few or make no sense.
std::optional<Reward> RewardOfGift(InboxGiftType type, const std::vector<int>& values);
// It should pay something and cannot: claiming would lose it.
bool IsBrokenGift(const InboxRuntime& gift);
