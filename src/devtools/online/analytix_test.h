#pragma once

#include "engine/scene/component.h"

struct AnalytixEvent;

namespace devtools {

// Sends an analytics event. As no service listens, it writes every event to the log.
class AnalytixTest : public Component {
 public:
  void Awake() override;

  void TestGoAnalytix();

 private:
  void OnEventLogged(const AnalytixEvent& event);
};

}  // namespace devtools
