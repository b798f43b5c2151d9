#include "core/triggers/toggle_some.h"

#include "engine/scene/node.h"

void ToggleSome::Awake() { isOn = toggleOn->IsShownSelf(); }

void ToggleSome::DoToggle() {
  if (!disabled) SetState(!isOn);
}

void ToggleSome::SetState(bool value, bool invokeEvent) {
  isOn = value;
  toggleOn->SetShown(value);
  toggleOff->SetShown(!value);
  if (invokeEvent) OnStateChanged();
}
