#include "modes/hud/progression_controller.h"

#include "modes/hud/progression_ui.h"

ProgressionController::ProgressionController(ProgressionUI& bar) : ui(bar) {}

void ProgressionController::Awake() { ProgressChanged.Add(Bind(*ui, &ProgressionUI::OnProgressChanged)); }

void ProgressionController::StartNewProgress(const ProgressionInitData& init) {
  currentValue = init.maxValue;
  SetMaxValue(init.maxValue);
}

void ProgressionController::SetMaxValue(const Number& value) {
  ui->SetMaxValue(value);
  ProgressChanged.Raise({.currentValue = currentValue.value_or(Number(0))});
}

void ProgressionController::SetCurrentValue(const Number& value) {
  currentValue = value;
  ProgressChanged.Raise({.currentValue = value});
}

void ProgressionController::Deduct(const ProgressionDeductData& deduct) {
  if (!currentValue) return;
  SetCurrentValue(*currentValue - deduct.deductValue);
  if (*currentValue > Number(0)) return;
  currentValue = Number(0);
  OnCurrentProgressEnded();
}

void ProgressionController::RegisterDeductor(ProgressionDeductor& deductor) { deductor.Init(*this); }

void ProgressionController::SetWaveNumber(int value) { ui->SetWaveNumber(value); }

void ProgressionController::SetStageNumber(int value, bool nextIsBoss) { ui->SetStageNumber(value, nextIsBoss); }
