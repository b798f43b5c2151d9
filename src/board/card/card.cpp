#include "board/card/card.h"

#include <algorithm>
#include <stdexcept>

#include "board/card/card_animation.h"
#include "board/plates/plate_controller.h"
#include "board/sides/card_player_controller.h"
#include "core/constants/game_constant_data.h"
#include "core/shell/audio_manager.h"

void Card::Awake() {
  CardAnimation& animation = *node.Get<CardAnimation>();
  cardAnim = animation;
  animation.SpawnDone.Add(Bind(*this, &Card::OnSpawnDone));
  animation.StackCompleted.Add(Bind(*this, &Card::OnStackCompleted));
  animation.StackDone.Add(Bind(*this, &Card::OnStackDone));
}

void Card::InitIdentity(CardId id, CardFaction newFaction, CardRole newRole) {
  cardId = id;
  faction = newFaction;
  role = newRole;
  cardAnim->InitCharacter(id);
  IdentityModified.Raise();
}

void Card::InitAttack(std::unique_ptr<CardAttack> newAttack) {
  if (attack) attack->Remove();
  attack = std::move(newAttack);
  if (attack) attack->Init(*this);
}

void Card::InitPassive(std::unique_ptr<CardPassive> newPassive) {
  if (passive) passive->Remove();
  passive = std::move(newPassive);
  if (!passive) return;
  passive->Init(*this);
  passive->ResetPassiveLevel();
}

void Card::InitStats(std::shared_ptr<CardGameStats> stats) {
  gameStats = std::move(stats);
  HealthModified.Raise();
}

void Card::InitNew() {
  AdjustThumbnailScale({1, 1});
  disabledSelect = false;
  ResetStates();
  cardAnim->ResetState();
  ClearLinkedBuffs();
  DeactivateCardForm();
  effects.ResetThis();
  isImmune = false;
  immuneTimer = 0;
  myUpgradeLevel = 1;
}

void Card::InitPlate(Plate& plate) {
  myPlate = &plate;
  isOnPlate = true;
  aura.Init(plate, gameStats->buff, plate.PlateController());
}

void Card::AdjustThumbnailScale(Vec2 scale) { cardAnim->AdjustThumbnailScale(scale); }

// --- Buffs

void Card::LinkBuff(BuffPack& pack) {
  pack.BuffModified.Add(Bind(*this, &Card::SetBuffToStats));
  linkedBuffs.push_back(&pack);
}

void Card::ClearLinkedBuffs() {
  for (BuffPack* pack : std::exchange(linkedBuffs, {})) pack->BuffModified.Remove(Bind(*this, &Card::SetBuffToStats));
}

void Card::InitWithFirstBuffs() {
  for (int type = 0; type < ToInt(CardBuffType::Count); ++type) SetBuffToStats(static_cast<CardBuffType>(type));
}

void Card::SetBuffToStats(CardBuffType type) {
  double factor = 1;
  for (const BuffPack* pack : linkedBuffs) factor *= std::max(0.0, 1 + pack->GetAdditiveBonus(type) / 100);
  const double bonus = factor - 1;
  DamageKit& kit = gameStats->damageKit;
  switch (type) {
    case CardBuffType::Attack:
      return kit.attack.SetAdditiveBonus(Number(std::max(bonus, GameConstantData::MinimumAttackAdditiveDouble)));
    case CardBuffType::Health:
      return gameStats->health.SetAdditiveBonus(Number(std::max(bonus, GameConstantData::MinimumHealthAdditiveDouble)));
    case CardBuffType::CritChance:
      kit.critChance.SetAdditiveBonus(bonus);
      // From the maximum: what the limit cuts off is there again when the bonus goes.
      return kit.critChance.SetCurrentValue(std::min(kit.critChance.MaxValue(), GameConstantData::MaximumCritChance));
    case CardBuffType::CritDamage:
      return kit.critDamage.SetAdditiveBonus(bonus);
    case CardBuffType::AttackSpeed: {
      // However slowed, a card keeps a tenth of its speed, as of its attack and health.
      const double speed = std::max(1 + bonus, 0.1);
      return gameStats->attackTime.SetCurrentValue(gameStats->attackTime.Value() / static_cast<float>(speed));
    }
    case CardBuffType::Count:
      break;
  }
  throw std::logic_error("A card has no stat for buff type " + std::to_string(ToInt(type)));
}

// --- Each frame

void Card::Update(float frameSeconds) {
  if (!isReady) return;
  const float seconds = sourceController->GetTimeDeltaTime(frameSeconds);
  if (isImmune) {
    immuneTimer = std::max(immuneTimer - seconds, 0.f);
    isImmune = immuneTimer > 0;
  }
  if (!actionDone || (actionReady && !actionReady())) return;
  if (passive && passive->TryPassive(seconds)) return;
  if (attack) attack->Update(seconds);
}

void Card::OnSpawnDone() {
  if (!isOnPlate) return;
  if (doBuffState) aura.DoBuff();
  if (attack) attack->SetAttacking(true);
  isReady = true;
  myPlate->CardReady();
  CardPlaced.Raise(*this);
  CardPlayed.Raise(*this);
}

void Card::OnStackCompleted(Card& onto) {
  StackedToCard.Raise(onto);
  ReturnThisCard();
  CardPlayed.Raise(onto);
}

// --- Level and skill

void Card::SetLevel(int value, bool invokeEvent) {
  gameStats->level = value;
  if (invokeEvent) LevelModified.Raise(*this);
}

void Card::SetPassiveLevel(int level) {
  if (passive) passive->SetPassiveLevel(level);
}

void Card::ResetPassiveLevel() {
  if (passive) passive->ResetPassiveLevel();
}

void Card::AddPassive(int count) {
  if (passive) passive->AddPassive(count);
}

// --- Actions

void Card::DoAttack() { cardAnim->DoAttack(); }

void Card::DoPassive() {
  cardAnim->DoPassive();
  PassiveStarted.Raise(*this);
}

void Card::DoPassive(int variant) {
  cardAnim->DoPassive(variant);
  PassiveStarted.Raise(*this);
}

void Card::OnAttackConnect(int id) {
  if (attack) attack->OnAttackConnect(id);
}

void Card::OnPassiveConnect(int id) {
  const auto caster = passive;
  if (!caster || !caster->CardStillAlive()) return;
  caster->OnPassiveConnect(id);
  if (caster->CardStillAlive()) PassiveConnected.Raise(*this);
}

// --- In the hand

void Card::SelectThis() {
  if (disabledSelect || Selected.IsEmpty()) return;
  AudioManager::PlayAudio(AudioId::SFX_SelectCard);
  Selected.Raise(*this);
}

void Card::DeselectThis() {
  if (!disabledSelect) Deselected.Raise(*this);
}

void Card::ResetStates() {
  isReady = false;
  inHand = false;
  actionDone = true;
  ResetDrag();
}

void Card::ResetDrag() {
  if (!isDragging) return;
  isDragging = false;
  node.alpha = 1;
  sourceController->SetDragPointState(false);
  sourceController->ReturnShadowCard();
}
