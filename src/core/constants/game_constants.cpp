#include "core/constants/game_constants.h"

#include <array>

#include "core/texts/wx_localization.h"
#include "engine/text/label.h"

namespace GameConstants {
namespace {

std::string Coloured(std::string_view colour, std::string_view text) {
  return "<color=#" + std::string(colour) + ">" + std::string(text) + "</color>";
}

struct RarityLook {
  std::string_view term;
  Colour colour;
  std::string_view bookIcon;
};

constexpr std::array<RarityLook, 5> Looks = {{
    {"Generic/g_common", CommonColor, BookNeutralIcon},
    {"Generic/g_rare", RareColor, BookNeutralIcon},
    {"Generic/g_epic", Colour(0xD9A8FF), BookEpicIcon},
    {"Generic/g_legendary", LegendaryColor, BookLegendaryIcon},
    {"Generic/g_zhuangbi", ZhuangBiColor, BookZhuangBiIcon},
}};

RarityLook LookOf(CardRarity rarity) {
  const auto index = static_cast<size_t>(rarity);
  return index < Looks.size() ? Looks[index] : RarityLook{};
}

}  // namespace

std::string RedThis(std::string_view text) { return Coloured("FF8577", text); }
std::string GreenThis(std::string_view text) { return Coloured("25E000", text); }
std::string YellowThis(std::string_view text) { return Coloured("FFE100", text); }
std::string GreyThis(std::string_view text) { return Coloured("B7ABC2", text); }
std::string MiThis(std::string_view text) { return Coloured("FFCF88", text); }
std::string ChillGreenThis(std::string_view text) { return Coloured("95FF47", text); }
std::string CoolTealThis(std::string_view text) { return Coloured("88FFCA", text); }
std::string WeirdBlueThis(std::string_view text) { return Coloured("88AEFF", text); }

std::string_view GetRarityTerm(CardRarity rarity) { return LookOf(rarity).term; }
Colour GetRarityColor(CardRarity rarity) { return LookOf(rarity).colour; }
std::string_view GetBookIconByRarity(CardRarity rarity) { return LookOf(rarity).bookIcon; }

void SetByRarity(Label& target, CardRarity rarity) {
  const RarityLook look = LookOf(rarity);
  if (look.term.empty()) return;
  target.style.colour = look.colour;
  target.SetText(WxLocalization::GetValue(look.term));
}

}  // namespace GameConstants
