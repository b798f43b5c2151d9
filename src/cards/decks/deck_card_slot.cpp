#include "cards/decks/deck_card_slot.h"

#include "engine/motion/animator.h"
#include "engine/scene/node.h"

namespace {

constexpr float TraceAlpha = 0.35f;

}  // namespace

void DeckCardSlot::SetUp(CardId id) {
  cardId = id;
  thumbnailImage->Show(id);
  node.interactable = id != ::NoCard;
  node.Show();
  ShowCard();
}

void DeckCardSlot::EmptySlot() {
  cardId = ::NoCard;
  node.Hide();
}

void DeckCardSlot::ShowCard() { node.alpha = 1; }
void DeckCardSlot::HideCard() { node.alpha = TraceAlpha; }
void DeckCardSlot::Land() { node.Get<Animator>()->Play("Land"); }
