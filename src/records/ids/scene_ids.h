#pragma once

#include <string_view>

template <class Key, class Value>
class Map;

// The scenes of the game by name.
namespace SceneId {

inline constexpr std::string_view Title = "test_title";
inline constexpr std::string_view Deck = "test_deck";
inline constexpr std::string_view Endless = "test_endless";
inline constexpr std::string_view BossChallenge = "test_bosschallenge";
inline constexpr std::string_view DraftChallenge = "test_draftchallenge";
inline constexpr std::string_view TapChallenge = "test_tapchallenge";
inline constexpr std::string_view ArenaBattle = "test_arenabattle";

// The numbers by which tables name them.
const Map<std::string_view, int>& IntPair();

}  // namespace SceneId
