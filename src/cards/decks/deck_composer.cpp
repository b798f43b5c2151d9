#include "cards/decks/deck_composer.h"

#include <stdexcept>

#include "cards/catalogue/card_identity.h"
#include "engine/base/random.h"

CardId DeckComposer::GetNextCard() {
  CheckDrawRotation();
  const auto drawn = drawRotation.begin() + Random::Game().Int(0, static_cast<int>(drawRotation.size()));
  const CardId card = *drawn;
  drawRotation.erase(drawn);
  return card;
}

void DeckComposer::CheckDrawRotation() {
  if (!drawRotation.empty()) return;
  const Deck deck = askDeck ? askDeck() : Deck{};
  if (deck.empty()) throw std::logic_error("A card was drawn from an empty deck");
  for (const CardId id : deck) drawRotation.insert(drawRotation.end(), CardIdentity::IsFriend(id) ? 1 : 2, id);
}
