#pragma once

#include <cstddef>

#include "records/ids/card_ids.h"

// How many values and skill-point options the skill of a card reads. One too few would only show in battle.
struct SkillNeeds {
  CardId card;
  size_t values;
  size_t points;
};

const SkillNeeds* NeedsOf(CardId id);  // None for a card without a skill.
