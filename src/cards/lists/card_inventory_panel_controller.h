#pragma once

#include <functional>
#include <map>
#include <optional>

#include "cards/lists/card_inventory_slot.h"
#include "cards/lists/card_list_sort_ui.h"
#include "core/ui/page_arrows.h"

// The cards that the player owns, page by page, as the bar above them sorts and searches them.
class CardInventoryPanelController : public Component {
 public:
  const Pager& Page() const { return page; }
  size_t CardCount() const { return Cards().size(); }
  void MoveLeft() { Turn(-1); }
  void MoveRight() { Turn(1); }

  void UpdateDeckListPanel();
  void RefreshCard(CardId id);  // The deck has taken it in, or let it go.

  CardInventorySlot* GetCardSlot(int slotId) const;  // None beyond the last one of a page.
  CardInventorySlot* FindCardSlot(CardId id) const;  // None when it is not on this page.
  void ActSlots(const std::function<void(CardInventorySlot&)>& act) const;

  // Copies that are in use elsewhere than in the picked deck. They count from the next refresh on.
  void ResetAbsenceCards() { absentCardsDict.clear(); }
  void AddAbsenceCard(CardId id) { ++absentCardsDict[id]; }
  void RemoveAbsenceCard(CardId id);

  // For a screen whose cards are picked by a click: see `disableDrag`.
  void OnInventoryCardSelected(CardInventorySlot& slot) { CardSelected.Raise(slot.Card()); }
  void OnCancelSelected() { CancelSelected.Raise(); }
  Event<CardId> CardSelected;
  Event<> CancelSelected;

  void Awake() override;
  void OnShown() override { UpdateDeckListPanel(); }

  bool ignoreInDeck = false, disableDrag = false;  // Handed to the slots.
  Ref<CardListSortUI> cardListSortUI;
  std::vector<Ref<CardInventorySlot>> cardInventorySlots;
  PageArrows pageArrows;

 private:
  const CardListFiltSort::CardList& Cards() const;
  void SetUp(CardInventorySlot& slot, CardId id) const;
  void Turn(int pages);
  void OnCardsChanged();
  void Reset();
  void Search();

  std::optional<CardListFiltSort::CardList> found;  // By the search in force.
  std::map<CardId, int> absentCardsDict;
  Pager page;
};
