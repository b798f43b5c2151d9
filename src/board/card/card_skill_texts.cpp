#include "board/card/card_skill_texts.h"

#include <algorithm>
#include <cmath>

#include "board/card/card_maker.h"
#include "board/card/skill_clips.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "looks/figure.h"

namespace {

using CardSkillTexts::Upgrades;

std::unique_ptr<CardPassive> SkillOf(CardId id, Upgrades upgrades) {
  if (upgrades == Upgrades::Ignored) return CardMaker::MakePassive(id);
  auto skill = CardPassiveConstants::EnumToClass(id);
  if (skill) CardMaker::InitPlayerPassive(id, *skill, true);
  return skill;
}

// From one use to the next. The skill's clock stands still while its card strikes or casts.
float SecondsBetweenUses(CardId id) {
  const CardStats& stats = *CardFactory::Instance().GetBaseStats(id);
  const ClipSet& clips = Figure::Clips(ToInt(id));
  const auto cast = std::ranges::find_if(clips, [](const auto& clip) { return IsSkillClip(clip.first); });
  const float waiting = stats.passive.basePassiveTime;
  const float striking = waiting / stats.baseAttackTime * clips.Find("char_attk")->seconds;
  return waiting + striking + (cast == clips.end() ? 0 : cast->second.seconds);
}

std::string OccasionOf(CardId id) {
  const bool hasSkill = CardSkillTexts::HasSkill(id);
  return (hasSkill ? CardSkillTexts::DescribePeriod(id) : WxLocalization::GetValue("Generic/g_when_stacked")) + ": ";
}

std::string DescribeStep(const CardPassive& skill, const CardUpgradeData& step) {
  const std::string& format = WxLocalization::GetValue(WxLocalization::UpgradePassiveDesc + step.lkDescription);
  return skill.GetPassiveUpgradeDescription(format, static_cast<int>(step.value));
}

std::string DescribeStatSteps(CardId id, int cardLevel) {
  std::string text;
  int stepLevel = 1;
  for (const CardUpgradeData& step : CardFactory::Instance().GetBaseStats(id)->upgrade.data) {
    text += CardTexts::GetStepText(++stepLevel, cardLevel, CardSkillTexts::GetDetailString(id, step)) + "\n";
  }
  return text;
}

}  // namespace

int CardSkillTexts::LevelOf(CardId id, Upgrades upgrades) {
  return upgrades == Upgrades::Owned ? Player().GetCardLevel(id) : 1;
}

bool CardSkillTexts::HasSkill(CardId id) { return CardPassiveConstants::EnumToClass(id) != nullptr; }

std::string CardSkillTexts::Describe(CardId id, Upgrades upgrades) {
  const auto skill = SkillOf(id, upgrades);
  return CardTexts::HighlightNumbers(skill ? skill->GetPassiveDescription()
                                           : GameConstantData::GetNeutralStackHealDescription(LevelOf(id, upgrades)));
}

std::string CardSkillTexts::DescribePeriod(CardId id) {
  if (!HasSkill(id)) return {};
  const float chance = CardFactory::Instance().GetBaseStats(id)->passive.basePassiveChance;
  const char* term = chance < 100 ? "Generic/g_skill_chance_period" : "Generic/g_skill_period";
  return Format(WxLocalization::GetValue(term), std::lround(SecondsBetweenUses(id)), chance);
}

std::string CardSkillTexts::ExplainWhirlpool(const std::string& description) {
  if (description.find(WxLocalization::GetValue("Generic/g_whirlpool")) == std::string::npos) return {};
  return CardTexts::HighlightNumbers(Format(WxLocalization::GetValue("Generic/g_whirlpool_help"),
                                            1 / GameConstantData::WhirlpoolTickTime,
                                            std::lround(100 * GameConstantData::WhirlpoolDamagePercent)));
}

std::string CardSkillTexts::DescribeWithOccasion(CardId id, Upgrades upgrades) {
  return OccasionOf(id) + Describe(id, upgrades);
}

std::string CardSkillTexts::DescribeLevels(CardId id, Upgrades upgrades) {
  const auto skill = SkillOf(id, upgrades);
  const int cardLevel = LevelOf(id, upgrades);
  const auto describe = [&](const std::string& format, int level) {
    return skill->GetPassiveUpgradeDescription(format, level);
  };
  std::string text = skill ? CardTexts::GetCardPassiveText(id, cardLevel, describe) : "";
  if (text.empty()) text = DescribeStatSteps(id, cardLevel);
  while (text.ends_with('\n')) text.pop_back();
  return text;
}

std::string CardSkillTexts::GetDetailString(CardId id, const CardUpgradeData& step) {
  if (step.type != CardUpgradeType::PassiveLevel) {
    return Format("+{0}% ", step.value) + CardTexts::GetBuffTypeString(static_cast<CardBuffType>(step.type));
  }
  return DescribeStep(*SkillOf(id, Upgrades::Owned), step);
}

// No text of an earlier level has its number.
int CardSkillTexts::WorksFromLevel(CardId id, int option) {
  constexpr size_t ManyPoints = 10;  // Numbers are rounded.
  const auto plain = CardMaker::MakePassive(id), grown = CardMaker::MakePassive(id);
  grown->InitUpgradePointCurrent(CardUpgradePointsRuntime(std::vector(ManyPoints, option)));
  if (plain->GetPassiveDescription() != grown->GetPassiveDescription()) return 1;
  int stepLevel = 1;
  for (const CardUpgradeData& step : CardFactory::Instance().GetBaseStats(id)->upgrade.data) {
    ++stepLevel;
    if (step.type == CardUpgradeType::PassiveLevel && DescribeStep(*plain, step) != DescribeStep(*grown, step)) {
      return stepLevel;
    }
  }
  return 1;
}
