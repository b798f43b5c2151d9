/*
 * Switches between the list of chapters and the plates of one chapter, filling either from
 * `HeroesChapters` when it is shown, so that wins recorded in the meantime appear. Pointing at a
 * plate stores its index in `described`, which is what the Fight button starts. A click on a plate
 * starts its own fight directly. Both ways pass through `OpenChallenge`, which decides what may be
 * played.
 */
#include "modes/challenges/heroes/heroes_challenge_ui.h"

#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "modes/challenges/bosses/boss_challenge_ui.h"
#include "modes/challenges/heroes/heroes_challenge_items.h"
#include "modes/challenges/heroes/heroes_chapters.h"

void HeroesChallengeUI::OnOpened() {
  root->Show();
  ExitChapter();
}

void HeroesChallengeUI::ExitChapter() {
  refAllChapterView->Show();
  refCurrentChapterView->Hide();
  // Tiles and chapters are matched by position without a check, so there must not be more tiles
  // than chapters in `All()`.
  for (size_t i = 0; i < chapterItems.size(); ++i) {
    const HeroesChallengeChapterData& chapter = HeroesChapters::All()[i];
    chapterItems[i]->Init(*this, static_cast<int>(i), WxLocalization::GetValue(chapter.chapterName));
    chapterItems[i]->SetProgress(i < HeroesChapters::OpenChapterCount(), HeroesChapters::RunIndex(i),
                                 static_cast<int>(chapter.challenges.size()));
  }
}

// A finished chapter changes no view: after `OnOpened` the list stays, with the newly opened
// chapter in it.
void HeroesChallengeUI::ReturnTo(size_t chapter) {
  const bool isFinished = HeroesChapters::RunIndex(chapter) >= std::ssize(HeroesChapters::All()[chapter].challenges);
  if (!isFinished) GoToChapter(static_cast<int>(chapter));
}

void HeroesChallengeUI::GoToChapter(int index) {
  // A negative index becomes a huge `size_t`, so this one comparison refuses it too.
  if (static_cast<size_t>(index) >= HeroesChapters::OpenChapterCount()) return;
  currentChapter = static_cast<size_t>(index);
  refAllChapterView->Hide();
  refCurrentChapterView->Show();
  const HeroesChallengeChapterData& chapter = HeroesChapters::All()[currentChapter];
  txtChapter->SetText(WxLocalization::GetValue(chapter.chapterName));
  imgScenery->SetPicture(chapter.poster.scenery);

  using enum HeroesChallengeSelectionItem::State;
  // With 2 wins, plates 0 and 1 are Won, 2 is Next and the rest are Ahead. In a finished chapter
  // `next` reaches `count`, and no plate is Next.
  const int next = HeroesChapters::RunIndex(currentChapter), count = static_cast<int>(chapter.challenges.size());
  for (int i = 0; i < std::ssize(selectionItems); ++i) {
    HeroesChallengeSelectionItem& item = *selectionItems[static_cast<size_t>(i)];
    item.node.SetShown(i < count);
    if (i >= count) continue;
    item.Init(*this, i);
    item.SetState(i < next ? Won : i == next ? Next : Ahead, chapter.challenges[static_cast<size_t>(i)].Leader());
  }
  // `described` may still hold a fight of the chapter shown before.
  DescribeNext();
}

const SO_CustomWaveData* HeroesChallengeUI::OpenChallenge(int index) const {
  const std::vector<SO_CustomWaveData>& challenges = HeroesChapters::All().at(currentChapter).challenges;
  // The comparison includes the run index itself: after 2 wins, fights 0, 1 and 2 are open.
  const bool isOpen = index >= 0 && index < std::ssize(challenges) && index <= HeroesChapters::RunIndex(currentChapter);
  return isOpen ? &challenges[static_cast<size_t>(index)] : nullptr;
}

// A fight that is still closed can be described as well, with its title, stage and reward. Its
// description gives way to a hint, and the Fight button is off.
void HeroesChallengeUI::Describe(int index) {
  const std::vector<SO_CustomWaveData>& challenges = HeroesChapters::All().at(currentChapter).challenges;
  if (index < 0 || index >= std::ssize(challenges)) return;
  described = index;
  btnFight->SetInteractable(OpenChallenge(index) != nullptr);
  const SO_CustomWaveData& challenge = challenges[static_cast<size_t>(index)];
  txtTitle->SetText(Format("{0}. {1}", index + 1, challenge.GetLocalizedTitle()));
  txtDescription->SetText(OpenChallenge(index) ? challenge.GetLocalizedDescription()
                                               : WxLocalization::GetValue("Challenges/win_the_one_before"));
  txtStage->SetText(Format(WxLocalization::GetValue("Challenges/for_stage"), challenge.meantForStage));
  refFirstClear->SetShown(!Player().IsChallengeCleared(challenge.id));
  // Shows the first reward alone, and needs the list to have one.
  txtFirstClearReward->SetText("x " + std::to_string(challenge.firstClearRewards.front().count));
}

void HeroesChallengeUI::DescribeNext() {
  const int count = static_cast<int>(HeroesChapters::All().at(currentChapter).challenges.size());
  // A finished chapter of 7 has run index 7, one past its last fight, so 6 is described.
  Describe(std::min(HeroesChapters::RunIndex(currentChapter), count - 1));
}

void HeroesChallengeUI::SelectChallenge(int index) {
  if (const SO_CustomWaveData* challenge = OpenChallenge(index)) page->Enter(*challenge);
}
