#include "board/inspection/mini_deck_panel.h"

#include <algorithm>

#include "board/inspection/character_panel_controller.h"
#include "cards/lists/card_list_filt_sort.h"
#include "core/shell/audio_manager.h"
#include "data/player.h"

namespace {
constexpr Colour InDeckColor(0x5A442D, 204), NotInDeckColor(0xBA8C5A, 204);
}  // namespace

void MiniDeckCard::SetUp(CardId id, bool isInDeck, bool isSelected) const {
  background->look.tint = isInDeck ? InDeckColor : NotInDeckColor;
  thumbnail->Show(id);
  thumbnail->ring->SetShown(isSelected);
  thumbnail->node.interactable = id != NoCard;
  inDeckIndicator->SetShown(isInDeck);
}

MiniDeckPanel::MiniDeckPanel(CharacterPanelController& characters) : characterPanel(characters) {}

void MiniDeckPanel::Awake() { Player().RuntimeCardsDictChanged.Add(Bind(*this, &MiniDeckPanel::UpdateDeckList)); }

void MiniDeckPanel::UpdateDeckList() {
  PlayerDataController& player = Player();
  const Deck& deck = player.CurrentDeck();
  std::vector<CardId> reserve;
  std::ranges::copy_if(player.cardsList, std::back_inserter(reserve),
                       [&](CardId id) { return std::ranges::count(deck, id) == 0; });
  CardListFiltSort::SortCardListInDefault(reserve);
  list.assign(deck.begin(), deck.end());
  list.insert(list.end(), reserve.begin(), reserve.end());
  inDeck = deck.size();
  page.Clamp(list.size());
  UpdateDisplayCards();
}

CardId MiniDeckPanel::CardAt(int place) const {
  const size_t index = page.First() + static_cast<size_t>(place);
  return index < list.size() ? list[index] : NoCard;
}

void MiniDeckPanel::UpdateDisplayCards() {
  for (size_t i = 0; i < miniDeckCards.size(); ++i) {
    const CardId id = CardAt(static_cast<int>(i));
    if (id == NoCard) {
      miniDeckCards[i].DisableSlot();
    } else {
      miniDeckCards[i].SetUp(id, page.First() + i < inDeck, id == characterPanel->DisplayingCardId());
    }
  }
  pageArrows.Show(page, list.size());
}

void MiniDeckPanel::TurnPage(int pages) {
  if (page.Turn(pages, list.size())) UpdateDisplayCards();
}

void MiniDeckPanel::ShowCardDetail(int place) {
  const CardId id = CardAt(place);
  if (id == NoCard) return;
  AudioManager::PlayAudio(AudioId::SFX_GenericCardClick);
  characterPanel->ShowCardDetail(id);
  UpdateDisplayCards();
}
