#include "scenes/play_scene.h"

#include "board/effects/gameplay_effects.h"
#include "core/ui/layers.h"
#include "engine/motion/camera_shake.h"
#include "looks/text_crowd.h"
#include "scenes/parts/dialogs.h"
#include "scenes/shell/gift_dialog.h"

void AddPlaySceneServices(Node& scene) {
  parts::AddTextPopup(scene);
  AddGiftPopup(scene);
}

void AddMenuEffects(Node& scene, Node& shaken) {
  Node& effects = scene.AddChild("effects");
  effects.order = layer::Effects;
  Node& texts = scene.AddChild("texts");
  texts.order = layer::Notices;
  texts.Add<TextCrowd>();
  scene.Add<GameplayEffects>(
      GameplayEffects::Settings{.worldParent = effects, .textParent = texts, .camera = shaken.Add<CameraShake>()});
}
