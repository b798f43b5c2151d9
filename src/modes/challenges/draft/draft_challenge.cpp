#include "modes/challenges/draft/draft_challenge.h"

#include <algorithm>

#include "core/shell/scene_transition_controller.h"
#include "modes/challenges/draft/draft_challenge_ui.h"
#include "modes/challenges/draft/draft_rules.h"

void GoToDraftChallenge(const SO_CustomWaveData& wave) {
  SceneTransitionController::Instance()->GoToScene(SceneId::DraftChallenge, LoadingStyle::Face, &wave);
}

void DraftChallenge::OnChallengeFound() {
  ShowWorldWithMusic(AudioId::BGM_PreparingEndlessLoop);
  draftChallengeUI->picker->Picked.Add(Bind(*this, &DraftChallenge::Pick));
  OfferNext();
}

bool DraftChallenge::IsDrafting() const { return !draftChallengeUI->picker->Offer().empty(); }

void DraftChallenge::Pick(CardId id) {
  if (hasStopped || std::ranges::count(draftChallengeUI->picker->Offer(), id) == 0) return;
  picked.push_back(id);
  OfferNext();
}

void DraftChallenge::OfferNext() {
  const std::vector<CardRarity>& picks = DraftRules::Instance().picks;
  draftChallengeUI->ShowDeck(picked);
  if (picked.size() < picks.size()) {
    draftChallengeUI->ShowDraftPicks(picks[picked.size()], picked);
    if (IsDrafting()) return;  // With no card left to offer, the deck is what it is.
  }
  draftChallengeUI->picker->Close();
  SetUpChallenge();
}
