#pragma once

#include <vector>

#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "records/ids/card_kinds.h"
#include "records/stored/date_time.h"

class Button;
class Label;
class ShopItemRewardCardPack;
class ShopUI;

// A free pack every twelve hours; two can wait. It belongs on a node that is always shown.
class DailyFreeChest : public Component {
 public:
  static constexpr int MaxFreeChestPending = 2;
  static constexpr std::chrono::hours TimeRequireForOneChest{12};

  DailyFreeChest(ShopUI& shopUI, ShopItemRewardCardPack& pack);

  void Start() override { InitializeWithPlayerData(); }
  void Update(float seconds) override;
  void OnAppPaused(bool paused) override;

  void AttempGetFreePack();
  int Pending() const { return currentFreeChestPending; }
  bool IsFreeChestPendingMax() const { return currentFreeChestPending >= MaxFreeChestPending; }
  TimeSpan TimeLeft() const;  // Below 0 while the timer runs.

  void InitializeWithPlayerData();
  void LoadDailyChestAvailabilty();
  void SaveDrawData(bool ignoreSaveTime);  // Otherwise the timer starts anew.
  void IncreaseTryCount(int count, bool ignoreSaveTime);
  [[nodiscard]] bool TryRemoveDrawCount();
  void CheckFactionAvailablity();

  Event<int, TimeSpan> FreeChestTick;  // Pending and TimeLeft.
  Event<int> FreeChestCountChanged;

  Ref<Button> pressButton;

 private:
  void CatchUp();
  void Tick() { FreeChestTick.Raise(currentFreeChestPending, TimeLeft()); }

  Ref<ShopUI> shop;
  Ref<ShopItemRewardCardPack> freeChestCardPack;
  const std::vector<CardFaction> oriFactionsList;
  int currentFreeChestPending = 0;
  DateTime freeChestCooldownTime;  // The next pack is counted from here.
  bool initialized = false;
};

// The line beside the free pack's button, in the label of its node: how many wait, or how long the next one takes. The
// name above it leads to the time: "Free pack in".
class FreeChestRefreshUi : public Component {
 public:
  FreeChestRefreshUi(DailyFreeChest& chest, Label& name);
  void Start() override;

 private:
  void Refresh(int pending, TimeSpan timeLeft);

  Ref<DailyFreeChest> dfc;
  Ref<Label> timeText, nameText;
};
