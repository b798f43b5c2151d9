#include "core/dialogs/standard_ui_controller.h"

#include <algorithm>

#include "core/dialogs/popup_queue.h"
#include "core/dialogs/text_popup.h"
#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "core/shell/standard_listener.h"
#include "engine/system/app.h"
#include "records/ids/scene_ids.h"

namespace {

struct Responder {
  BackStep step;
  Ref<Component> object;
  std::function<bool()> respond;
};

// By step. They may register before there is a controller.
std::vector<Responder>& Responders() {
  static std::vector<Responder> responders;
  return responders;
}

// What has a close button sounds like it. Pages leave in silence.
bool IsHeard(BackStep step) { return step == BackStep::Popup || step == BackStep::Dialog || step == BackStep::Drawer; }

bool OutlivesScene(const Node& node) {
  return &node == &World::Get().KeptRoot() || (node.Parent() && OutlivesScene(*node.Parent()));
}

}  // namespace

void StandardUIController::AddResponder(BackStep step, Component& object, std::function<bool()> respond) {
  auto& responders = Responders();
  std::erase_if(responders, [](const Responder& responder) { return !responder.object; });
  const auto place = std::upper_bound(responders.begin(), responders.end(), step,
                                      [](BackStep a, const Responder& b) { return a < b.step; });
  responders.insert(place, {step, object, std::move(respond)});
}

void StandardUIController::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  RespondToBack(BackStep::Dialog, *this, &StandardUIController::StepBackOrCloseLatest);
  RespondToBack(BackStep::QuitGame, *this, &StandardUIController::OfferToQuit);
}

void StandardUIController::Start() {
  SceneTransitionController::Instance()->OnSceneStartChange.Add(Bind(*this, &StandardUIController::OnSceneChanging));
  if (suiQuitGame) PopupQueue::WaitWhileShown(*suiQuitGame->root);  // It lies above every popup of the scene.
  StandardListener::Instance()->AssignKeyCode(Key::Escape, Bind(*this, &StandardUIController::OnBackButtonClicked));
}

void StandardUIController::AddToStack(StandardUI& ui) { navStack.emplace_back(ui); }

void StandardUIController::RemoveFromStack(const StandardUI& ui) {
  navStack.erase(std::find(navStack.begin(), navStack.end(), &ui), navStack.end());
}

StandardUI* StandardUIController::Latest() {
  std::erase_if(navStack, [](const Ref<StandardUI>& ui) { return !ui; });
  return navStack.empty() ? nullptr : navStack.back().Get();
}

bool StandardUIController::CloseLatest() {
  StandardUI* latest = Latest();
  if (latest) latest->OnClosed();
  return latest != nullptr;
}

bool StandardUIController::StepBackOrCloseLatest() {
  StandardUI* latest = Latest();
  return latest && (latest->StepBack() || CloseLatest());
}

void StandardUIController::CloseAll() {
  const std::vector<Ref<StandardUI>> open = navStack;
  for (auto ui = open.rbegin(); ui != open.rend(); ++ui) {
    if (*ui) (*ui)->OnClosed();
  }
  if (TextPopup* box = TextPopup::Instance()) box->OnCancelled();
}

void StandardUIController::OnBackButtonClicked() {
  const auto* transition = SceneTransitionController::Instance();
  if (disabledUntilSceneSwitched || (transition && transition->IsSwitching())) return;
  const std::vector<Responder> asked = Responders();
  for (const Responder& responder : asked) {
    if (disabled && responder.step != BackStep::Show) return;
    if (!responder.object || !responder.respond()) continue;
    if (IsHeard(responder.step)) AudioManager::PlayAudio(AudioId::SFX_GenericClosePress);
    return;
  }
}

void StandardUIController::OnSceneChanging() {
  // A dialog that outlives the scene stays on the screen, and the back key must still close it.
  std::erase_if(navStack, [](const Ref<StandardUI>& ui) { return !ui || !OutlivesScene(ui->node); });
  disabledUntilSceneSwitched = false;
}

bool StandardUIController::OfferToQuit() {
  if (!suiQuitGame || SceneTransitionController::CurrentScene() != SceneId::Deck) return false;
  suiQuitGame->OnOpened();
  return true;
}

void StandardUIController::QuitGameConfirmed() { App::Get().Quit(); }
