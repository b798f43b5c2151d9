/*
 * Adds to a counting text, and puts copies of one card into the deck through the editor.
 */
#include "devtools/basics/gameplay_test.h"

#include "cards/decks/deck_editor_panel.h"
#include "core/animated/incrementing_text.h"
#include "engine/base/log.h"
#include "engine/base/read_number.h"
#include "engine/text/label.h"
#include "records/ids/card_ids.h"

namespace devtools {

void GameplayTest::AddToText(int value) {
  // The label's own text is the running sum; text that is no number counts as 0.
  const double shown = ReadNumber<double>(incText1->node.Get<Label>()->Text()).value_or(0);
  incText1->SetText(shown + value, "{0:0.0}");
}

void GameplayTest::SimplyAdd() {
  constexpr int Copies = 3;
  for (int copy = 0; copy < Copies; ++copy) {
    // The first refusal ends the loop, so the message is logged once.
    if (!deckEditor->AddCardToDeck(CardId::FrdFisherman)) return LogInfo("The deck is full or locked.");
  }
}

}  // namespace devtools
