// What the player's artifacts and cards add to a battle by their sheer number.

#include "board/plates/plate_controller.h"
#include "data/player.h"
#include "modes/battle/gameplay_pve.h"
#include "tap/tap_controller.h"

// The buffs come first: the artifacts fill them as they apply themselves.
void GameplayPVE::InitArtifactsUpgrade() {
  InitializeArtifactBonus();
  TakesArtifacts.Raise(*this);
}

void GameplayPVE::InitializeArtifactBonus() {
  artifactTapDamageId = board.tap->AddTapBuff(CardBuffType::Attack, 0, BonusType::ArtifactLevel);
  artifactDamageId = GetPlayerPlateController().AddGlobalBuff(CardBuffType::Attack, 0, BonusType::ArtifactLevel);
}

void GameplayPVE::SetArtifactBonus(double percent) {
  if (artifactDamageId == NoBuff) return;  // This battle takes none.
  artifactBonus = percent;
  board.tap->ModifyTapBuff(CardBuffType::Attack, artifactTapDamageId, percent);
  GetPlayerPlateController().ModifyGlobalBuff(CardBuffType::Attack, artifactDamageId, percent);
}

void GameplayPVE::InitCardsListUpgrade() { InitializeCardsListBonus(); }

void GameplayPVE::InitializeCardsListBonus() {
  cardsListHealthId = GetPlayerPlateController().AddGlobalBuff(CardBuffType::Health, 0, BonusType::SkorvinCardCount);
  Player().RuntimeCardsDictChanged.Add(Bind(*this, &GameplayPVE::OnCardsListModified));
  OnCardsListModified();
}

void GameplayPVE::OnCardsListModified() { SetCardsListBonus(Player().BonusHealthByCount()); }

void GameplayPVE::SetCardsListBonus(double percent) {
  if (cardsListHealthId == NoBuff) return;  // This battle takes none.
  GetPlayerPlateController().ModifyGlobalBuff(CardBuffType::Health, cardsListHealthId, percent);
}
