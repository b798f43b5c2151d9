#pragma once

#include "core/dialogs/standard_ui.h"
#include "engine/base/event.h"
#include "records/ids/challenge_ids.h"

class CanvasGroupMator;
class ChallengeMainSelection;
class ChallengeSelection;
class DailyChallengeReward;
class DeckScreen;
class HeroesChallengeUI;
class Label;
struct SO_CustomWaveData;

// The page of the challenges, which opens at the bosses: a tile for each, and behind it a card for each difficulty.
class BossChallengeUI : public StandardUI {
 public:
  void OnOpened() override;
  void OnClosed() override;
  bool StepBack() override;

  enum Tab { Bosses, Heroes, Draft };
  // From a fight to where it was chosen.
  void ReturnTo(ChallengeId fought);

  void SelectBoss(BossChallengeId id);
  void BackToMain();
  void InitChallengeSelections(BossChallengeId id);
  void Select(int index);  // A difficulty of the boss that is shown.
  // Asks for the deck, takes the tickets and goes.
  void Enter(const SO_CustomWaveData& challenge);

  void ShowMainSelections();
  void HideMainSelections();
  void HideMainSelectionsDirect();
  void HideSelections();

  std::vector<Ref<ChallengeMainSelection>> mainSelections;  // One for each boss.
  std::vector<Ref<ChallengeSelection>> selections;
  Ref<CanvasGroupMator> cgmMainSelections, cgmSelections;
  Ref<Label> txtBoss;
  Ref<DailyChallengeReward> dailyChallengeReward;
  Ref<HeroesChallengeUI> heroes;
  Ref<DeckScreen> deckScreen;
  Callback<int> chooseTab;

  Event<> UIOpened;

 private:
  void InitMainSelections();
  void OnDeckChosen(const SO_CustomWaveData* challenge, int deckId);
  void OnDeckToEdit(int deckId);

  BossChallengeId currentBoss = {};
  bool isAtDifficulties = false;
};
