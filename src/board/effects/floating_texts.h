#pragma once

#include <string>

#include "core/util/object_pool.h"
#include "records/ids/battle_ids.h"
#include "records/number/number.h"

class FloatingText;

// A short text that rises over the board and goes back to its pool. What it says is set when it is taken.
class TextIndicators : public PoolObject {
 public:
  void Awake() override;
  void ReturnObject() override;

  void SetRawValue(const std::string& value);
  void SetIncreasePercent(int value);     // "+15%"
  void SetAddition(int value);            // "+1200"
  void SetAddition(const Number& value);  // "+1.2K"
  void SetBuff(CardBuffType type);        // "Atk++"
  void SetDebuff(CardBuffType type);      // "Atk--"
  void SetDamage(const Number& value, DamageType type);
  void SetMultiplier(double value);           // "x3.0"
  void SetMultiplier(int value);              // "x3"
  TextIndicators& SetRootScale(float value);  // Until it goes back.

  static std::string GetBuffString(CardBuffType type) { return BuffName(type) + "++"; }

 private:
  static std::string BuffName(CardBuffType type);
  void OnEnded() { ReturnObject(); }

  Ref<FloatingText> text;
};
