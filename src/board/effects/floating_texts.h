#pragma once

#include <functional>
#include <string>

#include "core/util/object_pool.h"
#include "records/ids/battle_ids.h"
#include "records/ids/effect_ids.h"
#include "records/number/number.h"

class FloatingText;

// A short text that rises over the board and goes back to its pool. What it says is set when it is taken.
class TextIndicators : public PoolObject {
 public:
  static void AddTo(Node& node, GameplayUIEffectType type);  // In the class that words texts of this type.

  void Awake() override;
  void SetRawValue(const std::string& value);
  void AnimDone() { ReturnObject(); }

 protected:
  Ref<FloatingText> valueText;
};

class AdditionText final : public TextIndicators {
 public:
  void Set(int value);            // "+1200"
  void Set(const Number& value);  // "+1.2K"
};

class IncreasePercentText final : public TextIndicators {
 public:
  void Set(int value);  // "+15%"
};

class BuffedText final : public TextIndicators {
 public:
  static std::string GetBuffString(CardBuffType type);  // "Atk++"
  void Set(CardBuffType type);
};

class DebuffedText final : public TextIndicators {
 public:
  void Set(CardBuffType type);  // "Atk--"
};

class DamageText final : public TextIndicators {
 public:
  void Set(const Number& value, DamageType type);
};

class MultiplierText final : public TextIndicators {
 public:
  void Set(double value);                     // "x3.0"
  void Set(int value);                        // "x3"
  MultiplierText& SetRootScale(float value);  // Until it goes back.
  void ReturnObject() override;
};

// These two say what their rows say.
class StackedText final : public TextIndicators {};
class PendingDrawText final : public TextIndicators {};

// What a text is to say once it shows: effects::ShowText(HealText, place, Saying<AdditionText>(amount)).
template <class Text, class... Values>
std::function<void(TextIndicators&)> Saying(Values... values) {
  return [=](TextIndicators& text) { dynamic_cast<Text&>(text).Set(values...); };
}
