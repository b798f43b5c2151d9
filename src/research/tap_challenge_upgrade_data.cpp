#include "research/tap_challenge_upgrade_data.h"

#include <algorithm>

#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"
#include "research/effects/enum_to_class.h"
#include "research/tap_challenge_upgrade_factory.h"

namespace {

using Type = TapChallengeUpgradeType;

// Some effects count things by the product of the two, which has to fit into an int.
constexpr double LargestValue = 10'000, HighestLevel = 100'000;
constexpr Vec2 LastPlace{8, 6};  // The column and the row that still fit on the page.

Vec2 ReadPlace(const TableRow& row) {
  const Vec2 place = row.Point("place");
  if (std::min(place.x, place.y) >= 0 && place.x <= LastPlace.x && place.y <= LastPlace.y) return place;
  row.Complain("place", "lies outside the tree, using 0, 0");
  return {};
}

std::shared_ptr<const TapChallengeUpgradeEffect> ReadEffect(const TableRow& row, Type type) {
  std::unique_ptr<TapChallengeUpgradeEffect> effect = TapChallengClasses::EnumToClass(type, 0);
  if (!effect) return nullptr;
  effect->values = {row.Double("value", {.least = 0, .most = LargestValue}, 0)};
  effect->maxLevel = row.Int("maxLevel", {.least = 1, .most = HighestLevel});
  return effect;
}

TapChallengeUpgradeData ReadNode(const TableRow& row) {
  const Type type = row.Enum<Type>("id", Type::Null);
  return {.upgradeType = type,
          .icon = "icon/research/" + std::to_string(ToInt(type)),
          .place = ReadPlace(row),
          .detailData = {.term = ToName(type),
                         .detailsBonusValue = row.Text("bonus", "{0}% {1}"),
                         .detailsBonusAdditionValue = row.Text("gain", "+{0}%")},
          .requirement = ReadRequirements(row),
          .effect = ReadEffect(row, type)};
}

}  // namespace

std::string TapChallengeUpgradeRequirement::ToString() const {
  const auto* detail = TapChallengeUpgradeFactory::Instance().GetTapChallengeUpgradeDetail(upgradeType);
  return Format("{0} {1} {2}", WxLocalization::GetValue("Generic/g_requirelv"), minLevel,
                detail ? detail->GetLocalizedDetailsLabel() : ToName(upgradeType));
}

TapChallengeUpgradeRequirements ReadRequirements(const TableRow& row) {
  TapChallengeUpgradeRequirements requirements;
  if (!row.Has("requires")) return requirements;
  const TableRow levels = row.Row("requires");
  for (const std::string& name : levels.FieldNames()) {
    if (const auto type = FromName<Type>(name)) {
      requirements.push_back({*type, levels.Int(name, {.least = 1})});
    } else {
      row.Complain("requires", "names \"" + name + "\", which is no node");
    }
  }
  return requirements;
}

const std::string& TapChallengeUpgradeDetailData::GetLocalizedDetailsLabel() const {
  return WxLocalization::GetValue(WxLocalization::TCUName + term);
}

const std::string& TapChallengeUpgradeDetailData::GetLocalizedDetailsFullText() const {
  return WxLocalization::GetValue(WxLocalization::TCUDesc + term);
}

const std::string& TapChallengeUpgradeDetailData::GetLocalizedAdditionalInfo() const {
  return WxLocalization::GetValue(WxLocalization::TCUAdditionalInfo + term);
}

SO_TapChallengeUpgradeStaticData::SO_TapChallengeUpgradeStaticData(const Table& table) {
  // Only nodes of earlier rows may be required, so no circle can lock itself.
  const auto cannotBeMet = [this](const TapChallengeUpgradeRequirement& needed) {
    const TapChallengeUpgradeData* earlier = GetUpgrade(needed.upgradeType);
    return !earlier || needed.minLevel > earlier->effect->maxLevel;
  };
  for (const TableRow& row : table) {
    TapChallengeUpgradeData read = ReadNode(row);
    if (!read.effect || GetUpgrade(read.upgradeType)) {
      row.Complain("id", read.effect ? "stands in two rows" : "is no node with an effect");
      continue;
    }
    if (std::erase_if(read.requirement, cannotBeMet) > 0)
      row.Complain("requires", "asks for what no earlier row gives");
    for (const char* section : {WxLocalization::TCUName, WxLocalization::TCUDesc, WxLocalization::TCUAdditionalInfo}) {
      TextNames(section).Check(row, "id", read.detailData.term);
    }
    PictureNames().Check(row, "id", read.icon);
    if (std::ranges::count(data, read.place, &TapChallengeUpgradeData::place) > 0)
      row.Complain("place", "belongs to an earlier row, too");
    data.push_back(std::move(read));
  }
}

const TapChallengeUpgradeData* SO_TapChallengeUpgradeStaticData::GetUpgrade(Type type) const {
  const auto found = std::ranges::find(data, type, &TapChallengeUpgradeData::upgradeType);
  return found == data.end() ? nullptr : &*found;
}
