#pragma once

#include <string>
#include <vector>

#include "core/panels_controller.h"
#include "engine/button.h"
#include "scenes/parts/paint.h"

// Everything that is reached from the hub, besides the home screen and the decks. A feature adds its line to the tables
// in entrances.cpp; what has none there is not on the screen, and the others close up.
namespace hub {

// Panels by their ids, in the order of their tabs.
enum PanelId { ArtifactsPanel = 0, DecksPanel = 1, UpgradesPanel = 2, HomePanelId = 3, ShopPanel = 4 };

// A page of its own, under a tab at the lower edge.
struct Page {
  PanelId id;
  const char* text;
  const char* icon;
  // Adds the page with parts::AddPanel, given these properties, and fills it in.
  void (*build)(Node& pages, PanelsController& panels, PanelProperties properties);
};
const std::vector<Page>& Pages();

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
