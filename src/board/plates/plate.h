#pragma once

#include <map>
#include <vector>

#include "board/plates/game_tag.h"
#include "board/stats/buffs.h"
#include "board/stats/damage.h"
#include "core/util/object_pool.h"
#include "engine/base/event.h"
#include "records/ids/card_kinds.h"

class Card;
class PlateController;

// One place of a side's board. Holds at most one card, and buffs and tags of its own and for whoever stands on it.
class Plate : public Component {
 public:
  void Init(::PlateController& owner, int id, int columnId, int rowId);

  int Id() const { return id; }
  int ColumnId() const { return columnId; }
  int RowId() const { return rowId; }
  Vec2 Position() const;  // On the canvas.
  ::PlateController& PlateController() const { return *owner; }

  bool IsEmpty() const { return !Target(); }
  bool IsReady() const;  // Its card has arrived and acts.
  Card* Target() const { return target.Get(); }
  ::CardId CardId() const;

  // Where the player may press it.
  void SetPlateTouchable(bool value);
  void OnClicked() { Touched.Raise(*this); }
  void OnPointerUp() { PointerUpped.Raise(*this); }

  // The PlateController lets cards in and out; the card says when it has arrived.
  void Occupy(Card& card);
  void Leave();
  void CardReady();

  // Hits the card that stands here ready; true when that killed it. The record comes back with the value as dealt.
  bool Damage(DamageInfo& damage, DamageVariety source, Plate* plateSource);
  void SetPlateDamageFactor(float value) { damageFactor = value; }

  // Buffs of the plate act on every card that stands here; target buffs end with the card.
  int AddBuff(CardBuffType type, double value);
  void RemoveBuff(CardBuffType type, int buffId);
  void ModifyBuff(CardBuffType type, int buffId, double value);
  int AddTargetBuff(CardBuffType type, double value, BonusType bonusType = BonusType::Other);
  void RemoveTargetBuff(CardBuffType type, int buffId);
  void ModifyTargetBuff(CardBuffType type, int buffId, double value);
  // Counts the cards that have left: who removes a target buff later asks whether its card is still the same.
  int LeaveCount() const { return leaveCount; }

  int AddPlateTag(GameTagId tag) { return plateTags.AddTag(tag); }
  void RemovePlateTag(int tagId) { plateTags.RemoveTag(tagId); }
  int AddTargetTag(GameTagId tag) { return targetTags.AddTag(tag); }  // Ends with the card.
  void RemoveTargetTag(int tagId) { targetTags.RemoveTag(tagId); }
  bool HasTag(GameTagId tag) const { return plateTags.HasTag(tag) || targetTags.HasTag(tag); }

  // Effects that go with the card.
  int AddTargetEffects(PoolObject& effect);
  void RemoveTargetEffect(int effectId);
  void ClearTargetEffects();

  Event<Plate&> Touched, PointerUpped, Leaved;
  Event<Plate&, DamageInfo&, Plate*> Damaged;
  Event<CardBuffType> ModifiedByBuff;

  BuffPack plateBuffs, targetBuffs;

  // Neighbours on the same side, none at the edge; the lists reach to the edge.
  Plate* frontPlate = nullptr;
  Plate* backPlate = nullptr;
  Plate* upPlate = nullptr;
  Plate* downPlate = nullptr;
  std::vector<Plate*> frontPlatesEX, backPlatesEX, upPlatesEX, downPlatesEX;

 private:
  ::PlateController* owner = nullptr;
  int id = 0;
  int columnId = 0;
  int rowId = 0;
  Ref<Card> target;
  float damageFactor = 1;
  int leaveCount = 0;
  GameTag plateTags, targetTags;
  IterId targetEffectIterId;
  std::map<int, UseRef<PoolObject>> targetEffects;
};
