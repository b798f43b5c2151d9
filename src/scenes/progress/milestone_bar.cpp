#include "scenes/progress/milestone_bar.h"

#include <algorithm>

#include "core/shell/wx_localization.h"
#include "data/player_data_controller.h"
#include "engine/base/format.h"
#include "meta/progress/milestones.h"
#include "records/ids/endless_constants.h"
#include "scenes/parts/parts.h"
#include "scenes/progress/milestone_reward.h"

namespace {

class MilestoneUI : public Component {
 public:
  struct Parts {
    Ref<Label> next, current;
    Ref<Slider> progress;
    Ref<Node> itemParent;
  };
  explicit MilestoneUI(Parts p) : parts(std::move(p)) {}

  void Awake() override {
    PlayerDataController& player = *PlayerDataController::Instance();
    player.RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &MilestoneUI::Refresh));
    Refresh(player.Data().maxEndlessIndex);
  }

 private:
  void Refresh(int bestIndex) {
    const int cleared = EndlessConstants::StageIndex(bestIndex);
    parts.current->SetText(Format(WxLocalization::GetValue("Battle/best_run"), cleared));
    const auto& all = Milestones();
    const auto next = std::ranges::upper_bound(all, cleared, {}, &MilestoneRewardData::stage);
    if (next == all.end()) return ShowEnd();
    parts.next->SetText(Format(WxLocalization::GetValue("Battle/clear_stage"), next->stage));
    parts.progress->SetQuietly(static_cast<float>(cleared) / static_cast<float>(next->stage));
    if (item) item->Destroy();
    item = AddMilestoneReward(*parts.itemParent, parts.itemParent->size * 0.5f, *next);
  }

  void ShowEnd() {
    parts.next->SetText(WxLocalization::GetValue("Battle/no_milestone_left"));
    parts.progress->SetQuietly(1);
    if (item) item->Destroy();
    constexpr float Size = 160;
    item =
        parts::Icon(*parts.itemParent, (parts.itemParent->size - Vec2{Size, Size}) * 0.5f, Size, "icon/ui/arena").node;
  }

  Parts parts;
  Ref<Node> item;
};

}  // namespace

void AddMilestoneBar(Node& block) {
  constexpr float Left = 28, Width = 524;
  Node& paper = parts::Paper(block, {.at = {15, 14}, .size = {898, 300}});
  MilestoneUI::Parts view;
  view.next = parts::Text(paper, {.at = {Left, 34}, .size = {Width, 40}, .style = parts::Title(28, tint::Ink)});
  view.current = parts::Text(paper, {.at = {Left, 76}, .size = {Width, 28}, .style = parts::Body(18, tint::OnPaper)});
  view.progress = parts::Bar(paper, {.at = {Left, 118}, .size = {Width, 34}, .colour = Paint::Sun});
  parts::Rule(paper, {Left, 184}, Width);
  parts::Text(paper, {.at = {Left, 200},
                      .size = {Width, 60},
                      .text = "Battle/milestones_stay",
                      .style = parts::Reading(tint::OnPaper)});
  view.itemParent = parts::PrizeView(paper, {.at = {580, 13}, .size = {304, 270}});
  paper.Add<MilestoneUI>(std::move(view));
}
