#include "scenes/endless/drawer.h"

#include <array>

#include "core/constants/game_resource_format.h"
#include "core/ui/ui_panel.h"
#include "modes/hud/bottom_open_closer.h"
#include "records/ids/card_ids.h"
#include "records/ids/panel_ids.h"
#include "scenes/artifacts/artifact_pages.h"
#include "scenes/battle/sheet.h"
#include "scenes/board/orders.h"
#include "scenes/endless/character_page.h"
#include "scenes/parts/buttons.h"
#include "scenes/progress/prestige_page.h"
#include "scenes/shops/shop_pages.h"
#include "scenes/shops/tab_badge.h"

namespace {

struct Page {
  drawer::PanelId id;
  const char* text;
  std::string icon;
  void (*build)(const DrawerSlot& slot);
};
// In the order of their tabs.
const std::array Pages = {
    Page{drawer::ArtifactsPanel, "Generic/g_artifacts", "icon/ui/artifacts", BuildArtifactPage},
    Page{drawer::CharactersPanel, "Battle/drawer_characters",
         GameResourceFormat::GetCharacterThumbnailString(CardId::FrdPrincess), BuildCharacterPage},
    Page{drawer::PrestigePanel, "Battle/prestige", "icon/ui/prestige", BuildPrestigePage},
    Page{drawer::ShopPanel, "Shop/title", "icon/ui/shop", BuildShopPage},
};

constexpr Vec2 FirstTab{10, 650}, TabSize{78, 76};
constexpr float TabStep = 80, ChosenHigher = 6, HandleSize = 36;

void AddPages(Node& tabs, DrawerSlot slot) {
  Vec2 at = FirstTab;
  for (const Page& page : Pages) {
    auto& tab = parts::PanelTab(
        tabs, {.at = at, .size = TabSize, .higher = ChosenHigher, .text = page.text, .icon = page.icon});
    slot.properties = {.id = page.id, .switcher = tab};
    page.build(slot);
    at.x += TabStep;
  }
}

// While the tabs are out of sight, the arrow that brings them back carries their marks.
class FoldedTabsBadge : public TabBadge {
 public:
  FoldedTabsBadge(Label& label, Node& tabs) : TabBadge(label, [&tabs] { return SumOf(tabs); }) {}
  void Update(float) override { Refresh(); }

 private:
  static int SumOf(Node& tabs) {
    int waiting = 0;
    for (const TabBadge* badge : tabs.GetAllInChildren<TabBadge>()) waiting += badge->Shown();
    return waiting;
  }
};

// After a slow frame the sheet is gone before its page has faded out. That page would come back with the next one.
class PageCloser : public Component {
 public:
  explicit PageCloser(PanelsController& p) : panels(p) {}

  void OnHidden() override {
    if (!panels || panels->AnyPanelActive()) return;
    for (const PanelProperties& page : panels->panels) {
      if (page.mainPanel && page.mainPanel->IsShownSelf()) page.mainPanel->Get<UIPanel>()->Closed();
    }
  }

 private:
  Ref<PanelsController> panels;
};

// The arrow beside the tabs.
BottomOpenCloser& AddOpenCloser(Node& place, Node& tabs) {
  Node& handle = place.AddChild("handle");
  handle.SetBox({FirstTab.x + TabStep * static_cast<float>(Pages.size()) + 4, 668, HandleSize, HandleSize});
  Button& opener = parts::ArrowButton(handle, {}, parts::Way::Up, {}, HandleSize);
  Button& closer = parts::ArrowButton(handle, {}, parts::Way::Down, {}, HandleSize);
  opener.node.Add<FoldedTabsBadge>(parts::Badge(opener.node, {HandleSize - 2, 0}), tabs);
  auto& openCloser = tabs.Add<BottomOpenCloser>(tabs, opener, closer);
  opener.Clicked.Add(Bind(openCloser, &BottomOpenCloser::Open));
  closer.Clicked.Add(Bind(openCloser, &BottomOpenCloser::CloseThis));
  return openCloser;
}

}  // namespace

BottomOpenCloser& BuildDrawer(Node& scene, EndlessGameplay& mode, SheetRoom& room) {
  BattleSheet& sheet = AddSheet(scene, room, "drawer sheet");
  PanelsController& panels = parts::AddPanelsController(scene, {640, 400});
  Node& holder = scene.AddChild("drawer");
  holder.order = order::Sheets + 1;
  Node& tabs = holder.AddChild("tabs");
  AddPages(tabs, {.scene = scene, .mode = mode, .sheet = sheet.Content(), .panels = panels, .properties = {}});
  Node& whileClosed = holder.AddChild("while no page is open");
  whileClosed.order = -2;  // Under any other sheet, whose content it would cover.
  BottomOpenCloser& openCloser = AddOpenCloser(whileClosed, tabs);

  sheet.Content().Add<PageCloser>(panels);
  sheet.Closed.Add([&panels] { panels.CloseCurrentPanel(); });
  panels.PanelsStateChanged.Add([&sheet, &whileClosed](bool isAnyOpen) {
    whileClosed.SetShown(!isAnyOpen);
    if (isAnyOpen) {
      sheet.OnOpened();
    } else {
      sheet.OnClosed();
    }
  });
  return openCloser;
}
