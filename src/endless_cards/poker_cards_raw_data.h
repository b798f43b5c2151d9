#pragma once

#include <optional>
#include <string>
#include <vector>

#include "records/ids/endless_card_ids.h"
#include "records/stored/date_time_and_value.h"

// The endless cards as they are saved with the run. Whoever reads it checks the ids.
struct PokerCardsRawData {
  std::vector<PokerCardsId> currentCards{};   // Suit cards, then arcana, each in the order in which they were taken.
  std::vector<PokerCardsId> currentPicks{};   // The offers.
  std::vector<PokerCardsId> currentSkills{};  // By slot; `Undefined` for an empty one.
  std::vector<DateTimeAndValueClass> currentSkillDtavString{};  // By slot: when it was last cast.

  std::string ToJson() const;
  static std::optional<PokerCardsRawData> FromJson(const std::string& text);
};
