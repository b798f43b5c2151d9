/*
 * Two components act for the player at most once per interval, each on its own timer. One draws
 * from the deck, the other tries to put a single hand card on the board. Before each try the
 * latter decides whether it is regrouping, and if so it waits for the drawing to fill the hand.
 */
#include "board/sides/auto_play.h"

#include <algorithm>

namespace {
constexpr float IntervalSeconds = 1;
}

void AutoDeploy::Update(float seconds) {
  if (std::find(isOn.begin(), isOn.end(), true) == isOn.end()) return;
  timer += seconds;
  if (timer < IntervalSeconds) return;
  // The rest is carried over: 1.25 seconds leave 0.25 towards the next try.
  timer -= IntervalSeconds;
  Regroup();
  if (isRegrouping) return;
  for (size_t i = 0; i < isOn.size(); ++i) {
    // The order of Config is the order of preference. A failed attempt passes the turn to the next
    // one, and a success ends it.
    if (isOn[i] && DoAutoDeploy(static_cast<Config>(i))) return;
  }
}

// Served one by one, cards fall one by one. So when none is left on the plates or in the hand, a full one comes first.
void AutoDeploy::Regroup() {
  const bool isBoardLost = ServesEverybody() && hand->PlateController().IsEmpty();
  // Begins at an empty hand but ends only at a full one, so the first cards drawn do not end it.
  isRegrouping = isBoardLost && (isRegrouping ? !hand->HandIsFull() : hand->HandIsEmpty());
}

bool AutoDeploy::ServesEverybody() const {
  return draw && draw->IsOn() && IsOn(Config::DeployNeutral) && IsOn(Config::DeployFriends);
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
