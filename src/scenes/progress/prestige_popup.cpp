#include "scenes/progress/prestige_popup.h"

#include "core/animated/incrementing_number_text.h"
#include "core/constants/game_constants.h"
#include "meta/prestige/prestige_popup.h"
#include "meta/prestige/prestige_ui.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float RowHeight = 42;
constexpr Rect Sum{27, 222, 426, 2 * RowHeight + 6};

struct SumRow {
  Label& name;
  Label& count;
};
SumRow AddSumRow(Node& row, const parts::Words& name) {
  constexpr float Margin = 18, CountWidth = 110;
  return {parts::Text(row, {.at = {Margin, 0},
                            .size = {Sum.w - 2 * Margin - CountWidth, RowHeight},
                            .text = name,
                            .style = parts::Body(17, tint::Ink)}),
          parts::Text(row, {.at = {Sum.w - Margin - CountWidth, 0},
                            .size = {CountWidth, RowHeight},
                            .style = parts::Aligned(parts::Title(18, tint::Ink), Align::Right)})};
}

void AddSum(Node& box, PrestigePopup& popup) {
  Node& paper = parts::Paper(box, {.at = Sum.Position(), .size = Sum.Size()});
  popup.sum = paper;
  popup.sumOfTwoRows = Sum;
  popup.sumOfOneRow = {Sum.x, Sum.y + RowHeight / 2, Sum.w, Sum.h - RowHeight};
  const SumRow stages = AddSumRow(paper, {});
  popup.completedStages = stages.name;
  popup.completedStagesBonus = stages.count;
  Node& extra = paper.AddChild("extra");
  extra.position = {0, RowHeight};
  parts::Rule(extra, {14, 0}, Sum.w - 28);
  popup.bonusPrestiges = AddSumRow(extra, "Battle/prestige_medal").count;
  popup.bonusPrestigesLabel = extra;
}

void AddSuccess(Node& holder, PrestigeUI& page) {
  Node& box = parts::Dialog(
      holder, {.title = "Battle/prestige", .size = {480, 400}, .awning = Paint::Sun, .isClosable = false});
  page.refPrestigeSuccess = box;
  Node& picture = parts::PrizeView(box, {.at = {27, 92}, .size = {426, 214}});
  parts::Icon(picture, {157, 12}, 112, std::string(GameConstants::IdeaIcon));
  Label& count = parts::Text(picture, {.at = {20, 122}, .size = {386, 84}, .style = parts::OnFace(60)});
  page.txtPrestigeRewardCount = count.node.Add<IncrementingNumberText>(CountSeconds{.defaultDuration = 1});
  page.txtPrestigeRewardCount->SetDirectText(0);
  parts::Text(box, {.at = {30, 322},
                    .size = {420, 44},
                    .text = "Battle/prestige_paid",
                    .style = parts::Aligned(parts::Body(), Align::Centre)});
}

}  // namespace

void BuildPrestigeDialogs(Node& scene, PrestigeUI& page) {
  auto [popup, box] = parts::AddDialog<PrestigePopup>(scene, {.title = "Battle/prestige", .awning = Paint::Coral});
  Node& picture = parts::PrizeView(box, {.at = {27, 92}, .size = {426, 116}});
  parts::Icon(picture, {44, 6}, 100, "icon/ui/prestige");
  parts::Icon(picture, {166, 20}, 72, std::string(GameConstants::IdeaIcon));
  popup.totalReward = parts::Text(
      picture, {.at = {238, 15}, .size = {178, 80}, .style = parts::Aligned(parts::OnFace(48), Align::Left)});
  Node& warning = parts::Slate(box, {.at = {90, 194}, .size = {300, 32}});
  parts::Text(warning, {.size = warning.size,
                        .text = "Battle/prestige_pays_nothing",
                        .style = parts::Aligned(parts::Body(17, tint::TooFew), Align::Centre)});
  popup.nothingToGain = warning;
  AddSum(box, popup);
  popup.txtConsequences =
      parts::Text(box, {.at = {30, 326}, .size = {420, 60}, .style = parts::Aligned(parts::Reading(), Align::Centre)});
  popup.btnConfirm = parts::Button(box, {.at = {110, 396},
                                         .size = {260, 68},
                                         .text = "Battle/start_anew",
                                         .colour = Paint::Coral,
                                         .onClick = Bind(popup, &PrestigePopup::Confirm)});
  popup.Confirmed.Add(Bind(page, &PrestigeUI::Prestige));
  page.popup = popup;
  AddSuccess(popup.node, page);
}
