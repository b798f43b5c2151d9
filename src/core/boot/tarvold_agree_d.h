#pragma once

#include "core/dialogs/standard_ui.h"
#include "engine/base/event.h"

// The gate that asks, until the player has once agreed, for his consent to the privacy policy and the terms.
class TarvoldAgreeD : public Component {
 public:
  void Accept();
  static void Reject();
  void GoToPnC() { PnC->OnOpened(); }
  void GoToTnC() { TnC->OnOpened(); }
  static void GoTo(const std::string& url);
  void Completed();

  Event<> onCompleted;

  void Awake() override;

  Ref<Node> refRoot;
  Ref<StandardUI> PnC, TnC;  // The privacy policy and the terms: pages of the game, which need no browser.
};
