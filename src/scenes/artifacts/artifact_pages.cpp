#include "scenes/artifacts/artifact_pages.h"

#include <algorithm>

#include "artifacts/artifact_workshop.h"
#include "artifacts/screen/artifact_ui.h"
#include "data/player.h"
#include "scenes/artifacts/artifact_parts.h"
#include "scenes/artifacts/craft_dialog.h"
#include "scenes/endless/drawer.h"
#include "scenes/parts/counters.h"
#include "scenes/parts/parts.h"
#include "scenes/shops/tab_badge.h"

namespace {

using parts::Aligned;

bool CanPayAnything() {
  return ArtifactWorkshop::CanPayCraft() ||
         std::ranges::any_of(Artifacts().ArtifactsList(), ArtifactWorkshop::CanPayUpgrade);
}

// While the ideas pay for anything. Most of them come from the milestones, in mid-run.
void MarkTab(Node& tab) {
  TabBadge& badge = AddTabBadge(tab, CanPayAnything, "!");
  Player().RuntimeIdeaChanged.Add(Bind(badge, &TabBadge::Refresh));
  ArtifactController::Instance()->ArtifactModified.Add(Bind(badge, &TabBadge::Refresh));
  badge.Refresh();
}

void AddHubList(ArtifactUI& page) {
  Node& panel = parts::Panel(page.node, {.at = {16, 66}, .size = {808, 552}});
  parts::Text(panel, {.at = {23, 14}, .size = {170, 40}, .text = "Generic/g_artifacts", .style = parts::Title(26)});
  page.txtTotalLevel = AddTotalLevel(panel, {.at = {199, 16}, .size = {176, 34}});
  AddCraftButton(panel, page, {.at = {563, 11}, .size = {224, 48}});
  AddArtifactGrid(panel, page,
                  {.cells = {.columns = 6, .step = {128, 106}, .start = {23, 69}},
                   .count = 24,
                   .cellSize = {120, 98},
                   .medalSize = 62,
                   .turner = {403, 519}});
}

void AddHubDetails(ArtifactUI& page) {
  ArtifactDetails& details = AddDetailsPaper(page.node, page, {.at = {840, 66}, .size = {424, 552}});
  Node& root = *details.root;
  Node& view = parts::PrizeView(root, {.at = {21, 21}, .size = {382, 150}});
  details.imgArtifactIcon = parts::Icon(view, view.size * 0.5f - Vec2{58, 58}, 116, {});
  details.txtDetailsLabel = parts::Text(
      root, {.at = {21, 178}, .size = {382, 38}, .style = Aligned(parts::Title(25, tint::Ink), Align::Centre)});
  details.txtItemLevel = parts::Text(
      root, {.at = {21, 216}, .size = {382, 24}, .style = Aligned(parts::Title(16, tint::OnPaper), Align::Centre)});
  details.txtDetailsValue = AddArtifactText(root, {.at = {21, 249}, .size = {382, 92}});
  AddUpgradeButton(page, {.at = {21, 353}, .size = {382, 68}});
  AddSalvageBox(page, {.at = {21, 435}, .size = {382, 96}});
}

void AddWorkbench(ArtifactUI& page) {
  Node& block = parts::Panel(page.node, {.at = {12, 384}, .size = {316, 252}});
  parts::BalanceCounter(block, RewardKind::Idea, {.at = {11, 10}, .width = 136});
  page.txtTotalLevel = AddTotalLevel(block, {.at = {155, 14}, .size = {150, 32}});
  Node& view = parts::PrizeView(block, {.at = {14, 57}, .size = {288, 104}});
  const Vec2 middle = view.size * 0.5f;
  AddMysteryMedal(view, middle, 88);
  for (const float side : {-101.f, 101.f}) AddMysteryMedal(view, middle + Vec2{side, 0}, 54);
  AddCraftButton(block, page, {.at = {13, 169}, .size = {290, 68}});
}

void AddDrawerDetails(Node& block, ArtifactUI& page) {
  ArtifactDetails& details = AddDetailsPaper(block, page, {.at = {611, 15}, .size = {302, 300}});
  Node& root = *details.root;
  details.imgArtifactIcon = parts::Icon(root, {14, 11}, 68, {});
  details.txtDetailsLabel =
      parts::Text(root, {.at = {90, 16}, .size = {186, 28}, .style = parts::Title(18, tint::Ink)});
  details.txtItemLevel =
      parts::Text(root, {.at = {90, 44}, .size = {186, 24}, .style = parts::Title(15, tint::OnPaper)});
  details.txtDetailsValue = AddArtifactText(root, {.at = {15, 83}, .size = {272, 86}});
  AddUpgradeButton(page, {.at = {15, 174}, .size = {272, 48}});
  AddSalvageBox(page, {.at = {15, 227}, .size = {272, 59}});
}

}  // namespace

void hub::AddArtifacts(Node& pages, PanelsController& panels, PanelProperties properties) {
  MarkTab(properties.switcher->node);
  auto& page = parts::AddPanel<ArtifactUI>(pages, panels, std::move(properties));
  AddHubList(page);
  AddHubDetails(page);
  BuildCraftDialog(*pages.Parent(), page);
  parts::CloseButton(page.node, {1216, 8}, Bind(page, &UIPanel::OnCancelled), 48);
}

void BuildArtifactPage(const DrawerSlot& slot) {
  MarkTab(slot.properties.switcher->node);
  auto& page = slot.Add<ArtifactUI>();
  AddWorkbench(page);
  Node& block = parts::Panel(page.node, {.at = {340, 384}, .size = {928, 328}});
  AddArtifactGrid(block, page,
                  {.cells = {.columns = 6, .step = {98, 88}, .start = {17, 15}},
                   .count = 18,
                   .cellSize = {92, 82},
                   .medalSize = 50,
                   .turner = {313, 298},
                   .arrowSize = 38});
  AddDrawerDetails(block, page);
  BuildCraftDialog(slot.scene, page);
}
