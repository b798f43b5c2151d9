#pragma once

#include "engine/base/event.h"
#include "engine/scene/component.h"

// On or off, each with an object that is shown then. Bind DoToggle to a button. For an ordinary switch, parts::Toggle
// is enough.
class ToggleSome : public Component {
 public:
  ToggleSome(Node& on, Node& off) : toggleOn(on), toggleOff(off) {}

  void DoToggle();
  void SetState(bool value, bool invokeEvent = true);  // Also while it is disabled.
  void OnStateChanged() { onToggle.Raise(); }
  void SetDisable(bool value) { disabled = value; }
  bool IsOn() const { return isOn; }

  Event<> onToggle;

  void Awake() override;

 private:
  Ref<Node> toggleOn, toggleOff;
  bool disabled = false;
  bool isOn = false;
};
