#pragma once

#include <optional>
#include <string_view>

#include "core/util/action_queue.h"
#include "engine/base/event.h"
#include "engine/scene/single.h"

class RewardedVideo;

enum class AdShowResult { Failed, Skipped, Finished };  // Only `Finished` earns the reward.
using AdFinishCallback = Callback<AdShowResult>;

// The one way to a clip that is watched for a reward:
//   AdMobManager::Instance()->ShowRewardedAd({}, {}, Bind(*this, &Shop::OnAdFinished));
class AdMobManager : public Component, public Single<AdMobManager> {
 public:
  // Without a supplier no clip is ever ready.
  void SetRewardedVideo(RewardedVideo& video);

  bool AdsReady();  // Asks for a clip when there is none.
  void RequestRewardBasedVideo();
  // Every request gets exactly one result, in a later frame. One that comes while a clip is shown fails.
  void ShowRewardedAd(std::string_view adsType, Callback<> onStart, AdFinishCallback onFinish);

  Event<> RewardedAdsWatchComplete;  // Just before the caller hears `Finished`.
  Event<> AdsLoadStateChanged;       // Time to ask AdsReady again.

  Ref<Node> refBlocker;  // Shown while a clip is on the screen.

  void Awake() override;
  void Update(float seconds) override;

 private:
  struct Request {
    Callback<> onStart;
    AdFinishCallback onFinish;
  };

  void OnLoadStateChanged();
  void OnOpening();
  void OnRewarded();
  void OnClosed();
  void QueueResult(AdShowResult result);
  void SetBlocked(bool isBlocked);

  Ref<RewardedVideo> rewardBasedVideo;
  std::optional<Request> unanswered;      // The one whose clip is shown.
  ActionQueue loadStateQueue, showQueue;  // Starts and results share one: no result overtakes its start.
};
