#pragma once

#include "core/ui/panels_controller.h"
#include "engine/input/pointer.h"
#include "engine/motion/animator.h"
#include "scenes/parts/words.h"

// Pages that are opened by tabs at the lower edge of the screen:
//   PanelsController& panels = parts::AddPanelsController(scene, {640, 660});
//   DeckEditorPanel& deck = parts::AddPanel<DeckEditorPanel>(pages, panels, {.id = 1, .switcher = parts::PanelTab(
//       cloth, {.at = {387, 22}, .text = "Generic/g_deck", .icon = "icon/ui/decks"})});
// The page is deck.node; fill it in.
namespace parts {

// `effectPlace` is where the first panel that opens and the last one that closes make a splash.
PanelsController& AddPanelsController(Node& scene, Vec2 effectPlace);

struct PanelTabFields {
  Vec2 at{};
  Vec2 size{164, 76};  // A wide one has its icon beside the text until it is chosen.
  float higher = 16;   // While chosen.
  Words text{};
  std::string icon{};
};
AnimObjectSwitcher& PanelTab(Node& parent, const PanelTabFields& fields);

// A panel that stands already. Its tab opens it from now on.
void AddPanel(PanelsController& panels, PanelProperties properties);

// A new one, hidden until its tab is pressed. It covers the whole screen, also for the pointer; change the box of its
// node for a smaller one.
template <class T = UIPanel, class... Arguments>
T& AddPanel(Node& parent, PanelsController& panels, PanelProperties properties, Arguments&&... arguments) {
  Node& page = parent.AddChild("panel");
  page.Hide();
  page.size = CanvasSize;
  page.Add<PointerTarget>();
  page.Add<Animator>(ClipSet::Load("panel"));
  T& panel = page.Add<T>(std::forward<Arguments>(arguments)...);
  properties.mainPanel = page;
  AddPanel(panels, std::move(properties));
  return panel;
}

}  // namespace parts
