#pragma once

class Node;
struct DrawerSlot;

// The three chests of the prestige page, and the dialog in which one is changed.
void BuildBattleChests(Node& place, const DrawerSlot& slot);
void MarkWayToChests(Node& control);  // With the count of those that are full.
