#pragma once

#include <functional>
#include <optional>

#include "core/dialogs/standard_ui.h"
#include "engine/base/event.h"
#include "engine/scene/single.h"
#include "records/stored/date_time.h"

class Animator;
class Image;
class Label;

// A day on the login screen.
class DailyRewardItem : public Component {
 public:
  void UpdateItem(int number, const std::string& icon, int value, bool collected);
  void PlayCollectToday();

  Ref<Label> txtNumber, textValue;
  Ref<Image> imgIcon;
  Ref<Node> collectedImage, refToday;
  Ref<Animator> animator;
};

// The cycle of daily rewards. It takes its turn among the popups that come unasked.
class DailyRewardUI : public StandardUI, public Single<DailyRewardUI> {
 public:
  void ShowDailyLoginScreen();
  void ShowDailyLoginScreen(int currentDay);  // With that day being ticked off.
  void Initialization();
  void OnClosed() override;
  void UpdateRemainingText(TimeSpan remaining);

  Event<> UIClosed;

  std::function<DailyRewardItem&(int day, int dayCount)> addItem;
  Ref<Label> remainingTMP;
  Ref<Node> dislpayParent;  // Holds the objects that have given the rewards.

  void Awake() override { BecomeInstance(*this); }
  void Start() override;

 private:
  void OnTurn();
  void Refresh();

  std::vector<Ref<DailyRewardItem>> rewardItemList;
  std::optional<int> today;
  bool isInQueue = false;  // Or open.
};
