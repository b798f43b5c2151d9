#pragma once

#include <memory>
#include <string>

#include "board/stats/damage.h"
#include "cards/catalogue/card_data.h"
#include "cards/catalogue/skill_fields.h"
#include "records/stored/card_upgrade_point.h"

class Plate;
class PlateController;

// A card's skill. The card asks it once a frame whether it starts; the skill's clip says when it takes effect. It
// starts by chance whenever its time has passed, or at once while it has charges. Each card's own stands in passives/.
class CardPassive : public Referable {
 public:
  virtual ~CardPassive() = default;

  // A skill without numbers has none.
  virtual SkillFields Fields() const { return {}; }

  void InitData(const CardPassiveData& row) { data = &row; }
  void InitUpgradePointData(const CardUpgradePointPack& options) { upgradePointData = &options; }
  void InitUpgradePointCurrent(const CardUpgradePointsRuntime& spent) { points = spent; }
  virtual void Init(Card& owner);

  // True when the skill has started: the card does nothing else in this frame.
  bool TryPassive(float seconds);
  virtual void OnPassiveConnect(int id) = 0;
  // Of every hit, also while the card is immune. May change its value.
  virtual void BeforeCardDamage(DamagedInfo& /*info*/, DamageVariety /*source*/, Plate* /*plateSource*/) {}
  virtual void BoardRestored() {}  // All cards of a saved run stand again: time to find whom it belongs to.
  virtual void CardKilled() { card = nullptr; }
  virtual void Remove() { card = nullptr; }  // Its card goes without dying, or gets another skill.
  bool CardStillAlive() const { return card != nullptr; }

  void AddPassive(int count);  // Charges.
  bool HasPassivesLeft() const { return passivesLeft > 0; }
  int PassivesLeft() const { return passivesLeft; }
  void SetPassiveLevel(int level) { passiveLevel = level; }  // Higher ones add to what the skill does.
  void ResetPassiveLevel() { SetPassiveLevel(0); }
  int PassiveLevel() const { return passiveLevel; }

  // What the player's skill points on this option add to the skill's numbers.
  float GetUpgradedSkillValue(int option) const;

  std::string GetPassiveDescriptionFormat() const;
  // With the numbers as they are for this card now.
  std::string GetPassiveDescription() const { return Describe(GetPassiveDescriptionFormat()); }
  virtual std::string GetPassiveUpgradeDescription(const std::string& format, int /*level*/) const { return format; }

 protected:
  // Starts the skill if there is something to do. When it answers no, a charge waits, but a lucky roll is lost.
  virtual bool DoPassive() = 0;
  virtual std::string Describe(const std::string& format) const = 0;
  bool StartPassive();  // Always true.
  bool StartPassive(int variant);

  // The numbers of its row in the tables, by their place in its Fields().
  float Value(int place) const;
  float Percent(int place) const { return Value(place) / 100; }

  PlateController& Friends() const { return *ownSide; }
  PlateController& Enemies() const { return *otherSide; }
  bool AnyEnemyReady() const;
  Plate* ForemostEnemy() const;  // None when the last one has fallen meanwhile.

  Card* card = nullptr;  // None after its death, nor when only the texts are asked for.

 private:
  void UseCharge();

  // Both lie in the catalogue.
  const CardPassiveData* data = nullptr;
  const CardUpgradePointPack* upgradePointData = nullptr;
  CardUpgradePointsRuntime points;
  Ref<PlateController> ownSide, otherSide;
  int passiveLevel = 0;
  int passivesLeft = 0;
  float passiveTimer = 0;
};

namespace CardPassiveConstants {

// A new skill for a card, none for a card without one.
std::unique_ptr<CardPassive> EnumToClass(CardId id);
// The skills stand on a higher floor, and answer through this.
std::function<std::unique_ptr<CardPassive>(CardId)>& EnumToClassHook();

}  // namespace CardPassiveConstants
