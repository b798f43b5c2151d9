#pragma once

#include <array>

#include "core/util/object_pool.h"
#include "modes/field_effects/field_effect.h"

class BossChallenge;
class CanvasGroupMator;
class Label;

// The field effects of the wave in play. Two rows of medals take turns, so that one can fade into the other.
class ChallengeFieldEffectUI : public Component {
 public:
  struct Parts {
    std::array<Ref<CanvasGroupMator>, 2> rows;  // Each holds its medals.
    Node::Builder indicatorPrefab;
    Ref<CanvasGroupMator> panel, detail;
    Ref<Label> txtEffectShortDescription;
  };
  explicit ChallengeFieldEffectUI(Parts p) : parts(std::move(p)) {}

  void Awake() override;
  void Init(BossChallenge& challenge);
  void OnFieldEffectsListModified(const std::vector<FieldEffectRuntime>& current,
                                  const std::vector<FieldEffectRuntime>& next);
  void EffectDetailsShow(FieldEffectId id, int level);
  void EffectDetailsHide();

 private:
  Routine Introduce(std::vector<FieldEffectRuntime> effects);
  void ShowText(FieldEffectRuntime effect);

  Parts parts;
  std::array<ObjectPoolController, 2> pools;
  size_t usingId = 0;
};
