#include "cards/decks/deck_selection_item.h"

#include "cards/catalogue/card_texts.h"
#include "cards/decks/deck_select_ui.h"
#include "core/animated/canvas_group_mator.h"
#include "engine/scene/node.h"

namespace {

constexpr float ShowDelaySeconds = 0.05f;

}  // namespace

DeckSelectionItem::DeckSelectionItem(DeckSelectUI& dialog, int placeOnPage) : ui(dialog), place(placeOnPage) {}

void DeckSelectionItem::Awake() {
  ui->PageChanged.Add(Bind(*this, &DeckSelectionItem::Refresh));
  ui->Opened.Add(Bind(*this, &DeckSelectionItem::Enter));
}

void DeckSelectionItem::Select() { ui->SelectDeck(DeckId()); }
void DeckSelectionItem::Edit() { ui->EditDeck(DeckId()); }

int DeckSelectionItem::DeckId() const { return static_cast<int>(ui->Page().First()) + place; }

void DeckSelectionItem::Refresh() {
  const Deck deck = DeckSelectUI::DeckAt(DeckId());
  txtTitle->SetText(CardTexts::GetDeckText(DeckId()));
  txtTitle->style.colour = deck.empty() ? lockedTitleColour : titleColour;
  for (size_t i = 0; i < imgCardList.size(); ++i) imgCardList[i]->Show(i < deck.size() ? deck[i] : CardId::Undefined);
  refLocked->SetShown(deck.empty());
  btnSelect->node.SetShown(!deck.empty());
}

// One after the other.
void DeckSelectionItem::Enter() {
  auto& entrance = *node.Get<CanvasGroupMator>();
  entrance.SetStateDirect(CanvasGroupMator::TransitionType::ExitGeneric);
  entrance.SetState(CanvasGroupMator::TransitionType::EnterGeneric,
                    {.delayTime = ShowDelaySeconds * static_cast<float>(place + 1)});
}
