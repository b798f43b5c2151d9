#include "scenes/progress/prestige_popup.h"

#include "core/animated/incrementing_number_text.h"
#include "core/shell/audio_manager.h"
#include "core/shell/game_constants.h"
#include "core/shell/wx_localization.h"
#include "core/ui/standard_ui_controller.h"
#include "engine/base/format.h"
#include "meta/progress/prestige.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float SuccessSeconds = 3;
constexpr float RowHeight = 42;
constexpr Rect Sum{27, 222, 426, 2 * RowHeight + 6};

class PrestigePopup : public StandardUI {
 public:
  explicit PrestigePopup(EndlessGameplay& m) : mode(m) {}

  void Awake() override {
    mode->RewardChanged.Add(Bind(*this, &PrestigePopup::Refresh));
    Refresh();
  }

  void Confirm() {
    const std::optional<int> ideas = PayPrestige(*mode);
    if (!ideas) return;
    OnClosed();
    StandardUIController::Instance()->SetDisabledUntilSceneSwitched();
    if (*ideas == 0) return mode->OnPrestigeActivated();
    StartRoutine(ShowSuccess(*ideas));
  }

  struct Parts {
    Ref<Label> total, stages, stagesBonus, extraBonus;
    Ref<Node> sum, extraRow;
    Ref<Node> success;
    Ref<IncrementingNumberText> paid;
  };
  Parts parts;

 private:
  void Refresh() {
    const EndlessReward& reward = mode->CurrentReward();
    parts.total->SetText(std::to_string(reward.GetTotalRewardWithExtra()));
    parts.stages->SetText(Format(WxLocalization::GetValue("Battle/stages_cleared"), reward.CompletedStages()));
    parts.stagesBonus->SetText(Format("+ {0}", reward.GetTotalReward()));
    parts.extraBonus->SetText(Format("+ {0}", reward.GetExtraPrestigesReward()));
    const bool hasExtra = reward.HasExtraPrestigesReward();
    parts.extraRow->SetShown(hasExtra);
    const float missing = hasExtra ? 0 : RowHeight;
    parts.sum->SetBox({Sum.x, Sum.y + missing / 2, Sum.w, Sum.h - missing});
  }

  Routine ShowSuccess(int ideas) {
    parts.success->Show();
    parts.paid->SetText(ideas, Number::LerpMode::EaseOutQuadratic);
    AudioManager::Play(AudioId::SFX_Reward_Sound);
    co_await Seconds(SuccessSeconds);
    mode->OnPrestigeActivated();
  }

  Ref<EndlessGameplay> mode;
};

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

void AddSum(Node& box, PrestigePopup::Parts& view) {
  Node& paper = parts::Paper(box, {.at = Sum.Position(), .size = Sum.Size()});
  view.sum = paper;
  const SumRow stages = AddSumRow(paper, {});
  view.stages = stages.name;
  view.stagesBonus = stages.count;
  Node& extra = paper.AddChild("extra");
  extra.position = {0, RowHeight};
  parts::Rule(extra, {14, 0}, Sum.w - 28);
  view.extraBonus = AddSumRow(extra, "Battle/prestige_medal").count;
  view.extraRow = extra;
}

void AddSuccess(Node& holder, PrestigePopup::Parts& view) {
  Node& box = parts::Dialog(
      holder, {.title = "Battle/prestige", .size = {480, 400}, .awning = Paint::Sun, .isClosable = false});
  view.success = box;
  Node& picture = parts::PrizeView(box, {.at = {27, 92}, .size = {426, 214}});
  parts::Icon(picture, {54, 38}, 130, std::string(GameConstants::IdeaIcon));
  Label& count = parts::Text(picture, {.at = {190, 48}, .size = {190, 110}, .style = parts::OnFace(72)});
  view.paid = count.node.Add<IncrementingNumberText>(CountSeconds{.defaultDuration = 1});
  view.paid->SetDirectText(0);
  parts::Text(box, {.at = {30, 322},
                    .size = {420, 44},
                    .text = "Battle/prestige_paid",
                    .style = parts::Aligned(parts::Body(), Align::Centre)});
}

}  // namespace

StandardUI& BuildPrestigePopup(Node& scene, EndlessGameplay& mode) {
  auto [popup, box] =
      parts::AddDialog<PrestigePopup>(scene, {.title = "Battle/prestige", .awning = Paint::Coral}, mode);
  Node& picture = parts::PrizeView(box, {.at = {27, 92}, .size = {426, 116}});
  parts::Icon(picture, {64, 6}, 100, "icon/ui/prestige");
  parts::Icon(picture, {186, 20}, 72, std::string(GameConstants::IdeaIcon));
  popup.parts.total = parts::Text(
      picture, {.at = {258, 15}, .size = {150, 80}, .style = parts::Aligned(parts::OnFace(48), Align::Left)});
  AddSum(box, popup.parts);
  parts::Text(box, {.at = {30, 326},
                    .size = {420, 60},
                    .text = "Battle/prestige_means",
                    .style = parts::Aligned(parts::Reading(), Align::Centre)});
  parts::Button(box, {.at = {110, 396},
                      .size = {260, 68},
                      .text = "Battle/start_anew",
                      .colour = Paint::Sun,
                      .onClick = Bind(popup, &PrestigePopup::Confirm)});
  AddSuccess(popup.node, popup.parts);
  return popup;
}
