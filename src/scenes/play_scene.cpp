#include "scenes/play_scene.h"

#include "board/effects/gameplay_effects.h"
#include "engine/motion/camera_shake.h"
#include "looks/text_crowd.h"
#include "meta/days/daily_controller.h"
#include "meta/missions/mission_controller.h"
#include "scenes/days/login_dialog.h"
#include "scenes/parts/dialogs.h"
#include "scenes/shell/gift_dialog.h"

namespace {

// The login reward and the missions begin with every scene, once its battle is awake.
class DailyLife : public Component {
 public:
  void Start() override {
    if (auto* login = DailyController::Instance()) login->Init();
    if (auto* missions = MissionController::Instance()) missions->Init();
  }
};

}  // namespace

void AddPlaySceneServices(Node& scene) {
  parts::AddTextPopup(scene);
  AddGiftPopup(scene);
  AddLoginDialog(scene);
  scene.Add<DailyLife>();
}

void AddMenuEffects(Node& scene, Node& shaken) {
  Node& effects = scene.AddChild("effects");
  effects.order = parts::EffectLayer;
  Node& texts = scene.AddChild("texts");
  texts.order = parts::NoticeLayer;
  texts.Add<TextCrowd>();
  scene.Add<GameplayEffects>(
      GameplayEffects::Settings{.worldParent = effects, .textParent = texts, .camera = shaken.Add<CameraShake>()});
}
