#pragma once

#include <vector>

class AutoUI;
class Node;
class SheetRoom;

// The drawer at the lower left: tabs that open a page over the lower half of the battle.
namespace drawer {

// A feature adds its line to the table in drawer.cpp. Without any there is no drawer.
struct Page {
  const char* text;
  const char* icon;
  void (*build)(Node& page);  // In the coordinates of the canvas, from y 384 on, above the tabs at the lower left.
};
const std::vector<Page>& Pages();

}  // namespace drawer

void BuildDrawer(Node& scene, SheetRoom& room, AutoUI& autoPanel);
