#include "online/ads/ad_mob_manager.h"

#include <utility>

#include "online/ads/rewarded_video.h"

void AdMobManager::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void AdMobManager::SetRewardedVideo(RewardedVideo& video) {
  rewardBasedVideo = video;
  video.Loaded.Add(Bind(*this, &AdMobManager::OnLoadStateChanged));
  video.FailedToLoad.Add(Bind(*this, &AdMobManager::OnLoadStateChanged));
  video.Opening.Add(Bind(*this, &AdMobManager::OnOpening));
  video.Rewarded.Add(Bind(*this, &AdMobManager::OnRewarded));
  video.Closed.Add(Bind(*this, &AdMobManager::OnClosed));
  RequestRewardBasedVideo();
}

void AdMobManager::Update(float) {
  loadStateQueue.UpdateQueue();
  showQueue.UpdateQueue();
}

bool AdMobManager::AdsReady() {
  if (rewardBasedVideo && rewardBasedVideo->IsLoaded()) return true;
  RequestRewardBasedVideo();
  return false;
}

void AdMobManager::RequestRewardBasedVideo() {
  if (rewardBasedVideo) rewardBasedVideo->Load();
}

void AdMobManager::ShowRewardedAd(std::string_view, Callback<> onStart, AdFinishCallback onFinish) {
  if (unanswered || !AdsReady()) return showQueue.AddEntry([onFinish] { onFinish(AdShowResult::Failed); });
  unanswered = Request{std::move(onStart), std::move(onFinish)};
  rewardBasedVideo->Show();
}

void AdMobManager::OnLoadStateChanged() {
  loadStateQueue.AddEntry([this] { AdsLoadStateChanged.Raise(); });
}

void AdMobManager::OnOpening() {
  if (!unanswered) return;
  showQueue.AddEntry([this, onStart = unanswered->onStart] {
    SetBlocked(unanswered.has_value());  // It may be over already.
    onStart();
  });
}

void AdMobManager::OnRewarded() { QueueResult(AdShowResult::Finished); }

void AdMobManager::OnClosed() {
  QueueResult(AdShowResult::Failed);
  OnLoadStateChanged();
  RequestRewardBasedVideo();
}

// The first result counts: the closing that follows a reward finds nobody to answer.
void AdMobManager::QueueResult(AdShowResult result) {
  if (!unanswered) return;
  showQueue.AddEntry([this, result, onFinish = std::exchange(unanswered, std::nullopt)->onFinish] {
    SetBlocked(unanswered.has_value());
    if (result == AdShowResult::Finished) RewardedAdsWatchComplete.Raise();
    onFinish(result);
  });
}

void AdMobManager::SetBlocked(bool isBlocked) {
  if (refBlocker) refBlocker->SetShown(isBlocked);
}
