/*
 * Keeps the first page up to date: whenever it is shown, it puts the favourite deck on the stage
 * and words the start button anew, which a change of language does as well.
 */
#include "cards/home/home_panel.h"

#include "cards/decks/deck_select_ui.h"
#include "cards/home/character_display.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"

void HomePanel::Awake() { WxLocalization::LanguageChanged().Add(Bind(*this, &HomePanel::UpdateEndlessButtonLabel)); }

// The decks may have been changed meanwhile.
void HomePanel::OnShown() {
  OnFavouriteDeckChanged();
  UpdateEndlessButtonLabel();
}

void HomePanel::UpdateEndlessButtonLabel() {
  const char* term = PlayerDataController::EndlessProgressExist() ? "Generic/g_continue" : "Generic/g_start";
  txtEndlessLabel->SetText(WxLocalization::GetValue(term));
}

void HomePanel::OnFavouriteDeckChanged() {
  // A deck number out of range gives an empty deck, for which the stage falls back on its
  // showcase.
  characterDisplay->Init(DeckSelectUI::DeckAt(Player().Data().favouriteDeckId));
}
