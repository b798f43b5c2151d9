#include "core/boot/initial_load.h"

#include "core/shell/scene_transition_controller.h"
#include "core/texts/wx_localization.h"
#include "engine/scene/world.h"

void InitialLoadPair::Make() const { World::Get().KeptRoot().Build("long-lived", build); }

// An object starts and runs for a frame before the next one is made.
Routine InitialLoad::Load() {
  for (const InitialLoadPair& object : data) {
    Say(object.lkLoadingLabel);
    object.Make();
    co_await NextFrame();
  }
  Say("Generic/g_done_exclamationmark");
  SceneTransitionController::Instance()->GoToScene(SceneId::Title, LoadingStyle::Dawg);
}

void InitialLoad::Say(const char* term) {
  if (txtLoadingLabel) txtLoadingLabel->SetText(WxLocalization::GetValue(term));
}
