#include "core/dialogs/static_popup.h"

#include <utility>

#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/app_debug.h"
#include "engine/base/format.h"
#include "engine/motion/animator.h"
#include "engine/scene/scenes.h"

StaticPopupObject& StaticPopupConfiguration::GetObject() const { return *target; }

void StaticPopupObject::Open() { Conf = {.target = *this}; }

void PopupOK::Awake() { btnOK->Clicked.Add(Bind(*this, &PopupOK::OKClicked)); }

StaticPopupObject& PopupOK::Set(const std::string& infoText, const std::string& titleText,
                                Callback<> okButtonCallback) {
  if (okButtonCallback) onOKClicked = std::move(okButtonCallback);
  txtContent->SetText(infoText);
  txtTitle->SetText(titleText);
  return *this;
}

void StaticPopupContainer::Awake() {
  auto& animator = node.Add<Animator>(ClipSet::Load("panel"));
  animator.Await("Opened", {"PanelEnter"}, Bind(*this, &StaticPopupContainer::PopupOpenDone));
  animator.Await("Closed", {"PanelExit"}, Bind(*this, &StaticPopupContainer::PopupCloseDone));
}

void StaticPopupContainer::Enter() {
  node.Show();
  node.Get<Animator>()->Play("PanelEnter");
}

void StaticPopupContainer::Exit() { node.Get<Animator>()->Play("PanelExit"); }
void StaticPopupContainer::PopupOpenDone() { std::exchange(popupOpened, {}).Raise(); }
void StaticPopupContainer::PopupCloseDone() { std::exchange(popupClosed, {}).Raise(); }

StaticPopup* StaticPopup::Instance() {
  StaticPopup* host = Single::Instance();
  if (!host) AppDebug::LogError("No instance available.");
  return host;
}

void StaticPopup::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  staticPopupContainer = node.GetInChildren<StaticPopupContainer>();
  for (StaticPopupObject* popup : node.GetAllInChildren<StaticPopupObject>()) {
    const std::type_index type = typeid(*popup);
    if (!popupDict.try_emplace(type, *popup).second) AppDebug::LogError(Format("Type {0} exists twice", type.name()));
  }
  HideAllPopup();
  Scenes::Get().Loaded.Add(Bind(*this, &StaticPopup::OnSceneLoaded));
  StandardUIController::RespondToBack(BackStep::Popup, *this, &StaticPopup::CloseByBackKey);
}

StaticPopupObject* StaticPopup::Open(std::type_index type, Callback<> openDoneCallback) {
  const auto found = popupDict.find(type);
  if (found == popupDict.end()) {
    AppDebug::LogWarning(Format("Type {0} does not exist", type.name()));
    return nullptr;
  }
  staticPopupContainer->PopupCloseDone();  // One that is still on its way out must not reset this one later.
  if (openDoneCallback) staticPopupContainer->popupOpened.Add(std::move(openDoneCallback));
  staticPopupContainer->Enter();
  currentPopup = found->second;
  currentPopup->node.Show();
  currentPopup->Open();
  isActive = true;
  return currentPopup.Get();
}

void StaticPopup::ClosePopup(Callback<> closeDoneCallback) {
  if (!currentPopup) return;
  staticPopupContainer->popupClosed.Add(Bind(*this, &StaticPopup::HideAllPopup));
  if (closeDoneCallback) staticPopupContainer->popupClosed.Add(std::move(closeDoneCallback));
  std::exchange(currentPopup, nullptr)->Close();
  staticPopupContainer->Exit();
}

void StaticPopup::HideAllPopup() {
  for (const auto& [type, popup] : popupDict) {
    popup->ResetThis();
    popup->node.Hide();
  }
  currentPopup = nullptr;
  isActive = false;
  staticPopupContainer->node.Hide();
}

void StaticPopup::BGClicked() {
  if (currentPopup && currentPopup->Conf.closableByBGClick) ClosePopup();
}

bool StaticPopup::CloseByBackKey() {
  if (!currentPopup || !currentPopup->Conf.closableByEscapeKey) return false;
  ClosePopup();
  return true;
}
