#include "board/card/card_attack.h"

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "core/shell/audio_manager.h"

namespace {
// The first blow comes sooner.
constexpr float StartingAttackTimer = 1.278f;
}  // namespace

void CardAttack::StartAttack() { card->StartAction(); }

void GenericCardAttack::Init(Card& attacker) {
  CardAttack::Init(attacker);
  attackTimer = StartingAttackTimer;
  targetPlateController = attacker.getOppositionPlateController ? attacker.getOppositionPlateController() : nullptr;
  if (!targetPlateController) return;
  targetPlateController->CardReadyEnteredPlate.Add(Bind(*this, &GenericCardAttack::OnNewCardEntered));
}

void GenericCardAttack::Update(float seconds) {
  if (!doAttack) return;
  attackTimer += seconds;
  if (attackTimer < card->Stats().attackTime.CurrentValue() || !CurrentTargetAvailable()) return;
  StartAttack();
  card->DoAttack();
  attackTimer = 0;
}

bool GenericCardAttack::CurrentTargetAvailable() {
  return (currentTargetPlate && currentTargetPlate->IsReady()) || FindNewTarget();
}

bool GenericCardAttack::FindNewTarget() {
  if (!targetPlateController || !targetPlateController->AnyReady()) return false;
  if (currentTargetPlate) currentTargetPlate->Leaved.Remove(Bind(*this, &GenericCardAttack::OnPlateTargetLeft));
  currentTargetPlate = targetPlateController->GetAnyPlateSinceFront();
  currentTargetPlate->Leaved.Add(Bind(*this, &GenericCardAttack::OnPlateTargetLeft));
  return true;
}

void GenericCardAttack::OnNewCardEntered(Plate& plate) {
  if (currentTargetPlate && plate.ColumnId() > currentTargetPlate->ColumnId()) FindNewTarget();
}

void GenericCardAttack::OnPlateTargetLeft() {
  currentTargetPlate->Leaved.Remove(Bind(*this, &GenericCardAttack::OnPlateTargetLeft));
  FindNewTarget();
}

// The blow lands on whoever is the target now, not on whom it was aimed at.
void GenericCardAttack::OnAttackConnect(int) {
  if (!CurrentTargetAvailable()) return;
  DamageInfo damage = DamageComposer::GetDamage(card->Stats().damageKit, true);
  currentTargetPlate->Damage(damage, DamageVariety::NormalAttack, card->CurrentPlate());
  AudioManager::PlayAudio(
      {AudioId::SFX_GenericSkorvinAttack1, AudioId::SFX_GenericSkorvinAttack2, AudioId::SFX_GenericSkorvinAttack3});
}

void GenericCardAttack::Remove() {
  if (currentTargetPlate) currentTargetPlate->Leaved.Remove(Bind(*this, &GenericCardAttack::OnPlateTargetLeft));
  if (!targetPlateController) return;
  targetPlateController->CardReadyEnteredPlate.Remove(Bind(*this, &GenericCardAttack::OnNewCardEntered));
}
