#include "board/plates/plate.h"

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "engine/input/pointer.h"

void Plate::Init(::PlateController& side, int newId, int column, int row) {
  owner = &side;
  id = newId;
  columnId = column;
  rowId = row;
}

Vec2 Plate::Position() const { return node.WorldPosition(); }

bool Plate::IsReady() const {
  const Card* card = Target();
  return card && card->IsReady();
}

::CardId Plate::CardId() const { return target ? target->Id() : NoCard; }

void Plate::SetPlateTouchable(bool value) {
  if (auto* area = node.GetInChildren<PointerArea>()) area->node.takesPointer = value;
}

void Plate::Occupy(Card& card) {
  target = card;
  card.LinkBuff(targetBuffs);
}

void Plate::Leave() {
  target = nullptr;
  ++leaveCount;
  targetBuffs.Clear();
  ClearTargetEffects();
  targetTags.Clear();
  Leaved.Raise(*this);
}

void Plate::CardReady() { owner->CardReady(*this); }

bool Plate::Damage(DamageInfo& damage, DamageVariety source, Plate* plateSource) {
  if (!IsReady()) return false;
  if (damage.type == DamageType::Critical && HasTag(GameTagId::Void)) damage.value = damage.value * 2;
  if (plateSource && plateSource->damageFactor != 1) damage.value = damage.value * plateSource->damageFactor;
  const bool isKilled = target->Damage(damage.value, damage.type, source, plateSource);
  Damaged.Raise(*this, damage, plateSource);
  return isKilled;
}

int Plate::AddBuff(CardBuffType type, double value) {
  const int buffId = plateBuffs.AddBuff(type, value, BonusType::Buff);
  ModifiedByBuff.Raise(type);
  return buffId;
}

void Plate::RemoveBuff(CardBuffType type, int buffId) {
  plateBuffs.RemoveBuff(type, buffId);
  ModifiedByBuff.Raise(type);
}

void Plate::ModifyBuff(CardBuffType type, int buffId, double value) {
  plateBuffs.ModifyBuff(type, buffId, value);
  ModifiedByBuff.Raise(type);
}

int Plate::AddTargetBuff(CardBuffType type, double value, BonusType bonusType) {
  const int buffId = targetBuffs.AddBuff(type, value, bonusType);
  ModifiedByBuff.Raise(type);
  return buffId;
}

void Plate::RemoveTargetBuff(CardBuffType type, int buffId) {
  targetBuffs.RemoveBuff(type, buffId);
  ModifiedByBuff.Raise(type);
}

void Plate::ModifyTargetBuff(CardBuffType type, int buffId, double value) {
  targetBuffs.ModifyBuff(type, buffId, value);
  ModifiedByBuff.Raise(type);
}

int Plate::AddTargetEffects(PoolObject& effect) {
  const int effectId = targetEffectIterId.GetId();
  targetEffects[effectId] = effect;
  return effectId;
}

void Plate::RemoveTargetEffect(int effectId) {
  if (const auto entry = targetEffects.extract(effectId); entry && entry.mapped()) entry.mapped()->ReturnObject();
  targetEffectIterId.RemoveId(effectId);
}

void Plate::ClearTargetEffects() {
  // The ids stay taken: who added an effect may still ask for its removal.
  for (const auto& [effectId, effect] : std::exchange(targetEffects, {})) {
    if (effect) effect->ReturnObject();
  }
}
