#include "modes/ad_dog/ads_reward.h"

#include "board/drops/brains.h"
#include "board/drops/brains_composer.h"
#include "board/drops/card_drop_controller.h"
#include "board/effects/gameplay_effects.h"
#include "core/constants/game_constants.h"
#include "core/dialogs/click_guard.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "modes/endless/endless_gameplay.h"
#include "online/analytics/analytix_manager.h"
#include "records/ids/endless_constants.h"

namespace {

constexpr double BrainsForAClip = 202.2084, BrainsWithoutAClip = 28.44;  // Times what an enemy drops.
constexpr int Gems = 20, LuckyGems = 30, LuckyGemsChance = 21;
constexpr int Tickets = 5, MoreTicketsFromStage = 1100, StagesPerTicket = 100;

std::string_view IconOf(AdsRewardType type) {
  if (type == AdsRewardType::Brains) return "icon/currencies/brains";
  return type == AdsRewardType::Gem ? GameConstants::GemSmallBundleIcon : GameConstants::BossTicketIcon;
}

// Its stamp stays: that is the time of the last daily reset.
void AddTo(DailyBoundCount& bound, int count) {
  bound.count += count;
  bound.Save();
}

}  // namespace

AdsReward::AdsReward(EndlessGameplay& run) : refEndlessGameplay(run) {}

void AdsReward::Init(AdsRewardType type, Vec2 originPos) {
  OnOpened();
  SwallowTapping(btnDecline->node, 1.5f);  // Who chases the dog clicks on where it comes.
  adsRewardType = type;
  rewardSpawnPos = originPos;
  rewardCount = DrawAmount();
  canAccept = true;
  imgAdsType->SetPicture(IconOf(type));
  ShowAmounts();
}

// The battle goes on behind the offer, and what the player has changes.
void AdsReward::Update(float) {
  if (root->IsShown()) ShowAmounts();
}

void AdsReward::ShowAmounts() {
  txtValue->SetText(Format(WxLocalization::GetValue("AdDog/" + ToName(adsRewardType)), rewardCount,
                           refEndlessGameplay->GetCurrentBrainsCount()));
}

Number AdsReward::DrawAmount() const {
  if (adsRewardType == AdsRewardType::Brains) return BrainsOfWaves(BrainsForAClip);
  if (adsRewardType == AdsRewardType::Gem) return Random::Game().Percent(LuckyGemsChance) ? LuckyGems : Gems;
  const int bestStage = EndlessConstants::StageIndex(Player().Data().maxEndlessIndex);
  return Tickets + std::max(0, bestStage - MoreTicketsFromStage) / StagesPerTicket;
}

Number AdsReward::BrainsOfWaves(double factor) const {
  return GetTotalBrainsReward(BrainsComposer::GetBrainsValue(refEndlessGameplay->Index()) * factor);
}

Number AdsReward::GetTotalBrainsReward(const Number& value) const {
  return value * (1 + AdsBrainsGainBonus.AdditiveBonus() / 100) * refEndlessGameplay->GetTotalBrainsGainAdditive();
}

void AdsReward::NoAdsDrop(Vec2 originPos) {
  const Number brains = BrainsOfWaves(BrainsWithoutAClip);
  refEndlessGameplay->Parts().brains->SpawnBulk(originPos, brains.IsZero() ? 1 : brains, SpawnPattern::ScatterFew);
}

void AdsReward::AcceptThis() {
  if (!std::exchange(canAccept, false)) return;
  AdMobManager::Instance()->ShowRewardedAd({}, {}, Bind(*this, &AdsReward::OnAdFinished));
  if (adsRewardType == AdsRewardType::Gem) {
    AnalytixManager::LogAdsPickGem(true);
  } else {
    AnalytixManager::LogAdsPickBrains(true);
  }
}

void AdsReward::DenyThis() {
  if (adsRewardType == AdsRewardType::Gem) AnalytixManager::LogAdsPickGem(false);
  if (adsRewardType == AdsRewardType::Brains) AnalytixManager::LogAdsPickBrains(false);
  OnClosed();
}

void AdsReward::OnAdFinished(AdShowResult result) {
  OnClosed();
  if (result != AdShowResult::Finished) return;
  Pay();
  ShowAdsSuccess();
}

void AdsReward::Pay() {
  EndlessGameplay& run = *refEndlessGameplay;
  PlayerBound& bounds = Player().Data().bounds;
  if (adsRewardType == AdsRewardType::Brains) {
    run.Parts().brains->SpawnBulk(rewardSpawnPos, rewardCount, SpawnPattern::ScatterMany);
    run.SaveCurrentProgress();
  } else if (adsRewardType == AdsRewardType::Gem) {
    run.DropGemHere(rewardCount.ToInt(), rewardSpawnPos);
    AddTo(bounds.dailyBoundEndlessDawgGem, -rewardCount.ToInt());
  } else {
    run.cardDropController->DoDrop(rewardSpawnPos, DropType::BossTicket);
    Player().AddToBossTicket(rewardCount.ToInt());
    AddTo(bounds.dailyBoundEndlessDawgTicket, rewardCount.ToInt());
  }
}

void AdsReward::ShowAdsSuccess() { effects::Show(GameplayEffectType::AdsDawgReceiveRewardsEffect, rewardSpawnPos); }
