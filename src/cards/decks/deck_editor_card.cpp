#include "cards/decks/deck_editor_card.h"

#include "cards/decks/deck_editor_panel.h"

void DeckEditorCard::Press(Source source, const PointerEvent& e) {
  if (editor && cardId != NoCard) editor->Press(cardId, source, e);
}

void DeckEditorCard::OnDrag(const PointerEvent& e) {
  if (editor) editor->Drag(e);
}
