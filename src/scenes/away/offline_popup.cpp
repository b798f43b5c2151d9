#include "scenes/away/offline_popup.h"

#include "core/animated/incrementing_number_text.h"
#include "core/dialogs/default_button.h"
#include "meta/away/offline_reward.h"
#include "meta/missions/screens/daily_mission_ui.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

void AddBrains(Node& box, OfflineReward& reward) {
  constexpr const char* Brain = "icon/currencies/brains";
  Node& view = parts::PrizeView(box, {.at = {26, 87}, .size = {428, 148}});
  parts::Icon(view, {58, 28}, 92, Brain);
  parts::Icon(view, {22, 66}, 54, Brain);
  parts::Icon(view, {136, 78}, 42, Brain);
  Label& count = parts::Text(view, {.at = {182, 40}, .size = {232, 68}, .style = parts::OnFace(44)});
  reward.txtBrainsValue = count.node.Add<IncrementingNumberText>();
}

void AddWay(Node& box, OfflineReward& reward) {
  reward.txtStagesValue =
      parts::Text(box, {.at = {104, 244}, .size = {272, 28}, .style = parts::Aligned(parts::Title(17), Align::Centre)});
  parts::Bar(box, {.at = {96, 272}, .size = {288, 20}, .value = 1});
  reward.txtStagesFrom = parts::Disc(box, {72, 282}, parts::DiscSize::Large, Paint::Lilac);
  reward.txtStagesTo = parts::Disc(box, {408, 282}, parts::DiscSize::Large, Paint::Sun);
  reward.txtStagesFrom->style = reward.txtStagesTo->style = parts::OnFace(20);
}

// The lower one may come a moment later.
void AddButtons(Node& box, OfflineReward& reward) {
  parts::Button(box, {.at = {110, 333},
                      .size = {260, 68},
                      .text = "Generic/g_gift_collect",
                      .onClick = Bind(reward, &OfflineReward::ReceiveRewards),
                      .sound = AudioId::Undefined})  // Collecting has one.
      .node.Add<DefaultButton>();
  reward.receiveWithAds = parts::Button(box, {.at = {110, 417},
                                              .size = {260, 48},
                                              .text = "Away/double",
                                              .icon = "icon/ui/clip",
                                              .onClick = Bind(reward, &OfflineReward::ReceiveRewardsWithAds)})
                              .node;
}

}  // namespace

void AddOfflineReward(const EndlessScene& scene) {
  auto [reward, box] = parts::AddDialog<OfflineReward>(
      scene.root, {.title = "Away/title", .awning = Paint::Leaf, .isClosable = false}, scene.mode);
  AddBrains(box, reward);
  AddWay(box, reward);
  AddButtons(box, reward);
  reward.dailyMissionUI = scene.root.GetInChildren<DailyMissionUI>();
  scene.mode.CameBack.Add([popup = Ref<OfflineReward>(reward)](const SavedEndlessRun& run) {
    popup->UpdateCurrentReward(run.board, run.game);
  });
}
