#pragma once

#include <functional>
#include <vector>

#include "board/effects/effect_objects.h"
#include "board/plates/plate.h"
#include "engine/scene/single.h"
#include "records/ids/effect_ids.h"

class CameraShake;
class TextIndicators;

// Shows the effects and floating texts of the battle and shakes the camera. Most callers use the functions of `effects`
// below, which do nothing in a scene without this service.
class GameplayEffects : public Component, public Single<GameplayEffects> {
 public:
  struct Settings {
    Ref<Node> worldParent, textParent;
    Ref<CameraShake> camera;
  };
  static constexpr float QueueInterval = 0.3f;  // Seconds between two texts of a queue.

  explicit GameplayEffects(Settings s);
  void Awake() override;

  // On a plate, effects of lower rows lie above those of higher ones.
  PoolObject* DoEffect(GameplayEffectType type, const Plate& plate);
  PoolObject* DoEffect(GameplayEffectType type, Vec2 place);
  TextIndicators* DoEffect(GameplayUIEffectType type, Vec2 place);
  // Tells the player why something cannot be done. A new one takes the place of the last. Without a `reason` it says
  // what its row says.
  void DoNotice(GameplayUIEffectType type, const std::string& reason = {});
  static void CheckTextRows();  // Their table is read on a floor that knows no texts.

  // One text after the other at the same place.
  struct UIEffectQueue {
    GameplayUIEffectType type;
    std::function<void(TextIndicators&)> setCallback;
  };
  void DoUIEffectQueue(std::vector<UIEffectQueue> texts, Vec2 place);
  void Clear();  // Texts that wait in a queue do not come any more.

  void ShakeCamera();
  void SmallShakeCamera();
  void BigShakeCamera(float durationScale = 1);
  void ShakeCamera(float amount, float seconds);

 private:
  Routine ShowTexts(std::vector<UIEffectQueue> texts, Vec2 placeOnBoard);

  Settings settings;
  ObjectPoolDictionary effectPoolers, textPoolers;
  UseRef<PoolObject> notice;
};

namespace effects {

void Show(GameplayEffectType type, const Plate& plate);
void Show(GameplayEffectType type, Vec2 place);
// Stays that long; given back so that a plate or a card can end it earlier. None without the service.
PoolObject* ShowFor(GameplayEffectType type, const Plate& plate, float seconds);
// Shows a number, 0 at first, until it is given back. None without the service.
ParticleCountPoolObject* ShowCounter(GameplayEffectType type, const Plate& plate);
// The text is set before it is first seen.
void ShowText(GameplayUIEffectType type, Vec2 place, const std::function<void(TextIndicators&)>& set = {});
void ShowTexts(const std::vector<GameplayEffects::UIEffectQueue>& texts, Vec2 place);
void ShowNotice(GameplayUIEffectType type, const std::string& reason = {});
void Clear();
void Shake();
void ShakeSlightly();
void ShakeHard(float durationScale = 1);

// Stays on the cards that stand there, for this long or until they leave.
void ShowOnCards(GameplayEffectType type, const std::vector<Plate*>& targets, float seconds);
// Makes the cards on these plates immune, and shows it for as long.
void GrantImmunity(const std::vector<Plate*>& targets, float seconds,
                   GameplayEffectType effect = GameplayEffectType::GenericImmuneBuff);

}  // namespace effects
