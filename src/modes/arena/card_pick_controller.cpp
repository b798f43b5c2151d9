#include "modes/arena/card_pick_controller.h"

#include "cards/catalogue/card_texts.h"
#include "data/player.h"

void CardPickController::Start() {
  page.perPage = static_cast<int>(cardPickItems.size());
  for (int slot = 0; slot < page.perPage; ++slot) {
    cardPickItems[slot]->Init(slot, Bind(*this, &CardPickController::OnCardPicked));
  }
  Player().RuntimeCardsDictChanged.Add(Bind(*this, &CardPickController::InitView));
  InitView();
}

void CardPickController::PickOneCard(Callback<CardId> onPicked, Callback<> onRemoved, std::set<CardId> excluded) {
  pickedCallback = std::move(onPicked);
  removedCallback = std::move(onRemoved);
  refRemove->SetShown(static_cast<bool>(removedCallback));
  excludeList = std::move(excluded);
  OnOpened();
}

void CardPickController::OnOpened() {
  StandardUI::OnOpened();
  GoPage(0);
}

void CardPickController::MovePageId(int direction) {
  if (page.Turn(direction, Player().cardsList.size())) InitView();
}

void CardPickController::GoPage(int pageId) {
  page.current = pageId;
  InitView();
}

int CardPickController::CardCountInPage(int pageId) const {
  const int owned = static_cast<int>(Player().cardsList.size());
  return pageId < 0 ? 0 : std::clamp(owned - pageId * page.perPage, 0, page.perPage);
}

CardId CardPickController::CardIn(int slot) const {
  return slot < CardCountInPage(page.current) ? Player().cardsList[page.First() + slot] : NoCard;
}

void CardPickController::InitView() {
  for (int slot = 0; slot < page.perPage; ++slot) {
    const CardId card = CardIn(slot);
    cardPickItems[slot]->Set(card, Player().GetCardLevel(card));
    cardPickItems[slot]->SetState(!excludeList.contains(card));
    cardPickItems[slot]->txtName->SetText(card == NoCard ? "" : CardTexts::GetTranslatedName(card));
  }
  pageArrows.Show(page, Player().cardsList.size());
}

void CardPickController::OnCardPicked(int slot) {
  if (const CardId card = CardIn(slot); card != NoCard) pickedCallback(card);
  OnClosed();
}

void CardPickController::Remove() {
  removedCallback();
  OnClosed();
}
