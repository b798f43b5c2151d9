#pragma once

#include <string>

#include "cards/catalogue/card_data.h"

// What a card can do, in words, with the numbers as the player's own card has them.
namespace CardSkillTexts {

// In some battles his levels and skill points do not count.
enum class Upgrades { Owned, Ignored };

int LevelOf(CardId id, Upgrades upgrades);
bool HasSkill(CardId id);
// Of a card without a skill: what it heals when it is stacked.
std::string Describe(CardId id, Upgrades upgrades = Upgrades::Owned);
// How often its skill fires by itself: "About every 8 s", "40% chance about every 8 s". Empty without a skill.
std::string DescribePeriod(CardId id);
// What a whirlpool does, if the description speaks of one. Otherwise empty.
std::string ExplainWhirlpool(const std::string& description);
// When it happens, then what happens.
std::string DescribeWithOccasion(CardId id, Upgrades upgrades);
// What its levels make of its skill, or of its stats where they change no skill: reached steps are yellow, the others
// grey.
std::string DescribeLevels(CardId id, Upgrades upgrades);
// One step of its level: "+10% Attack".
std::string GetDetailString(CardId id, const CardUpgradeData& step);
// The card's level from which on skill points on this option change anything: some add to what a later level brings.
int WorksFromLevel(CardId id, int option);

}  // namespace CardSkillTexts
