#include "cards/catalogue/card_texts.h"

#include "cards/catalogue/card_factory.h"
#include "core/constants/game_constants.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"

namespace {

bool IsDigit(char c) { return c >= '0' && c <= '9'; }
bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

// The length of the number that starts here, with its sign and its unit; 0 when none does.
size_t NumberLength(std::string_view text) {
  const auto digitAt = [&](size_t place) { return place < text.size() && IsDigit(text[place]); };
  size_t end = text[0] == '+' || text[0] == '-' ? 1 : 0;
  if (!digitAt(end)) return 0;
  while (digitAt(end) || (text.substr(end, 1) == "." && digitAt(end + 1))) ++end;
  if (end < text.size() && (text[end] == '%' || text[end] == 'x')) ++end;
  return end;
}

}  // namespace

std::string CardTexts::GetTranslatedName(CardId id) {
  const CardInfo* info = CardFactory::Instance().GetInfo(id);
  return info ? WxLocalization::GetValue(WxLocalization::CharName + info->lkCharName) : "";
}

std::string CardTexts::GetCharacterLine(CardId id) {
  const CardInfo* info = CardFactory::Instance().GetInfo(id);
  return info ? WxLocalization::GetValue("CharLine/" + info->lkCharName) : "";
}

std::string CardTexts::GetRoleName(CardId id) {
  const CardRole role = CardFactory::Instance().GetRole(id);
  return role == CardRole::Undefined ? "" : WxLocalization::GetValue("RoleName/" + ToName(role));
}

std::string CardTexts::GetLevelText(int level) {
  return WxLocalization::GetValue("Generic/g_level") + std::to_string(level);
}

std::string CardTexts::GetDeckText(int deckId) {
  return WxLocalization::GetValue("Generic/g_deck") + std::to_string(deckId + 1);
}

std::string CardTexts::GetBuffTypeString(CardBuffType stat) {
  constexpr const char* Terms[] = {"Generic/g_attack", "Generic/g_health", "Generic/g_criticalchance",
                                   "Generic/g_criticaldamage", "Generic/g_attackspeed"};
  const auto place = static_cast<size_t>(stat);
  return place < std::size(Terms) ? WxLocalization::GetValue(Terms[place]) : "_error";
}

std::string CardTexts::GetAttributeName(CardAttribute attribute) {
  return WxLocalization::GetValue("Attribute/a_" + std::to_string(ToInt(attribute)));
}

std::string CardTexts::HighlightNumbers(std::string_view text) {
  std::string result;
  bool isInWord = false;
  while (!text.empty()) {
    size_t length = isInWord ? 0 : NumberLength(text);
    if (length > 0) {
      result += GameConstants::YellowThis(text.substr(0, length));
    } else {
      length = 1;
      result += text[0];
    }
    isInWord = IsLetter(text[length - 1]);
    text.remove_prefix(length);
  }
  return result;
}

std::string CardTexts::GetStepText(int stepLevel, int cardLevel, const std::string& gives) {
  const std::string line = GetLevelText(stepLevel) + ": " + gives;
  return stepLevel <= cardLevel ? GameConstants::YellowThis(line) : GameConstants::GreyThis(line);
}

std::string CardTexts::GetCardPassiveText(CardId id, int cardLevel, const DescribeUpgrade& describe) {
  const CardDataPair* card = CardFactory::Instance().FindOrLog(id, "GetCardPassiveText");
  if (!card) return {};
  std::string text;
  int stepLevel = 1;
  for (const CardUpgradeData& step : card->stats.upgrade.data) {
    ++stepLevel;
    if (step.type != CardUpgradeType::PassiveLevel) continue;
    const std::string& format = WxLocalization::GetValue(WxLocalization::UpgradePassiveDesc + step.lkDescription);
    text += GetStepText(stepLevel, cardLevel, describe(format, static_cast<int>(step.value))) + "\n\n";
  }
  return text;
}
