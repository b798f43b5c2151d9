#pragma once

#include "cards/rewards/reward.h"
#include "engine/scene/component.h"

class IncrementingText;

// Shows how much the player has of something in the IncrementingText of its node, and counts along.
class BalanceCountUI : public Component {
 public:
  explicit BalanceCountUI(RewardKind k) : kind(k) {}  // No card and no artifact.

  void Awake() override;
  void Start() override;
  void SetText(int value);

  bool usePrefix = false;  // "Gem: 12".

 private:
  const RewardKind kind;
  Ref<IncrementingText> myTxt;
};

template <RewardKind Kind>
struct CountUIOf : BalanceCountUI {
  CountUIOf() : BalanceCountUI(Kind) {}
};

using GemCountUI = CountUIOf<RewardKind::Gem>;
using IdeaCountUI = CountUIOf<RewardKind::Idea>;
using StoneCountUI = CountUIOf<RewardKind::Stone>;
using PizzaCountUI = CountUIOf<RewardKind::PizzaSlice>;
using BookNeutralCountUI = CountUIOf<RewardKind::BookNeutral>;
using BookEpicCountUI = CountUIOf<RewardKind::BookEpic>;
using BookLegendaryCountUI = CountUIOf<RewardKind::BookLegendary>;
using BookZhuangBiCountUI = CountUIOf<RewardKind::BookZhuangBi>;
using BossTicketCountUI = CountUIOf<RewardKind::BossTicket>;
