#include "cards/decks/deck_panel_controller.h"

#include <algorithm>

#include "cards/catalogue/card_identity.h"
#include "cards/catalogue/card_texts.h"
#include "core/constants/game_constant_data.h"
#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"

void DeckPanelController::Awake() {
  std::vector<Deck>& decks = Player().Data().decksList;
  decks.resize(std::max<size_t>(decks.size(), GameConstantData::MaxDecks));
  Player().DeckPickChanged.Add(Bind(*this, &DeckPanelController::UpdateDeckListPanel));
}

const Deck& DeckPanelController::DeckList() const { return Player().CurrentDeck(); }
int DeckPanelController::CurrentPickedDeck() const { return Player().CurrentDeckPicked(); }
bool DeckPanelController::IsFavourite() const { return Player().Data().favouriteDeckId == CurrentPickedDeck(); }

bool DeckPanelController::IsDecklistContainThis(CardId id) const { return std::ranges::count(DeckList(), id) > 0; }

int DeckPanelController::FriendsInDeck() const {
  return static_cast<int>(std::ranges::count_if(DeckList(), CardIdentity::IsFriend));
}

bool DeckPanelController::IsDeckLocked() const {
  return PlayerDataController::EndlessProgressExist() && CurrentPickedDeck() == Player().Data().endlessDeckId;
}

void DeckPanelController::PickDeck(int id) {
  if (id != CurrentPickedDeck()) Player().SetCurrentDeckPicked(id);
}

void DeckPanelController::SetCurrentDeckToFavourite() {
  Player().SetFavouriteDeckId(CurrentPickedDeck());
  UpdateDeckListPanel();
}

bool DeckPanelController::AddCardToDecklist(CardId id) {
  Deck& deck = Player().CurrentDeck();
  if (IsDeckLocked() || static_cast<int>(deck.size()) >= maxCardInDeck) return false;
  deck.push_back(id);
  const int place = static_cast<int>(deck.size()) - 1;
  OnChanged();
  if (DeckCardSlot* slot = GetCardSlot(place - static_cast<int>(page.First()))) slot->Land();
  return true;
}

bool DeckPanelController::RemoveCardToDecklist(CardId id) {
  if (IsDeckLocked()) return false;
  Deck& deck = Player().CurrentDeck();
  const auto card = std::ranges::find(deck, id);
  if (card != deck.end()) deck.erase(card);
  OnChanged();
  return true;
}

void DeckPanelController::OnChanged() {
  Player().Save(Player().Data().decksList);
  UpdateDeckListPanel();
}

void DeckPanelController::TurnPage(int pages) {
  if (page.Turn(pages, DeckList().size())) UpdateDeckListPanel();
}

DeckCardSlot* DeckPanelController::GetCardSlot(int slotId) const {
  const auto place = static_cast<size_t>(slotId);
  return place < deckCardSlots.size() ? deckCardSlots[place].Get() : nullptr;
}

void DeckPanelController::UpdateDeckListPanel() {
  SetDeckPickIndex(CurrentPickedDeck());
  txtTitle->SetText(CardTexts::GetDeckText(CurrentPickedDeck()));
  imgFavourite->look.isGrey = !IsFavourite();
  imgFavourite->look.tint = Colour(IsFavourite() ? 0xFFFFFF : 0xCDBFAE);  // Plain grey is lost on paper.
  FillSlots();
  UpdateDeckNumberText();
  ShowStandingHint();
  CurrentDeckListUpdated.Raise();
}

void DeckPanelController::FillSlots() {
  const Deck& deck = DeckList();
  page.perPage = static_cast<int>(deckCardSlots.size());
  page.Clamp(deck.size());
  size_t place = page.First();
  for (const Ref<DeckCardSlot>& slot : deckCardSlots) {
    if (place < deck.size()) {
      slot->SetUp(deck[place]);
    } else if (static_cast<int>(place) < maxCardInDeck) {
      slot->NoCard();
    } else {
      slot->EmptySlot();
    }
    ++place;
  }
  pageArrows.Show(page, deck.size());
}

void DeckPanelController::UpdateDeckNumberText() {
  const int cards = static_cast<int>(DeckList().size());
  deckNumberText->SetText(Format(WxLocalization::GetValue("Generic/g_cards_in_deck"), cards, maxCardInDeck));
  txtFriendsInDeck->SetText(
      Format(WxLocalization::GetValue("Generic/g_friends_in_deck"), FriendsInDeck(), maxFriendsInDeck));
  txtFriendsInDeck->style.colour =
      FriendsCountIsMaxed() ? GameConstants::MaxLevelColor : GameConstants::NormalLevelColor;
}

void DeckPanelController::MarkDragged(CardId id) {
  const bool isDragging = id != NoCard;
  for (const Ref<DeckCardSlot>& slot : deckCardSlots) {
    if (isDragging && slot->Card() == id) {
      slot->HideCard();
    } else {
      slot->ShowCard();
    }
  }
  if (isDragging) ShowStandingHint();
}

void DeckPanelController::ShowStandingHint() { hints->Show(IsDeckLocked() ? DeckHints::Locked : DeckHints::Help); }

void DeckPanelController::ShowWhyNot(DeckHints::Hint reason) {
  hints->Stress(IsDeckLocked() ? DeckHints::Locked : reason);
}

void DeckPanelController::SetDeckPickIndex(int index) {
  for (size_t i = 0; i < deckPicks.size(); ++i) deckPicks[i]->SetSelectedState(static_cast<int>(i) == index);
}

void DeckPanelController::SetDeckPickCount(int count) {
  for (size_t i = 0; i < deckPicks.size(); ++i) deckPicks[i]->node.SetShown(static_cast<int>(i) < count);
}
