#pragma once

#include <string_view>

class Node;

// After the first scene: the player's own questions, then the loader.
inline constexpr std::string_view GatesScene = "gates";

void BuildPermissionGate(Node& root);
void BuildGates(Node& root);
void BuildTitle(Node& root);
void BuildDeck(Node& root);
void BuildEndless(Node& root);
