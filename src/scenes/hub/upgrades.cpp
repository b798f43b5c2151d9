#include "cards/upgrades/card_upgrade_item.h"
#include "cards/upgrades/card_upgrading.h"
#include "engine/widgets/grid.h"
#include "scenes/hub/screens.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/block.h"
#include "scenes/parts/panels.h"
#include "scenes/parts/parts.h"
#include "scenes/shops/tab_badge.h"

namespace {

constexpr Vec2 CellSize{120, 98};
constexpr GridRules UpgradeCells{.columns = 6, .step = {128, 106}, .start = {23, 69}};
constexpr float PictureSize = 84;

CardUpgradeItem& AddItem(Node& grid, CardUpgradeUI& upgrades, int cell) {
  constexpr float Outline = 3;
  constexpr Vec2 PictureAt{(CellSize.x - PictureSize) / 2, (CellSize.y - PictureSize) / 2 + Outline / 2};
  Node& node = parts::Swatch(grid, parts::BoxAt(UpgradeCells.CornerOf(cell), CellSize), GameConstants::ColorDarkPaper);
  auto& item = node.Add<CardUpgradeItem>();
  item.imgBG = node.Children().front()->Get<Image>();
  item.btnClicker = node.Add<Button>();
  item.btnClicker->Clicked.Add(Bind(upgrades, &CardUpgradeUI::OnThumbClicked, cell));
  parts::DipWith(*item.btnClicker);
  item.imgThumb = parts::Thumbnail(node, PictureAt, PictureSize);
  item.refLevel = parts::Scenery(node, "ui/button-s/plum", {66, 62, 44, 28});
  item.txtLevel =
      parts::Text(*item.refLevel, {.size = {44, 25}, .style = parts::Aligned(parts::Title(15), Align::Centre)});
  item.txtSkillPointsLeft = parts::GainBadge(node, {96, 16});
  item.refRing = parts::Ring(node);
  parts::GrowWith(node, item.imgThumb->node);
  return item;
}

void AddList(CardUpgradeUI& upgrades) {
  Node& panel = parts::Panel(upgrades.node, {.at = {16, 66}, .size = {808, 552}});
  parts::Text(panel, {.at = {23, 14}, .size = {500, 40}, .text = "Generic/g_card_upgrades", .style = parts::Title(24)});
  for (int i = 0; i < CardUpgradeUI::CardsPerPage; ++i)
    upgrades.cardUpgradeList.emplace_back(AddItem(panel, upgrades, i));
  upgrades.pageArrows = parts::PageTurner(
      panel,
      {.middle = {403, 519}, .onTurn = Bind(upgrades, &CardUpgradeUI::MovePageId), .text = "Generic/g_page_number"});
}

// Tells the player that cards are ready for their next level.
TabBadge& MarkTab(Node& tab) {
  TabBadge& badge = AddTabBadge(tab, CardUpgrading::CountWithinReach);
  CardUpgrading::WatchReach(Bind(badge, &TabBadge::Refresh));
  badge.Refresh();
  return badge;
}

}  // namespace

void hub::AddUpgrades(Node& pages, PanelsController& panels, PanelProperties properties) {
  TabBadge& badge = MarkTab(properties.switcher->node);
  auto& upgrades = parts::AddPanel<CardUpgradeUI>(pages, panels, std::move(properties));
  upgrades.Changed.Add(Bind(badge, &TabBadge::Refresh));
  Node& scene = *pages.Parent();
  AddList(upgrades);
  BuildUpgradeDetails(upgrades);
  upgrades.suiSkillUpgrade = BuildSkillPoints(scene, upgrades);
  BuildLevelUp(scene, upgrades);
  parts::CloseButton(upgrades.node, {1216, 8}, Bind(upgrades, &UIPanel::OnCancelled), 48);
}
