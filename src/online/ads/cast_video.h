#pragma once

#include "engine/scene/node.h"
#include "online/ads/rewarded_video.h"

class Label;
class Slider;

// The game's own clips: its cast advertises something for five seconds. The next one is ready half a minute later.
class CastVideo : public RewardedVideo {
 public:
  static constexpr float ClipSeconds = 5;
  static constexpr double RestSeconds = 30;

  bool IsLoaded() const override { return isLoaded; }
  void Load() override { isWanted = true; }
  void Show() override;
  bool Leave();  // Before its end. False when none is shown.

  void Start() override;
  void Update(float seconds) override;

  Ref<Node> root;  // The performance begins whenever this is shown.
  Ref<Slider> progress;
  Ref<Label> txtSecondsLeft;

 private:
  void ShowProgress();
  void End(bool isWatched);

  bool isLoaded = true;
  bool isWanted = false;
  bool isShowing = false;
  float watchedSeconds = 0;
  double restsUntil = 0;
};
