#include "board/card/card_skill_texts.h"

#include <cmath>

#include "board/card/card_maker.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"

namespace {

std::unique_ptr<CardPassive> SkillOf(CardId id) {
  auto skill = CardPassiveConstants::EnumToClass(id);
  if (skill) CardMaker::InitPlayerPassive(id, *skill, true);
  return skill;
}

std::string WordsFor(const CardPassive* skill, int cardLevel) {
  return CardTexts::HighlightNumbers(skill ? skill->GetPassiveDescription()
                                           : GameConstantData::GetNeutralStackHealDescription(cardLevel));
}

std::string OccasionOf(CardId id) {
  const bool hasSkill = CardSkillTexts::HasSkill(id);
  return (hasSkill ? CardSkillTexts::DescribePeriod(id) : WxLocalization::GetValue("Generic/g_when_stacked")) + ": ";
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

bool CardSkillTexts::HasSkill(CardId id) { return CardPassiveConstants::EnumToClass(id) != nullptr; }

std::string CardSkillTexts::Describe(CardId id) { return WordsFor(SkillOf(id).get(), Player().GetCardLevel(id)); }

std::string CardSkillTexts::DescribePeriod(CardId id) {
  if (!HasSkill(id)) return {};
  const auto& skill = CardFactory::Instance().GetBaseStats(id)->passive;
  const char* term = skill.basePassiveChance < 100 ? "Generic/g_skill_chance_period" : "Generic/g_skill_period";
  return Format(WxLocalization::GetValue(term), skill.basePassiveTime, skill.basePassiveChance);
}

std::string CardSkillTexts::ExplainWhirlpool(const std::string& description) {
  if (description.find(WxLocalization::GetValue("Generic/g_whirlpool")) == std::string::npos) return {};
  return CardTexts::HighlightNumbers(Format(WxLocalization::GetValue("Generic/g_whirlpool_help"),
                                            1 / GameConstantData::WhirlpoolTickTime,
                                            std::lround(100 * GameConstantData::WhirlpoolDamagePercent)));
}

std::string CardSkillTexts::DescribeWithOccasion(CardId id) { return OccasionOf(id) + Describe(id); }

std::string CardSkillTexts::DescribeWithoutUpgrades(CardId id) {
  return OccasionOf(id) + WordsFor(CardMaker::MakePassive(id).get(), 1);
}

std::string CardSkillTexts::DescribeLevels(CardId id) {
  const auto skill = SkillOf(id);
  const int cardLevel = Player().GetCardLevel(id);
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
  const auto skill = SkillOf(id);
  const std::string& format = WxLocalization::GetValue(WxLocalization::UpgradePassiveDesc + step.lkDescription);
  return skill ? skill->GetPassiveUpgradeDescription(format, static_cast<int>(step.value)) : format;
}
