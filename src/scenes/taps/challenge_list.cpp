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
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"
#include "scenes/taps/taps.h"

namespace {

using namespace parts;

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
    for (size_t i = 0; i < count; ++i, x += Apart) Standing(dummies, {places[i].id, {x, 122}, 0.48f});
  });
}

void AddLock(TapChallengeSelection& slot) {
  Node& cover = Scenery(slot.node, "ui/round", {0, 0, SlotSize.x, SlotSize.y});
  cover.Get<Image>()->look.tint = tint::Ink.WithAlpha(0.5f);
  Node& well = Slate(cover, {.at = {258, 62}, .size = {544, 84}});
  Icon(well, {18, 16}, 52, "icon/ui/lock");
  slot.lockMessage = CentredText(well, {.at = {87, 4}, .size = {440, 76}, .style = Reading()});
  slot.lockObject = cover;
}

TapChallengeSelection& AddSlot(Node& page, Vec2 at) {
  Node& card = LeafCard(page, {at, SlotSize});
  auto& slot = card.Add<TapChallengeSelection>();
  Node& view = View(card, {.at = {13, 13}, .size = {230, 134}, .scenery = "scenery/lawn", .shift = {120, 10}});
  slot.showPicture = [&view](const SO_CustomWaveData& challenge) { ShowPicture(view, challenge); };
  slot.titleText = Text(card, {.at = {263, 20}, .size = {380, 38}, .style = Title(26, tint::Ink)});
  slot.descriptionText = Text(card, {.at = {263, 62}, .size = {372, 80}, .style = Reading(tint::OnPaper)});
  slot.startButton = parts::Button(card, {.at = {651, 71},
                                          .size = {150, 48},
                                          .text = "Generic/g_start",
                                          .onClick = Bind(slot, &TapChallengeSelection::ClickThis)})
                         .node;
  AddLock(slot);
  return slot;
}

void AddPageTurner(TapChallengeUi& ui) {
  const PageTurnerParts turner = PageTurner(
      ui.node, {.middle = {429, 558},
                .onTurn = BackOrOn(Bind(ui, &TapChallengeUi::PreviousPage), Bind(ui, &TapChallengeUi::NextPage)),
                .labelWidth = 120,
                .colour = tint::Ink});
  ui.showPage = [turner](const Pager& page, size_t count) {
    turner.Show(page, count);
    turner.left.node.SetShown(page.HasPrevious());
    turner.right.node.SetShown(page.HasNext(count));
  };
}

Node& AddSidePanel(Node& page, float top, float height, const Words& title) {
  Node& panel = Panel(page, {.at = {SideX, top}, .size = {SideWidth, height}});
  Text(panel, {.at = {23, 15}, .size = {330, 34}, .text = title, .style = Title(22)});
  return panel;
}

void AddTries(TapChallengeUi& ui) {
  Node& panel = AddSidePanel(ui.node, 19, 196, "Taps/tries");
  auto& tries = panel.Add<TapChallengeTriesRefreshUi>();
  ui.triesRow = panel.AddChild("targets");
  for (int i = 0; i < TapChallengeUpgradeController::TapChallengeMaxTriesHold; ++i) {
    tries.targets.emplace_back(Icon(*ui.triesRow, {29 + 74 * static_cast<float>(i), 61}, 64, "icon/ui/taps"));
  }
  ui.watchAdsOnlyButton = parts::Button(panel, {.at = {23, 68},
                                                .size = {218, 48},
                                                .text = "Taps/watch",
                                                .icon = "icon/ui/clip",
                                                .onClick = Bind(ui, &TapChallengeUi::WatchAdsReduceTime)})
                              .node;
  Node& count = Slate(panel, {.at = {253, 61}, .size = {104, 64}});
  tries.triesText = Text(count, {.size = count.size, .style = Aligned(Title(22), Align::Centre)});
  Node& wait = Slate(panel, {.at = {23, 137}, .size = {334, 40}});
  Text(wait, {.at = {19, 0}, .size = {180, 40}, .text = "Taps/next_try", .style = Body(17)});
  tries.timeText = Text(wait, {.at = {209, 0}, .size = {110, 40}, .style = Aligned(Title(20), Align::Right)});
  ui.spsTimer = tries.timeText->node;
}

void AddClipOffer(TapChallengeUi& ui, Node& scene) {
  auto [dialog, box] = AddDialog(scene, {.title = "Taps/clip_title", .size = {480, 440}});
  Node& view = PrizeView(box, {.at = {28, 90}, .size = {424, 140}});
  Icon(view, {100, 19}, 96, "icon/ui/hourglass");
  Icon(view, {222, 19}, 96, "icon/ui/taps");
  ui.adsText = CentredText(box, {.at = {40, 238}, .size = {400, 96}, .style = Aligned(Reading(), Align::Centre)});
  Answers(box, {.at = {28, 342},
                .leave = "Taps/clip_decline",
                .onLeave = Bind(dialog, &StandardUI::OnClosed),
                .goOn = "Taps/clip_watch",
                .onGoOn = Bind(ui, &TapChallengeUi::WatchAds)});
  ui.adsRoot = dialog;
}

void AddHighScore(Node& page) {
  Node& panel = AddSidePanel(page, 229, 352, "Taps/high_score");
  auto& ui = panel.Add<TapMilestoneUi>();
  auto& milestones = panel.Add<TapChallengeMilestoneController>();
  milestones.refMilestoneUI = ui;
  milestones.Claimed.Add(Bind(*CareerStatsManager::Instance(), &CareerStatsManager::UpdateClaimedTapChallengeScore));

  Node& view = PrizeView(panel, {.at = {23, 59}, .size = {330, 132}});
  Node& item = view.AddChild("reward");
  item.size = view.size;
  ui.itemParent = item;
  ui.canClaimEffect = item.Add<Beckon>(1.12f);
  ui.iconImage = Icon(item, {78, 21}, 84, {});
  ui.txtCount = Text(item, {.at = {168, 54}, .size = {130, 48}, .style = Aligned(OnFace(34), Align::Left)});
  ui.finalItemIndicator = Icon(view, {120, 21}, 84, "icon/ui/tick").node;
  ui.txtNextStage = Text(panel, {.at = {23, 198}, .size = {330, 28}, .style = Aligned(Body(17), Align::Centre)});
  ui.sliderProgress = Bar(panel, {.at = {23, 232}, .size = {330, 24}, .colour = Paint::Sun});
  ui.txtCurrentStage = Text(panel, {.at = {23, 231}, .size = {330, 24}, .style = OnFace(16)});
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
