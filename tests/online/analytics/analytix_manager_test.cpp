/*
 * Records the analytics events that play gives rise to and compares them as text. The fixture
 * marks Firebase as ready, listens to EventLogged and stores an event as its name, parameter and
 * value, as in "card_use_friend character=FrdChef". Some tests call AnalytixManager directly,
 * others go through the run, the dog's offers or the title, shop and deck screens.
 */
#include "online/analytics/analytix_manager.h"

#include <gmock/gmock.h>

#include "artifacts/artifact_workshop.h"
#include "engine/base/format.h"
#include "meta/shops/shop_stock.h"
#include "modes/ad_dog/ads_reward.h"
#include "online/account/google_musts.h"
#include "records/ids/card_ids.h"
#include "robot/typical_player.h"
#include "support/endless_run.h"

namespace {

using testing::ElementsAre;

class Analytics : public EndlessRun {
 protected:
  Analytics() {
    GoogleMusts::Instance()->SetFirebaseReady(true);
    AnalytixManager::EventLogged().Add([this](const AnalytixEvent& event) {
      const auto text = std::visit([](const auto& value) { return Format("{0}", value); }, event.value);
      sent.push_back(event.name + " " + event.parameter + "=" + text);
    });
  }
  // The event outlives the fixture and its listener captures this, so it must be cleared before
  // sent is gone.
  ~Analytics() override { AnalytixManager::EventLogged().Clear(); }

  std::vector<std::string> sent;
};

TEST_F(Analytics, ADeckIsToldCardByCardWhileTheServicesAreReady) {
  AnalytixManager::LogDeck({CardId::NeuPizzaBoy, NoCard, CardId::FrdChef});
  // From here on the same call sends nothing. NoCard above is skipped too, which leaves two
  // events.
  GoogleMusts::Instance()->SetFirebaseReady(false);
  AnalytixManager::LogDeck({CardId::FrdChef});
  EXPECT_THAT(sent, ElementsAre("card_use_neutral character=NeuPizzaBoy", "card_use_friend character=FrdChef"));
}

TEST_F(Analytics, APrestigeIsToldFromStage31On) {
  AnalytixManager::LogPrestigeIndex(154);
  Mode().SetIndex(155);
  Mode().OnPrestigeActivated();
  EXPECT_THAT(sent, ElementsAre("prestige_index index=155"));
}

TEST_F(Analytics, TheDogsOffersAreToldButForDeclinedTickets) {
  for (const AdsRewardType type : {AdsRewardType::Gem, AdsRewardType::Brains, AdsRewardType::BossTicket}) {
    // Three offers with two answers give six calls but five events: an accepted BossTicket is told
    // under the name of the Brains offer, a declined one not at all.
    for (const auto answer : {&AdsReward::AcceptThis, &AdsReward::DenyThis}) {
      Mode().adsReward->Init(type, {});
      (*Mode().adsReward.*answer)();
    }
  }
  EXPECT_THAT(sent,
              ElementsAre("adsdawg_pickgem option=Yes", "adsdawg_pickgem option=No", "adsdawg_pickbrains option=Yes",
                          "adsdawg_pickbrains option=No", "adsdawg_pickbrains option=Yes"));
}

TEST_F(Analytics, WhatAPlayerDoesBetweenTitleAndRunIsTold) {
  ASSERT_TRUE(Mode().BeginPrestige());  // No run to go on with.
  robot::BecomeTypicalPlayer(120);
  Player().AddToGem(1000);
  Player().AddToIdea(100'000);
  game.Enter(SceneId::Title);
  Press("Start");
  Press("Shop");
  Press(std::to_string(ShopStock::Instance().offers[0].price));
  const ArtifactId crafted = ArtifactWorkshop::Craft(), rerolled = ArtifactWorkshop::Reroll(crafted);
  ASSERT_TRUE(ArtifactWorkshop::Salvage(rerolled));
  // Takes the events out, so that the count after the deck screens starts from zero.
  EXPECT_THAT(std::exchange(sent, {}), ElementsAre("login =", "cardpack_draw pack_id=NeighbourhoodNLautNEggyV1",
                                                   "artifact_reroll_target target=" + ToName(crafted),
                                                   "artifact_sell_target target=" + ToName(rerolled)));
  game.Enter(SceneId::Deck);
  Press("Start");
  Press("Choose #1");
  EXPECT_EQ(sent.size(), Player().Data().decksList.at(0).size());
  EXPECT_THAT(sent, testing::Each(testing::StartsWith("card_use_")));
}

}  // namespace
