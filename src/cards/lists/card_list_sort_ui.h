#pragma once

#include "cards/lists/card_list_filt_sort.h"
#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "engine/text/label.h"
#include "engine/widgets/text_input.h"

// The bar that sorts and searches a list of cards. It tells its owner when to apply it.
class CardListSortUI : public Component {
 public:
  enum Order { Default, Name, OwnedCount, Rarity, Health, Attack, CritChance, CritDamage, OrderCount };

  void GetSortedList(CardListFiltSort::CardList& list, const CardListFiltSort::CardCounts& counts) const;
  // What the search finds there. All of it, and a banner, when that is nothing.
  CardListFiltSort::CardList GetFilterList(const CardListFiltSort::CardList& list);

  // Choosing the same order again turns it round; whoever wants that at once calls OnSortIndexChanged.
  void SetSortIndex(Order order);
  void OnSortIndexChanged() { SortChanged.Raise(); }
  void ClickAscending() { Turn(true); }
  void ClickDescending() { Turn(false); }
  void OpenMe();
  void ClickSearch();
  void ClickReset();
  void ClearSearch();  // The order stays.
  void OnSearchChanged(const std::string& text);

  Event<> SortChanged, SearchClicked, ResetClicked;

  Ref<TextInput> searchField;
  Ref<Node> ascendingButton, descendingButton;  // Only the one that turns the order round is shown.
  Ref<Node> noResult;
  Ref<Label> txtOrder;

  void OnShown() override { ShowOrder(); }
  void OnHidden() override;

 private:
  void Turn(bool isAscending);
  void ToggleOrder(bool isAscending);
  void ShowOrder();

  Order sortIndex = Default;
  bool ascending = true;
  RoutineId hidingNoResult = 0;
};
