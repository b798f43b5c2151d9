#include "board/sides/auto_play.h"

#include <algorithm>

namespace {
constexpr float IntervalSeconds = 1;
}

void AutoDeploy::Update(float seconds) {
  if (std::find(isOn.begin(), isOn.end(), true) == isOn.end()) return;
  timer += seconds;
  if (timer < IntervalSeconds) return;
  timer -= IntervalSeconds;
  for (size_t i = 0; i < isOn.size(); ++i) {
    const auto config = static_cast<Config>(i);
    if (isOn[i] && !IsKeptFromPlates(config) && DoAutoDeploy(config)) return;
  }
}

// Once neutrals hold all plates, a friend finds none before somebody falls. In an easy run nobody does. But in a full
// hand they would keep him from being drawn.
bool AutoDeploy::IsKeptFromPlates(Config config) const {
  return config == Config::DeployNeutral && IsOn(Config::DeployFriends) && !hand->HandIsFull() &&
         !hand->HasPlateToSpare();
}

void AutoDeploy::ToggleAutoDeployAll() {
  for (bool& state : isOn) state = !state;
}

bool AutoDeploy::DoAutoDeploy(Config config) {
  switch (config) {
    case Config::DeployNeutral:
      return hand->DeployCardRandomly(CardType::Neutral, DeployType::DeployOnly);
    case Config::StackNeutral:
      return hand->DeployCardRandomly(CardType::Neutral, DeployType::StackOnly);
    case Config::DeployFriends:
      return hand->DeployCardRandomly(CardType::Friend, DeployType::DeployOnly);
    case Config::StackFriends:
      return hand->DeployCardRandomly(CardType::Friend, DeployType::StackOnly);
  }
  return false;
}

void AutoDraw::SetAutoDraw(bool value) {
  isOn = value;
  timer = 0;
}

void AutoDraw::Update(float seconds) {
  if (!isOn) return;
  timer += seconds;
  if (timer < IntervalSeconds) return;
  timer -= IntervalSeconds;
  hand->DrawCardFromDeck(false);
}
