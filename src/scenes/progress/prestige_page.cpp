#include "scenes/progress/prestige_page.h"

#include "core/shell/game_constants.h"
#include "core/shell/wx_localization.h"
#include "core/ui/standard_ui.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/parts/parts.h"
#include "scenes/progress/milestone_bar.h"
#include "scenes/progress/prestige_popup.h"

namespace {

class PrestigeUI : public Component {
 public:
  PrestigeUI(EndlessGameplay& m, Label& t, Label& n) : mode(m), totalReward(t), note(n) {}

  void Awake() override {
    mode->RewardChanged.Add(Bind(*this, &PrestigeUI::Refresh));
    Refresh();
  }

 private:
  void Refresh() {
    const EndlessReward& reward = mode->CurrentReward();
    const int total = reward.GetTotalRewardWithExtra();
    totalReward->SetText(std::to_string(total));
    note->SetText(
        total > 0 ? Format(WxLocalization::GetValue("Battle/stages_cleared"), reward.CompletedStages())
                  : Format(WxLocalization::GetValue("Battle/stages_to_be_worth"), PrestigeRewardComposer::FirstStage));
  }

  Ref<EndlessGameplay> mode;
  Ref<Label> totalReward, note;
};

void AddWorth(Node& page, EndlessGameplay& mode, StandardUI& popup) {
  Node& block = parts::Panel(page, {.at = {12, 384}, .size = {316, 252}});
  Node& picture = parts::PrizeView(block, {.at = {14, 14}, .size = {288, 144}});
  parts::Icon(picture, {14, 18}, 90, "icon/ui/prestige");
  parts::Text(picture, {.at = {110, 8},
                        .size = {166, 28},
                        .text = "Battle/run_is_worth",
                        .style = parts::Aligned(parts::Body(16, tint::Ink), Align::Centre)});
  parts::Icon(picture, {116, 38}, 54, std::string(GameConstants::IdeaIcon));
  Label& total = parts::Text(
      picture, {.at = {170, 38}, .size = {108, 56}, .style = parts::Aligned(parts::OnFace(40), Align::Left)});
  Node& well = parts::Slate(picture, {.at = {106, 102}, .size = {170, 30}});
  Label& note = parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Body(14), Align::Centre)});
  parts::Button(block, {.at = {14, 168},
                        .size = {288, 68},
                        .text = "Battle/prestige",
                        .colour = Paint::Sun,
                        .onClick = Bind(popup, &StandardUI::OnOpened)});
  block.Add<PrestigeUI>(mode, total, note);
}

}  // namespace

void BuildPrestigePage(Node& page) {
  // The question and the payment outlive the page, which may be closed meanwhile.
  Node& scene = World::Get().SceneRoot();
  EndlessGameplay& mode = *scene.GetInChildren<EndlessGameplay>();
  AddWorth(page, mode, BuildPrestigePopup(scene, mode));
  AddMilestoneBar(parts::Panel(page, {.at = {340, 384}, .size = {928, 328}}));
}
