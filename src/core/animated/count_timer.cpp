#include "core/animated/count_timer.h"

#include <algorithm>

#include "core/shell/app_debug.h"
#include "engine/scene/node.h"

bool CountTimer::Start() {
  constexpr float MaxDefaultDurationExtend = 2;
  if (isRunning) {
    currentDuration =
        std::min(currentDuration + seconds.addonDuration, seconds.defaultDuration * MaxDefaultDurationExtend);
    return false;
  }
  currentTime = 0;
  currentDuration = seconds.defaultDuration;
  return isRunning = true;
}

bool CountTimer::Advance(float frameSeconds) {
  isRunning = currentTime < currentDuration;
  currentTime = std::min(currentTime + frameSeconds, currentDuration);
  return isRunning;
}

Label* FindLabelToCountIn(const Node& node) {
  auto* label = node.Get<Label>();
  if (!label) AppDebug::LogError("IncrementingText: Object does not have any Text component.");
  return label;
}
