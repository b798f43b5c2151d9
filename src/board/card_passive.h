#pragma once

#include <functional>
#include <memory>

#include "board/damage.h"
#include "engine/ref.h"
#include "records/card_upgrade_point.h"

class Card;
class Plate;

// What the board knows of a card's skill. The skills themselves stand above the board, in passives/.
class CardPassiveLink : public Referable {
 public:
  virtual ~CardPassiveLink() = default;

  virtual void Init(Card& owner) = 0;
  // Once a frame while the card may act. True when the skill has started: the card does nothing else then.
  virtual bool TryPassive(float seconds) = 0;
  virtual void OnPassiveConnect(int id) = 0;
  virtual void BeforeCardDamage(DamagedInfo& info, DamageVariety source, Plate* plateSource) = 0;
  virtual void CardKilled(bool forceKill) = 0;
  virtual void Remove() = 0;
  virtual bool CardStillAlive() const = 0;

  virtual void AddPassive(int count) = 0;  // Charges: used at the next turns without a roll.
  virtual void SetLevel(int level) = 0;
  virtual void ResetLevel() = 0;
  virtual int Level() const = 0;
  virtual void InitUpgradePointCurrent(const CardUpgradePointsRuntime& /*points*/) {}  // Own cards have them.
};
