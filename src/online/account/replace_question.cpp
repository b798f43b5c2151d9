#include "online/account/replace_question.h"

#include <utility>

#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "records/ids/endless_constants.h"

namespace {

template <class Id>
int64_t Sum(const OrderedMap<Id, int>& numbers) {
  int64_t sum = 0;
  for (const auto& [id, number] : numbers) sum += number;
  return sum;
}

int64_t SumCardLevels(const PlayerRuntimeData& record) {
  int64_t sum = 0;
  for (const auto& [id, upgrades] : record.cardUpgradePointDict) sum += upgrades.level - 1;
  return sum;
}

std::string Describe(const PlayerRuntimeData& record) {
  const std::chrono::year_month_day day = record.bounds.LastDay().Date();
  return Format(WxLocalization::GetValue("Account/how_far"), EndlessConstants::StageIndex(record.maxEndlessIndex) + 1,
                unsigned{day.day()}, unsigned{day.month()}, int{day.year()}, Sum(record.cardsDict),
                record.artifactsDict.size());
}

}  // namespace

bool HoldsMore(const PlayerRuntimeData& copy, const PlayerRuntimeData& progress) {
  return copy.maxEndlessIndex > progress.maxEndlessIndex || Sum(copy.cardsDict) > Sum(progress.cardsDict) ||
         SumCardLevels(copy) > SumCardLevels(progress) || copy.artifactsDict.size() > progress.artifactsDict.size() ||
         Sum(copy.artifactsDict) > Sum(progress.artifactsDict) || Sum(copy.tcuDict) > Sum(progress.tcuDict);
}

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
