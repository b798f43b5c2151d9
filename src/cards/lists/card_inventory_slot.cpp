/*
 * Shows one card of the inventory and turns the cell when the card changes. SetUp and EmptySlot
 * store the new state at once, but while the cell turns the picture waits for the "Turned" event
 * of the animation, which calls InitializeVisual. Until then the members are ahead of what is
 * seen.
 */
#include "cards/lists/card_inventory_slot.h"

#include "engine/motion/animator.h"
#include "engine/scene/node.h"

namespace {

constexpr Colour Plain{0xFFFFFF}, Dimmed{0xA099A6};

}  // namespace

void CardInventorySlot::Awake() {
  node.Get<Animator>()->Offer("Turned", Bind(*this, &CardInventorySlot::InitializeVisual));
}

void CardInventorySlot::SetUp(CardId id, int countInDeck, int owned, int maxPerDeck) {
  freeCopies = owned - countInDeck;
  unlocked = owned > 0;
  // With 3 owned, 1 in use and 1 allowed, the card counts as in the deck although 2 copies are
  // free. With `ignoreInDeck` it does so only once no copy is free.
  inDeck = (!ignoreInDeck && countInDeck >= maxPerDeck) || freeCopies <= 0;
  SetSelectable(freeCopies > 0);
  SwapTo(id);
}

void CardInventorySlot::EmptySlot() {
  unlocked = false;
  SetSelectable(false);
  SwapTo(NoCard);
}

// Another card is seen only when the cell has turned half way round.
void CardInventorySlot::SwapTo(CardId id) {
  // The new card is stored even when the cell is hidden; then there is no turn, and the picture
  // changes at once.
  if (std::exchange(cardId, id) != id && node.IsShown()) {
    isTurningAway = true;
    node.Get<Animator>()->Play("CardInventorySlotSwap");
  }
  node.takesPointer = id != NoCard;
  // During a turn the picture is left to the event, which draws whatever card is stored by then.
  if (!isTurningAway) InitializeVisual();
}

void CardInventorySlot::InitializeVisual() {
  isTurningAway = false;
  if (cardId == NoCard) {
    HideCard();
  } else {
    ShowCard();
  }
}

void CardInventorySlot::ShowCard() {
  cardUI->InitWithId(cardId);
  cardUI->SetTint(inDeck ? Dimmed : Plain);
  cardUI->ribbon->look.tint = Plain;  // The name stays legible.
  indeckIndicator->SetShown(inDeck);
  txtCardCount->SetText(freeCopies > 0 ? "x" + std::to_string(freeCopies) : "");
  cardUI->node.Show();
}

void CardInventorySlot::HideCard() { cardUI->node.Hide(); }

void CardInventorySlot::OnPointerDown(const PointerEvent& e) {
  // A card in use can still be pressed, but under a source of its own; one that isn't owned can't.
  if (!disableDrag && unlocked) Press(inDeck ? Source::InventoryInUse : Source::Inventory, e);
}

void CardInventorySlot::OnClick(const PointerEvent&) {
  if (disableDrag && isSelectable) OnSelected();
}
