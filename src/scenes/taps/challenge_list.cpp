#include <algorithm>

#include "core/animated/motion.h"
#include "meta/progress/career_stats_manager.h"
#include "modes/battle/world_progress.h"
#include "modes/challenges/custom_wave_data.h"
#include "research/challenges/tap_challenge_milestone_controller.h"
#include "research/challenges/tap_challenge_selection.h"
#include "research/challenges/tap_challenge_tries_refresh_ui.h"
#include "research/challenges/tap_challenge_ui.h"
#include "research/challenges/tap_milestone_ui.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"
#include "scenes/taps/taps.h"

namespace {

constexpr int SlotsPerPage = 3;
constexpr Vec2 SlotSize{820, 162};
constexpr float SlotStep = 172, SideX = 855, SideWidth = 376;

// Its world, with the first of its dummies.
void ShowPicture(Node& view, const SO_CustomWaveData& challenge) {
  constexpr size_t MostFigures = 3;
  constexpr float Apart = 68;
  view.Children().front()->Get<Image>()->SetPicture(
      SO_WorldProgress::Instance().GetWorldData(challenge.data.worldId).normal.picture);
  if (Node* before = view.FindChild("dummies")) before->Destroy();
  const auto& places = challenge.data.waves.front().cardPlacements;
  const size_t count = std::min(MostFigures, places.size());
  view.Build("dummies", [&](Node& dummies) {
    float x = (view.size.x - Apart * static_cast<float>(count - 1)) / 2;
    for (size_t i = 0; i < count; ++i, x += Apart) parts::Standing(dummies, {places[i].id, {x, 122}, 0.48f});
  });
}

void AddLock(TapChallengeSelection& slot) {
  Node& cover = parts::AddBox(slot.node, {0, 0, SlotSize.x, SlotSize.y}, "ui/round", tint::Ink.WithAlpha(0.5f));
  Node& well = parts::Slate(cover, {.at = {258, 62}, .size = {544, 84}});
  parts::Icon(well, {18, 16}, 52, "icon/ui/lock");
  slot.lockMessage = parts::CentredText(well, {.at = {87, 4}, .size = {440, 76}, .style = parts::Reading()});
  slot.lockObject = cover;
}

TapChallengeSelection& AddSlot(Node& page, Vec2 at) {
  Node& card = parts::LeafCard(page, {at, SlotSize});
  auto& slot = card.Add<TapChallengeSelection>();
  Node& view = parts::View(card, {.at = {13, 13}, .size = {230, 134}, .scenery = "scenery/lawn", .shift = {120, 10}});
  slot.showPicture = [&view](const SO_CustomWaveData& challenge) { ShowPicture(view, challenge); };
  slot.titleText = parts::Text(card, {.at = {263, 20}, .size = {380, 38}, .style = parts::Title(26, tint::Ink)});
  slot.descriptionText =
      parts::Text(card, {.at = {263, 62}, .size = {372, 80}, .style = parts::Reading(tint::OnPaper)});
  slot.startButton = parts::Button(card, {.at = {651, 71},
                                          .size = {150, 48},
                                          .text = "Generic/g_start",
                                          .onClick = Bind(slot, &TapChallengeSelection::ClickThis)})
                         .node;
  AddLock(slot);
  return slot;
}

void AddPageTurner(TapChallengeUi& ui) {
  const PageArrows turner = parts::PageTurner(
      ui.node, {.middle = {429, 558},
                .onTurn = parts::BackOrOn(Bind(ui, &TapChallengeUi::PreviousPage), Bind(ui, &TapChallengeUi::NextPage)),
                .labelWidth = 120,
                .colour = tint::Ink});
  ui.showPage = [turner](const Pager& page, size_t count) { turner.Show(page, count); };
}

Node& AddSidePanel(Node& page, float top, float height, const parts::Words& title) {
  Node& panel = parts::Panel(page, {.at = {SideX, top}, .size = {SideWidth, height}});
  parts::Text(panel, {.at = {23, 15}, .size = {330, 34}, .text = title, .style = parts::Title(22)});
  return panel;
}

void AddTries(TapChallengeUi& ui) {
  Node& panel = AddSidePanel(ui.node, 19, 196, "Taps/tries");
  auto& tries = panel.Add<TapChallengeTriesRefreshUi>();
  ui.triesRow = panel.AddChild("targets");
  for (int i = 0; i < TapChallengeUpgradeController::TapChallengeMaxTriesHold; ++i) {
    tries.targets.emplace_back(parts::Icon(*ui.triesRow, {29 + 74 * static_cast<float>(i), 61}, 64, "icon/ui/taps"));
  }
  ui.watchAdsOnlyButton = parts::Button(panel, {.at = {23, 68},
                                                .size = {218, 48},
                                                .text = "Taps/watch",
                                                .icon = "icon/ui/clip",
                                                .onClick = Bind(ui, &TapChallengeUi::WatchAdsReduceTime)})
                              .node;
  Node& count = parts::Slate(panel, {.at = {253, 61}, .size = {104, 64}});
  tries.triesText = parts::Text(count, {.size = count.size, .style = parts::Aligned(parts::Title(22), Align::Centre)});
  Node& wait = parts::Slate(panel, {.at = {23, 137}, .size = {334, 40}});
  tries.captionText = parts::Text(wait, {.at = {19, 0}, .size = {180, 40}, .style = parts::Body(17)});
  tries.timeText =
      parts::Text(wait, {.at = {209, 0}, .size = {110, 40}, .style = parts::Aligned(parts::Title(20), Align::Right)});
  ui.spsTimer = tries.timeText->node;
}

void AddClipOffer(TapChallengeUi& ui, Node& scene) {
  auto [dialog, box] = parts::AddDialog(scene, {.title = "Taps/clip_title", .size = {480, 440}});
  Node& view = parts::PrizeView(box, {.at = {28, 90}, .size = {424, 140}});
  parts::Icon(view, {100, 19}, 96, "icon/ui/hourglass");
  parts::Icon(view, {222, 19}, 96, "icon/ui/taps");
  ui.adsText = parts::CentredText(
      box, {.at = {40, 238}, .size = {400, 96}, .style = parts::Aligned(parts::Reading(), Align::Centre)});
  parts::Answers(box, {.at = {28, 342},
                       .leave = "Taps/clip_decline",
                       .onLeave = Bind(dialog, &StandardUI::OnClosed),
                       .goOn = "Taps/clip_watch",
                       .onGoOn = Bind(ui, &TapChallengeUi::WatchAds),
                       .icon = "icon/ui/clip"});
  ui.adsRoot = dialog;
}

void AddHighScore(Node& page) {
  Node& panel = AddSidePanel(page, 229, 352, "Taps/high_score");
  auto& ui = panel.Add<TapMilestoneUi>();
  auto& milestones = panel.Add<TapChallengeMilestoneController>();
  milestones.refMilestoneUI = ui;
  milestones.Claimed.Add(Bind(*CareerStatsManager::Instance(), &CareerStatsManager::UpdateClaimedTapChallengeScore));

  Node& view = parts::PrizeView(panel, {.at = {23, 59}, .size = {330, 132}});
  Node& item = view.AddChild("reward");
  item.size = view.size;
  ui.itemParent = item;
  ui.canClaimEffect = item.Add<Beckon>(1.12f);
  ui.iconImage = parts::Icon(item, {78, 21}, 84, {});
  ui.txtCount =
      parts::Text(item, {.at = {168, 54}, .size = {130, 48}, .style = parts::Aligned(parts::OnFace(34), Align::Left)});
  ui.finalItemIndicator = parts::Icon(view, {120, 21}, 84, "icon/ui/tick").node;
  ui.txtNextStage =
      parts::Text(panel, {.at = {23, 198}, .size = {330, 28}, .style = parts::Aligned(parts::Body(17), Align::Centre)});
  ui.sliderProgress = parts::Bar(panel, {.at = {23, 232}, .size = {330, 24}, .colour = Paint::Sun});
  ui.txtCurrentStage = parts::Text(panel, {.at = {23, 231}, .size = {330, 24}, .style = parts::OnFace(16)});
  ui.claimRewardButton =
      parts::Button(panel, {.at = {23, 271},
                            .size = {330, 68},
                            .text = "Taps/claim",
                            .onClick = Bind(milestones, &TapChallengeMilestoneController::ClaimReward)});
}

}  // namespace

void BuildTapChallengeList(Node& page, Node& scene) {
  auto& ui = page.Add<TapChallengeUi>();
  for (int i = 0; i < SlotsPerPage; ++i)
    ui.selections.emplace_back(AddSlot(page, {19, 19 + SlotStep * static_cast<float>(i)}));
  AddPageTurner(ui);
  AddTries(ui);
  AddHighScore(page);
  AddClipOffer(ui, scene);
}
