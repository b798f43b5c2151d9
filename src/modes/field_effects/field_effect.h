#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/ref.h"
#include "modes/waves/custom_wave.h"

class CardPlayerController;
class PlateController;

using FieldEffectRuntime = FieldEffectsPair;

// The numbers of an effect, as its row has them.
struct FieldEffectTemplate {
  float activationTime = 0;  // Seconds between two actions. 0: it has no timer.
  std::vector<double> values{};
  int maxLevel = 1;
};

// A rule that holds while one wave is fought. It favours one side against the other.
class FieldEffect : public Referable {
 public:
  explicit FieldEffect(int startLevel) : level(startLevel) {}
  virtual ~FieldEffect() = default;

  void SetTemplate(FieldEffectId id, const FieldEffectTemplate& numbers);
  FieldEffect& Init(CardPlayerController& favoured, CardPlayerController& other);

  FieldEffectId EffectId() const { return effectId; }
  int Level() const { return level; }
  bool IsMaxed() const { return level == row.maxLevel; }
  bool SetLevel(int value);  // False when that changes nothing, or is too high.

  void InitData();  // Brings its timer in line with its row and its level. Needs no side.
  virtual void Apply() { RecalBonus(); }
  virtual void RecalBonus() {}
  virtual void FirstProc() {}         // As soon as it is in force.
  virtual void TryProc() { Proc(); }  // Whenever its timer is up.
  virtual void Proc() = 0;
  virtual void Remove() {}
  void UpdateEffect(float seconds);

  virtual std::string GetShortDescription(const std::string& format) const { return format; }
  float ActivationTime() const { return activationTime; }
  static double GetUpgradeCost(int /*baseCost*/, int toLevel) { return 2.0 * toLevel; }
  static double GetCumulativeCost(int /*baseCost*/, int toLevel) { return toLevel * (toLevel + 1.0); }

 protected:
  virtual double SecondsSavedPerLevel() const { return 0; }
  double Value(size_t index) const { return row.values.at(index); }
  PlateController& MyPlates() const;
  PlateController& OtherPlates() const;

 private:
  FieldEffectId effectId = FieldEffectId::None;
  FieldEffectTemplate row;
  int level;
  float activationTime = 0;
  float activationTimer = 0;
  Ref<CardPlayerController> myPlayer, otherPlayer;
};

namespace FieldEffectConstants {

std::unique_ptr<FieldEffect> EnumToClass(FieldEffectId id, int level);  // Throws for what is no effect.
size_t ValueCount(FieldEffectId id);                                    // That its class reads.

}  // namespace FieldEffectConstants
