#pragma once

#include "engine/base/event.h"
#include "engine/scene/component.h"

// One of the screens that a PanelsController switches between. Derive from it for a screen with operations of its own;
// what overrides an operation here calls it as well.
class UIPanel : public Component {
 public:
  // Called by the events "Opened" and "Closed" of the clips that the panel enters and exits with.
  virtual void Opened() { UIOpened.Raise(); }
  virtual void Closed();

  // Another panel takes this one's place, or this one takes another's.
  virtual void SwitchedOff() {}
  virtual void SwitchedOn() { UISwitchedOn.Raise(); }

  // For the panel's close button.
  void OnCancelled();

  Event<> UIOpened;
  Event<> UIClosed;
  Event<> UISwitchedOn;
  Event<> Cancelled;
};
