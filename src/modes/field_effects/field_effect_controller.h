#pragma once

#include "engine/scene/component.h"
#include "modes/field_effects/field_effect.h"

// The field effects that are in force. They run on frame time, whatever the speed of the game.
class FieldEffectController : public Component {
 public:
  void Init(CardPlayerController& favoured, CardPlayerController& other);
  void AddFieldEffects(FieldEffectId id, int level);
  void RemoveAll();
  std::vector<FieldEffectRuntime> EffectsList() const;

  void Update(float seconds) override;

 private:
  std::vector<std::unique_ptr<FieldEffect>> effectsList;
  Ref<CardPlayerController> myPlayer, otherPlayer;
};
