#include "scenes/endless/mini_deck.h"

#include <algorithm>

#include "cards/lists/card_list_filt_sort.h"
#include "core/shell/audio_manager.h"
#include "data/player_data_controller.h"
#include "engine/widgets/grid.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float Size = 52;
constexpr GridRules Cells{.columns = 5, .step = {57.5f, 58}, .start = {28, 419}};

}  // namespace

MiniDeckPanel::MiniDeckPanel(CardInfoPanel& d)
    : details(d),
      pages(parts::PageTurner(node, {.middle = {170, 610},
                                     .onTurn = Bind(*this, &MiniDeckPanel::TurnPage),
                                     .arrowSize = 38,
                                     .labelWidth = 42,
                                     .text = parts::Fixed("{0} / {1}"),
                                     .colour = tint::OnPaper})) {
  for (int i = 0; i < page.perPage; ++i) cells.push_back(AddCard(i));
}

MiniDeckPanel::MiniDeckCard MiniDeckPanel::AddCard(int cell) {
  CardThumbnail& thumbnail = parts::Thumbnail(node, Cells.CornerOf(cell), Size);
  thumbnail.node.Add<Button>().Clicked.Add(Bind(*this, &MiniDeckPanel::Choose, cell));
  return {thumbnail, parts::Icon(thumbnail.node, {32, 30}, 24, "icon/ui/decks").node};
}

void MiniDeckPanel::Awake() {
  PlayerDataController::Instance()->RuntimeCardsDictChanged.Add(Bind(*this, &MiniDeckPanel::UpdateDeckList));
}

void MiniDeckPanel::UpdateDeckList() {
  PlayerDataController& player = *PlayerDataController::Instance();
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

CardId MiniDeckPanel::CardAt(int cell) const {
  const size_t index = page.First() + static_cast<size_t>(cell);
  return index < list.size() ? list[index] : CardId::Undefined;
}

void MiniDeckPanel::UpdateDisplayCards() {
  for (size_t i = 0; i < cells.size(); ++i) {
    const CardId id = CardAt(static_cast<int>(i));
    auto& [thumbnail, mark] = cells[i];
    thumbnail.Show(id);
    thumbnail.ring->SetShown(id != CardId::Undefined && id == details->CurrentCardId());
    mark.SetShown(page.First() + i < inDeck);
  }
  pages.Show(page, list.size());
}

void MiniDeckPanel::TurnPage(int pages) {
  if (page.Turn(pages, list.size())) UpdateDisplayCards();
}

void MiniDeckPanel::Choose(int cell) {
  const CardId id = CardAt(cell);
  if (id == CardId::Undefined) return;
  AudioManager::Play(AudioId::SFX_GenericCardClick);
  details->LoadCardInfo(id);
  UpdateDisplayCards();
}
