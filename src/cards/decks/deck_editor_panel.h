#pragma once

#include <optional>

#include "cards/decks/deck_panel_controller.h"
#include "cards/lists/card_inventory_panel_controller.h"
#include "core/ui/ui_panel.h"
#include "engine/widgets/button.h"

class DraggedCard;

// Where decks are put together by hand: a card is dragged from the inventory into the deck, or out of it. Pressed and
// let go again, it tells about itself.
class DeckEditorPanel : public UIPanel {
 public:
  static constexpr float MinimumDragDistance = 20;

  // One card at a time; other fingers wait.
  void Press(CardId card, DeckEditorCard::Source source, const PointerEvent& e);
  void Drag(const PointerEvent& e);
  // As if nothing had been touched. False when nothing was.
  bool EndDrag();

  bool AddCardToDeck(CardId id);
  void SetCloseButtonInteractable(bool active) { btnClose->SetInteractable(active); }

  Event<> DeckEditEnded;

  Ref<DeckPanelController> deckController;
  Ref<CardInventoryPanelController> inventoryController;
  Ref<Button> btnClose;
  Ref<Node> deckArea;  // Where cards are dropped to be in the deck.
  Ref<DraggedCard> draggedCard;

  void Awake() override;
  void Update(float seconds) override;
  void OnHidden() override;
  void OnAppPaused(bool paused) override;
  void Closed() override;
  void SwitchedOff() override;

 private:
  struct Held {
    CardId card;
    DeckEditorCard::Source source;
    PointerEvent pointer;
    bool isDragged = false;
    double lastOverDeck = -1;  // When the pointer was last seen there.
  };

  void StartDrag();
  void Release(const PointerEvent& e);
  void Drop(const Held& dropped);
  void TakeIn(CardId card);
  void TakeOut(CardId card);
  void NoticeDeck();
  float DistanceFromDeck(const PointerEvent& e) const;

  std::optional<Held> held;
};
