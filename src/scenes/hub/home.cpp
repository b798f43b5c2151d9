#include <algorithm>

#include "cards/home/character_display.h"
#include "cards/home/home_panel.h"
#include "engine/widgets/stack.h"
#include "meta/progress/run_summary_ui.h"
#include "modes/endless/block_by_endless.h"
#include "scenes/hub/entrances.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/panels.h"
#include "scenes/parts/parts.h"
#include "scenes/shops/chests.h"
#include "tutorials/dragger.h"

namespace {

constexpr Vec2 RunPanelSize{392, 298};
constexpr int ShownCards = 5;
constexpr float ModeGap = 7;

// The screen between two heights: what lies in it keeps its place, and is cut off above and below.
Node& AddStrip(Node& parent, float top, float bottom) {
  Node& strip = parent.AddChild("strip");
  strip.SetBox({0, top, CanvasSize.x, bottom - top});
  strip.clipsChildren = true;
  Node& inside = strip.AddChild("inside");
  inside.position.y = -top;
  return inside;
}

// Who drags the lawn looks along the street behind it, which goes on to both sides.
void AddLawn(Node& home) {
  constexpr float FootOfTheFence = 146, Reach = 840;
  Node& lawn = home.AddChild("lawn");
  lawn.size = CanvasSize;
  parts::Scenery(AddStrip(lawn, FootOfTheFence, CanvasSize.y), "scenery/lawn");
  Node& street = AddStrip(lawn, 0, FootOfTheFence);
  for (const float part : {-1.f, 0.f, 1.f}) {
    Node& houses = parts::Scenery(street, "scenery/lawn", {part * CanvasSize.x, 0, CanvasSize.x, CanvasSize.y});
    if (part != 0) houses.scale.x = -1;  // So that the hills meet.
  }
  lawn.Add<Dragger>(street, Dragger::Settings{.extent = {CanvasSize.x / 2 + Reach, 0}});
}

Button& AddRunPanel(Node& home, Vec2 at, DeckScreen& screen) {
  Node& panel = parts::Panel(home, {.at = at, .size = RunPanelSize});
  parts::Text(panel, {.at = {23, 10}, .size = {230, 34}, .text = "Generic/g_endless_run", .style = parts::Title(22)});

  auto& summary = panel.Add<RunSummaryUI>();
  summary.txtDeck = parts::Text(
      panel,
      {.at = {252, 12}, .size = {120, 32}, .style = parts::Aligned(parts::Body(17, tint::OnPlum), Align::Right)});
  for (int i = 0; i < ShownCards; ++i) {
    summary.thumbnails.emplace_back(parts::Thumbnail(panel, {21 + 71 * static_cast<float>(i), 53}, 64));
  }
  summary.txtStage = parts::Text(panel, {.at = {21, 122}, .size = {350, 28}, .style = parts::Body(17)});
  return parts::Button(panel, {.at = {17, 157},
                               .size = {358, 116},
                               .onClick = Bind(screen, &DeckScreen::OnStartGameClicked),
                               .sound = AudioId::Undefined});  // Its answer has one.
}

Label& AddNews(Button& tile) {
  Node& content = tile.Content();
  for (const auto& child : content.Children()) child->position.y -= 16;
  Node& well = parts::Slate(content, {.at = {9, 107}, .size = {content.size.x - 18, 28}});
  well.takesPointer = false;
  return parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Body(14), Align::Centre)});
}

// All of them fit below the run's panel.
Vec2 ModeSize() {
  const auto modes = static_cast<float>(std::ranges::count(hub::Doors(), hub::Door::Mode, &hub::Door::place));
  return {std::min(126.f, (RunPanelSize.x + ModeGap) / modes - ModeGap), 150};
}

void AddDoor(Node& doors, const hub::Door& door, Node& scene, HomePanel& home) {
  const bool isMode = door.place == hub::Door::Mode;
  Node& sign = doors.AddChild("sign");
  sign.size = isMode ? ModeSize() : Vec2{96, 94};
  Button& tile = parts::Tile(sign, {.size = sign.size,
                                    .text = door.text,
                                    .icon = door.icon,
                                    .colour = door.colour,
                                    .iconSize = isMode ? 64.f : 48.f,
                                    .textSize = isMode ? 20.f : 16.f});
  tile.Clicked.Add(door.build({scene, home, sign, tile, isMode ? &AddNews(tile) : nullptr}));
}

// A tile for everything else that can be played or opened from here.
void AddDoors(HomePanel& home, Node& scene) {
  Node& side = home.node.AddChild("side doors");
  side.SetBox({16, 76, 96, 540});
  Node& modes = home.node.AddChild("modes");
  modes.SetBox({872, 384, RunPanelSize.x, 150});
  for (const hub::Door& door : hub::Doors()) AddDoor(door.place == hub::Door::Mode ? modes : side, door, scene, home);
  side.Add<Stack>(Axis::Column, StackRules{.gap = 12}).Arrange();
  modes.Add<Stack>(Axis::Row, StackRules{.gap = ModeGap}).Arrange();
  home.gumTopObjects = {side, modes};
}

}  // namespace

void hub::Doorway::LockUntil(int waveIndex) const {
  Node& cover = parts::LockCover(sign, 48, 16);
  Node& well = parts::Slate(cover, {.at = {7, 98}, .size = {sign.size.x - 14, 44}});
  const TextStyle style = parts::Paragraph(14, tint::White, Align::Centre, parts::Dense);
  sign.Add<BlockByEndless>(waveIndex, cover, parts::CentredText(well, {.size = well.size, .style = style}));
}

void hub::AddHome(Node& pages, PanelsController& panels, PanelProperties properties) {
  Node& home = pages.AddChild("home");
  home.MoveToIndex(0);  // Pages leave above it.
  Node& scene = *pages.Parent();
  auto& panel = home.Add<HomePanel>();

  AddLawn(home);
  panel.characterDisplay = BuildStage(home);
  panel.btnEndless = AddRunPanel(home, {872, 72}, *scene.Get<DeckScreen>());
  panel.txtEndlessLabel = panel.btnEndless->Content().GetInChildren<Label>();
  MarkWayToChests(panel.btnEndless->node);
  panel.deckSelectUI = scene.Get<DeckScreen>()->deckSelectUI;
  AddDoors(panel, scene);

  properties.mainPanel = home;
  properties.forceClosePanel = true;
  properties.switcher->SetState(true);
  panels.background = home;
  parts::AddPanel(panels, std::move(properties));
}
