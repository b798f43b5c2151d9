#pragma once

#include <optional>
#include <string>
#include <vector>

#include "cards/rewards/reward.h"
#include "core/ui/panels_controller.h"
#include "engine/widgets/button.h"
#include "records/ids/panel_ids.h"
#include "scenes/parts/paint.h"

class HomePanel;
class Label;

// Everything that is reached from the hub. A feature adds its line to the tables in entrances.cpp; what has none there
// is not on the screen, and the others close up.
namespace hub {

// A page of its own, under a tab at the lower edge. The page fills the screen between the header and the tabs, on
// gingham, and has a parts::CloseButton at the upper right that calls its UIPanel::OnCancelled.
struct Page {
  PanelId id;
  const char* text;
  const char* icon;
  // Adds the page with parts::AddPanel, given these properties, and fills it in. Their `switcher` is the tab, which may
  // get a badge.
  void (*build)(Node& pages, PanelsController& panels, PanelProperties properties);
};
const std::vector<Page>& Pages();  // In the order of their tabs.

// What a door is built with.
struct Doorway {
  Node& scene;
  HomePanel& home;  // Keeps what lessons point at.
  Node& sign;       // Holds the tile. While it is hidden the others close up.
  Button& tile;     // May get a badge.
  Label* news;      // Modes have a line under their name: "36 tickets".

  void LockUntil(int waveIndex) const;  // Covers a mode's tile until the best run has come so far, and says so.
};

// A tile on the home screen: to the left of the stage, or one of the modes below the endless run.
struct Door {
  enum Place { Side, Mode } place;
  const char* text;
  const char* icon;
  Paint colour;
  // Builds what the tile opens, hidden, and returns how to open it.
  Callback<> (*build)(const Doorway& doorway);
};
const std::vector<Door>& Doors();

// Something that the player owns, in the header. Unless it counts everywhere, it is only there while he has some.
struct Counter {
  RewardKind kind;
  enum Where { Everywhere, Upgrades, Elsewhere } where;
  std::optional<PanelId> more{};   // A plus leads to this page.
  std::optional<PanelId> spent{};  // On this page: there it stays when the last one is gone.
};
const std::vector<Counter>& Counters();

}  // namespace hub
