#include "scenes/endless/drawer.h"

#include <array>

#include "core/animated/tween_object.h"
#include "core/shell/game_resource_format.h"
#include "core/ui/standard_ui_controller.h"
#include "engine/scene/world.h"
#include "scenes/battle/auto_panel.h"
#include "scenes/battle/sheet.h"
#include "scenes/board/orders.h"
#include "scenes/endless/character_page.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/panels.h"
#include "scenes/progress/prestige_page.h"

namespace {

struct Page {
  const char* text;
  std::string icon;
  void (*build)(Node& page);  // In the coordinates of the canvas, from y 384 on, above the tabs at the lower left.
};
const std::array Pages = {
    Page{"Battle/drawer_characters", GameResourceFormat::GetCharacterThumbnailString(CardId::FrdPrincess),
         BuildCharacterPage},
    Page{"Battle/prestige", "icon/ui/prestige", BuildPrestigePage},
};

constexpr Vec2 FirstTab{10, 650}, TabSize{78, 76};
constexpr float TabStep = 80, ChosenHigher = 6;
constexpr float SlideDistance = 80, SlideSeconds = 0.2f;

// Slides the tabs out of sight and back.
class BottomOpenCloser : public TweenObject {
 public:
  BottomOpenCloser(Node& t, Node& o, Node& c) : tabs(t), opener(o), closer(c) {}

  void Awake() override {
    StandardUIController::RespondToBack(BackStep::Drawer, *this, &BottomOpenCloser::Close);
    opener->Hide();
  }

  void Open() { SetOpen(true); }
  bool Close() { return SetOpen(false); }
  void CloseThis() { Close(); }

 private:
  bool SetOpen(bool value) {
    if (isOpen == value) return false;
    isOpen = value;
    opener->SetShown(!isOpen);
    closer->SetShown(isOpen);
    World::Get().tweens.Start(*this, tweenKey,
                              Tween<float>{.from = tabs->position.y,
                                           .to = isOpen ? 0 : SlideDistance,
                                           .seconds = SlideSeconds,
                                           .easing = Easing::CubicOut,
                                           .step = [this](float y, float) { tabs->position.y = y; }});
    return true;
  }

  Ref<Node> tabs, opener, closer;
  bool isOpen = true;
};

void AddPages(Node& tabs, BattleSheet& sheet, PanelsController& panels) {
  int id = 0;
  for (const Page& page : Pages) {
    AnimObjectSwitcher& tab = parts::PanelTab(tabs, {.at = FirstTab + Vec2{TabStep * static_cast<float>(id), 0},
                                                     .size = TabSize,
                                                     .higher = ChosenHigher,
                                                     .text = page.text,
                                                     .icon = page.icon});
    UIPanel& panel = parts::AddPanel(sheet.Content(), panels, {.id = id, .switcher = tab});
    panel.node.size = {};  // The battle above the sheet goes on taking taps.
    page.build(panel.node);
    ++id;
  }
}

}  // namespace

void BuildDrawer(Node& scene, SheetRoom& room, AutoUI& autoPanel) {
  BattleSheet& sheet = AddSheet(scene, room, "drawer sheet");
  PanelsController& panels = parts::AddPanelsController(scene, {640, 400});
  Node& holder = scene.AddChild("drawer");
  holder.order = order::Sheets + 1;
  Node& tabs = holder.AddChild("tabs");
  AddPages(tabs, sheet, panels);

  Node& handle = holder.AddChild("handle");
  handle.position = {FirstTab.x + TabStep * static_cast<float>(Pages.size()) + 4, 668};
  Button& opener = parts::ArrowButton(handle, {}, parts::Way::Up, {}, 36);
  Button& closer = parts::ArrowButton(handle, {}, parts::Way::Down, {}, 36);
  auto& drawer = holder.Add<BottomOpenCloser>(tabs, opener.node, closer.node);
  opener.Clicked.Add(Bind(drawer, &BottomOpenCloser::Open));
  closer.Clicked.Add(Bind(drawer, &BottomOpenCloser::CloseThis));

  sheet.Closed.Add([&panels] { panels.CloseCurrentPanel(); });
  panels.PanelsStateChanged.Add(Bind(autoPanel, &AutoUI::OnPanelsStateChanged));
  panels.PanelsStateChanged.Add([&sheet, &handle](bool isAnyOpen) {
    handle.SetShown(!isAnyOpen);
    isAnyOpen ? sheet.OnOpened() : sheet.OnClosed();
  });
}
