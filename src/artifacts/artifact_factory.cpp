#include "artifacts/artifact_factory.h"

#include <algorithm>
#include <limits>

#include "artifacts/effects/artifact_constants.h"
#include "cards/rewards/reward.h"
#include "core/shell/app_debug.h"
#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"

namespace {

// Half of what a balance holds: a refund also has the price of a craft in it.
constexpr double MostIdeas = std::numeric_limits<int>::max() / 2;

int ReadMaxLevel(const TableRow& row, const ArtifactEffect& effect) {
  const int wanted = row.Int("maxLevel");
  int level = 1;
  for (double paid = 0; level < wanted; ++level) {
    paid += effect.GetUpgradeCost(0, level);
    if (paid > MostIdeas) break;
  }
  if (level != wanted) row.Complain("maxLevel", Format("is out of range, using {0}", level));
  return level;
}

std::vector<double> ReadValues(const TableRow& row) {
  const std::vector<double> values = row.Numbers("values", {.most = 1e6});
  if (!values.empty() && values.front() >= 0) return values;
  row.Complain("values", "needs a number that is not negative, using 0");
  return {0};
}

ArtifactDetailData ReadDetail(const TableRow& row, const std::string& name) {
  TextNames(WxLocalization::ArtifactName).Check(row, "id", name);
  TextNames(WxLocalization::ArtifactDesc).Check(row, "id", name);
  return {.lkDetailsLabel = name,
          .lkDetailsFullText = name,
          .detailsBonusValue = row.Text("detailsBonusValue", "{0}%{1}"),
          .detailsBonusAdditionValue = row.Text("detailsBonusAdditionValue", "+{0}%")};
}

std::string Fill(const ArtifactDetailData& detail, double value, const std::string& extra) {
  return Format(detail.GetLocalizedDetailsFullText(), Format(detail.detailsBonusValue, value, extra));
}

}  // namespace

const std::string& ArtifactDetailData::GetLocalizedDetailsLabel() const {
  return WxLocalization::GetValue(WxLocalization::ArtifactName + lkDetailsLabel);
}

const std::string& ArtifactDetailData::GetLocalizedDetailsFullText() const {
  return WxLocalization::GetValue(WxLocalization::ArtifactDesc + lkDetailsFullText);
}

std::string ArtifactDetailData::Describe(const ArtifactEffect& effect, int level) const {
  return Fill(*this, effect.GetShownValue(level), "");
}

std::string ArtifactDetailData::DescribeWithNextLevel(const ArtifactEffect& effect, int level) const {
  if (level >= effect.maxLevel) return Describe(effect, level);
  const std::string step = Format(detailsBonusAdditionValue, effect.GetBonusValue(1));
  return Fill(*this, effect.GetShownValue(level), Format(" <color=#0BA997>({0})</color>", step));
}

SO_ArtifactStaticData SO_ArtifactStaticData::Read(const TableRow& file) {
  SO_ArtifactStaticData data{.bonusDamagePerLevel = file.Double("bonusDamagePerLevel", {.least = 0, .most = 1000}),
                             .pairs = {}};
  for (const TableRow& row : file.Rows("artifacts")) {
    const auto id = row.Enum<ArtifactId>("id");
    std::unique_ptr<ArtifactEffect> effect = ArtifactConstants::EnumToClass(id, 0);
    if (!effect || data.Find(id)) {
      row.Complain("id", effect ? "stands in two rows" : "is no artifact with an effect");
      continue;
    }
    effect->values = ReadValues(row);
    effect->maxLevel = ReadMaxLevel(row, *effect);
    data.pairs.push_back({.id = id,
                          .baseUpgradeCost = row.Int("baseUpgradeCost", 0),
                          .icon = RewardIcon({.kind = RewardKind::Artifact, .artifact = id}),
                          .detail = ReadDetail(row, ToName(id)),
                          .bonus = std::move(effect)});
    PictureNames().Check(row, "id", data.pairs.back().icon);
  }
  return data;
}

const ArtifactEffectPair* SO_ArtifactStaticData::Find(ArtifactId id) const {
  const auto row = std::ranges::find(pairs, id, &ArtifactEffectPair::id);
  return row == pairs.end() ? nullptr : &*row;
}

const ArtifactEffect* SO_ArtifactStaticData::GetBonus(ArtifactId id) const {
  if (const ArtifactEffectPair* row = Find(id)) return row->bonus.get();
  AppDebug::LogError("ArtifactEffect data not found for " + ToName(id));
  return nullptr;
}

ArtifactFactory ArtifactFactory::Load() {
  return ArtifactFactory(SO_ArtifactStaticData::Read(ReadAsOneRow("artifacts/artifacts.json")[0]));
}

ArtifactFactory::ArtifactFactory(SO_ArtifactStaticData table) : data(std::move(table)) {
  for (const ArtifactEffectPair& row : data.pairs) artifactKeyList.push_back(row.id);
}

std::unique_ptr<ArtifactEffect> ArtifactFactory::GetArtifactEffect(ArtifactController& owner, ArtifactId id,
                                                                   int level) const {
  const ArtifactEffect* model = data.GetBonus(id);
  if (!model) return nullptr;
  std::unique_ptr<ArtifactEffect> effect = ArtifactConstants::EnumToClass(id, level);
  effect->controller = &owner;
  effect->values = model->values;
  effect->maxLevel = model->maxLevel;
  return effect;
}

const ArtifactEffect* ArtifactFactory::GetArtifactEffect(ArtifactId id) const {
  const ArtifactEffectPair* row = data.Find(id);
  return row ? row->bonus.get() : nullptr;
}

const std::vector<double>* ArtifactFactory::GetValues(ArtifactId id) const {
  const ArtifactEffect* model = GetArtifactEffect(id);
  return model ? &model->values : nullptr;
}

int ArtifactFactory::GetArtifactMaxLevel(ArtifactId id) const {
  const ArtifactEffect* model = GetArtifactEffect(id);
  return model ? model->maxLevel : 0;
}

int ArtifactFactory::GetArtifactBaseUpgradeCost(ArtifactId id) const {
  const ArtifactEffectPair* row = data.Find(id);
  return row ? row->baseUpgradeCost : 0;
}

double ArtifactFactory::GetArtifactCurrentCost(ArtifactId id, int level) const {
  if (const ArtifactEffectPair* row = data.Find(id)) return row->bonus->GetUpgradeCost(row->baseUpgradeCost, level);
  AppDebug::LogWarning("Artifact not found : " + ToName(id));
  return 0;
}

const ArtifactDetailData* ArtifactFactory::GetArtifactDetail(ArtifactId id) const {
  const ArtifactEffectPair* row = data.Find(id);
  return row ? &row->detail : nullptr;
}

std::string ArtifactFactory::GetArtifactIcon(ArtifactId id) const {
  const ArtifactEffectPair* row = data.Find(id);
  return row ? row->icon : "";
}

std::string ArtifactFactory::Describe(ArtifactId id, int level) const {
  const ArtifactEffectPair* row = data.Find(id);
  return row ? row->detail.Describe(*row->bonus, level) : "";
}
