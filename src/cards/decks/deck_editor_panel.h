#pragma once

#include <optional>

#include "cards/decks/deck_panel_controller.h"
#include "cards/lists/card_inventory_panel_controller.h"
#include "core/ui/ui_panel.h"
#include "engine/widgets/button.h"

// Where decks are put together by hand: a card is dragged from the inventory into the deck, or out of it. Pressed and
// let go again, it tells about itself.
class DeckEditorPanel : public UIPanel {
 public:
  static constexpr float MinimumDragDistance = 20;
  enum class Source { Inventory, Deck };

  // One card at a time; other fingers wait.
  void Press(CardId card, Source source, const PointerEvent& e);
  void Drag(const PointerEvent& e);
  // As if nothing had been touched. False when nothing was.
  bool CancelDrag();
  bool IsDragging(CardId card) const { return held && held->isDragged && held->card == card; }

  bool AddCardToDeck(CardId id) { return deckController->AddCardToDecklist(id); }
  void SetCloseButtonInteractable(bool active) { btnClose->SetInteractable(active); }

  Event<> DeckEditEnded;
  Event<CardId> DraggedCardChanged;  // `Undefined` when it is over.
  Event<> DropRefused;               // The deck is full or locked, or has all the friends it may have.

  Ref<DeckPanelController> deckController;
  Ref<CardInventoryPanelController> inventoryController;
  Ref<Button> btnClose;
  Ref<Node> deckArea;     // Where cards are dropped to be in the deck.
  Ref<Node> draggedCard;  // Follows the pointer.

  void Awake() override;
  void Update(float seconds) override;
  void OnHidden() override;
  void OnAppPaused(bool paused) override;
  void Closed() override;
  void SwitchedOff() override;

 private:
  struct Held {
    CardId card;
    Source source;
    PointerEvent pointer;
    bool isDragged = false;
    double lastOverDeck = -1;  // When the pointer was last seen there.
  };

  void Release(const PointerEvent& e);
  void Drop(const Held& dropped);
  bool TakeIn(CardId card);
  void NoticeDeck();

  std::optional<Held> held;
};

// Makes its node a card that can be pressed and dragged.
class DeckEditorCard : public PointerTarget {
 public:
  DeckEditorCard(DeckEditorPanel& panel, DeckEditorPanel::Source s) : editor(panel), source(s) {}

  CardId card = CardId::Undefined;  // An empty place.

  void OnPointerDown(const PointerEvent& e) override;
  void OnDrag(const PointerEvent& e) override { editor.Drag(e); }
  bool TakesDrags() const override { return true; }
  float DragThreshold() const override { return 1; }

 private:
  DeckEditorPanel& editor;
  DeckEditorPanel::Source source;
};
