#include "modes/field_effects/field_effect_factory.h"

#include <algorithm>
#include <stdexcept>

#include "core/shell/app_debug.h"
#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"

namespace {

// Whether it still works at its highest level.
bool IsSound(const FieldEffectDataPair& pair, const TableRow& row) {
  const FieldEffectTemplate& numbers = pair.effect;
  const auto fails = [&row](std::string_view field, std::string_view trouble) {
    row.Complain(field, trouble);
    return false;
  };
  if (numbers.maxLevel < 1) return fails("maxLevel", "must be 1 or more");
  if (numbers.values.size() < FieldEffectConstants::ValueCount(pair.id)) return fails("values", "are too few");
  const bool takesPercent = pair.id == FieldEffectId::InitialHealthDeduct || pair.id == FieldEffectId::ReduceAttack;
  if (takesPercent && numbers.values[0] * numbers.maxLevel >= 100) return fails("values", "take 100 % or more");
  const auto highest = FieldEffectConstants::EnumToClass(pair.id, numbers.maxLevel);
  highest->SetTemplate(pair.id, numbers);
  if (numbers.activationTime > 0 && highest->ActivationTime() <= 0) return fails("activationTime", "is used up");
  return true;
}

}  // namespace

const FieldEffectFactory& FieldEffectFactory::Instance() {
  static const FieldEffectFactory factory(ReadTable("challenges/field_effects.json", "id"));
  return factory;
}

FieldEffectFactory::FieldEffectFactory(const Table& table) {
  for (const TableRow& row : table) {
    const auto id = row.Enum<FieldEffectId>("id");
    if (id == FieldEffectId::None || id == FieldEffectId::Undefined || Find(id)) {
      row.Complain("id", "is no field effect, or has a row already");
      continue;
    }
    const FieldEffectDataPair pair{.id = id,
                                   .icon = "icon/fieldEffects/" + std::to_string(ToInt(id)),
                                   .lk_shortDescription = ToName(id),
                                   .baseUpgradeCost = row.Int("baseUpgradeCost", 0),
                                   .effect = {row.Float("activationTime", {.least = 0, .most = 3600}),
                                              row.Numbers("values", {.least = 0}), row.Int("maxLevel")}};
    PictureNames().Check(row, "id", pair.icon);
    TextNames(WxLocalization::FieldEffectDescription).Check(row, "id", pair.lk_shortDescription);
    if (IsSound(pair, row)) pairs.push_back(pair);
  }
}

const FieldEffectDataPair* FieldEffectFactory::Find(FieldEffectId id) const {
  const auto pair = std::ranges::find(pairs, id, &FieldEffectDataPair::id);
  return pair == pairs.end() ? nullptr : &*pair;
}

std::unique_ptr<FieldEffect> FieldEffectFactory::GetFieldEffect(FieldEffectId id, int level) const {
  const FieldEffectTemplate* numbers = GetFieldEffect(id);
  if (!numbers) throw std::logic_error("FieldEffect data not found for " + ToName(id));
  std::unique_ptr<FieldEffect> effect = FieldEffectConstants::EnumToClass(id, level);
  effect->SetTemplate(id, *numbers);
  return effect;
}

const FieldEffectTemplate* FieldEffectFactory::GetFieldEffect(FieldEffectId id) const {
  const FieldEffectDataPair* pair = Find(id);
  return pair ? &pair->effect : nullptr;
}

std::vector<FieldEffectId> FieldEffectFactory::FieldEffectKeyList() const {
  std::vector<FieldEffectId> ids;
  for (const FieldEffectDataPair& pair : pairs) ids.push_back(pair.id);
  return ids;
}

std::string FieldEffectFactory::GetIcon(FieldEffectId id) const {
  const FieldEffectDataPair* pair = Find(id);
  return pair ? pair->icon : "";
}

std::string FieldEffectFactory::GetShortDescription(FieldEffectId id) const {
  const FieldEffectDataPair* pair = Find(id);
  return pair ? WxLocalization::GetValue(WxLocalization::FieldEffectDescription + pair->lk_shortDescription) : "";
}

int FieldEffectFactory::GetBaseUpgradeCost(FieldEffectId id) const {
  const FieldEffectDataPair* pair = Find(id);
  return pair ? pair->baseUpgradeCost : 0;
}

double FieldEffectFactory::GetCurrentCost(FieldEffectId id, int level) const {
  if (Find(id)) return FieldEffect::GetUpgradeCost(GetBaseUpgradeCost(id), level);
  AppDebug::LogError("FieldEffect not found : " + ToName(id));
  return 0;
}

std::string FieldEffectFactory::Describe(FieldEffectRuntime effect) const {
  return GetFieldEffect(effect.id, effect.level)->GetShortDescription(GetShortDescription(effect.id));
}
