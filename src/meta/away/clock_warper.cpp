#include "meta/away/clock_warper.h"

#include "board/effects/gameplay_effects.h"
#include "cards/rewards/gift_popup.h"
#include "core/animated/anim_param_restore.h"
#include "core/dialogs/pop_up.h"
#include "core/shell/app_debug.h"
#include "core/texts/wx_localization.h"
#include "core/util/time_text.h"
#include "data/storage/lasting_keys.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/base/random.h"
#include "engine/system/preferences.h"
#include "engine/tables/table.h"
#include "engine/text/label.h"
#include "modes/endless/endless_gameplay.h"
#include "online/ads/ad_mob_manager.h"
#include "records/stored/text_record.h"

namespace {

enum ChickenState { Idle, Active, Cooling };

// Rest and plan are the player's. The run has them too, but a new run begins without a save, and its end deletes it.
constexpr std::string_view OwnKey = LastingKeys::ClockWarper;

ClockWarperSettings::Plan ReadPlan(const TableRow& row) {
  const ClockWarperSettings::Plan plan{row.Float("speed", {.most = 10}), row.Int("seconds", {.most = 24 * 3600}),
                                       row.Int("cooldownHours", {.most = 7 * 24})};
  if (plan.speed >= 1 && plan.seconds > 0 && plan.cooldownHours >= 0) return plan;
  row.Complain("speed", "must be 1 or more, for some seconds, with a rest that is not negative");
  return {};
}

void SetShown(const std::vector<Ref<Node>>& nodes, bool isShown) {
  for (const Ref<Node>& node : nodes) node->SetShown(isShown);
}

}  // namespace

ClockWarperSettings ReadClockWarper(const TableRow& file) {
  ClockWarperSettings settings{ReadPlan(file.Row("standard")), ReadPlan(file.Row("boosted")), {}};
  for (const TableRow& row : file.Rows("gifts")) {
    if (const std::optional<Reward> gift = ReadReward(row)) settings.gifts.push_back(*gift);
  }
  return settings;
}

ClockWarper::ClockWarper(EndlessGameplay& run, ClockWarperSettings numbers)
    : settings(std::move(numbers)), endlessGameplay(run) {}

void ClockWarper::Start() {
  if (const auto own = FromJson<ClockWarperRawData>(SecuredPlayerPrefs::GetString(OwnKey))) SetWithRawData(*own);
  endlessGameplay->KeepWithRun(RunFeature::ClockWarper,
                               {.save = [this] { return GetRawData().ToJson(); },
                                .restore = [this](const std::string& json) { Restore(json); }});
  AdMobManager::Instance()->AdsLoadStateChanged.Add(Bind(*this, &ClockWarper::UpdateBoostedButtonState));
  StartRoutine(UpdateEverySecond());
}

// --- Asking

void ClockWarper::ShowAsker() {
  suiAsker->OnOpened();
  UpdateBoostedButtonState();
}

void ClockWarper::HideAsker() { suiAsker->OnClosed(); }

void ClockWarper::UpdateBoostedButtonState() { refBoostedButton->SetShown(AdMobManager::Instance()->AdsReady()); }

void ClockWarper::StandardActivate() { Activate(WarpPlan::Standard); }

void ClockWarper::WatchAdsForBoostedActivate() {
  AdMobManager& ads = *AdMobManager::Instance();
  if (ads.AdsReady()) ads.ShowRewardedAd({}, {}, Bind(*this, &ClockWarper::OnAdFinished));
}

void ClockWarper::OnAdFinished(AdShowResult result) {
  if (result == AdShowResult::Finished) {
    Activate(WarpPlan::Boosted);
    if (!settings.gifts.empty()) {
      GiftPopup::Instance()->Do(Random::Game().Pick(settings.gifts), WxLocalization::GetValue("Warper/gift"));
    }
  }
  UpdateBoostedButtonState();
}

// --- The plan

const ClockWarperSettings::Plan& ClockWarper::NumbersOf(WarpPlan plan) const {
  return plan == WarpPlan::Boosted ? settings.boosted : settings.standard;
}

void ClockWarper::Activate(WarpPlan plan) {
  const ClockWarperSettings::Plan& numbers = NumbersOf(plan);
  const DateTime now = DateTime::Now();
  currentWarpPlan = plan;
  currentWarpEndTime = now + std::chrono::seconds(numbers.seconds);
  nextWarpActiveTime = now + std::chrono::hours(numbers.cooldownHours);
  Remember();
  ApplySpeed();
  HideAsker();
  UpdateState();
  endlessGameplay->SaveCurrentProgress();
  effects::Show(GameplayEffectType::TimeReducedEffect, refTargetSpawnEffectOnActivate->WorldPosition());
}

void ClockWarper::CancelCurrentWarpPlan() {
  currentWarpPlan = WarpPlan::None;
  currentWarpEndTime = DateTime::Now();
  Remember();
  ApplySpeed();
  UpdateState();
}

void ClockWarper::ApplySpeed() {
  endlessGameplay->SetGameplaySpeed(currentWarpPlan == WarpPlan::None ? 1 : NumbersOf(currentWarpPlan).speed);
}

Routine ClockWarper::UpdateEverySecond() {
  while (true) {
    UpdateState();
    co_await RealSeconds(1);
  }
}

void ClockWarper::UpdateState() {
  BringTimesBack();
  const DateTime now = DateTime::Now();
  if (currentWarpPlan != WarpPlan::None && currentWarpEndTime <= now) return CancelCurrentWarpPlan();
  isOnCooldown = currentWarpPlan != WarpPlan::None || nextWarpActiveTime > now;
  StartRoutine(RefreshOnceAnswered());
}

void ClockWarper::BringTimesBack() {
  const std::chrono::hours longestRest(std::max(settings.standard.cooldownHours, settings.boosted.cooldownHours));
  const bool wasPlanAhead = BringBackEnd(currentWarpEndTime, std::chrono::seconds(NumbersOf(currentWarpPlan).seconds));
  const bool wasRestAhead = BringBackEnd(nextWarpActiveTime, longestRest);
  if (wasPlanAhead || wasRestAhead) Remember();
}

// While the asker fades away, it still asks what it asked.
Routine ClockWarper::RefreshOnceAnswered() {
  co_await Until([this] { return !PopUp::IsLeaving(*suiAsker->root); });
  Refresh();
}

void ClockWarper::Refresh() {
  const ChickenState state = currentWarpPlan != WarpPlan::None ? Active : isOnCooldown ? Cooling : Idle;
  if (aprChicken->Value() != state) aprChicken->SetValue(state);
  SetShown(whileIdle, state == Idle);
  SetShown(whileActive, state == Active);
  SetShown(whileCooling, state == Cooling);
  refAskCancel->SetShown(state == Active);
  refShowOptions->SetShown(state != Active);
  if (state == Idle) return;
  const DateTime now = DateTime::Now();
  for (const Ref<Label>& label : txtDurationLeft) label->SetText(MinutesText(currentWarpEndTime - now));
  for (const Ref<Label>& label : txtTimeTillCooldownDoneLabels) label->SetText(HoursText(nextWarpActiveTime - now));
}

// --- Saving

std::string ClockWarperRawData::ToJson() const {
  return R"({"planId":)" + ToText(planId) + R"(,"endTime":")" + endTime + R"(","nextActiveTime":")" + nextActiveTime +
         R"("})";
}

void ClockWarper::Remember() const {
  SecuredPlayerPrefs::SetString(OwnKey, GetRawData().ToJson());
  Preferences::Get().Save();
}

ClockWarperRawData ClockWarper::GetRawData() const {
  return {static_cast<int>(currentWarpPlan), PackDateTime(currentWarpEndTime), PackDateTime(nextWarpActiveTime)};
}

void ClockWarper::SetWithRawData(const ClockWarperRawData& data) {
  const auto plan = static_cast<WarpPlan>(data.planId);
  currentWarpPlan = plan == WarpPlan::Standard || plan == WarpPlan::Boosted ? plan : WarpPlan::None;
  currentWarpEndTime = UnpackDateTime(data.endTime).value_or(DateTime::Now());
  nextWarpActiveTime = UnpackDateTime(data.nextActiveTime).value_or(DateTime::Now());
  ApplySpeed();
  UpdateState();
}

// Only a run that was saved by an earlier version knows more than the player's own record.
void ClockWarper::Restore(const std::string& json) {
  if (SecuredPlayerPrefs::Find(OwnKey)) return;
  if (const auto data = FromJson<ClockWarperRawData>(json)) {
    SetWithRawData(*data);
    return Remember();
  }
  AppDebug::LogWarning("The saved clock warper cannot be read and starts afresh: " + json);
}
