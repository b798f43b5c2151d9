#include "cards/upgrades/card_upgrading.h"
#include "core/shell/game_constants.h"
#include "core/ui/standard_ui.h"
#include "data/player_data_controller.h"
#include "engine/base/format.h"
#include "engine/widgets/grid.h"
#include "scenes/hub/screens.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/block.h"
#include "scenes/parts/panels.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 CellSize{120, 98};
constexpr GridRules UpgradeCells{.columns = 6, .step = {128, 106}, .start = {23, 69}};
constexpr float PictureSize = 84;

// A card in the list, with its level.
struct CardUpgradeItem {
  Button& button;
  Image& ground;
  Node& ring;
  CardThumbnail& thumbnail;
  Label& level;

  void Show(CardId id, bool isChosen) const {
    const PlayerDataController& player = *PlayerDataController::Instance();
    const bool isOwned = player.CardOwnCount(id) > 0;
    thumbnail.Show(id);
    thumbnail.SetGrey(!isOwned);
    level.SetText(std::to_string(player.GetCardLevel(id)));
    level.style.colour = CardUpgrading::PriceOf(id).IsAffordable() ? tint::Enough : tint::White;
    level.node.Parent()->SetShown(isOwned);
    ground.look.tint = isChosen ? GameConstants::ColorSkyBlue : GameConstants::ColorDarkPaper;
    ring.SetShown(isChosen);
    button.SetInteractable(isOwned);
  }
};

CardUpgradeItem AddItem(Node& grid, CardUpgradeUI& upgrades, int cell) {
  constexpr float Outline = 3;
  Node& node = parts::Swatch(grid, parts::BoxAt(UpgradeCells.CornerOf(cell), CellSize), GameConstants::ColorDarkPaper);
  Image& ground = *node.Children().front()->Get<Image>();
  Button& button = node.Add<Button>();
  button.Clicked.Add(Bind(upgrades, &CardUpgradeUI::OnThumbClicked, cell));
  const Vec2 pictureAt{(CellSize.x - PictureSize) / 2, (CellSize.y - PictureSize) / 2 + Outline / 2};
  CardThumbnail& thumbnail = parts::Thumbnail(node, pictureAt, PictureSize);
  Node& pill = parts::Scenery(node, "ui/button-s/plum", {66, 62, 44, 28});
  Label& level =
      parts::Text(pill, {.size = pill.size - Vec2{0, 3}, .style = parts::Aligned(parts::Title(15), Align::Centre)});
  parts::GrowWith(node, thumbnail.node);
  return {button, ground, parts::Ring(node), thumbnail, level};
}

class UpgradeList : public Component {
 public:
  UpgradeList(CardUpgradeUI& u, std::vector<CardUpgradeItem> i, const parts::PageTurnerParts& p)
      : upgrades(u), items(std::move(i)), pages(p) {}

  void Awake() override { upgrades.Changed.Add(Bind(*this, &UpgradeList::Refresh)); }
  void OnShown() override { Refresh(); }

 private:
  void Refresh() {
    for (size_t i = 0; i < items.size(); ++i) {
      const CardId id = upgrades.CardAt(static_cast<int>(i));
      items[i].button.node.SetShown(id != CardId::Undefined);
      if (id != CardId::Undefined) items[i].Show(id, id == upgrades.Shown());
    }
    pages.Show(upgrades.Page(), CardUpgrading::Cards().size());
  }

  CardUpgradeUI& upgrades;
  std::vector<CardUpgradeItem> items;
  parts::PageTurnerParts pages;
};

void AddList(CardUpgradeUI& upgrades) {
  Node& panel = parts::Panel(upgrades.node, {.at = {16, 66}, .size = {808, 552}});
  parts::Text(panel, {.at = {23, 14}, .size = {500, 40}, .text = "Generic/g_card_upgrades", .style = parts::Title(24)});
  std::vector<CardUpgradeItem> items;
  for (int i = 0; i < CardUpgradeUI::CardsPerPage; ++i) items.push_back(AddItem(panel, upgrades, i));
  const auto pages =
      parts::PageTurner(panel, {.middle = {403, 519}, .onTurn = Bind(upgrades, &CardUpgradeUI::MovePageId)});
  panel.Add<UpgradeList>(upgrades, std::move(items), pages);
}

}  // namespace

void hub::AddUpgrades(Node& pages, PanelsController& panels, PanelProperties properties) {
  auto& upgrades = parts::AddPanel<CardUpgradeUI>(pages, panels, std::move(properties));
  Node& scene = *pages.Parent();
  AddList(upgrades);
  BuildUpgradeDetails(upgrades, BuildSkillPoints(scene, upgrades));
  BuildLevelUp(scene, upgrades);
  parts::CloseButton(upgrades.node, {1216, 8}, Bind(upgrades, &UIPanel::OnCancelled), 48);
}
