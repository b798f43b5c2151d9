#pragma once

#include <optional>

#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "records/number/number.h"

class ProgressionDeductor;
class ProgressionUI;

struct ProgressionInitData {
  Number maxValue;  // A new bar starts full.
};
struct ProgressionDelta {
  Number currentValue;
};
struct ProgressionDeductData {
  Number deductValue;
};

// What is left of the enemies of a battle, for the bar on top of the screen. The mode drives it.
class ProgressionController : public Component {
 public:
  explicit ProgressionController(ProgressionUI& bar);

  void Awake() override;

  void StartNewProgress(const ProgressionInitData& init);
  void SetMaxValue(const Number& value);
  void SetCurrentValue(const Number& value);
  void Deduct(const ProgressionDeductData& deduct);
  void RegisterDeductor(ProgressionDeductor& deductor);
  void SetWaveNumber(int value);
  void SetStageNumber(int value, bool nextIsBoss);

  const Ref<ProgressionUI> ui;
  Event<const ProgressionDelta&> ProgressChanged;
  Event<> CurrentProgressEnded;  // All has been deducted.

 private:
  void OnCurrentProgressEnded() { CurrentProgressEnded.Raise(); }

  std::optional<Number> currentValue;  // None before the first progress.
};

// Lets an object take amounts off the bar, once it has been registered.
class ProgressionDeductor : public Component {
 public:
  void Init(ProgressionController& progression) { controller = progression; }
  void DeductProgress(const Number& value) { controller->Deduct({.deductValue = value}); }

 private:
  Ref<ProgressionController> controller;
};
