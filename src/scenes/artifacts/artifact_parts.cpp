#include "scenes/artifacts/artifact_parts.h"

#include "artifacts/screen/artifact_item_ui.h"
#include "artifacts/screen/artifact_ui.h"
#include "core/ui/hold_to_repeat.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

using parts::Aligned;

const std::string IdeaIcon(GameConstants::IdeaIcon);
constexpr float PriceWidth = 108;  // Six digits.

ArtifactItemUI& AddSlot(Node& grid, const ArtifactGridFields& fields, int index) {
  constexpr float LevelHeight = 26;
  const Vec2 size = fields.cellSize;
  Node& node = grid.AddChild("artifact");
  node.SetBox(parts::BoxAt(fields.cells.CornerOf(index), size));
  auto& slot = node.Add<ArtifactItemUI>();
  slot.imgBackground = node.Add<Image>("ui/round");
  const Vec2 medalAt{(size.x - fields.medalSize) / 2, (size.y - LevelHeight - fields.medalSize) / 2 + 3};
  slot.imgIcon = parts::Icon(node, medalAt, fields.medalSize, {});
  slot.txtLevel = parts::Text(
      node, {.at = {0, size.y - LevelHeight - 3}, .size = {size.x, LevelHeight}, .style = parts::OnFace(16)});
  slot.refUpgradeThis = AddUpgradeMark(node, {size.x - 32, 4});
  slot.ring = parts::Ring(node);
  parts::Pressable(node, Bind(slot, &ArtifactItemUI::OnArtifactClicked), AudioId::SFX_GenericCardClick);
  parts::GrowWith(node, slot.imgIcon->node);
  return slot;
}

void FitInto(const Rect& room, Label& label) {
  constexpr float Largest = 18, Smallest = 14;
  const auto height = [&] { return Painter::MeasureText(label.Text(), label.style, room.w).y; };
  for (label.style.size = Largest; label.style.size > Smallest && height() > room.h;) --label.style.size;
  label.node.SetBox({room.x, room.y + (room.h - height()) / 2, room.w, height()});
}

// Says why there is no button.
Label& AddNote(Node& parent, const parts::BoxFields& fields, const parts::Words& text, Colour colour) {
  return parts::Text(
      parent,
      {.at = fields.at, .size = fields.size, .text = text, .style = Aligned(parts::Body(17, colour), Align::Centre)});
}

}  // namespace

void AddArtifactGrid(Node& panel, ArtifactUI& page, const ArtifactGridFields& fields) {
  Node& grid = panel.AddChild("artifacts");
  page.itemList = grid;
  for (int i = 0; i < fields.count; ++i) page.artifactItemList.emplace_back(AddSlot(grid, fields, i));
  const auto turner = parts::PageTurner(
      grid, {.middle = fields.turner,
             .onTurn = parts::BackOrOn(Bind(page, &ArtifactUI::GoLeft), Bind(page, &ArtifactUI::GoRight)),
             .arrowSize = fields.arrowSize});
  page.PageShown.Add([turner](const Pager& pager, size_t count) { turner.Show(pager, count); });
}

Node& AddUpgradeMark(Node& parent, Vec2 at) {
  Node& disc = parts::AddBox(parent, {at.x, at.y, 28, 28}, "ui/disc-s/leaf");
  parts::Icon(disc, {5, 4}, 18, "icon/ui/arrow-up");
  return disc;
}

Label& AddTotalLevel(Node& parent, const parts::BoxFields& fields) {
  return parts::Text(
      parts::Slate(parent, fields),
      {.at = {8, 0}, .size = fields.size - Vec2{16, 0}, .style = Aligned(parts::Body(16), Align::Centre)});
}

void AddCraftButton(Node& parent, ArtifactUI& page, const parts::BoxFields& fields) {
  page.allCraftedNote = AddNote(parent, fields, "Artifacts/all_crafted", tint::OnPlum).node;
  const auto [button, price] = parts::PriceButton(parent, {.at = fields.at,
                                                           .size = fields.size,
                                                           .text = "Artifacts/craft",
                                                           .icon = IdeaIcon,
                                                           .onClick = Bind(page, &ArtifactUI::OnCraftButtonClicked),
                                                           .priceWidth = PriceWidth});
  page.btnCraft = button;
  page.txtCraftCost = price;
}

ArtifactDetails& AddDetailsPaper(Node& parent, ArtifactUI& page, const parts::BoxFields& fields) {
  Node& paper = parts::Paper(parent, fields);
  Node& note = paper.AddChild("nothing chosen");
  const Vec2 middle = fields.size * 0.5f;
  parts::Icon(note, middle - Vec2{48, 84}, 96, "icon/ui/artifacts").node.alpha = 0.5f;
  page.txtHint = parts::Text(note, {.at = {24, middle.y + 24},
                                    .size = {fields.size.x - 48, 80},
                                    .style = Aligned(parts::Reading(tint::OnPaper), Align::Centre)});
  page.nothingChosenNote = note;

  auto& details = paper.Add<ArtifactDetails>();
  details.root = paper.AddChild("details");
  details.root->Hide();
  page.artifactDetails = details;
  return details;
}

Label& AddArtifactText(Node& parent, const parts::BoxFields& fields) {
  constexpr Vec2 Margin{12, 5};
  Label& label = parts::Text(parts::Slate(parent, fields), {.style = Aligned(parts::Reading(), Align::Centre)});
  label.style.lineHeight = 1.25f;
  label.ValueChanged.Add([&label, room = parts::BoxAt(Margin, fields.size - Margin * 2)] { FitInto(room, label); });
  return label;
}

void AddUpgradeButton(ArtifactUI& page, const parts::BoxFields& fields) {
  ArtifactDetails& details = *page.artifactDetails;
  page.txtNoUpgrade = AddNote(*details.root, fields, {}, tint::OnPaper);
  const auto [button, price] =
      parts::PriceButton(*details.root, {.at = fields.at,
                                         .size = fields.size,
                                         .text = "Generic/g_upgrade",
                                         .icon = IdeaIcon,
                                         .onClick = Bind(page, &ArtifactUI::OnUpgradeButtonClicked),
                                         .priceWidth = PriceWidth});
  button.node.Add<HoldToRepeat>();
  details.refUpgrade = button.node;
  details.txtUpgradeCost = price;
}

void AddSalvageBox(ArtifactUI& page, const parts::BoxFields& fields) {
  constexpr Vec2 ButtonSize{114, 48};
  constexpr float TitleHeight = 22, RefundHeight = 28;
  const Vec2 size = fields.size;
  const float gap = (size.y - TitleHeight - RefundHeight) / 3, margin = std::max(gap, 8.f);
  const float width = std::min(size.x - ButtonSize.x - 3 * margin, 150.f);
  Node& box = parts::AddBox(*page.artifactDetails->root, parts::BoxAt(fields.at, size), "ui/round", tint::Sand);
  page.salvageBox = box;
  Node& note = parts::AddBox(*page.artifactDetails->root, parts::BoxAt(fields.at, size), "ui/round", tint::Sand);
  AddNote(note, {.size = size}, "Artifacts/no_salvage", tint::OnPaper);
  page.noSalvageNote = note;
  parts::Text(box, {.at = {margin + 4, gap},
                    .size = {width, TitleHeight},
                    .text = "Artifacts/take_apart",
                    .style = parts::Title(16, tint::Ink)});
  page.txtSalvagedIdea =
      parts::Price(box, {.at = {margin, size.y - gap - RefundHeight}, .size = {width, RefundHeight}, .icon = IdeaIcon});
  page.txtSalvageCost = parts::PriceButton(box, {.at = {size.x - ButtonSize.x - margin, (size.y - ButtonSize.y) / 2},
                                                 .size = ButtonSize,
                                                 .icon = std::string(GameConstants::GemIcon),
                                                 .colour = Paint::Coral,
                                                 .onClick = Bind(page, &ArtifactUI::AskToSalvage)})
                            .price;
}

ArtifactDetails& AddArtifactDialog(Node& scene) {
  auto [details, box] = parts::AddDialog<ArtifactDetails>(scene, {.size = {480, 420}, .awning = Paint::Sun});
  details.txtDetailsLabel =
      parts::Text(box, {.at = {40, 36}, .size = {400, 44}, .style = Aligned(parts::Title(), Align::Centre)});
  Node& view = parts::PrizeView(box, {.at = {27, 88}, .size = {426, 160}});
  details.imgArtifactIcon = parts::Icon(view, view.size * 0.5f - Vec2{64, 64}, 128, {});
  details.txtItemLevel =
      parts::Text(box, {.at = {40, 254}, .size = {400, 32}, .style = Aligned(parts::Title(18), Align::Centre)});
  details.txtDetailsValue = AddArtifactText(box, {.at = {27, 292}, .size = {426, 96}});
  return details;
}
