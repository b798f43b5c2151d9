#pragma once

#include "engine/scene/world.h"
#include "online/ads/ad_mob_manager.h"
#include "online/ads/rewarded_video.h"

// Clips that a test ends by hand. The caller hears of it in the next frames:
//   TestVideo& video = TestVideo::Install();
//   shop.WatchForGems();
//   video.WatchToTheEnd();
class TestVideo : public RewardedVideo {
 public:
  static TestVideo& Install() {
    auto& video = World::Get().KeptRoot().AddChild("test video").Add<TestVideo>();
    AdMobManager::Instance()->SetRewardedVideo(video);
    return video;
  }

  void WatchToTheEnd() {
    Rewarded.Raise();
    Closed.Raise();
  }
  void LeaveEarly() { Closed.Raise(); }

  bool IsLoaded() const override { return isLoaded; }
  void Load() override {
    if (canLoad && !std::exchange(isLoaded, true)) Loaded.Raise();
  }
  void Show() override {
    isLoaded = false;
    Opening.Raise();
  }

  bool canLoad = true;
  bool isLoaded = false;
};
