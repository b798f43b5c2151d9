/*
 * Shows one numbered deck with its title and thumbnails, and passes a press on to the dialog
 * together with the deck's number. Init has to run first, since it sets that number; the dialog
 * calls it again for each page it turns to.
 */
#include "cards/decks/deck_selection_item.h"

#include "cards/catalogue/card_texts.h"
#include "cards/decks/deck_select_ui.h"
#include "core/animated/canvas_group_mator.h"
#include "engine/scene/node.h"

using Transition = CanvasGroupMator::TransitionType;

DeckSelectionItem::DeckSelectionItem(DeckSelectUI& dialog) : ui(dialog) {}

void DeckSelectionItem::Init(int id, const Deck& cardList) {
  deckId = id;
  txtTitle->SetText(CardTexts::GetDeckText(deckId));
  // Thumbnails beyond the end of the deck get `NoCard`, or they would keep the cards of the page
  // before. Cards beyond the last thumbnail are not shown.
  for (size_t i = 0; i < imgCardList.size(); ++i) imgCardList[i]->Show(i < cardList.size() ? cardList[i] : NoCard);
  SetLockState(cardList.empty());
}

void DeckSelectionItem::SetLockState(bool locked) {
  txtTitle->style.colour = locked ? lockedTitleColour : titleColour;
  refLocked->SetShown(locked);
  btnSelect->node.SetShown(!locked);
}

void DeckSelectionItem::Show(float delayTime) {
  node.Get<CanvasGroupMator>()->SetState(Transition::EnterGeneric, {.delayTime = delayTime});
}
void DeckSelectionItem::Hide() { node.Get<CanvasGroupMator>()->SetState(Transition::ExitGeneric); }
void DeckSelectionItem::HideDirect() { node.Get<CanvasGroupMator>()->SetStateDirect(Transition::ExitGeneric); }

void DeckSelectionItem::Select() { ui->SelectDeck(deckId); }
void DeckSelectionItem::Edit() { ui->EditDeck(deckId); }
