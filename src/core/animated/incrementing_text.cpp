#include "core/animated/incrementing_text.h"

#include <cmath>
#include <utility>

#include "core/constants/game_constants.h"
#include "engine/base/format.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

namespace {

uint8_t Blend(uint8_t from, uint8_t to, float progress) {
  return static_cast<uint8_t>(std::lround(Lerp(from, to, progress)));
}
Colour Blend(Colour from, Colour to, float progress) {
  Colour result = to;
  result.r = Blend(from.r, to.r, progress);
  result.g = Blend(from.g, to.g, progress);
  result.b = Blend(from.b, to.b, progress);
  return result;
}

}  // namespace

bool IncrementingText::Init() {
  if (!std::exchange(isLabelSought, true)) {
    label = FindLabelToCountIn(node);
    if (label) targetColor = label->style.colour;
  }
  return static_cast<bool>(label);
}

void IncrementingText::SetText(int value, const std::string& pattern) {
  SetText(value, pattern.empty() ? "{0:0}" : pattern, true);
}

void IncrementingText::SetText(double value, const std::string& pattern, bool showsInt) {
  if (!Init()) return;
  formatting = pattern;
  isInt = showsInt;
  const double before = std::exchange(currentValue, value);
  if (!initialized) return ShowFirst(value);
  originColor = value < before ? GameConstants::ColorFadeDecrement : GameConstants::ColorFadeIncrement;
  targetValue = value;
  if (!timer.Start()) originValue = value;
}

void IncrementingText::SetDirectText(int value) {
  if (!Init()) return;
  if (!initialized) return ShowFirst(value);
  Show(originValue);
}

void IncrementingText::ShowFirst(double value) {
  initialized = true;
  originValue = value;
  Show(value);
}

void IncrementingText::Update(float seconds) {
  if (!timer.IsRunning()) return;
  if (!timer.Advance(seconds)) return Finish();
  currentValue = std::lerp(originValue, targetValue, timer.Progress());
  Show(currentValue);
  if (enableColorFade) label->style.colour = Blend(originColor, targetColor, timer.Progress());
}

void IncrementingText::Finish() {
  originValue = targetValue;
  Show(targetValue);
  if (enableColorFade) label->style.colour = targetColor;
}

void IncrementingText::Show(double value) {
  const std::string& pattern = formatting.empty() ? "{0}" : formatting;
  label->SetText(isInt ? Format(pattern, static_cast<int64_t>(value)) : Format(pattern, static_cast<float>(value)));
}
