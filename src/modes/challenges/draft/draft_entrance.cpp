#include "modes/challenges/draft/draft_entrance.h"

#include "modes/challenges/bosses/challenge_selection.h"
#include "modes/challenges/draft/draft_challenge.h"
#include "modes/challenges/draft/draft_rules.h"

void DraftEntrance::OnShown() {
  const auto& challenge = DraftRules::Instance().challenge;
  selection->node.SetShown(challenge.has_value());
  if (challenge) selection->Init(*challenge, Bind(*this, &DraftEntrance::Enter));
}

void DraftEntrance::Enter() {
  const auto& challenge = DraftRules::Instance().challenge;
  if (challenge && PayForChallenge(*challenge)) GoToDraftChallenge(*challenge);
}
