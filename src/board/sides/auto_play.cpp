#include "board/sides/auto_play.h"

#include <algorithm>

#include "board/card/card.h"
#include "cards/catalogue/card_identity.h"
#include "cards/decks/deck_composer.h"

namespace {
constexpr float IntervalSeconds = 1;
}

void AutoDeploy::Update(float seconds) {
  if (std::find(isOn.begin(), isOn.end(), true) == isOn.end()) return;
  timer += seconds;
  if (timer < IntervalSeconds) return;
  timer -= IntervalSeconds;
  for (size_t i = 0; i < isOn.size(); ++i) {
    if (isOn[i] && DoAutoDeploy(static_cast<Config>(i))) return;
  }
}

// In an easy run nobody falls: who finds no plate at its start waits in the hand, and his copies soon fill it. So each
// friend of the deck is left a plate, and a neutral's second copy leaves one for every card that has none yet.
bool AutoDeploy::MayTakePlate(const Card& neutral) const {
  const PlateController& plates = hand->PlateController();
  const bool isCopy = plates.GetPlateWithCard(neutral.Id());
  const bool canStack = isCopy && IsOn(Config::StackNeutral);
  if (hand->HandIsFull() && !canStack) return true;  // Or nobody else would ever be drawn.
  const auto comesFirst = [&](CardId id) {
    return !plates.GetPlateWithCard(id) && (CardIdentity::IsFriend(id) ? IsOn(Config::DeployFriends) : isCopy);
  };
  return std::ssize(plates.GetEmptyPlates()) > std::ranges::count_if(hand->Deck().CurrentDeck(), comesFirst);
}

void AutoDeploy::ToggleAutoDeployAll() {
  for (bool& state : isOn) state = !state;
}

bool AutoDeploy::DoAutoDeploy(Config config) {
  switch (config) {
    case Config::DeployNeutral:
      return hand->DeployCardRandomly(CardType::Neutral, DeployType::DeployOnly,
                                      [this](const Card& card) { return MayTakePlate(card); });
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
