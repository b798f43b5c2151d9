// The tries of the tap challenge, which come back by the clock on the wall.

#include <algorithm>

#include "data/player.h"
#include "research/tap_challenge_upgrade_controller.h"

namespace {

constexpr DateTimeAndValueEnum SaveEnum = DateTimeAndValueEnum::tcu_tries;

}  // namespace

// Negative while the wait runs, and zero or more once a try is due. With 20 minutes gone of a wait
// of 60 it gives -40 minutes.
TimeSpan TapChallengeUpgradeController::TimeLeft() const {
  return DateTime::Now() - (regenerateStartTime + TimeRequireForOneRecharge);
}

bool TapChallengeUpgradeController::SpendTryCount() {
  if (triesHold <= 0) return false;
  // Must be read before the count drops. From a full stock the wait starts now, while below it a
  // wait is already running and keeps its start.
  const bool isWaiting = !IsCurrentTriesMax();
  --triesHold;
  SaveTriesData(isWaiting);
  return true;
}

// With ignoreSaveTime the running wait keeps its start. Without it the wait begins again from now.
void TapChallengeUpgradeController::IncreaseTryCount(int count, bool ignoreSaveTime) {
  triesHold = std::min(triesHold + count, TapChallengeMaxTriesHold);
  SaveTriesData(ignoreSaveTime);
  TriesCountChanged.Raise(triesHold);
}

// What goes beyond the wait is lost.
void TapChallengeUpgradeController::ReduceTapChallengeRefreshTime() {
  constexpr TimeSpan Reduction = DailyBoundConstants::TapChallengeRefreshTimeReduction;
  // With 20 minutes to go and a cut of 30, the sum is positive: one try is given and a new wait
  // starts now. Otherwise the start moves back by the cut.
  if (TimeLeft() + Reduction >= TimeSpan::zero()) return IncreaseTryCount(1, false);
  WriteTries(regenerateStartTime - Reduction);
  TriesTick.Raise(triesHold, TimeLeft());
}

// Gives back a try for every whole period that has gone by.
void TapChallengeUpgradeController::LoadTries() {
  LoadTriesData();
  if (IsCurrentTriesMax() || TimeLeft() < TimeSpan::zero()) return TriesTick.Raise(triesHold, TimeLeft());
  const int64_t periods = (DateTime::Now() - regenerateStartTime) / TimeRequireForOneRecharge;
  // Moves on by whole periods only, so the rest counts towards the next try: 150 minutes at 60 a
  // try give 2 tries and leave 30.
  regenerateStartTime = regenerateStartTime + periods * TimeRequireForOneRecharge;
  // The limit is applied before the cast, so a very long absence cannot overflow the int. Saving
  // calls LoadTries again, which then stops early because less than one period is left.
  IncreaseTryCount(static_cast<int>(std::min<int64_t>(periods, TapChallengeMaxTriesHold)), true);
}

void TapChallengeUpgradeController::LoadTriesData() {
  const DateTimeAndValueClass* saved = Player().Data().dtavDict.Find(SaveEnum);
  triesHold = saved ? std::clamp(saved->value, 0, TapChallengeMaxTriesHold) : TapChallengeMaxTriesHold;
  // A player without a record starts with a full stock.
  if (!saved) return WriteTries(DateTime::Now());
  regenerateStartTime = saved->time;
  if (BringBack(regenerateStartTime)) WriteTries(regenerateStartTime);
}

void TapChallengeUpgradeController::SaveTriesData(bool ignoreSaveTime) {
  // Written first, because LoadTries reads the record back.
  WriteTries(ignoreSaveTime ? regenerateStartTime : DateTime::Now());
  LoadTries();
}

// Stores the current triesHold along with the time, so the count must be set before the call.
void TapChallengeUpgradeController::WriteTries(DateTime waitingSince) {
  regenerateStartTime = waitingSince;
  Player().SetDateTimeAndValue(SaveEnum, waitingSince, triesHold);
}

Routine TapChallengeUpgradeController::UpdateRoutine() {
  while (true) {
    co_await RealSeconds(1);
    if (!IsCurrentTriesMax()) LoadTries();  // The computer may have slept through several waits.
  }
}
