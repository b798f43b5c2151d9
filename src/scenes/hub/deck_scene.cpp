#include "online/analytics/analytix_manager.h"
#include "scenes/days/login_dialog.h"
#include "scenes/details/card_popout.h"
#include "scenes/hub/entrances.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/panels.h"
#include "scenes/parts/parts.h"
#include "scenes/play_scene.h"
#include "scenes/scene_builders.h"
#include "scenes/tutorial/lesson_overlay.h"

namespace {

// In the middle of the lower edge, however many there are.
void AddPages(Node& pages, Node& cloth, PanelsController& panels) {
  constexpr float Step = 172, Width = 164;
  float x = (CanvasSize.x - Step * static_cast<float>(hub::Pages().size()) + Step - Width) / 2;
  for (const hub::Page& page : hub::Pages()) {
    auto& tab = parts::PanelTab(cloth, {.at = {x, 22}, .size = {Width, 76}, .text = page.text, .icon = page.icon});
    page.build(pages, panels, {.id = page.id, .switcher = tab});
    // The others are heard by their pages, but this one has none to open.
    if (page.id == hub::HomePanelId) parts::SoundWith(*tab.node.Get<Button>(), AudioId::SFX_ClosePanel);
    x += Step;
  }
}

}  // namespace

void BuildDeck(Node& root) {
  AddPlaySceneServices(root);
  AddLoginDialog(root);
  parts::Wall(root);
  auto& screen = root.Add<DeckScreen>();
  Node& pages = root.AddChild("pages");
  AddMenuEffects(root, pages);
  Node& cloth = parts::Cloth(root);
  PanelsController& panels = parts::AddPanelsController(root, {640, 640});
  panels.homePanelIndex = hub::HomePanelId;
  panels.allowCancel = true;
  screen.panelsController = panels;
  screen.NewRunStarted.Add(AnalytixManager::LogDeck);
  screen.deckSelectUI = hub::BuildDeckSelect(root);
  AddPages(pages, cloth, panels);
  screen.header = hub::BuildHeader(root);
  AddCardPopout(root, hub::UpgradesPanel);
  AddTutorial(root);
}
