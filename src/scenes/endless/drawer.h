#pragma once

class AutoUI;
class Node;
class SheetRoom;

// The drawer at the lower left: tabs that open a page over the lower half of the battle.
void BuildDrawer(Node& scene, SheetRoom& room, AutoUI& autoPanel);
