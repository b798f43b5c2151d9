#pragma once

#include "core/object_pool.h"
#include "records/battle_ids.h"
#include "records/number.h"

// A short text that rises and goes back to its pool. The forms differ by what they are given.
class TextIndicator : public PoolObject {
 public:
  void ActivateObject() override;
  void ReturnObject() override;

  void SetRawValue(const std::string& text);
  void SetAddition(const Number& value);         // "+1.2K"
  void SetBuff(CardBuffType type);               // "Atk++"
  void SetDebuff(CardBuffType type);             // "Atk--"
  void SetDamage(const Number& value, DamageType type);
  void SetMultiplier(double value);              // "x3.0"
  void SetMultiplier(int value);                 // "x3"
  void SetIncreasePercent(int value);            // "+15%"
  TextIndicator& SetRootScale(float value);      // Until it goes back.

  static std::string GetBuffString(CardBuffType type);
};
