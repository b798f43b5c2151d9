// What happens to a card that is hit, healed or killed.

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/plates/plate_controller.h"
#include "core/shell/audio_manager.h"

bool Card::Damage(const Number& value, DamageType type, DamageVariety source, Plate* plateSource) {
  if (!isOnPlate || gameStats->health.CurrentValue() <= Number(0)) return false;

  DamagedInfo info{*this, value, type};
  if (isImmune) {
    info.value = Number(0);
    if (type != DamageType::Minimal) info.type = DamageType::ImmuneBlocked;
  }
  const DamageType shownType = info.type;
  if (const auto struck = passive) struck->BeforeCardDamage(info, source, plateSource);
  BeforeDamaged.Raise(info);
  // What it struck back at may have killed it meanwhile.
  if (!isOnPlate) return false;
  info.type = shownType;

  NumberValueMag& health = gameStats->health;
  health.AddCurrentValue(info.value * -1);
  bool isLethal = health.CurrentValue() <= Number(0);
  const Number overkill = health.CurrentValue();
  if (isLethal && IsImmortal()) {
    effects.AddIndexOfTagAny(EffectTag::Immortality, -1);
    health.SetCurrentValue(Number(1));
    isLethal = false;
  } else if (isLethal) {
    health.SetCurrentValue(Number(0));
  }
  HealthModified.Raise();
  DamagedTrueValue.Raise(info);
  if (isLethal) info.value += overkill;  // Only what it had to lose.
  Damaged.Raise(info);
  cardAnim->DoDamagedEffect();
  if (isLethal) KillThis(false);
  return isLethal;
}

void Card::AddHealth(const Number& value) { SetHealth(gameStats->health.CurrentValue() + value); }

void Card::SetHealth(const Number& value) {
  gameStats->health.SetCurrentValue(value < Number(1) ? Number(1) : value);
  HealthModified.Raise();
}

void Card::SetHealthPercent(float share) { SetHealth(gameStats->health.MaxValue() * share); }

bool Card::IsFullHealth() const { return gameStats->health.CurrentValue() == gameStats->health.MaxValue(); }
float Card::HealthPercent() const { return static_cast<float>(gameStats->health.Ratio()); }

void Card::SetImmunity(float seconds) {
  immuneTimer = std::max(immuneTimer, seconds);
  isImmune = true;
}

void Card::KillThis(bool forceKill) {
  if (!isOnPlate) return;
  if (forceKill) gameStats->health.SetCurrentValue(Number(0));
  LeavePlate();
  if (const auto killed = passive) killed->CardKilled();
  Killed.Raise(*this, forceKill);
  if (forceKill) return ReturnThisCard();
  cardAnim->FlyOffAnywhereAnim([this] { ReturnThisCard(); });
  AudioManager::PlayAudio({AudioId::SFX_GenericSkorvinDead1, AudioId::SFX_GenericSkorvinDead2});
}

void Card::LeavePlate() {
  isOnPlate = false;
  ResetStates();
  aura.RemoveBuff();
  myPlate->PlateController().CardRemove(*myPlate);
}

void Card::ReturnThisCard() { ReturnObject(); }

void Card::ReturnObject() {
  // Taken off the board without being killed, when the battle is over.
  if (isOnPlate) {
    LeavePlate();
    if (passive) passive->Remove();
  }
  ResetStates();
  cardAnim->StopMoves();
  effects.ResetThis();
  PoolObject::ReturnObject();
}
