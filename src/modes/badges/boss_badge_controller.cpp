#include "modes/badges/boss_badge_controller.h"

#include <algorithm>

#include "core/texts/wx_localization.h"
#include "modes/badges/boss_badge_data.h"
#include "modes/badges/boss_badge_indicator.h"
#include "modes/badges/boss_badge_item.h"
#include "modes/endless/endless_gameplay.h"

namespace {

const SO_BossBadgeStaticData& StaticData() { return SO_BossBadgeStaticData::Instance(); }

TimeSpan TimeLeftSince(DateTime start) {
  const std::chrono::seconds duration(static_cast<int64_t>(StaticData().badgeDuration));
  return duration - (DateTime::Now() - start);
}

}  // namespace

BossBadgeController::BossBadgeController(EndlessGameplay& run, Parts p) : endlessGameplay(run), parts(std::move(p)) {}

void BossBadgeController::Awake() {
  BecomeInstance(*this);
  badgeIndicatorPooler.Init(*parts.root, parts.indicatorPrefab);
}

void BossBadgeController::Start() {
  endlessGameplay->BossWaveCleared.Add(Bind(*this, &BossBadgeController::OnBossWaveCleared));
  endlessGameplay->KeepWithRun(
      RunFeature::BossBadges,
      {.save = [this] { return GetRawData().ToJson(); },
       .restore = [this](const std::string& json) { SetWithRawData(BossBadgeRawData::FromJson(json)); }});
  StartRoutine(UpdateRoutine());
}

// --- Earning

bool BossBadgeController::Grants(BossBadgeId id) const { return !disabled && StaticData().data.contains(id); }

void BossBadgeController::OnBossWaveCleared(BossBadgeId id) {
  if (Grants(id)) AddBossBadge(id, 1, DateTime::Now());
}

void BossBadgeController::AddBossBadge(BossBadgeId id, int count, DateTime startTime) {
  if (const Held* held = Find(id)) {
    held->runtime->AddLevel(count);
    held->runtime->startTime = DateTime::Now();
    held->indicator->SetLevel(held->runtime->level);
    held->indicator->OnIncreasedLevel();
  } else {
    Grant(id, count, startTime);
  }
  Describe(id);
}

void BossBadgeController::Grant(BossBadgeId id, int level, DateTime startTime) {
  const BossBadgeData& row = StaticData().data.at(id);
  std::unique_ptr<BossBadgeRuntime> badge = BossBadgeConstants::EnumToClass(id);
  badge->badgeId = id;
  badge->level = level;
  badge->values = row.values;
  badge->startTime = startTime;
  badge->Apply(*endlessGameplay);

  auto& indicator = *badgeIndicatorPooler.GetDuvaObject<BossBadgeIndicator>(
      [this](BossBadgeIndicator& made) { made.PointedAt.Add(Bind(*this, &BossBadgeController::Describe)); });
  indicator.Init(id);
  indicator.SetIcon(row.icon);
  indicator.SetLevel(level);
  badges.push_back({std::move(badge), indicator});
}

void BossBadgeController::Describe(BossBadgeId id) {
  const Held* held = Find(id);
  if (!held) return;
  parts.description->Init(id);
  parts.description->SetTimeLeft(TimeLeftSince(held->runtime->startTime));
  parts.description->SetDesc(held->runtime->GetDesc(WxLocalization::GetValue(StaticData().data.at(id).desc)));
}

BossBadgeController::Held* BossBadgeController::Find(BossBadgeId id) {
  const auto held = std::ranges::find(badges, id, &Held::Id);
  return held == badges.end() ? nullptr : &*held;
}

bool BossBadgeController::HasBossBadge(BossBadgeId id) const { return std::ranges::count(badges, id, &Held::Id) > 0; }

// --- Running out

Routine BossBadgeController::UpdateRoutine() {
  while (true) {
    CheckExpiry();
    co_await Seconds(1);
  }
}

void BossBadgeController::CheckExpiry() {
  std::vector<BossBadgeId> ended;
  for (const Held& held : badges) {
    BringBack(held.runtime->startTime);
    const TimeSpan left = TimeLeftSince(held.runtime->startTime);
    if (left <= TimeSpan::zero()) ended.push_back(held.Id());
    const double share = std::chrono::duration<double>(left).count() / StaticData().badgeDuration;
    held.indicator->SetFill(static_cast<float>(std::clamp(share, 0.0, 1.0)));
    if (held.Id() == parts.description->Id()) parts.description->SetTimeLeft(left);
  }
  for (const BossBadgeId id : ended) RemoveBossBadge(id);
}

void BossBadgeController::RemoveBossBadge(BossBadgeId id) {
  const auto held = std::ranges::find(badges, id, &Held::Id);
  if (held == badges.end()) return;
  held->runtime->Remove();
  held->indicator->ReturnObject();
  if (id == parts.description->Id()) parts.description->Leave();
  badges.erase(held);
}

void BossBadgeController::ResetAllBossBadge() {
  while (!badges.empty()) RemoveBossBadge(badges.front().Id());
}

// --- With the saved run

BossBadgeRawData BossBadgeController::GetRawData() const {
  BossBadgeRawData data;
  for (const Held& held : badges) {
    data.currentInstances.push_back({held.Id(), held.runtime->level, held.runtime->startTime});
  }
  return data;
}

void BossBadgeController::SetWithRawData(const BossBadgeRawData& rawData) {
  for (const auto& [id, level, startTime] : rawData.currentInstances) {
    // One that ended meanwhile is no news.
    if (Grants(id) && TimeLeftSince(startTime) > TimeSpan::zero()) AddBossBadge(id, level, startTime);
  }
}
