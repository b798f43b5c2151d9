#include "board/card/card_skill_texts.h"
#include "cards/upgrades/card_skill_menu.h"
#include "records/ids/card_ids.h"
#include "scenes/details/card_info_look.h"
#include "scenes/details/text_well.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr int MostOptions = 4;
constexpr Vec2 SkillDialogSize{880, 616};
constexpr Rect OptionsBox{253, 266, 602, 326};  // With the reset below them.

void AddCard(Node& box, CardSkillMenu& menu) {
  menu.cardUI = parts::CardFace(box, {29, 106}, 196);
  menu.cardInfoUI = box.Add<CardInfoUI>();
  menu.cardInfoUI->txtLevel =
      parts::Text(box, {.at = {29, 392}, .size = {196, 28}, .style = parts::Aligned(parts::Body(18), Align::Centre)});
  menu.cardInfoUI->txtRarity = parts::RarityTag(box, {62, 426}, CardRarity::Common, 130);
  menu.cardAttributeUI = AddAttributeIcons(box, {127, 488});
  menu.cardSkillUI = box.Add<CardSkillInfoUI>(
      [](CardId id) { return CardSkillTexts::DescribeWithOccasion(id, CardSkillTexts::Upgrades::Owned); });
  menu.cardSkillUI->txtDesc = AddTextWell(box, {.at = {OptionsBox.x, 94}, .size = {OptionsBox.w, 124}});
}

CardSkillUpgradeSelection& AddOption(Node& box, CardUpgradeUI& upgrades, int option) {
  Node& paper = parts::Paper(
      box, {.at = {OptionsBox.x, OptionsBox.y + 62 * static_cast<float>(option)}, .size = {OptionsBox.w, 57}});
  Node& well = parts::Slate(paper, {.at = {11, 11}, .size = {92, 34}});
  auto& row = paper.Add<CardSkillUpgradeSelection>();
  row.txtLevel = parts::Text(well, {.size = {92, 34}, .style = parts::Aligned(parts::Body(16), Align::Centre)});
  row.txtDesc = parts::CentredText(
      paper, {.at = {115, 0}, .size = {372, 53}, .style = parts::Paragraph(17, tint::Ink, Align::Left, parts::Dense)});
  row.btnUpgrade = parts::Button(paper, {.at = {OptionsBox.w - 103, 10},
                                         .size = {92, 36},
                                         .text = parts::Fixed("+1"),
                                         .onClick = Bind(upgrades, &CardUpgradeUI::SkillUpgradeClicked, option)});
  return row;
}

// Stands in the place of the options and of their reset.
Node& AddNoOptions(Node& box) {
  Node& paper = parts::Paper(box, {.at = OptionsBox.Position(), .size = OptionsBox.Size()});
  parts::Standing(paper, {.id = CardId::FrdNerd, .at = {OptionsBox.w / 2, 202}, .scale = 0.8f});
  parts::Text(paper, {.at = {40, 220},
                      .size = {OptionsBox.w - 80, 90},
                      .text = "Generic/g_no_skill_help",
                      .style = parts::Aligned(parts::Reading(tint::Ink), Align::Centre)});
  return paper;
}

void AddReset(Node& box, CardSkillMenu& menu, CardUpgradeUI& upgrades) {
  const parts::BoxFields place{.at = {OptionsBox.x, 520}, .size = {OptionsBox.w, 72}};
  menu.txtPointsHelp = parts::Text(
      box, {.at = place.at, .size = place.size, .style = parts::Aligned(parts::Body(17, tint::OnPlum), Align::Centre)});
  Node& reset = parts::Slate(box, place);
  parts::Icon(reset, {16, 20}, 32, "icon/ui/undo");
  parts::Text(reset, {.at = {58, 0}, .size = {316, 72}, .text = "Generic/g_reset_points", .style = parts::Body(17)});
  const parts::PriceButtonParts button =
      parts::PriceButton(reset, {.at = {OptionsBox.w - 220, 12},
                                 .size = {208, 48},
                                 .text = "Generic/g_reset",
                                 .icon = "icon/currencies/gems",
                                 .colour = Paint::Coral,
                                 .onClick = Bind(upgrades, &CardUpgradeUI::AskToResetSkillPoints)});
  menu.refSkillReset = reset;
  menu.btnSkillUpgradeReset = button.button;
  menu.txtSkillUpgradeResetCost = button.price;
}

}  // namespace

StandardUI& hub::BuildSkillPoints(Node& scene, CardUpgradeUI& upgrades) {
  auto [ui, box] = parts::AddDialog(scene, {.title = "Generic/g_skillpoints", .size = SkillDialogSize});
  auto& menu = box.Add<CardSkillMenu>(upgrades, CardSkillTexts::WorksFromLevel);
  AddCard(box, menu);
  menu.txtHeading = parts::Text(box, {.at = {OptionsBox.x, 226}, .size = {310, 34}, .style = parts::Title(20)});
  Node& left = parts::Slate(box, {.at = {OptionsBox.x + OptionsBox.w - 156, 226}, .size = {156, 32}});
  menu.txtSkillPointsLeft =
      parts::Text(left, {.size = left.size, .style = parts::Aligned(parts::Body(16, tint::Enough), Align::Centre)});
  for (int i = 0; i < MostOptions; ++i) menu.cardSkillUpgradeSelections.emplace_back(AddOption(box, upgrades, i));
  menu.refNoOptions = AddNoOptions(box);
  AddReset(box, menu, upgrades);
  return ui;
}
