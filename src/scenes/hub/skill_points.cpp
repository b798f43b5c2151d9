#include "board/card/card_skill_texts.h"
#include "cards/upgrades/card_skill_menu.h"
#include "scenes/details/card_info_look.h"
#include "scenes/details/text_well.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr int MostOptions = 4;

TextStyle Centred(TextStyle style) { return parts::Aligned(style, Align::Centre); }

void AddCard(Node& box, CardSkillMenu& menu) {
  menu.cardUI = parts::CardFace(box, {33, 111}, 176);
  menu.cardInfoUI = box.Add<CardInfoUI>();
  menu.cardInfoUI->txtLevel = parts::Text(box, {.at = {33, 363}, .size = {176, 28}, .style = Centred(parts::Body(18))});
  menu.cardInfoUI->txtRarity = parts::RarityTag(box, {66, 394});
  menu.cardAttributeUI = AddAttributeIcons(box, {121, 452});
  menu.cardSkillUI = box.Add<CardSkillInfoUI>(CardSkillTexts::Describe);
  menu.cardSkillUI->txtDesc = AddTextWell(box, {.at = {253, 99}, .size = {470, 86}});
}

CardSkillUpgradeSelection& AddOption(Node& box, CardUpgradeUI& upgrades, int option) {
  Node& paper = parts::Paper(box, {.at = {253, 228 + 62 * static_cast<float>(option)}, .size = {470, 57}});
  Node& well = parts::Slate(paper, {.at = {11, 11}, .size = {92, 34}});
  auto& row = paper.Add<CardSkillUpgradeSelection>();
  row.txtLevel = parts::Text(well, {.size = {92, 34}, .style = Centred(parts::Body(16))});
  row.txtDesc = parts::Text(paper, {.at = {115, 0}, .size = {244, 53}, .style = parts::Body(17, tint::Ink)});
  row.btnUpgrade = parts::Button(paper, {.at = {367, 10},
                                         .size = {92, 36},
                                         .text = parts::Fixed("+1"),
                                         .onClick = Bind(upgrades, &CardUpgradeUI::SkillUpgradeClicked, option)});
  return row;
}

// Stands in the place of the options and of their reset.
Node& AddNoOptions(Node& box) {
  Node& paper = parts::Paper(box, {.at = {253, 228}, .size = {470, 339}});
  parts::Standing(paper, {.id = CardId::FrdNerd, .at = {235, 196}, .scale = 0.8f});
  parts::Text(paper, {.at = {24, 216},
                      .size = {422, 110},
                      .text = "Generic/g_no_skill_help",
                      .style = Centred(parts::Reading(tint::Ink))});
  return paper;
}

void AddReset(Node& box, CardSkillMenu& menu, CardUpgradeUI& upgrades) {
  Node& reset = parts::Slate(box, {.at = {25, 489}, .size = {696, 78}});
  parts::Icon(reset, {20, 23}, 32, "icon/ui/undo");
  parts::Text(reset, {.at = {68, 0}, .size = {390, 78}, .text = "Generic/g_reset_points", .style = parts::Body(17)});
  const parts::PriceButtonParts button =
      parts::PriceButton(reset, {.at = {472, 15},
                                 .size = {208, 48},
                                 .text = "Generic/g_reset",
                                 .icon = "icon/currencies/gems",
                                 .colour = Paint::Coral,
                                 .onClick = Bind(upgrades, &CardUpgradeUI::ResetThisCardSkillUpgrade)});
  menu.refSkillReset = reset;
  menu.btnSkillUpgradeReset = button.button;
  menu.txtSkillUpgradeResetCost = button.price;
}

}  // namespace

StandardUI& hub::BuildSkillPoints(Node& scene, CardUpgradeUI& upgrades) {
  auto [ui, box] = parts::AddDialog(scene, {.title = "Generic/g_skillpoints", .size = {744, 592}});
  auto& menu = box.Add<CardSkillMenu>(upgrades);
  AddCard(box, menu);
  menu.txtHeading = parts::Text(box, {.at = {253, 190}, .size = {310, 34}, .style = parts::Title(20)});
  Node& left = parts::Slate(box, {.at = {567, 190}, .size = {156, 32}});
  menu.txtSkillPointsLeft = parts::Text(left, {.size = left.size, .style = Centred(parts::Body(16, tint::Enough))});
  for (int i = 0; i < MostOptions; ++i) menu.cardSkillUpgradeSelections.emplace_back(AddOption(box, upgrades, i));
  menu.refNoOptions = AddNoOptions(box);
  AddReset(box, menu, upgrades);
  return ui;
}
