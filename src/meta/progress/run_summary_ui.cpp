/*
 * Fills the labels and thumbnails that sum up the endless run. Refresh does all of it, when the
 * component is shown and after a change of language. The stage text comes from the saved run if
 * one loads, and otherwise from the player's best.
 */
#include "meta/progress/run_summary_ui.h"

#include "cards/catalogue/card_texts.h"
#include "cards/decks/deck_select_ui.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "modes/endless/endless_save.h"
#include "records/ids/endless_constants.h"

namespace {

std::string ProgressText() {
  if (const auto run = LoadEndlessData()) {
    // The index is raised by one for display: a StageIndex of 0 reads as stage 1.
    const int stage = EndlessConstants::StageIndex(run->game.index) + 1;
    return Format(WxLocalization::GetValue("Generic/g_run_stage"), stage, run->game.level);
  }
  const int best = Player().Data().maxEndlessIndex;
  if (best <= 0) return WxLocalization::GetValue("Generic/g_first_run");
  return Format(WxLocalization::GetValue("Generic/g_best_stage"), EndlessConstants::StageIndex(best) + 1);
}

}  // namespace

void RunSummaryUI::Awake() { WxLocalization::LanguageChanged().Add(Bind(*this, &RunSummaryUI::Refresh)); }

void RunSummaryUI::Refresh() {
  const int deckId = Player().Data().endlessDeckId;
  txtDeck->SetText(CardTexts::GetDeckText(deckId));
  txtStage->SetText(ProgressText());
  const Deck deck = DeckSelectUI::DeckAt(deckId);
  // With 3 cards and 5 thumbnails, the last two are hidden.
  for (size_t i = 0; i < thumbnails.size(); ++i) {
    thumbnails[i]->node.SetShown(i < deck.size());
    if (i < deck.size()) thumbnails[i]->Show(deck[i]);
  }
}
