#pragma once

#include <map>

#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "online/account/google_musts_firebase_login.h"

// The button of one provider.
class FirebaseLinkItem : public Component {
 public:
  virtual void Connected() { Show(connectedSprite); }
  virtual void Disconnected() { Show(disconnectedSprite); }

  GoogleMustsAuthProvider::ProviderId providerId{};
  std::string connectedSprite, disconnectedSprite;  // May be empty.
  Ref<Button> button;
  Ref<Image> imgLink;
  Ref<Label> txtButtonLabel;

 private:
  void Show(const std::string& sprite) {
    if (!sprite.empty()) imgLink->SetPicture(sprite);
  }
};

// Ties the user to a provider, so that he can log in again, and unties him. Its items are among its children.
class FirebaseLinkUI : public Component {
 public:
  struct State {
    ButtonLook look;
    std::string textKey;
  };

  void Start() override;

  void Initialize();
  void RefreshAllState();
  void SetState(FirebaseLinkItem& item, bool isConnected);
  void ClickGPGS();
  void ClickFacebook();
  void OnOpsStart() { refBlocker->Show(); }
  void OnOpsDone() { refBlocker->Hide(); }

  State connected, disconnected;
  Ref<Node> refBlocker;

 private:
  void OnAnswer(const char* failureKey, bool success);

  std::map<GoogleMustsAuthProvider::ProviderId, Ref<FirebaseLinkItem>> itemDict;
};
