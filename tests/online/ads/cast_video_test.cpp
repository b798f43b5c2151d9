/*
 * Plays clips in the Deck scene on game time and checks who is paid, how long the pause between
 * clips is and how a placement waits its turn. Note supplies a callback that collects results, and
 * Run moves time on, so the durations are part of what is checked.
 */
#include "online/ads/cast_video.h"

#include "online/ads/commercial.h"
#include "online/ads/placement_ads_manager.h"
#include "support/whole_game.h"

namespace {

using enum AdShowResult;

class Clips : public WholeGame {
 protected:
  Clips() { game.Enter(SceneId::Deck); }
  static AdMobManager& Ads() { return *AdMobManager::Instance(); }
  AdFinishCallback Note() {
    return [this](AdShowResult result) { results.push_back(result); };
  }

  std::vector<AdShowResult> results;
};

TEST_F(Clips, OnlyTheEndPaysAndTheNextComesHalfAMinuteLater) {
  const struct {
    const char* name;
    std::function<void()> player;
    AdShowResult result;
  } cases[] = {
      {"watches", [] { Run(4.2f); }, Finished},
      {"leaves", [] { Press("Clip/leave"); }, Failed},
      {"presses Escape", [] { Press(Key::Escape); }, Failed},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    results.clear();
    ASSERT_TRUE(Ads().AdsReady());
    Ads().ShowRewardedAd({}, {}, Note());
    Run(1);
    c.player();
    // Leaving at once does not shorten the wait: 28 seconds later no clip is ready, and the 3
    // seconds below make one ready for the next case.
    Run(28);
    EXPECT_EQ(results, std::vector{c.result});
    EXPECT_FALSE(Sees("Clip/title"));
    EXPECT_FALSE(Ads().AdsReady());
    Run(3);
  }
}

TEST_F(Clips, TakeTurnsAndEachEndsOnItsSlogan) {
  for (const CommercialScript& script : CommercialScripts()) {
    Ads().ShowRewardedAd({}, {}, {});
    Run(4.5f);
    EXPECT_TRUE(Sees("Clip/" + script.name + "_slogan")) << script.name;
    Run(31);
  }
}

TEST_F(Clips, APlacementWaitsForItsClipAndIgnoresASecondRequest) {
  Ads().ShowRewardedAd({}, {}, {});
  Run(6);
  // Two requests, one result: the first has none after 20 seconds and is paid within 60 more, the
  // second is dropped.
  for (int i = 0; i < 2; ++i) PlacementAdsManager::Instance()->ShowAds("interstitialVideo", Note());
  Run(20);
  EXPECT_TRUE(results.empty());
  Run(60);
  EXPECT_EQ(results, std::vector{Finished});
  Press("Decks");  // The blocker is gone.
}

}  // namespace
