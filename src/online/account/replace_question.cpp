#include "online/account/replace_question.h"

#include <utility>

#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "records/ids/endless_constants.h"

namespace {

std::string Describe(const PlayerRuntimeData& record) {
  const std::chrono::year_month_day day = record.bounds.LastDay().Date();
  return Format(WxLocalization::GetValue("Account/how_far"), EndlessConstants::StageIndex(record.maxEndlessIndex) + 1,
                unsigned{day.day()}, unsigned{day.month()}, int{day.year()});
}

}  // namespace

void ReplaceQuestion::Ask(const std::optional<PlayerRuntimeData>& copy, Callback<bool> onAnswer) {
  answer = std::move(onAnswer);
  txtProgress->SetText(Describe(Player().Data()));
  txtCopy->SetText(copy ? Describe(*copy) : WxLocalization::GetValue("Account/unreadable"));
  OnOpened();
}

void ReplaceQuestion::Agree() {
  const Callback<bool> asked = std::exchange(answer, nullptr);
  OnClosed();
  asked(true);
}

void ReplaceQuestion::OnClosed() {
  StandardUI::OnClosed();
  std::exchange(answer, nullptr)(false);
}
