#pragma once

#include <vector>

#include "board/effects/effect_objects.h"
#include "records/ids/battle_ids.h"
#include "records/ids/effect_ids.h"

// A counter shown as a row of parts, such as the charges that keep a card alive.
class CardEffectIndex {
 public:
  explicit CardEffectIndex(ParticleCountPoolObject& effect) : effectRef(effect) {}

  void SetValue(int value);  // Within 0 and the number of parts.
  void AddValue(int value) { SetValue(index + value); }
  int Index() const { return index; }
  bool IsEmpty() const { return index == 0; }

 private:
  friend class CardEffectDict;
  UseRef<ParticleCountPoolObject> effectRef;
  int index = 0;
};

// The effects attached to one card, at most one of a type.
class CardEffectDict {
 public:
  void AddCardEffect(GameplayEffectType type, PoolObject& effect, EffectTag tag);
  // The counter of that type; made around the object when there is none yet.
  CardEffectIndex& AddCardEffectIndex(GameplayEffectType type, ParticleCountPoolObject& effect, EffectTag tag);
  bool CardEffectExist(GameplayEffectType type) const;
  PoolObject* GetEffect(GameplayEffectType type) const;
  CardEffectIndex* GetEffectIndex(GameplayEffectType type);
  int GetIndexOfTag(EffectTag tag) const;
  void AddIndexOfTagAny(EffectTag tag, int value);  // Changes the first counter with the tag.
  void RemoveEffect(GameplayEffectType type);
  void ResetThis();

 private:
  struct EffectPack {
    GameplayEffectType type;
    EffectTag tag;
    UseRef<PoolObject> object;
  };
  struct EffectIndexPack {
    GameplayEffectType type;
    EffectTag tag;
    CardEffectIndex counter;
  };
  std::vector<EffectPack> effects;
  std::vector<EffectIndexPack> counters;
};
