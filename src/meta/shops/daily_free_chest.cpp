/*
 * Lets free packs build up to a maximum and gives one out on request. The count and the start of
 * the timer live in the player's record, and a change of the count is saved there and read back.
 * CatchUp settles the periods that passed without updates, and Update adds a pack when one ends
 * during play. FreeChestTick carries the state to FreeChestRefreshUi, which turns it into text.
 */
#include "meta/shops/daily_free_chest.h"

#include <algorithm>

#include "core/constants/game_constant_data.h"
#include "core/shell/app_debug.h"
#include "core/texts/wx_localization.h"
#include "core/util/time_text.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "meta/shops/shop_item_reward.h"
#include "meta/shops/shop_ui.h"

namespace {

constexpr DateTimeAndValueEnum SaveEnum = DateTimeAndValueEnum::daily_draw;

}  // namespace

// The factions are copied because CheckFactionAvailablity overwrites the pack's own list.
DailyFreeChest::DailyFreeChest(ShopUI& shopUI, ShopItemRewardCardPack& pack)
    : shop(shopUI), freeChestCardPack(pack), oriFactionsList(pack.includeFactions) {
  pack.Init(shopUI);
}

void DailyFreeChest::InitializeWithPlayerData() {
  // Later calls, such as the one from Start, do nothing, so CatchUp is bound just once.
  if (std::exchange(initialized, true)) return;
  Player().RuntimeDataReplaced.Add(Bind(*this, &DailyFreeChest::CatchUp));
  CatchUp();
}

// A night's sleep of the computer counts like a night with the game closed.
void DailyFreeChest::OnAppPaused(bool paused) {
  if (!paused && initialized) CatchUp();
}

// What has run of the period under way stays counted.
void DailyFreeChest::CatchUp() {
  LoadDailyChestAvailabilty();
  // Only whole periods count. With no pack waiting and 30 hours gone, periods is 2 and the start
  // moves on by 24 hours, which leaves 6 hours counted towards the next pack.
  const auto periods = (DateTime::Now() - freeChestCooldownTime) / TimeRequireForOneChest;
  if (!IsFreeChestPendingMax() && periods > 0) {
    freeChestCooldownTime = freeChestCooldownTime + periods * TimeRequireForOneChest;
    IncreaseTryCount(static_cast<int>(periods), true);
  }
  Tick();
}

void DailyFreeChest::Update(float) {
  if (IsFreeChestPendingMax()) return;
  if (BringBack(freeChestCooldownTime)) SaveDrawData(true);
  // The false starts the next period from now.
  if (TimeLeft() >= TimeSpan::zero()) IncreaseTryCount(1, false);
  Tick();
}

// With a start at 08:00 this is -1 hour at 19:00 and reaches 0 at 20:00, when the pack is due.
TimeSpan DailyFreeChest::TimeLeft() const { return DateTime::Now() - (freeChestCooldownTime + TimeRequireForOneChest); }

void DailyFreeChest::LoadDailyChestAvailabilty() {
  const auto& stored = Player().Data().dtavDict;
  // A record without an entry begins with the full number of packs.
  if (!stored.Has(SaveEnum)) Player().SetDateTimeAndValue(SaveEnum, DateTime::Now(), MaxFreeChestPending);
  currentFreeChestPending = std::clamp(stored.Find(SaveEnum)->value, 0, MaxFreeChestPending);
  freeChestCooldownTime = stored.Find(SaveEnum)->time;
  pressButton->SetInteractable(currentFreeChestPending > 0);
}

void DailyFreeChest::SaveDrawData(bool ignoreSaveTime) {
  Player().SetDateTimeAndValue(SaveEnum, ignoreSaveTime ? freeChestCooldownTime : DateTime::Now(),
                               currentFreeChestPending);
}

void DailyFreeChest::IncreaseTryCount(int count, bool ignoreSaveTime) {
  currentFreeChestPending = std::min(currentFreeChestPending + count, MaxFreeChestPending);
  SaveDrawData(ignoreSaveTime);
  // Loading is more than a check: a new start time from SaveDrawData reaches freeChestCooldownTime
  // only this way, and the button is updated too.
  LoadDailyChestAvailabilty();
  FreeChestCountChanged.Raise(currentFreeChestPending);
}

bool DailyFreeChest::TryRemoveDrawCount() {
  if (currentFreeChestPending <= 0) return false;
  // Must be read before the count drops. From 2 to 1 the timer was standing, so it starts now;
  // from 1 to 0 it was running and keeps its start.
  const bool wasTimerRunning = !IsFreeChestPendingMax();
  --currentFreeChestPending;
  SaveDrawData(wasTimerRunning);
  LoadDailyChestAvailabilty();
  Tick();
  return true;
}

void DailyFreeChest::AttempGetFreePack() {
  // The opening pack is checked first, since TryRemoveDrawCount would already have used up a pack.
  if (shop->IsOpeningPack() || !TryRemoveDrawCount()) return;
  CheckFactionAvailablity();
  freeChestCardPack->DoReward();
}

void DailyFreeChest::CheckFactionAvailablity() {
  // Begins with the full list each time, so a faction that was dropped before returns once the
  // player has reached its unlock index.
  std::vector<CardFaction>& factions = freeChestCardPack->includeFactions = oriFactionsList;
  std::erase_if(factions, [](CardFaction faction) {
    return GameConstantData::GetWorldUnlockIndex(faction) > Player().Data().maxEndlessIndex;
  });
  if (factions.empty()) factions = {CardFaction::Neighbourhood};
}

FreeChestRefreshUi::FreeChestRefreshUi(DailyFreeChest& chest, Label& name) : dfc(chest), nameText(name) {}

void FreeChestRefreshUi::Start() {
  timeText = node.Get<Label>();
  if (!timeText) return AppDebug::LogWarning("No Text");
  dfc->FreeChestTick.Add(Bind(*this, &FreeChestRefreshUi::Refresh));
  Refresh(dfc->Pending(), dfc->TimeLeft());
}

void FreeChestRefreshUi::Refresh(int pending, TimeSpan timeLeft) {
  constexpr int MaxCount = DailyFreeChest::MaxFreeChestPending;
  const char* waiting = pending >= MaxCount ? "Generic/g_freedraw_x2" : "Generic/g_freedraw";
  // TimeLeft is negative while the timer runs, hence the absolute value.
  const std::string text = pending > 0 ? Format(WxLocalization::GetValue(waiting), pending, MaxCount)
                                       : CountdownText(std::chrono::abs(timeLeft));
  // Ticks come at every update while the timer runs, so an unchanged text ends here without
  // touching the labels.
  if (text == timeText->Text()) return;
  timeText->SetText(text);
  nameText->SetText(WxLocalization::GetValue(pending > 0 ? "PackName/DailyFreePack" : "Generic/g_freedraw_in"));
}
