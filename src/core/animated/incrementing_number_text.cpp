#include "core/animated/incrementing_number_text.h"

#include <utility>

bool IncrementingNumberText::Init() {
  if (!std::exchange(isLabelSought, true)) label = FindLabelToCountIn(node);
  return static_cast<bool>(label);
}

void IncrementingNumberText::SetText(const Number& value, Number::LerpMode mode) {
  if (!Init()) return;
  if (!initialized) return ShowFirst(value);
  targetValue = value;
  currentMode = mode;
  if (!timer.Start()) originValue = currentValue;
}

void IncrementingNumberText::SetDirectText(const Number& value) {
  if (!Init()) return;
  if (!initialized) return ShowFirst(value);
  Show(originValue);
}

void IncrementingNumberText::ShowFirst(const Number& value) {
  initialized = true;
  originValue = value;
  Show(value);
}

void IncrementingNumberText::Update(float seconds) {
  if (!timer.IsRunning()) return;
  if (!timer.Advance(seconds)) {
    originValue = targetValue;
    return Show(targetValue);
  }
  Show(Number::Lerp(originValue, targetValue, timer.Progress(), currentMode));
}

void IncrementingNumberText::Show(const Number& value) {
  currentValue = value;
  label->SetText(value.ToString());
}
