/*
 * Checks what a rewarded ad request reports, and in which order, while the test decides how the
 * clip ends. Show turns its callbacks into lines of text in heard, to which the fixture adds
 * "watched" on RewardedAdsWatchComplete. Heard lets 0.2 seconds pass and empties that list, so a
 * check sees just what came since the last one.
 */
#include <gmock/gmock.h>

#include "support/test_video.h"
#include "support/whole_game.h"

namespace {

using testing::ElementsAre;

class Ads : public WholeGame {
 protected:
  Ads() {
    AdMobManager::Instance()->RewardedAdsWatchComplete.Add([this] { heard.emplace_back("watched"); });
  }

  void Show(const std::string& who, Callback<> then = {}) {
    AdMobManager::Instance()->ShowRewardedAd(
        {}, [=, this] { heard.push_back(who + " starts"); },
        [=, this](AdShowResult result) {
          heard.push_back(who + (result == AdShowResult::Finished ? " is paid" : " fails"));
          then();
        });
  }
  std::vector<std::string> Heard() {
    Run(0.2f);
    return std::exchange(heard, {});
  }

  TestVideo& video = TestVideo::Install();
  std::vector<std::string> heard;
};

TEST_F(Ads, OnlyAClipThatIsWatchedToItsEndPays) {
  Show("shop");
  video.LeaveEarly();
  EXPECT_THAT(Heard(), ElementsAre("shop starts", "shop fails"));

  // The dog's clip still starts, so a failure to load first hurts the request after it.
  video.canLoad = false;
  Show("dog");
  EXPECT_THAT(Heard(), ElementsAre("dog starts"));
  video.WatchToTheEnd();
  EXPECT_THAT(Heard(), ElementsAre("watched", "dog is paid"));

  Show("no clip");
  EXPECT_THAT(heard, ElementsAre()) << "never inside the call";
  EXPECT_THAT(Heard(), ElementsAre("no clip fails"));
}

TEST_F(Ads, RequestsThatMeetGetTheirOwnResults) {
  // Asks again from inside the result callback, when the first request must already be over.
  Show("first", [this] { Show("next"); });
  Show("double click");
  EXPECT_THAT(Heard(), testing::UnorderedElementsAre("first starts", "double click fails"));
  video.WatchToTheEnd();
  EXPECT_THAT(Heard(), ElementsAre("watched", "first is paid", "next starts"));
  video.WatchToTheEnd();
  EXPECT_THAT(Heard(), ElementsAre("watched", "next is paid"));
}

}  // namespace
