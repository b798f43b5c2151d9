/*
 * Tiles for the two views of the heroes' tab: chapters in the list, and fights as plates within a
 * chapter. They decide nothing themselves. The screen hands them an index and a state, and clicks
 * and pointer moves go back to it with that index, so `Init` must come before the first of them.
 */
#include "modes/challenges/heroes/heroes_challenge_items.h"

#include "core/animated/motion.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "modes/challenges/heroes/heroes_challenge_ui.h"

void HeroesChallengeChapterItem::Init(HeroesChallengeUI& screen, int chapter, const std::string& title) {
  ui = screen;
  index = chapter;
  txtTitle->SetText(title);
}

// `won` may exceed `count`, as the stored progress is not cut to the table: 9 wins of 7 fights
// read "7/7".
void HeroesChallengeChapterItem::SetProgress(bool isOpen, int won, int count) {
  refLocked->SetShown(!isOpen);
  button->SetInteractable(isOpen);
  txtProgress->SetText(isOpen ? Format("{0}/{1}", std::min(won, count), count) : "");
}

void HeroesChallengeChapterItem::SelectThis() { ui->SelectChapter(index); }

void HeroesChallengeSelectionItem::Init(HeroesChallengeUI& screen, int challenge) {
  ui = screen;
  index = challenge;
}

// The leader may be passed for any state, but appears on the next fight alone. Won plates stay
// clickable, so their fights can be played again.
void HeroesChallengeSelectionItem::SetState(State state, CardId leader) {
  const bool isAhead = state == State::Ahead;
  plate->SetPicture(state == State::Next ? "scenery/plate_free" : "scenery/plate_own");
  plate->look.isGrey = isAhead;
  button->SetInteractable(!isAhead);
  beckon->SetOn(state == State::Next);
  showHero(state == State::Next ? leader : NoCard);
}

void HeroesChallengeSelectionItem::SelectThis() { ui->SelectChallenge(index); }

void HeroesChallengeSelectionItem::OnPointedAt() { ui->Describe(index); }

// On its way to "Fight", the pointer crosses other plates.
void HeroesChallengeSelectionItem::OnPointerLeft() { ui->DescribeNext(); }
