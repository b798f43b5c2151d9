#include "online/ads/placement_ads_manager.h"

#include "core/shell/app_debug.h"
#include "online/ads/rewarded_video.h"

PlacementAdsManager::PlacementAdsManager(RewardedVideo& supplier) : video(supplier) {}

void PlacementAdsManager::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  AppDebug::Log("Placement ads are initialising");
  video->Loaded.Add(Bind(*this, &PlacementAdsManager::OnStateChanged));
  video->Opening.Add(Bind(*this, &PlacementAdsManager::OnStateChanged));
  video->Rewarded.Add(Bind(*this, &PlacementAdsManager::Answer, AdShowResult::Finished));
  video->Closed.Add(Bind(*this, &PlacementAdsManager::Answer, AdShowResult::Failed));
}

bool PlacementAdsManager::AdsReady(const std::string& placement) const {
  return placement == InterstitialPlacement && video->IsLoaded();
}

void PlacementAdsManager::ShowAds(const std::string& placement, AdFinishCallback onFinish) {
  if (refBlocker->IsShownSelf()) return;
  refBlocker->Show();
  ShowAds(placement, {}, Bind(*this, &PlacementAdsManager::Unblock, std::move(onFinish)));
}

void PlacementAdsManager::ShowAds(const std::string& placement, Callback<> onStart, AdFinishCallback onFinish) {
  if (placement != InterstitialPlacement) return onFinish(AdShowResult::Failed);  // It would never be ready.
  StartRoutine(ShowWhenReady(placement, std::move(onStart), std::move(onFinish)));
}

Routine PlacementAdsManager::ShowWhenReady(std::string placement, Callback<> onStart, AdFinishCallback onFinish) {
  while (!AdsReady(placement)) {
    video->Load();
    co_await NextFrame();
  }
  unanswered = onFinish;
  video->Show();
  onStart();
}

void PlacementAdsManager::OnStateChanged() { PlacementStateChanged.Raise(InterstitialPlacement, video->IsLoaded()); }

void PlacementAdsManager::Answer(AdShowResult result) { std::exchange(unanswered, {})(result); }

void PlacementAdsManager::Unblock(const AdFinishCallback& onFinish, AdShowResult result) {
  refBlocker->Hide();
  onFinish(result);
}
