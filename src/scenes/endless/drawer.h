#pragma once

#include "scenes/parts/panels.h"

class BottomOpenCloser;
class EndlessGameplay;
class SheetRoom;

// Where a page of the drawer goes. A feature adds its line to the table in drawer.cpp, with a function like this:
//   void BuildArtifactPage(const DrawerSlot& slot) {
//     auto& page = slot.Add<ArtifactUI>();
//     parts::Panel(page.node, {.at = {340, 384}, .size = {928, 328}});
//   }
struct DrawerSlot {
  // The page is its node: in the coordinates of the canvas, from y 384 on, above the tabs at the lower left. It is
  // hidden, and so does not wake, until its tab is pressed.
  template <class T = UIPanel, class... Arguments>
  T& Add(Arguments&&... arguments) const {
    T& page = parts::AddPanel<T>(sheet, panels, properties, std::forward<Arguments>(arguments)...);
    page.node.size = {};  // The battle above the sheet goes on taking taps.
    return page;
  }

  Node& scene;  // For dialogs, and whatever else goes on while the page is closed.
  EndlessGameplay& mode;
  Node& sheet;
  PanelsController& panels;
  PanelProperties properties;  // Its `switcher` is the tab, which may get a badge.
};

// The drawer at the lower left: tabs that open a page over the lower half of the battle.
BottomOpenCloser& BuildDrawer(Node& scene, EndlessGameplay& mode, SheetRoom& room);
