#pragma once

#include <string>
#include <string_view>

#include "core/dialogs/standard_ui.h"
#include "core/util/iter_id.h"
#include "engine/scene/node.h"
#include "online/cloud/firebase_response.h"

// A screen whose content comes from the backend. It shows one of: offline, no account, loading, content.
class GenericOnlineUI : public StandardUI {
 public:
  void Awake() override;
  void OnOpened() override;
  void OnClosed() override;  // Answers that are still on their way no longer count.

  void UpdateUI();
  void SetContentActive(bool value);
  void UpdateUserExist(bool exists);
  void MustOnline(bool value) { refMustOnline->SetShown(value); }
  std::string GetPlayerId() const;  // Empty without a user.

  // For developers: acts for this id, whoever is signed in. Off when the screen wakes.
  bool useDebug = false;
  std::string debugPlayerId;

  Ref<Node> refUserExist, refUserDoesNotExist, refMustOnline, refContent, refNoContentAvailable, refLoadingVisual;

 protected:
  virtual void ResetAll();
  virtual void OnContentActivated() {}
  virtual void OnContentDeactivated() {}
  virtual void OnConnected() {}  // Time to ask for the content.

  void Leave();  // Closes, and lets the answers come.
  void TellIfOpen(std::string_view textKey) const;

  // The callback for one request: it passes the answer on unless that has gone stale.
  template <class Screen, class... Values>
  Callback<Values...> Request(void (Screen::*onAnswer)(Values...)) {
    return [screen = Ref(static_cast<Screen&>(*this)), id = loadingIdSet.GetId(), onAnswer](Values... values) {
      if (screen && screen->FinishRequest(id)) ((*screen).*onAnswer)(values...);
    };
  }

 private:
  bool FinishRequest(int id);
  void OnUserLookedFor(const FirebaseResponse& result);
  void OnUploaded();

  IterIdInstanceSet loadingIdSet;
  bool isOpen = false;
};
