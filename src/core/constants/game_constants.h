#pragma once

#include <string>
#include <string_view>

#include "looks/ink.h"
#include "records/ids/card_kinds.h"

class Label;

// How the game's values look, wherever they are shown.
namespace GameConstants {

inline constexpr Colour SufficientColor{0x95FF47};
inline constexpr Colour InsufficientColor{0xFF8577};
inline constexpr Colour ColorFadeIncrement = SufficientColor;
inline constexpr Colour ColorFadeDecrement = InsufficientColor;

inline constexpr Colour NormalDamage = tint::White;
inline constexpr Colour CriticalDamage = tint::Sun;
inline constexpr Colour ImmuneBlocked{0xB7ABC2};

inline constexpr Colour MaxLevelColor = tint::Sun;
inline constexpr Colour NormalLevelColor = tint::White;

inline constexpr Colour CommonColor{0x9FB0C0};
inline constexpr Colour RareColor{0x3E9BF0};
inline constexpr Colour EpicColor{0xA95BEB};
inline constexpr Colour LegendaryColor{0xFF9F1A};
inline constexpr Colour ZhuangBiColor{0xF0407A};

inline constexpr Colour ColorBrightPaper{0xFFF3DA};
inline constexpr Colour ColorDarkPaper{0x3C2351};
inline constexpr Colour ColorSkyBlue{0x34A9E0};
inline constexpr Colour ColorGrayDisabled{0xB8ADBD};

inline constexpr std::string_view IdeaIcon = "icon/currencies/ideas";
inline constexpr std::string_view GemIcon = "icon/currencies/gems";
inline constexpr std::string_view GemSmallBundleIcon = GemIcon;
inline constexpr std::string_view CardIcon = "icon/ui/decks";
inline constexpr std::string_view StoneIcon = "icon/currencies/tapStones";
inline constexpr std::string_view PizzaSliceIcon = "icon/currencies/pizzaSlices";
inline constexpr std::string_view BossTicketIcon = "icon/currencies/bossTickets";
inline constexpr std::string_view BookNeutralIcon = "icon/books/neutral";
inline constexpr std::string_view BookEpicIcon = "icon/books/epic";
inline constexpr std::string_view BookLegendaryIcon = "icon/books/legendary";
inline constexpr std::string_view BookZhuangBiIcon = "icon/books/top";

// A chest is shown in front of a wall of its rarity's colour.
struct BattleChestPrefab {
  std::string_view icon;
  Colour wall;
};
inline constexpr BattleChestPrefab BattleChestPrefabCommon{"icon/ui/chest", CommonColor};
inline constexpr BattleChestPrefab BattleChestPrefabRare{"icon/ui/chest", RareColor};
inline constexpr BattleChestPrefab BattleChestPrefabEpic{"icon/ui/chest", EpicColor};
inline constexpr BattleChestPrefab BattleChestPrefabLegendary{"icon/ui/chest", LegendaryColor};
inline constexpr BattleChestPrefab BattleChestPrefabZhuangBi{"icon/ui/chest", ZhuangBiColor};

// Text between colour tags, as labels read them.
std::string RedThis(std::string_view text);  // What the player lacks.
std::string GreenThis(std::string_view text);
std::string YellowThis(std::string_view text);  // What stands out in a description.
std::string GreyThis(std::string_view text);    // What is still ahead, or only said aside.
std::string MiThis(std::string_view text);
std::string ChillGreenThis(std::string_view text);
std::string CoolTealThis(std::string_view text);
std::string WeirdBlueThis(std::string_view text);

// Of a rarity: the term of its name, the colour of that text, and the book that upgrades such cards. Values that are no
// rarity have neither term nor book.
std::string_view GetRarityTerm(CardRarity rarity);
Colour GetRarityColor(CardRarity rarity);
std::string_view GetBookIconByRarity(CardRarity rarity);
// Shows the rarity's name in its colour. A value that is no rarity changes nothing.
void SetByRarity(Label& target, CardRarity rarity);

}  // namespace GameConstants
