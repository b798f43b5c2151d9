#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "cards/rewards/reward.h"

// Keeps the books of a career: when each currency first comes and first goes, and how much of it comes.
class Purses {
 public:
  explicit Purses(std::function<double()> hoursPlayed) : hours(std::move(hoursPlayed)) {}

  void Watch();  // After each start of the game.

  static std::string Heading();
  std::string TakeHourlyIncome();  // Since it was last taken, in the columns of the heading.
  std::string Report() const;

 private:
  struct Purse {
    int balance = 0;
    double income = 0;
    std::optional<double> firstCame, firstSpent;
  };
  void OnBalanceChanged(Purse& purse, int balance) const;

  std::function<double()> hours;
  std::map<RewardKind, Purse> purses;
  double incomeSince = 0;
};
