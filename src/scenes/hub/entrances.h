#pragma once

#include <string>
#include <vector>

#include "core/ui/panels_controller.h"
#include "engine/widgets/button.h"
#include "scenes/parts/paint.h"

// Everything that is reached from the hub. A feature adds its line to the tables in entrances.cpp; what has none there
// is not on the screen, and the others close up.
namespace hub {

// The pages by their ids. Lessons know the decks and home by these numbers.
enum PanelId { ArtifactsPanel = 0, DecksPanel = 1, UpgradesPanel = 2, HomePanelId = 3, ShopPanel = 4 };

// A page of its own, under a tab at the lower edge. The page fills the screen between the header and the tabs, on
// gingham, and has a parts::CloseButton at 1218,8 that calls its UIPanel::OnCancelled.
struct Page {
  PanelId id;
  const char* text;
  const char* icon;
  // Adds the page with parts::AddPanel, given these properties, and fills it in.
  void (*build)(Node& pages, PanelsController& panels, PanelProperties properties);
};
const std::vector<Page>& Pages();  // In the order of their tabs.

// A tile on the home screen: to the left of the stage, or one of the modes below the endless run.
struct Door {
  enum Place { Side, Mode } place;
  const char* text;
  const char* icon;
  Paint colour;
  // Builds what the tile opens, hidden, and returns how to open it. It may put a badge or a line of news on the tile.
  Callback<> (*build)(Node& scene, Button& tile);
};
const std::vector<Door>& Doors();

}  // namespace hub
