#include "cards/lists/card_list_sort_ui.h"

#include <algorithm>

#include "core/texts/wx_localization.h"
#include "engine/scene/node.h"

using namespace CardListFiltSort;

namespace {

constexpr float NoResultSeconds = 3;

void SortBy(CardListSortUI::Order order, CardList& list, const CardCounts& counts) {
  switch (order) {
    case CardListSortUI::Name:
      return SortCardListBasedOnName(list);
    case CardListSortUI::OwnedCount:
      return SortCardListBasedOnCount(list, counts);
    case CardListSortUI::Rarity:
      return SortCardListBasedOnRarity(list);
    case CardListSortUI::Health:
      return SortCardListBasedOnStat(list, CardUpgradeType::Health);
    case CardListSortUI::Attack:
      return SortCardListBasedOnStat(list, CardUpgradeType::Attack);
    case CardListSortUI::CritChance:
      return SortCardListBasedOnStat(list, CardUpgradeType::CritChance);
    case CardListSortUI::CritDamage:
      return SortCardListBasedOnStat(list, CardUpgradeType::CritDamage);
    default:
      return SortCardListInDefault(list);
  }
}

}  // namespace

void CardListSortUI::GetSortedList(CardList& list, const CardCounts& counts) const {
  SortBy(sortIndex, list, counts);
  if (!ascending) std::ranges::reverse(list);
}

CardList CardListSortUI::GetFilterList(const CardList& list) {
  CardList found = SearchCardsWithKeyword(searchField->Text(), list);
  if (!found.empty()) return found;
  noResult->Show();
  StopRoutine(hidingNoResult);
  hidingNoResult = InvokeAfter(NoResultSeconds, Bind(*noResult, &Node::Hide));
  return list;
}

// Nobody would hide the banner any more: that waits no longer than the page is shown.
void CardListSortUI::OnHidden() {
  if (noResult) noResult->Hide();
}

void CardListSortUI::SetSortIndex(Order order) {
  if (order == sortIndex) return ToggleOrder(!ascending);
  sortIndex = order;
  ShowOrder();
  SortChanged.Raise();
}

void CardListSortUI::Turn(bool isAscending) {
  if (ascending == isAscending) return;
  ToggleOrder(isAscending);
  SortChanged.Raise();
}

void CardListSortUI::ToggleOrder(bool isAscending) {
  ascending = isAscending;
  ShowOrder();
}

void CardListSortUI::OpenMe() { node.Show(); }

void CardListSortUI::ShowOrder() {
  txtOrder->SetText(WxLocalization::GetValue("SortBy/s_" + std::to_string(sortIndex)));
  ascendingButton->SetShown(!ascending);
  descendingButton->SetShown(ascending);
}

void CardListSortUI::ClickSearch() {
  if (!searchField->Text().empty()) SearchClicked.Raise();
}

void CardListSortUI::ClickReset() {
  sortIndex = Default;
  ToggleOrder(true);
  ClearSearch();
}

// OnSearchChanged hears of it, and tells the others.
void CardListSortUI::ClearSearch() { searchField->SetText(""); }

// Whoever takes the words away again wants to see all cards, and has no button for it but the one that also sorts.
void CardListSortUI::OnSearchChanged(const std::string& text) {
  if (text.empty()) ResetClicked.Raise();
}
