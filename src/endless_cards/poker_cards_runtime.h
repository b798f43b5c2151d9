#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/base/ref.h"
#include "records/ids/endless_card_ids.h"

class EndlessGameplay;
class PlateController;
class PokerCardsUI;

// What an endless card does. A suit card is applied once, when it is taken, and holds until it is removed. An arcanum
// is applied at every cast and never removed: what it starts must end by itself.
class PokerCardsRuntime {
 public:
  explicit PokerCardsRuntime(size_t valuesRead = 0) : valueCount(valuesRead) {}
  virtual ~PokerCardsRuntime() = default;

  void Init(PokerCardsUI& owner);
  PokerCardsRuntime& InitData(std::span<const double> ofItsRow);
  size_t ValueCount() const { return valueCount; }  // So many numbers its row must have.

  void Apply();  // Does nothing outside of a battle.
  virtual void Remove() {}
  virtual void RuntimesModified() {}  // The run's cards have changed.
  virtual double GetValue() const { return 0; }
  // {0} to {3} are its values. Needs neither a run nor an owner.
  virtual std::string GetDesc(const std::string& descFormat) const;

 protected:
  virtual void ApplyThis() {}

  // A number that a broken row lacks is 0.
  double Value(size_t index) const { return index < values.size() ? values[index] : 0; }
  PlateController& OwnSide() const;
  PlateController& EnemySide() const;

  Ref<EndlessGameplay> endlessGameplay;
  Ref<PokerCardsUI> ui;

 private:
  size_t valueCount;
  std::span<const double> values;
};

namespace PokerCardsConstant {

// A new effect of that card, without its numbers. Throws for an id that is no card.
std::unique_ptr<PokerCardsRuntime> EnumToClass(PokerCardsId id);

}  // namespace PokerCardsConstant
