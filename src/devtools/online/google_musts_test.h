#pragma once

#include "engine/scene/component.h"

namespace devtools {

// Signs in, links and unlinks by hand.
class GoogleMustsTest : public Component {
 public:
  void LoginAnon();
  void TestCloudFunction();
  void ToggleFB();
  void ToggleGPGS();  // Links the games account, or unlinks it.
  void SignInGPGS();
  void SignInFB() {}  // That provider is not offered.
};

}  // namespace devtools
