/*
 * Shows test clips through the two ad managers and logs their outcome, while the dialog reports
 * whether each manager is ready, written anew on every update that finds it open.
 */
#include "devtools/online/ads_test.h"

#include "core/shell/app_debug.h"
#include "engine/base/log.h"
#include "online/ads/ad_mob_manager.h"
#include "online/ads/commercial.h"
#include "online/ads/placement_ads_manager.h"

namespace devtools {

namespace {

constexpr const char* Placement = PlacementAdsManager::InterstitialPlacement;

std::string NameOf(AdShowResult result) {
  switch (result) {
    case AdShowResult::Failed:
      return "Failed";
    case AdShowResult::Skipped:
      return "Skipped";
    case AdShowResult::Finished:
      return "Finished";
  }
  // For a value outside the three cases; the callers then log an empty name.
  return {};
}

const char* StateOf(bool isReady) { return isReady ? "ready" : "resting"; }

}  // namespace

void MediationTestSuite::Update(float) {
  // A hidden dialog skips the queries.
  if (!txtSources->node.IsShown()) return;
  txtSources->SetText(Format(
      "Rewarded clip: {0}\n{1}: {2}\nCommercials in the game: {3}", StateOf(AdMobManager::Instance()->AdsReady()),
      Placement, StateOf(PlacementAdsManager::Instance()->AdsReady(Placement)), CommercialScripts().size()));
}

void AdsTest::TestRewardedVideo() {
  // Neither callback captures anything, so a clip may end after the panel is gone.
  AdMobManager::Instance()->ShowRewardedAd(
      {}, [] { AppDebug::Log("Start Ads"); },
      [](AdShowResult result) { AppDebug::Log("ShowResult." + NameOf(result)); });
}

void AdsTest::TestInterstitial() {
  PlacementAdsManager::Instance()->ShowAds(
      Placement, [](AdShowResult result) { LogInfo("Interstitial done: " + NameOf(result)); });
}

}  // namespace devtools
