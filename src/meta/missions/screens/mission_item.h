#pragma once

#include <string>

#include "core/util/object_pool.h"
#include "engine/base/colour.h"
#include "engine/base/event.h"

class Button;
class Image;
class Label;
class Slider;
struct Reward;

// A mission as a row of a list: what to do, how far it is, what it pays.
class MissionItem : public PoolObject {
 public:
  struct Visual {
    int id = 0;  // What a claim passes back.
    std::string description{}, detailInfo{};
    float progress = 0;
    bool cleared = false, claimed = false;
  };
  virtual MissionItem& InitVisual(const Visual& visual);
  void SetDescriptionKey(std::string term) { lkDescription = std::move(term); }
  void SetDescriptionValue(std::string text);
  void InitReward(const Reward& reward);
  void OnClaim() { Claimed.Raise(id); }

  Event<int> Claimed;

  Ref<Image> imgStar;  // May be missing, as may `refClaimedPart`.
  Colour unclearedState;
  Ref<Node> refClaimPart, refClaimedPart;
  Ref<Button> btnClaim;
  Ref<Label> txtDescription, txtDetailInfo, txtRewardCount;
  Ref<Image> imgRewardIcon;
  Ref<Slider> sldrDetail;
  std::string lkDescription;

 protected:
  int id = 0;
};

// One that can be swapped for gems.
class DailyMissionItem : public MissionItem {
 public:
  MissionItem& InitVisual(const Visual& visual) override;
  void InitRerollVisual(int gems);
  void UpdateRerollButtonState(int gems);
  void OnReroll();

  Event<int> Rerolled;

  Ref<Node> refBG;  // Of every other row.
  Ref<Button> btnReroll;
  Ref<Label> txtRerollCost;

  void Start() override;

 private:
  int cost = 0;
};
