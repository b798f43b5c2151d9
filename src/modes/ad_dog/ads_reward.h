#pragma once

#include "board/stats/bonus_pack.h"
#include "core/dialogs/standard_ui.h"
#include "online/ads/ad_mob_manager.h"
#include "records/ids/reward_ids.h"
#include "records/number/number.h"

class Button;
class EndlessGameplay;
class Image;
class Label;

// What the caught dog offers for a clip, and what it drops when there is none.
class AdsReward : public StandardUI {
 public:
  explicit AdsReward(EndlessGameplay& run);

  void Init(AdsRewardType type, Vec2 originPos);  // Opens the offer.
  void NoAdsDrop(Vec2 originPos);

  void AcceptThis();
  void DenyThis();
  void HideThis() { OnClosed(); }

  Number GetTotalBrainsReward(const Number& value) const;
  void ShowAdsSuccess();

  AdsRewardType OfferedType() const { return adsRewardType; }
  const Number& OfferedCount() const { return rewardCount; }

  void Update(float seconds) override;

  BonusPack AdsBrainsGainBonus;

  Ref<Button> btnDecline;
  Ref<Label> txtValue;
  Ref<Image> imgAdsType;

 private:
  Number DrawAmount() const;
  Number BrainsOfWaves(double factor) const;
  void ShowAmounts();
  void OnAdFinished(AdShowResult result);
  void Pay();

  Ref<EndlessGameplay> refEndlessGameplay;
  AdsRewardType adsRewardType = AdsRewardType::Brains;
  Number rewardCount;
  Vec2 rewardSpawnPos;
  bool canAccept = false;  // Once for each offer.
};
