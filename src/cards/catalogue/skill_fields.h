#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "records/ids/card_kinds.h"

// What a skill calls its numbers in the tables, which may write them in any order. The skill itself, and the points
// that a player has put on it, count them in the order of these lists.
struct SkillFields {
  std::vector<std::string_view> values = {}, points = {};  // In cards/skills.json.
  std::vector<int> connects = {};  // What its clips in clips/skills.json send. None for a skill that takes any.
};

// The skills stand on a higher floor, and answer through this: with nothing for a card without a skill.
std::function<std::optional<SkillFields>(CardId)>& SkillFieldsHook();
