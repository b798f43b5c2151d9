#pragma once

#include <optional>

#include "cards/lists/card_list_sort_ui.h"
#include "core/ui/pager.h"

// The cards that the player owns, page by page, as the bar above them sorts and searches them.
class CardInventoryPanelController : public Component {
 public:
  // What a cell shows.
  struct Entry {
    CardId card;
    int owned;
    int used;  // In the picked deck, which takes one copy.

    int Left() const { return owned - used; }
    bool IsInDeck() const { return used > 0; }
  };
  // None in a cell without a card.
  std::optional<Entry> EntryAt(int cell) const;

  const Pager& Page() const { return page; }
  size_t CardCount() const { return Cards().size(); }
  void MoveLeft() { Turn(-1); }
  void MoveRight() { Turn(1); }
  void UpdateDeckListPanel();

  Event<> Updated;

  Ref<CardListSortUI> cardListSortUI;
  std::vector<Ref<Node>> cardInventorySlots;
  Node* GetCardSlot(int cell) const;

  void Awake() override;

 private:
  const CardListFiltSort::CardList& Cards() const;
  void Turn(int pages);
  void Reset();
  void Search();

  std::optional<CardListFiltSort::CardList> found;  // By the search in force.
  Pager page;
};
