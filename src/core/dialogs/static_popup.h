#pragma once

#include <map>
#include <string>
#include <typeindex>

#include "engine/scene/single.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"

class StaticPopupObject;

// How a popup may be closed, for one opening.
struct StaticPopupConfiguration {
  Ref<StaticPopupObject> target{};
  bool closableByBGClick = false;
  bool closableByEscapeKey = false;

  StaticPopupConfiguration& CloseByBGClick(bool value) {
    closableByBGClick = value;
    return *this;
  }
  StaticPopupConfiguration& CloseByEscapeKey(bool value) {
    closableByEscapeKey = value;
    return *this;
  }
  StaticPopupObject& GetObject() const;
};

// Base of the popups that a StaticPopup holds.
class StaticPopupObject : public Component {
 public:
  virtual void Open();
  virtual void Close() {}
  virtual void ResetThis() = 0;  // Forgets what its last opening has set.

  StaticPopupConfiguration& SetConf() { return Conf; }
  StaticPopupConfiguration Conf;
};

// A title, a text and an OK button, whose handler closes it.
class PopupOK : public StaticPopupObject {
 public:
  // Without a handler, the one of this opening stays.
  StaticPopupObject& Set(const std::string& infoText, const std::string& titleText, Callback<> okButtonCallback = {});
  void OKClicked() { onOKClicked(); }

  void ResetThis() override { onOKClicked = {}; }
  void Awake() override;

  Ref<Label> txtTitle, txtContent;
  Ref<Button> btnOK;

 private:
  Callback<> onOKClicked;
};

// The frame around the popups. It comes and goes with the clips of content/clips/panel.json.
class StaticPopupContainer : public Component {
 public:
  void Enter();
  void Exit();
  void PopupOpenDone();
  void PopupCloseDone();

  void Awake() override;

  Event<> popupOpened, popupClosed;  // Emptied whenever they are raised.
};

// Holds one popup of each class for as long as the program runs. They and their container are built below its node.
//   host.OpenPopup<PopupOK>()->Set(text, title, onOk).SetConf().CloseByEscapeKey(true);
class StaticPopup : public Component, public Single<StaticPopup> {
 public:
  static StaticPopup* Instance();  // Says so in the log when there is none.

  // None when it holds no such popup.
  template <class T>
  T* OpenPopup(Callback<> openDoneCallback = {}) {
    return static_cast<T*>(Open(typeid(T), std::move(openDoneCallback)));
  }
  // The popups are reset, and the callback runs, when the container has gone.
  void ClosePopup(Callback<> closeDoneCallback = {});
  void HideAllPopup();
  void BGClicked();
  bool IsActive() const { return isActive; }

  void Awake() override;

 private:
  StaticPopupObject* Open(std::type_index type, Callback<> openDoneCallback);
  bool CloseByBackKey();
  void OnSceneLoaded() { ClosePopup(); }

  Ref<StaticPopupContainer> staticPopupContainer;
  Ref<StaticPopupObject> currentPopup;
  std::map<std::type_index, Ref<StaticPopupObject>> popupDict;
  bool isActive = false;
};
