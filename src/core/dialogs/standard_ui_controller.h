#pragma once

#include <functional>
#include <vector>

#include "core/dialogs/standard_ui.h"
#include "engine/scene/single.h"

// Who answers the back key, in this order: the first that has something to close ends the chain.
// A Show is what disables the key for all others while it lasts: a pack that opens, a craft.
enum class BackStep { Show, Clip, Popup, Dialog, Panel, Drawer, BackToHome, QuitGame };

// What the back key does in every scene, and the dialogs that it closes. Whatever else it closes registers itself:
//   StandardUIController::RespondToBack(BackStep::Drawer, *this, &BottomOpenCloser::Close);
class StandardUIController : public Component, public Single<StandardUIController> {
 public:
  // `respond` tells whether it did anything. It is forgotten together with its object.
  template <class T>
  static void RespondToBack(BackStep step, T& object, bool (T::*respond)()) {
    AddResponder(step, object, [&object, respond] { return (object.*respond)(); });
  }

  void AddToStack(StandardUI& ui);
  // Those opened after it go, too; they stay shown.
  void RemoveFromStack(const StandardUI& ui);
  bool CloseLatest();
  void CloseAll();

  void OnBackButtonClicked();
  // The back key does nothing until it is enabled again, or until the next scene.
  void SetDisabled(bool value) { disabled = value; }
  void SetDisabledUntilSceneSwitched(bool value = true) { disabledUntilSceneSwitched = value; }

  void QuitGameConfirmed();
  Ref<StandardUI> suiQuitGame{};

  void Awake() override;
  void Start() override;

 private:
  static void AddResponder(BackStep step, Component& object, std::function<bool()> respond);
  void OnSceneChanging();
  StandardUI* Latest();
  bool StepBackOrCloseLatest();
  bool OfferToQuit();

  std::vector<Ref<StandardUI>> navStack;
  bool disabled = false;
  bool disabledUntilSceneSwitched = false;
};
