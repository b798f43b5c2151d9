/*
 * Decides what a click on the dog brings in an endless run. A first roll chooses between an offer
 * for an ad and a plain drop, a second whether the offer is special, and a third which kind it is.
 * The dog stays hidden until the game starts.
 */
#include "data/player.h"
#include "engine/base/random.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/ad_dog/ads_reward.h"
#include "modes/endless/endless_gameplay.h"

namespace {

constexpr int TicketChance = 50;  // Of a special offer.
constexpr int LeastTicketsADay = 100, WavesPerDailyTicket = 50;

AdsRewardType DrawSpecialOffer(int waveIndex) {
  const PlayerBound& bounds = Player().Data().bounds;
  // The limit grows late in a run: wave 4000 gives 80 and is lifted to 100, wave 6000 gives 120.
  const int ticketsADay = std::max(LeastTicketsADay, waveIndex / WavesPerDailyTicket);
  if (Random::Game().Percent(TicketChance) && bounds.dailyBoundEndlessDawgTicket.count < ticketsADay) {
    return AdsRewardType::BossTicket;
  }
  // Reached when the roll fails or the ticket limit is met. Brains remain when the gem count is
  // not above 0.
  return bounds.dailyBoundEndlessDawgGem.count > 0 ? AdsRewardType::Gem : AdsRewardType::Brains;
}

}  // namespace

void EndlessGameplay::SetAdsDawg(AdsDawg& dog, AdsReward& offer) {
  adsDawg = dog;
  adsReward = offer;
  AddController(offer);
  dog.node.Hide();
  dog.Clicked.Add(Bind(*this, &EndlessGameplay::OnAdsDawgClicked));
  StartGameInitiated.Add(Bind(dog.node, &Node::Show));
}

void EndlessGameplay::OnAdsDawgClicked() {
  const Vec2 place = adsDawg->node.WorldPosition();
  // Without an ad ready, a lucky roll still ends in the plain drop.
  if (Random::Game().Percent(endless.adsDawgAdsChance) && AdMobManager::Instance()->AdsReady()) {
    const bool isSpecial = Random::Game().Percent(endless.adsDawgSpecialChance);
    adsReward->Init(isSpecial ? DrawSpecialOffer(index) : AdsRewardType::Brains, place);
  } else {
    adsReward->NoAdsDrop(place);
  }
  AdsDawgClicked.Raise();
}
