#include "core/shell/scene_transition_controller.h"

#include <utility>

#include "core/shell/app_debug.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "engine/base/random.h"
#include "engine/scene/scenes.h"

void SceneTransitionController::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  Scenes::Get().Loaded.Add(Bind(*this, &SceneTransitionController::OnSceneLoaded));
  anim->Await("TransitionEnterEnd", {"Face_Enter", "Dawg_Enter"},
              Bind(*this, &SceneTransitionController::TransitionEnterEnd));
  anim->Await("TransitionExitEnd", {"Face_Exit", "Dawg_Exit"},
              Bind(*this, &SceneTransitionController::TransitionExitEnd));
}

const std::string& SceneTransitionController::CurrentScene() { return Scenes::Get().Current(); }

void SceneTransitionController::GoToScene(std::string_view scene, LoadingStyle style, SceneHandOver newHandOver) {
  if (!Scenes::Get().Has(scene)) return AppDebug::LogError("There is no scene \"" + std::string(scene) + "\".");
  // What the scene that is coming shall read stays as it is.
  if (isLoading) {
    waiting = {std::string(scene), style, std::move(newHandOver)};
    return;
  }
  waiting.reset();
  handOver = std::move(newHandOver);
  targetScene = scene;
  currentLoadingId = style;
  switchedScene = true;
  transitionObjects->Show();
  ShowHint();
  anim->Play(style == LoadingStyle::Face ? "Face_Enter" : "Dawg_Enter");
  if (style == LoadingStyle::Face) AudioManager::PlayAudio(AudioId::SFX_LoadTransition_CloseMouth);
  OnSceneStartChange.Raise();
}

void SceneTransitionController::ReloadScene() { GoToScene(CurrentScene(), LoadingStyle::Dawg); }

void SceneTransitionController::ShowHint() {
  const auto key = [](int number) { return "HintText/hinttext_" + std::to_string(number); };
  int count = 0;
  while (WxLocalization::Has(key(count))) ++count;
  txtHint->SetText(WxLocalization::GetValue(key(Random::Looks().Int(0, count))));
}

void SceneTransitionController::TransitionEnterEnd() {
  isLoading = true;
  Scenes::Get().Load(targetScene);
}

void SceneTransitionController::OnSceneLoaded() {
  if (std::exchange(isLoading, false)) {
    anim->Play(currentLoadingId == LoadingStyle::Face ? "Face_Exit" : "Dawg_Exit");
    if (currentLoadingId == LoadingStyle::Face) AudioManager::PlayAudio(AudioId::SFX_LoadTransition_OpenMouth);
  }
  OnNewSceneEntered.Raise(CurrentScene());
}

void SceneTransitionController::TransitionExitEnd() {
  transitionObjects->Hide();
  switchedScene = false;
  std::exchange(OnTransitionDone, {}).Raise();
  if (!waiting) return;
  Request next = std::move(*waiting);
  waiting.reset();
  GoToScene(next.scene, next.style, std::move(next.handOver));
}

void SceneTransitionController::NotifyOnTransitionEnd(Callback<> handler) {
  if (switchedScene) return OnTransitionDone.Add(std::move(handler));
  handler();
}
