#pragma once

#include <string>

#include "online/ads/ad_mob_manager.h"

// Clips that are shown at a named place of the game rather than for a reward. A request waits until one is ready.
class PlacementAdsManager : public Component, public Single<PlacementAdsManager> {
 public:
  static constexpr const char* InterstitialPlacement = "interstitialVideo";

  explicit PlacementAdsManager(RewardedVideo& supplier);

  bool AdsReady(const std::string& placement) const;
  // Behind the blocker. While that is shown, a further request is ignored and never answered.
  void ShowAds(const std::string& placement, AdFinishCallback onFinish);
  void ShowAds(const std::string& placement, Callback<> onStart, AdFinishCallback onFinish);

  Event<const std::string&, bool> PlacementStateChanged;  // Whether it is ready now.
  Ref<Node> refBlocker;

  void Awake() override;

 private:
  Routine ShowWhenReady(std::string placement, Callback<> onStart, AdFinishCallback onFinish);
  void OnStateChanged();
  void Answer(AdShowResult result);
  void Unblock(const AdFinishCallback& onFinish, AdShowResult result);

  Ref<RewardedVideo> video;
  AdFinishCallback unanswered;
};
