#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "board/effects/gameplay_effects.h"
#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_data.h"

class Card;
class SkillSource;

// Steps that many skills share.
namespace skill {

using PlateAction = std::function<void(Plate&)>;

bool Roll(float chance);  // In percent.
// Some rolls for an extra charge reach from 0 to 100: one of them succeeds even without a chance.
bool RollFrom0(float chance);
// How much hotter fire burns there. Where both oils lie, the first of these counts.
float OilFactor(const Plate& plate, std::initializer_list<GameTagId> oils);

bool IsHurt(const Plate* plate);  // Its card has less than all its health.

// --- Now
void Heal(Plate& plate, const Number& amount);
void HealSilently(Plate& plate, const Number& amount);  // Where the skill has a sound of its own.
void ShowHeal(const Plate& plate, const Number& amount);
// A share of the health it has. Is no hit and never kills; returns what was paid.
Number PayHealth(Card& card, float share);
Number SpareHealth(const Card& card);  // What it can give away: it keeps a twentieth of all its health.
void GiveCharge(Card& card);
void GiveImmortality(const Plate& plate, int charges);  // Each lets its card survive a deadly hit.

// Puts a card there that is on the side and of the level of the one who calls it. None while the side creates no cards.
struct Summons {
  float health = 1;
  double strength = 1;  // Of its health and attack.
  int passiveLevel = 0;
};
Card* Summon(const Card& summoner, CardId id, const Plate& plate, const Summons& summons = {});
// Into another form, which takes its place with its share of health and its charges.
void TurnInto(CardId form, const Card& card, int passiveLevel = 0);

// What rises over a plate: one text for each, then one for a charge.
void ShowBuffs(const Plate& plate, const std::vector<CardBuffType>& types, bool hasCharge = false);
void ShowBuffsAndHeal(const Plate& plate, const std::vector<CardBuffType>& types, const Number& amount);
void ShowDebuff(const Plate& plate, CardBuffType type);
void ShowDebuffs(const Plate& plate, const std::vector<CardBuffType>& types);
void ShowMultiplier(const Plate& plate, float factor, GameplayUIEffectType type);  // Unless it is 1.

// --- Later, whatever has become of the card that cast it
void After(float seconds, const Plates& targets, PlateAction act);
// Column by column, `interval` apart. From the back the first comes after `delay`, from the front one interval later.
void SweepFromFront(const PlateController& side, float delay, float interval, const PlateAction& act);
void SweepFromBack(const PlateController& side, float delay, float interval, const PlateAction& act);

// --- For some time, in percent, with a text for each stat. What is given to cards ends with them; what is given to
// plates also reaches who comes to stand there meanwhile.
using Buffs = std::vector<BuffTypePair>;
void BuffCards(const Plates& targets, float seconds, const Buffs& gains);
void BuffPlates(const Plates& targets, float seconds, const Buffs& gains);
void DebuffCards(const Plates& targets, float seconds, const Buffs& losses);
void DebuffPlates(const Plates& targets, float seconds, const Buffs& losses);
using TimedChange = void (*)(const Plates& targets, float seconds, const Buffs& amounts);  // One of these four.
// With a look of their own: `show` is run on each plate when it has its buffs.
void BuffCards(const Plates& targets, float seconds, const Buffs& buffs, const PlateAction& show);
void BuffPlates(const Plates& targets, float seconds, const Buffs& buffs, const PlateAction& show);

// Burns, stings and the like: a share of the attack, as it is now, with every tick.
struct Ticks {
  float share;
  float tick;     // Seconds between two.
  float seconds;  // Of all of them.
};
// The first effect lasts as long as they do, the second one comes with each hit.
void DamageOverTime(const SkillSource& source, const Plates& targets, const Ticks& ticks, GameplayEffectType effect,
                    std::optional<GameplayEffectType> hitEffect = {});

}  // namespace skill
