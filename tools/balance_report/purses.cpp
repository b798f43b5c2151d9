/*
 * Listens to the balance of every currency and notes when it first rises, when it first falls and
 * how much comes in. Watch must run before the rest has anything to tell, as it fills the map that
 * the others walk through.
 */
#include "balance_report/purses.h"

#include <algorithm>
#include <cmath>

#include "engine/base/event.h"
#include "engine/base/format.h"

namespace {

std::vector<RewardKind> Currencies() {
  std::vector<RewardKind> kinds;
  // Counts every kind whose id lies below Card as a currency, so the order of the enum matters.
  for (int id = 0; id < ToInt(RewardKind::Card); ++id) kinds.push_back(static_cast<RewardKind>(id));
  return kinds;
}

std::string InColumnOf(RewardKind kind, std::string text) {
  // At least 8 wide: "300" under a name of 5 letters gets 5 spaces. The inner min keeps the
  // unsigned difference from wrapping when the text is longer.
  const size_t width = std::max<size_t>(ToName(kind).size(), 7) + 1;
  return text.insert(0, width - std::min(width, text.size()), ' ');
}

}  // namespace

void Purses::Watch() {
  for (const RewardKind kind : Currencies()) {
    Purse& purse = purses[kind];
    purse.balance = BalanceOf(kind);
    // The listener keeps a reference into the map, which stays valid because std::map does not
    // move its entries.
    BalanceChanged(kind).Add([this, &purse](int balance) { OnBalanceChanged(purse, balance); });
  }
}

void Purses::OnBalanceChanged(Purse& purse, int balance) const {
  const int change = balance - std::exchange(purse.balance, balance);
  purse.income += std::max(change, 0);
  std::optional<double>& first = change < 0 ? purse.firstSpent : purse.firstCame;
  if (change != 0 && !first) first = hours();
}

std::string Purses::Heading() {
  std::string line;
  for (const RewardKind kind : Currencies()) line += InColumnOf(kind, ToName(kind));
  return line;
}

std::string Purses::TakeHourlyIncome() {
  const double span = hours() - std::exchange(incomeSince, hours());
  std::string line;
  for (auto& [kind, purse] : purses) {
    const double income = std::exchange(purse.income, 0);
    // 300 that came within half an hour show as 600.
    line += InColumnOf(kind, span > 0 ? std::to_string(std::lround(income / span)) : "");
  }
  return line;
}

std::string Purses::Report() const {
  std::string lines;
  for (const auto& [kind, purse] : purses) {
    if (!purse.firstCame) continue;
    const std::string spent =
        purse.firstSpent ? Format("first spent in hour {0:0.0}", *purse.firstSpent) : "never spent";
    lines += Format("{0} first came in hour {1:0.0}, and was {2}\n", ToName(kind), *purse.firstCame, spent);
  }
  return lines;
}
