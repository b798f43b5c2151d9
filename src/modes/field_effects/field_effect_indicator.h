#pragma once

#include "core/util/object_pool.h"
#include "engine/draw/sprite.h"
#include "modes/field_effects/field_effect.h"

// The medal of a field effect. It asks for its text while the pointer is on it.
class FieldEffectIndicator : public PoolObject {
 public:
  struct Details {
    Callback<FieldEffectId, int> show;
    Callback<> hide;
  };
  FieldEffectIndicator(Image& icon, Node& chosenRing) : imgIcon(icon), ring(chosenRing) {}

  // Takes all of the pool back and hands out one for each effect.
  static void ShowAll(ObjectPoolController& pool, const std::vector<FieldEffectRuntime>& effects, const Details& ui);

  void Init(Details screen) { ui = std::move(screen); }
  void SetThis(FieldEffectId id, const std::string& icon, int level);
  void ShowThis();
  void HideThis();
  void OnHidden() override;

  FieldEffectId Id() const { return effect.id; }
  int Level() const { return effect.level; }

 private:
  Ref<Image> imgIcon;
  Ref<Node> ring;
  Details ui;
  FieldEffectRuntime effect;
};
