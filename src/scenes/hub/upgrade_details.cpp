#include "board/card/card_skill_texts.h"
#include "cards/upgrades/card_upgrade_details.h"
#include "records/ids/card_ids.h"
#include "scenes/details/text_well.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr Rect StepsBox{21, 139, 382, 196}, UpgradeBox{21, 401, 382, 68};

struct PriceWell {
  Label& text;
  Image& icon;
};
PriceWell AddPrice(Node& parent, float x, const char* icon, const char* name) {
  Node& slate = parts::Slate(parent, {.at = {x, 347}, .size = {186, 42}});
  Image& image = parts::Icon(slate, {12, 6}, 30, icon);
  parts::Text(slate, {.at = {46, 0}, .size = {50, 42}, .text = name, .style = parts::Body(15, tint::OnPlum)});
  Label& text =
      parts::Text(slate, {.at = {96, 0}, .size = {80, 42}, .style = parts::Aligned(parts::Title(17), Align::Right)});
  return {text, image};
}

Node& AddHint(Node& paper) {
  Node& hint = paper.AddChild("hint");
  parts::Standing(hint, {.id = CardId::FrdNerd, .at = {212, 330}, .scale = 0.9f});
  TextStyle style = parts::Aligned(parts::Reading(tint::OnPaper), Align::Centre);
  parts::Text(hint, {.at = {52, 350}, .size = {320, 90}, .text = "Generic/g_upgrade_help", .style = style});
  return hint;
}

CardInfoUI& AddNameAndLevel(Node& pane) {
  auto& info = pane.Add<CardInfoUI>();
  info.txtCharName = parts::Text(pane, {.at = {141, 20}, .size = {270, 40}, .style = parts::Title(24, tint::Ink)});
  info.txtLevel = parts::Text(pane, {.at = {141, 58}, .size = {270, 28}, .style = parts::Body(18, tint::Ink)});
  info.txtRarity = parts::RarityTag(pane, {141, 91});
  return info;
}

void AddButtons(Node& pane, CardUpgradeDetails& details, CardUpgradeUI& upgrades) {
  details.btnUpgrade = parts::Button(pane, {.at = UpgradeBox.Position(),
                                            .size = UpgradeBox.Size(),
                                            .text = "Generic/g_upgrade",
                                            .colour = Paint::Sun,
                                            .onClick = Bind(upgrades, &CardUpgradeUI::UpgradeThis)})
                           .node;
  const TextStyle missing = parts::Paragraph(16, tint::OnPaper, Align::Centre);
  details.txtMissing =
      parts::CentredText(pane, {.at = UpgradeBox.Position(), .size = UpgradeBox.Size(), .style = missing});
  Button& points = parts::Button(pane, {.at = {21, 481},
                                        .size = {382, 48},
                                        .text = "Generic/g_skillpoints",
                                        .colour = Paint::Sky,
                                        .onClick = Bind(upgrades, &CardUpgradeUI::ShowSkillMenu)});
  details.txtSkillPointsLeft = parts::GainBadge(points.node, {352, 5});
}

}  // namespace

void hub::BuildUpgradeDetails(CardUpgradeUI& upgrades) {
  Node& paper = parts::Paper(upgrades.node, {.at = {840, 66}, .size = {424, 552}});
  auto& details = paper.Add<CardUpgradeDetails>(upgrades, CardSkillTexts::GetDetailString);
  details.refHint = AddHint(paper);
  Node& pane = paper.AddChild("details");
  details.refUpgradeDetails = pane;
  details.imgCardIcon = parts::Thumbnail(pane, {21, 21}, 104);
  details.cardInfoUI = AddNameAndLevel(pane);
  details.txtUpgradeDetails = AddTextWell(pane, {.at = StepsBox.Position(), .size = StepsBox.Size()});
  details.txtCardCount = AddPrice(pane, 21, "icon/ui/decks", "Generic/g_copies").text;
  const PriceWell books = AddPrice(pane, 217, "icon/books/neutral", "Generic/g_books");
  details.txtUpgradeCost = books.text;
  details.imgUpgradeCostBook = books.icon;
  AddButtons(pane, details, upgrades);
}
