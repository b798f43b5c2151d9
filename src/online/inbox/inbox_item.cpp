#include "online/inbox/inbox_item.h"

#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "online/inbox/inbox_runtime.h"

namespace {

std::string DateText(DateTime time) {
  using namespace std::chrono;
  const year_month_day date = time.Date();
  const hh_mm_ss clock(time - time.Midnight());
  return Format(WxLocalization::GetValue(is_am(clock.hours()) ? "Inbox/date_am" : "Inbox/date_pm"),
                unsigned{date.month()}, unsigned{date.day()}, int{date.year()}, make12(clock.hours()).count(),
                clock.minutes().count());
}

}  // namespace

InboxItem& InboxItem::InitVisual(int newId, const std::string& title, const std::string& desc, DateTime receivedDate,
                                 bool claimed) {
  id = newId;
  refClaimPart->SetShown(!claimed);
  refClaimedPart->SetShown(claimed);
  txtTitle->SetText(title);
  txtDesc->SetText(desc);
  txtReceivedDate->SetText(DateText(receivedDate));
  return *this;
}

void InboxItem::InitReward(InboxGiftType type, const std::vector<int>& values) {
  const std::optional<Reward> reward = RewardOfGift(type, values);
  imgRewardIcon->SetPicture(reward ? RewardIcon(*reward) : "icon/ui/inbox");
  txtRewardCount->SetText(reward ? "+" + std::to_string(reward->count) : "");
}
