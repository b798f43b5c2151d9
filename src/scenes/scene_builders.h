#pragma once

#include <string>
#include <string_view>
#include <vector>

class Node;

// After the first scene: the player's own questions, then the loader.
inline constexpr std::string_view GatesScene = "gates";

void BuildPermissionGate(Node& root);
void BuildGates(Node& root);
void BuildTitle(Node& root);
std::vector<std::string> TitlePictures();
void BuildDeck(Node& root);
void BuildArenaBattle(Node& root);
void BuildEndless(Node& root);
void BuildTapChallenge(Node& root);
void BuildBossChallenge(Node& root);
void BuildDraftChallenge(Node& root);
