#include "modes/badges/boss_badge_data.h"

#include "engine/base/table.h"

const SO_BossBadgeStaticData& SO_BossBadgeStaticData::Instance() {
  static const SO_BossBadgeStaticData badges = Read(ReadAsOneRow("modes/badges.json")[0]);
  return badges;
}

SO_BossBadgeStaticData SO_BossBadgeStaticData::Read(const TableRow& table) {
  SO_BossBadgeStaticData badges;
  badges.badgeDuration = table.Double("badgeDuration");
  if (badges.badgeDuration < 1) {
    table.Complain("badgeDuration", "must be 1 or more, using 1");
    badges.badgeDuration = 1;
  }
  for (const TableRow& row : table.Rows("badges")) {
    const auto id = row.Enum<BossBadgeId>("id");
    const BossBadgeData badge{id, "icon/bossBadges/" + std::to_string(ToInt(id)), row.Numbers("values"),
                              "BossBadge/" + ToName(id)};
    if (id == BossBadgeId::HangTiger && badge.values.size() < 2) {
      row.Complain("values", "must be two: attack and attack speed");
    } else if (id == BossBadgeId::Undefined || !badges.data.emplace(id, badge).second) {
      row.Complain("id", "is no badge, or has a row already");
    }
  }
  return badges;
}
