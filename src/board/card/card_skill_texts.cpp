#include "board/card/card_skill_texts.h"

#include "board/card/card_maker.h"
#include "cards/catalogue/card_texts.h"
#include "core/shell/game_constant_data.h"
#include "core/shell/text_sections.h"
#include "core/shell/wx_localization.h"
#include "data/player_data_controller.h"
#include "engine/base/format.h"

namespace {

std::unique_ptr<CardPassive> SkillOf(CardId id) {
  auto skill = CardPassiveConstants::EnumToClass(id);
  if (skill) CardMaker::InitPlayerPassive(id, *skill, true);
  return skill;
}

}  // namespace

bool CardSkillTexts::HasSkill(CardId id) { return CardPassiveConstants::EnumToClass(id) != nullptr; }

std::string CardSkillTexts::Describe(CardId id) {
  const auto skill = SkillOf(id);
  return CardTexts::HighlightNumbers(
      skill ? skill->GetPassiveDescription()
            : GameConstantData::GetNeutralStackHealDescription(PlayerDataController::Instance()->GetCardLevel(id)));
}

std::string CardSkillTexts::DescribeLevels(CardId id) {
  const auto skill = SkillOf(id);
  if (!skill) return {};
  std::string text = CardTexts::GetCardPassiveText(
      id, PlayerDataController::Instance()->GetCardLevel(id),
      [&](const std::string& format, int level) { return skill->GetPassiveUpgradeDescription(format, level); });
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
