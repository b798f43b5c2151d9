#include "meta/days/daily_reward_ui.h"

#include "core/dialogs/popup_queue.h"
#include "core/shell/app_debug.h"
#include "core/texts/wx_localization.h"
#include "core/util/time_text.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/text/label.h"
#include "meta/days/daily_controller.h"

void DailyRewardItem::UpdateItem(int number, const std::string& icon, int value, bool collected) {
  txtNumber->SetText(Format(WxLocalization::GetValue("Generic/g_dayx"), number));
  imgIcon->SetPicture(icon);
  textValue->SetText("x" + std::to_string(value));
  collectedImage->SetShown(collected);
  refToday->Hide();
  animator->Stop();
}

void DailyRewardItem::PlayCollectToday() {
  constexpr const char* ClipName = "DailyLoginRewardCollectIt";
  AppDebug::Log(ClipName);
  refToday->Show();
  animator->Play(ClipName);
}

void DailyRewardUI::Start() {
  DailyController::remainingTimeChanged.Add(Bind(*this, &DailyRewardUI::UpdateRemainingText));
}

void DailyRewardUI::Initialization() {
  const auto count = static_cast<int>(DailyController::Instance()->DailyStaticData().data.size());
  for (auto day = static_cast<int>(rewardItemList.size()); day < count; ++day) {
    rewardItemList.emplace_back(addItem(day, count));
  }
}

void DailyRewardUI::ShowDailyLoginScreen(int currentDay) {
  today = currentDay;
  dislpayParent->Show();
  ShowDailyLoginScreen();
}

void DailyRewardUI::ShowDailyLoginScreen() {
  if (DailyController::disable) return;
  Initialization();
  if (std::exchange(isInQueue, true)) return Refresh();  // Nobody has been here since yesterday.
  PopupQueue::Enqueue(*this, Bind(*this, &DailyRewardUI::OnTurn), PopupKind::Gift);
}

void DailyRewardUI::OnTurn() {
  OnOpened();
  Refresh();
}

void DailyRewardUI::Refresh() {
  const DailyController& controller = *DailyController::Instance();
  const SO_DailyRewardStaticData& table = controller.DailyStaticData();
  const int lastCollected = today ? *today : controller.CurrentLoginStreak();
  for (int day = 0; const DailyRewardData& row : table.data) {
    DailyRewardItem& item = *rewardItemList[static_cast<size_t>(day)];
    item.UpdateItem(day + 1, table.GetAsset(row.type)->icon, row.value, day <= lastCollected);
    if (today == day++) item.PlayCollectToday();
  }
  UpdateRemainingText(controller.GetCurrentRemainingTime());
}

void DailyRewardUI::OnClosed() {
  today.reset();
  dislpayParent->Hide();
  isInQueue = false;
  StandardUI::OnClosed();
  PopupQueue::Finish(*this);
  UIClosed.Raise();
}

void DailyRewardUI::UpdateRemainingText(TimeSpan remaining) {
  remainingTMP->SetText(Format(WxLocalization::GetValue("Generic/g_nextreward"), HoursText(remaining)));
}
