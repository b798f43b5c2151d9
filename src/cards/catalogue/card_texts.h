#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "records/ids/battle_ids.h"
#include "records/ids/card_kinds.h"

// What the card screens say about a card.
namespace CardTexts {

std::string GetTranslatedName(CardId id);
// One line that tells who it is.
std::string GetCharacterLine(CardId id);
std::string GetRoleName(CardId id);  // Empty for a card without a role.

std::string GetLevelText(int level);  // "Level 4"
std::string GetDeckText(int deckId);  // "Deck 1" is the first.

std::string GetBuffTypeString(CardBuffType stat);  // Its name.
std::string GetAttributeName(CardAttribute attribute);

// Makes the numbers of a skill's description stand out: "+20%", "1.5x".
std::string HighlightNumbers(std::string_view text);

// "Level 4: " and what it gives: yellow once the card has that level, grey before.
std::string GetStepText(int stepLevel, int cardLevel, const std::string& gives);

// What the card's upgrades make of its skill: a paragraph for each step, yellow once the card has the level. Filling
// in the numbers is the skill's part: it gets the text as written and the level that its skill has then.
using DescribeUpgrade = std::function<std::string(const std::string& format, int skillLevel)>;
std::string GetCardPassiveText(CardId id, int cardLevel, const DescribeUpgrade& describe);

}  // namespace CardTexts
