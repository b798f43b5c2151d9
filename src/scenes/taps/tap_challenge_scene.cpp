#include "board/sides/player_deck.h"
#include "core/animated/incrementing_number_text.h"
#include "core/animated/incrementing_text.h"
#include "core/animated/motion.h"
#include "core/dialogs/default_button.h"
#include "core/dialogs/pop_up.h"
#include "core/texts/wx_localization.h"
#include "core/ui/layers.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "engine/tables/table.h"
#include "engine/widgets/stack.h"
#include "meta/progress/career_stats_manager.h"
#include "modes/challenges/challenge_end.h"
#include "modes/hud/auto_ui.h"
#include "modes/tap_challenge/tap_challenge.h"
#include "modes/tap_challenge/tap_challenge_helper.h"
#include "modes/tap_challenge/tap_challenge_intro.h"
#include "modes/tap_challenge/tap_challenge_meters.h"
#include "modes/tap_challenge/tap_challenge_score.h"
#include "records/ids/card_ids.h"
#include "research/challenges/custom_tap_challenge.h"
#include "scenes/battle/battle_scene.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"
#include "scenes/scene_builders.h"
#include "scenes/shell/backdrop.h"

namespace {

void AddIntro(Node& screen, TapChallenge& mode) {
  constexpr Vec2 Size{440, 210};
  Node& banner = parts::Panel(screen, {.at = {420, 220}, .size = Size});
  banner.Hide();
  banner.takesPointer = false;
  banner.Add<PopUp>();
  parts::Awning(banner, Paint::Sky).position = {0, -2};
  Label& title = parts::Text(
      banner, {.at = {20, 40}, .size = {400, 44}, .style = parts::Aligned(parts::Title(28), Align::Centre)});
  parts::Text(banner, {.at = {20, 84},
                       .size = {400, 28},
                       .text = "Taps/how_to",
                       .style = parts::Aligned(parts::Body(18, tint::OnPlum), Align::Centre)});
  Label& count = parts::Disc(banner, {Size.x / 2, 156}, parts::DiscSize::Large, Paint::Sun);
  auto& intro = screen.Add<TapChallengeIntro>(
      TapChallengeIntro::Parts{mode, banner, title, count, count.node.Parent()->Add<Bump>()});
  mode.Prepared.Add(Bind(intro, &TapChallengeIntro::Show));
}

template <class Meter>
Node& AddMeter(Node& row, TapChallenge& mode, const std::string& icon, const parts::Words& unit) {
  Node& panel = parts::Panel(row, {.size = {248, 74}});
  panel.Hide();
  panel.takesPointer = false;
  parts::Icon(panel, {18, 10}, 50, icon);
  Label& value = parts::Text(panel, {.at = {72, 0},
                                     .size = {82, 68},
                                     .text = parts::Fixed("0"),
                                     .style = parts::Aligned(parts::Title(30), Align::Centre)});
  const TextStyle style = parts::Paragraph(16, tint::OnPlum, Align::Left, 1.2f);
  parts::Text(panel, {.at = {162, 15}, .size = {80, 44}, .text = unit, .style = style});
  panel.Add<Meter>(mode, value);
  return panel;
}

// Rises and fades as soon as it is shown.
class FlyUp : public TweenObject {
 public:
  void OnShown() override {
    const auto step = [this](float y, float progress) {
      node.position.y = y;
      node.alpha = std::min(1.f, 3 * (1 - progress));
    };
    const float from = node.position.y;
    World::Get().tweens.Start(*this, tweenKey,
                              Tween<float>{.from = from, .to = from - 40, .seconds = 2.7f, .step = step});
  }
};

Node& AddLastHope(Node& screen) {
  TextStyle style = parts::OnFace(26);
  style.colour = Colour(0xFFE68C);
  const std::string words = Format(WxLocalization::GetValue("Taps/last_hope"), TapChallengeHelper::LHChanceMultiplier);
  Node& text =
      parts::Text(screen, {.at = {340, 582}, .size = {600, 36}, .text = parts::Fixed(words), .style = style}).node;
  text.Hide();
  text.Add<FlyUp>();
  return text;
}

TapChallengeHelper& AddPerks(Node& screen, TapChallenge& mode) {
  auto& helper = screen.Add<TapChallengeHelper>(mode);
  Node& row = screen.AddChild("meters");
  row.SetBox({388, 640, 504, 74});
  helper.tapChallengeTimerCountdown =
      AddMeter<TapChallengeTimerCountdown>(row, mode, "icon/ui/stopwatch", "Taps/seconds_left");
  helper.tapChallengeTPMUi = AddMeter<TapChallengeTPMUi>(row, mode, "icon/ui/pointing-hand", "Taps/taps_a_minute");
  row.Add<Stack>(Axis::Row, StackRules{.gap = 8, .along = Side::Middle});
  helper.lhVisual = AddLastHope(screen);
  return helper;
}

Node& AddScoreLine(Node& box, int line, const std::string& icon, const parts::Words& name,
                   Colour colour = tint::White) {
  Node& paper = parts::Paper(box, {{27, 91 + 92 * static_cast<float>(line)}, {426, 84}});
  parts::Icon(paper, {16, 13}, 54, icon);
  parts::Text(paper, {.at = {83, 0}, .size = {124, 80}, .text = name, .style = parts::Body(18, tint::Ink)});
  Node& well = parts::Slate(paper, {.at = {211, 15}, .size = {200, 54}});
  return parts::Text(
             well, {.at = {8, 0}, .size = {184, 54}, .style = parts::Aligned(parts::Title(26, colour), Align::Centre)})
      .node;
}

void AddEnd(Node& root, TapChallenge& mode) {
  Node& holder = root.AddChild("end");
  holder.order = layer::Dialogs;
  auto& end = holder.Add<ChallengeEnd>();
  auto& score = holder.Add<TapChallengeScore>();
  Node& box = parts::Dialog(holder, {.isClosable = false});
  score.title = box.GetInChildren<Label>();
  for (const float x : {80.f, 400.f}) parts::Standing(box, {CardId::NeuPizzaBoy, {x, 0}, 0.5f, x > box.size.x / 2});
  score.scoreText = AddScoreLine(box, 0, "icon/ui/damage", "Taps/damage").Add<IncrementingNumberText>();
  score.rewardText =
      AddScoreLine(box, 1, std::string(GameConstants::StoneIcon), "Taps/stones", tint::Enough).Add<IncrementingText>();
  score.playerTapsText = AddScoreLine(box, 2, "icon/ui/pointing-hand", "Taps/door").Add<IncrementingText>();
  score.continueButton = parts::Button(box, {.at = {110, 389},
                                             .size = {260, 68},
                                             .text = "Generic/g_continue",
                                             .onClick = Bind(end, &ChallengeEnd::LoseContinue)})
                             .node;
  score.continueButton->Add<PopUp>();
  score.continueButton->Add<DefaultButton>();
  end.loseUI = box;
  mode.challengeEnd = end;
  mode.finalScore = score;
}

}  // namespace

void BuildTapChallenge(Node& root) {
  BattleFields fields = ReadBattleFields(ReadAsOneRow("modes/tap_challenge.json")[0]);
  fields.leaveQuestion = "Taps/leave_question";
  fields.scene.autoCardsAtFirst = 0;  // Whatever the table says: there is no deck to draw from.
  const BattleScene<TapChallenge> scene = BuildBattle<TapChallenge>(root, fields);
  TapChallenge& mode = scene.mode;
  if (!TapChallenges().empty()) mode.debugWaveData = &TapChallenges().front().customData;
  mode.Scored.Add(Bind(*CareerStatsManager::Instance(), &CareerStatsManager::CompleteTapChallenge));
  mode.disableShowCardInfo = true;
  scene.battlefield.deck.deckRoot->Hide();

  Node& screen = root.AddChild("tap challenge");
  screen.order = order::Screen;
  AddIntro(screen, mode);
  mode.tapChallengeHelper = AddPerks(screen, mode);
  AddEnd(root, mode);
}
