#include "board/card/card_effects.h"

#include <algorithm>

namespace {

template <class Packs>
auto* FindPack(Packs& packs, GameplayEffectType type) {
  const auto place = std::find_if(packs.begin(), packs.end(), [&](const auto& pack) { return pack.type == type; });
  return place == packs.end() ? nullptr : &*place;
}

template <class T>
void Return(const UseRef<T>& object) {
  if (object) object->ReturnObject();
}

}  // namespace

void CardEffectIndex::SetValue(int value) {
  if (!effectRef) return;
  index = std::clamp(value, 0, effectRef->MaxCount());
  effectRef->SetCount(index);
}

void CardEffectDict::AddCardEffect(GameplayEffectType type, PoolObject& effect, EffectTag tag) {
  if (!FindPack(effects, type)) effects.push_back({type, tag, effect});
}

CardEffectIndex& CardEffectDict::AddCardEffectIndex(GameplayEffectType type, ParticleCountPoolObject& effect,
                                                    EffectTag tag) {
  if (auto* pack = FindPack(counters, type)) return pack->counter;
  return counters.emplace_back(EffectIndexPack{type, tag, CardEffectIndex(effect)}).counter;
}

bool CardEffectDict::CardEffectExist(GameplayEffectType type) const {
  return FindPack(effects, type) || FindPack(counters, type);
}

PoolObject* CardEffectDict::GetEffect(GameplayEffectType type) const {
  const auto* pack = FindPack(effects, type);
  return pack ? pack->object.Get() : nullptr;
}

CardEffectIndex* CardEffectDict::GetEffectIndex(GameplayEffectType type) {
  auto* pack = FindPack(counters, type);
  return pack ? &pack->counter : nullptr;
}

int CardEffectDict::GetIndexOfTag(EffectTag tag) const {
  int sum = 0;
  for (const EffectIndexPack& pack : counters) sum += pack.tag == tag ? pack.counter.Index() : 0;
  return sum;
}

void CardEffectDict::AddIndexOfTagAny(EffectTag tag, int value) {
  for (EffectIndexPack& pack : counters) {
    if (pack.tag != tag) continue;
    pack.counter.AddValue(value);
    if (pack.counter.IsEmpty()) RemoveEffect(pack.type);
    return;
  }
}

void CardEffectDict::RemoveEffect(GameplayEffectType type) {
  if (auto* pack = FindPack(effects, type)) {
    Return(pack->object);
    effects.erase(effects.begin() + (pack - effects.data()));
  } else if (auto* counter = FindPack(counters, type)) {
    Return(counter->counter.effectRef);
    counters.erase(counters.begin() + (counter - counters.data()));
  }
}

void CardEffectDict::ResetThis() {
  for (const EffectPack& pack : std::exchange(effects, {})) Return(pack.object);
  for (const EffectIndexPack& pack : std::exchange(counters, {})) Return(pack.counter.effectRef);
}
