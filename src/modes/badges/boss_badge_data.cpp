#include "modes/badges/boss_badge_data.h"

#include "core/texts/text_names.h"
#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"

const SO_BossBadgeStaticData& SO_BossBadgeStaticData::Instance() {
  static const SO_BossBadgeStaticData badges = Read(ReadAsOneRow("modes/badges.json")[0]);
  return badges;
}

SO_BossBadgeStaticData SO_BossBadgeStaticData::Read(const TableRow& table) {
  SO_BossBadgeStaticData badges;
  badges.badgeDuration = table.Double("badgeDuration", {.least = 1, .most = 24 * 3600});
  for (const TableRow& row : table.Rows("badges")) {
    const auto id = row.Enum<BossBadgeId>("id");
    const BossBadgeData badge{id, "icon/bossBadges/" + std::to_string(ToInt(id)),
                              row.Numbers("values", {.least = 0, .most = 1e6}), "BossBadge/" + ToName(id)};
    if (id == BossBadgeId::HangTiger && badge.values.size() < 2) {
      row.Complain("values", "must be two: attack and attack speed");
    } else if (id == BossBadgeId::Undefined || !badges.data.emplace(id, badge).second) {
      row.Complain("id", "is no badge, or has a row already");
    } else {
      PictureNames().Check(row, "id", badge.icon);
      TextNames().Check(row, "id", badge.desc);
    }
  }
  return badges;
}
