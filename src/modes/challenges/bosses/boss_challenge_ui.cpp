/*
 * Leads the player from the boss tiles through the difficulties and the choice of a deck into a
 * fight, and back again afterwards. isAtDifficulties and currentBoss remember where on the page he
 * is. SelectBoss fills the cards, Select checks the lock, Enter opens the deck choice, and
 * OnDeckChosen takes the tickets before the scene changes.
 */
#include "modes/challenges/bosses/boss_challenge_ui.h"

#include "cards/decks/deck_screen.h"
#include "core/animated/canvas_group_mator.h"
#include "core/shell/audio_manager.h"
#include "data/player.h"
#include "modes/challenges/boss_challenge.h"
#include "modes/challenges/bosses/challenge_main_selection.h"
#include "modes/challenges/bosses/challenge_selection.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/challenges/bosses/daily_challenge_reward.h"
#include "modes/challenges/heroes/heroes_challenge_ui.h"
#include "modes/challenges/heroes/heroes_chapters.h"
#include "records/ids/endless_constants.h"

namespace {

constexpr float TileDelaySeconds = 0.04f;
using enum CanvasGroupMator::TransitionType;

// The first difficulty has no condition; the one at index 2 opens once the challenge at index 1 is
// cleared.
bool IsLocked(const CustomWavePair& boss, size_t difficulty) {
  return difficulty > 0 && !Player().IsChallengeCleared(boss.data[difficulty - 1].id);
}

}  // namespace

void BossChallengeUI::OnOpened() {
  StandardUI::OnOpened();
  cgmSelections->SetStateDirect(ExitGeneric);
  cgmMainSelections->SetStateDirect(EnterGeneric);
  ShowMainSelections();
  UIOpened.Raise();
}

void BossChallengeUI::OnClosed() {
  AudioManager::PlayAudio(AudioId::SFX_GenericClosePress);
  HideMainSelectionsDirect();
  StandardUI::OnClosed();
}

bool BossChallengeUI::StepBack() {
  // An open chapter is left first, then the difficulties. The flag stays set until
  // ShowMainSelections runs, so it does not prove alone that the cards are on screen.
  if (heroes->refCurrentChapterView->IsShown()) {
    heroes->ExitChapter();
  } else if (isAtDifficulties && cgmSelections->node.IsShown()) {
    BackToMain();
  } else {
    return false;
  }
  return true;
}

void BossChallengeUI::ReturnTo(ChallengeId fought) {
  // Opening resets the page to the tiles, so it has to come before the choice of a tab, chapter or
  // boss. A fight that belongs to neither the heroes nor a boss leads to the draft tab.
  OnOpened();
  if (const auto chapter = HeroesChapters::ChapterOf(fought)) {
    chooseTab(Heroes);
    heroes->ReturnTo(*chapter);
  } else if (const CustomWavePair* boss = CustomWaveFactory::Instance().PairOf(fought)) {
    SelectBoss(boss->id);
  } else {
    chooseTab(Draft);
  }
}

// --- The tiles

void BossChallengeUI::InitMainSelections() {
  const int bestStage = EndlessConstants::StageIndex(Player().Data().maxEndlessIndex);
  const std::vector<CustomWavePair>& bosses = CustomWaveFactory::Instance().Pairs();
  for (size_t i = 0; i < bosses.size(); ++i) {
    const int unlockStage = EndlessConstants::StageIndex(bosses[i].unlockEndlessIndex);
    mainSelections[i]->Init(bosses[i].id, *this, bosses[i].GetLocalizedTitle());
    // Reaching the stage is enough: with an unlock stage of 12, a best stage of 12 opens the tile
    // and 11 does not.
    mainSelections[i]->SetLockState(bestStage < unlockStage, unlockStage);
  }
}

void BossChallengeUI::ShowMainSelections() {
  isAtDifficulties = false;
  dailyChallengeReward->Init();
  InitMainSelections();
  cgmMainSelections->SetState(EnterGeneric);
  float delay = 0;
  // The delays grow to 0.04, 0.08, 0.12 seconds and so on, so the tiles appear one after another.
  for (const auto& tile : mainSelections) tile->Show(delay += TileDelaySeconds);
}

void BossChallengeUI::HideMainSelections() { cgmMainSelections->SetState(ExitGeneric); }

void BossChallengeUI::HideMainSelectionsDirect() {
  for (const auto& tile : mainSelections) tile->HideDirect();
}

void BossChallengeUI::SelectBoss(BossChallengeId id) {
  isAtDifficulties = true;
  HideMainSelections();
  cgmSelections->SetState(EnterGeneric);
  InitChallengeSelections(id);
}

void BossChallengeUI::BackToMain() {
  HideSelections();
  ShowMainSelections();
}

// --- The difficulties

void BossChallengeUI::HideSelections() { cgmSelections->SetState(ExitGeneric); }

void BossChallengeUI::InitChallengeSelections(BossChallengeId id) {
  const CustomWavePair* boss = CustomWaveFactory::Instance().GetCustomWaveData(id);
  if (!boss) return;
  // Set only for a boss that exists, since Select relies on finding it by this id.
  currentBoss = id;
  txtBoss->SetText(boss->GetLocalizedTitle());
  for (size_t row = 0; row < selections.size(); ++row) {
    selections[row]->node.SetShown(row < boss->data.size());
    if (row >= boss->data.size()) continue;
    selections[row]->Init(boss->data[row], Bind(*this, &BossChallengeUI::Select, static_cast<int>(row)));
    // Has to follow Init, which ends by unlocking the card.
    selections[row]->SetLockState(IsLocked(*boss, row));
  }
}

void BossChallengeUI::Select(int index) {
  const CustomWavePair& boss = *CustomWaveFactory::Instance().GetCustomWaveData(currentBoss);
  const auto row = static_cast<size_t>(index);
  if (row < boss.data.size() && !IsLocked(boss, row)) Enter(boss.data[row]);
}

// --- The way in

void BossChallengeUI::Enter(const SO_CustomWaveData& challenge) {
  DeckSelectUI& decks = *deckScreen->deckSelectUI;
  // The challenge is bound by address, so it must outlive the deck choice; the factory's own
  // entries do.
  decks.InitSelected(Bind(*this, &BossChallengeUI::OnDeckChosen, &challenge));
  decks.InitEdit(Bind(*this, &BossChallengeUI::OnDeckToEdit));
  decks.OpenThis();
}

void BossChallengeUI::OnDeckChosen(const SO_CustomWaveData* challenge, int deckId) {
  // A failed payment leaves the stored deck and the scene alone. The deck id is stored before the
  // move because BossChallenge::ChooseDeck reads it there.
  if (!PayForChallenge(*challenge)) return;
  Player().BossChallengeDeckId = deckId;
  GoToBossChallenge(*challenge);
}

void BossChallengeUI::OnDeckToEdit(int deckId) {
  OnClosed();
  deckScreen->GoToPreparation(deckId);
}
