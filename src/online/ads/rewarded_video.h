#pragma once

#include "engine/base/event.h"
#include "engine/scene/component.h"

// Whoever supplies the clips that the AdMobManager and the PlacementAdsManager show.
class RewardedVideo : public Component {
 public:
  virtual bool IsLoaded() const = 0;
  // Asked again and again while none is loaded. Ends in Loaded or FailedToLoad.
  virtual void Load() = 0;
  // Uses up the loaded clip: Opening, then Rewarded if it is watched to its end, and always Closed.
  virtual void Show() = 0;

  Event<> Loaded, FailedToLoad, Opening, Rewarded, Closed;
};
