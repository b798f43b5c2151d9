#pragma once

#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/event.h"
#include "records/ids/artifact_ids.h"
#include "records/ids/card_kinds.h"
#include "records/ids/reward_ids.h"

namespace AnalytixConstants {

inline constexpr std::string_view EventLogin = "login";
inline constexpr std::string_view CardUseFriend = "card_use_friend";
inline constexpr std::string_view CardUseNeutral = "card_use_neutral";
inline constexpr std::string_view PrestigeIndex = "prestige_index";
inline constexpr std::string_view CardpackDraw = "cardpack_draw";
inline constexpr std::string_view AdsDawgPickGem = "adsdawg_pickgem";
inline constexpr std::string_view AdsDawgPickBrains = "adsdawg_pickbrains";
inline constexpr std::string_view ArtifactRerollTarget = "artifact_reroll_target";
inline constexpr std::string_view ArtifactSellTarget = "artifact_sell_target";

inline constexpr std::string_view ParameterCharacter = "character";
inline constexpr std::string_view CardInDeck = "card_in_deck";

inline constexpr std::string_view OptionYes = "Yes";
inline constexpr std::string_view OptionNo = "No";

}  // namespace AnalytixConstants

struct AnalytixEvent {
  std::string name;
  std::string parameter{};  // None has more than one.
  std::variant<std::string, int> value{};
};

// What players do, told to an analytics service. The game has none: nothing is sent and nothing is stored. While the
// online services are not ready, events are dropped.
namespace AnalytixManager {

void LogPlayerStartGame();
void LogDeck(const std::vector<CardId>& deck);
void LogPrestigeIndex(int index);
void LogCardpackDraw(CardPackId pack);
void LogAdsPickGem(bool accept);
void LogAdsPickBrains(bool accept);
void LogArtifactReroll(ArtifactId id);
void LogArtifactSell(ArtifactId id);

void LogEvent(const AnalytixEvent& event);
Event<const AnalytixEvent&>& EventLogged();  // Where a service would listen.

}  // namespace AnalytixManager
