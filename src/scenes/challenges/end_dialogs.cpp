/*
 * Builds the two dialogs that end a challenge, one for a win and one for a loss, and connects them
 * to a single ChallengeEnd on the root. The fixed parts are made at once. What depends on the
 * fight, namely the figures on the roofs and the hint after a loss, is filled in when the mode
 * reports that a challenge is prepared. Rewards come later still, one by one, through the
 * addRewardItem callback.
 */
#include <algorithm>

#include "cards/catalogue/card_identity.h"
#include "core/dialogs/default_button.h"
#include "core/ui/layers.h"
#include "engine/widgets/stack.h"
#include "modes/challenges/boss_challenge.h"
#include "modes/challenges/challenge_end.h"
#include "modes/challenges/challenge_rewards_item_ui.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr Vec2 WonSize{616, 440}, LostSize{480, 360};

// Its object jumps for joy, again and again.
class Cheering : public Component {
 public:
  // The ground is read from the node at this moment, so the node must stand in its place before
  // the component is added.
  explicit Cheering(float offset) : time(offset), ground(node.position.y) {}
  void Update(float seconds) override {
    constexpr float Height = 14, Pace = 5;
    time += seconds;
    // The lower half of the sine is cut off, so a jump and a rest on the ground take turns, about
    // 0.63 seconds each. Up is towards smaller y, hence the minus.
    node.position.y = ground - Height * std::max(0.f, static_cast<float>(std::sin(time * Pace)));
  }

 private:
  double time;
  float ground;
};

struct EndDialog {
  Node& box;
  Node& roof;  // For who stands on it; its place is the middle of the ridge.
};

EndDialog AddEndDialog(Node& root, const parts::DialogFields& fields, Callback<> onContinue) {
  Node& box = parts::Dialog(root, fields);
  box.order = layer::Dialogs;
  // Lower than the dialog would be by itself, which gives headroom to the figures on the ridge.
  box.position.y += 56;
  Node& roof = box.AddChild("roof");
  roof.position = {fields.size.x / 2, 4};
  roof.MoveToIndex(1);  // Above the shade, behind the awning.
  constexpr Vec2 ButtonSize{260, 68};
  parts::Button(box, {.at = {(fields.size.x - ButtonSize.x) / 2, fields.size.y - 100},
                      .size = ButtonSize,
                      .text = "Generic/g_continue",
                      .onClick = std::move(onContinue)})
      .node.Add<DefaultButton>();
  return {box, roof};
}

// Friends first, the largest in the middle.
void AddWinners(Node& roof, Deck deck) {
  // Counted in steps from the middle: the first card gets 0, the next two 100 to the left and
  // right, the last two 200.
  constexpr float Places[] = {0, -1, 1, -2, 2}, Step = 100;
  // Reorders the function's own copy of the deck. Being stable, it keeps the deck's order among
  // the friends and among the others.
  std::stable_partition(deck.begin(), deck.end(), CardIdentity::IsFriend);
  // Runs backwards, so the first card is added last and stands in front. At most five are placed,
  // and an empty deck places none.
  for (size_t i = std::min(deck.size(), std::size(Places)); i-- > 0;) {
    const float away = Places[i];
    // The scale falls from 0.68 in the middle to 0.62 and 0.56 further out; AddActor may reduce it
    // more for tall figures.
    Figure& figure = challenges::AddActor(roof, {deck[i], {away * Step, 0}, 0.68f - 0.06f * std::abs(away), away > 0});
    figure.hasShadow = false;
    // Offsets from -0.8 to 0.8 seconds keep neighbours from jumping in step.
    figure.node.Add<Cheering>(away * 0.4f);
  }
}

void AddRewardItem(Node& row, const Reward& reward, const std::string& caption) {
  Node& node = row.AddChild("reward");
  node.size = {132, 178};
  auto& item = node.Add<ChallengeRewardsItemUI>();
  item.imgIcon = parts::Icon(node, {18, 24}, 96, {});
  item.card = parts::CardFace(node, {17, 8}, 98);
  // The count sits higher on a card than on an icon, 70 instead of 102.
  item.txtLabel = parts::Text(node, {.at = {30, reward.kind == RewardKind::Card ? 70.f : 102.f},
                                     .size = {102, 40},
                                     .style = parts::Aligned(parts::OnFace(30), Align::Right)});
  item.txtCaption = parts::Text(node, {.at = {-2, 148}, .size = {136, 26}, .style = parts::OnFace(16)});
  // Comes last, since it works on the parts assigned above.
  item.Init(reward, caption);
}

void AddRewards(Node& box, ChallengeEnd& end) {
  constexpr float Margin = 28;
  // The view is 616 - 2 * 28 = 560 wide. Four items of 132 with three gaps of 4 take 540, so a
  // fifth would not fit.
  constexpr Vec2 ViewSize{WonSize.x - 2 * Margin, 188};  // Room for four: a drop, the first win's two, the day's win.
  const auto addHeading = [&box](const char* text, TextStyle style) -> Label& {
    return parts::Text(
        box,
        {.at = {Margin, 88}, .size = {ViewSize.x, 34}, .text = text, .style = parts::Aligned(style, Align::Centre)});
  };
  // This heading and the next share one box, so they are meant to be seen one at a time.
  end.refRewardsTitle = addHeading("Challenges/rewards", parts::Title(22)).node;
  end.txtNoDrops = addHeading("Challenges/no_drops", parts::Body(18, tint::OnPlum));
  Node& view = parts::PrizeView(box, {.at = {Margin, 128}, .size = ViewSize});
  constexpr float MedalSize = 128;
  Node& consolation = parts::Icon(view, {(view.size.x - MedalSize) / 2, 27}, MedalSize, "icon/ui/medal").node;
  Node& row = view.AddChild("rewards");
  row.size = view.size;
  row.Add<Stack>(Axis::Row, StackRules{.gap = 4, .along = Side::Middle});
  // Called after this function has returned; the captured references stay good as long as the
  // dialog's nodes do. The first reward hides the medal, which therefore remains only when no
  // reward is added.
  end.addRewardItem = [&row, &consolation](const Reward& reward, const std::string& caption) {
    consolation.Hide();
    AddRewardItem(row, reward, caption);
  };
}

void AddHowFar(Node& box, ChallengeEnd& end) {
  constexpr Rect Bar{70, 134, 340, 26};
  end.txtWave =
      parts::Text(box, {.at = {28, 90}, .size = {424, 34}, .style = parts::Aligned(parts::Title(22), Align::Centre)});
  end.sldrHealthLeft = parts::Bar(box, {.at = Bar.Position(), .size = Bar.Size(), .colour = Paint::Coral});
  // Added after the bar and over the same place, so the words lie on top of it.
  end.txtHealthLeft =
      parts::Text(box, {.at = Bar.Position() - Vec2{0, 1}, .size = Bar.Size(), .style = parts::OnFace(16)});
}

}  // namespace

ChallengeEnd& challenges::BuildEndDialogs(Node& root, BossChallenge& mode) {
  auto& end = root.Add<ChallengeEnd>();
  const EndDialog won =
      AddEndDialog(root, {.title = "Challenges/won", .size = WonSize, .awning = Paint::Sun, .isClosable = false},
                   Bind(end, &ChallengeEnd::WinContinue));
  AddRewards(won.box, end);
  const EndDialog lost =
      AddEndDialog(root, {.title = "Challenges/lost", .size = LostSize, .awning = Paint::Coral, .isClosable = false},
                   Bind(end, &ChallengeEnd::LoseContinue));
  AddHowFar(lost.box, end);
  Label& hint = parts::CentredText(
      lost.box,
      {.at = {40, 174}, .size = {400, 78}, .style = parts::Paragraph(18, tint::OnPlum, Align::Centre, parts::Dense)});
  end.winUI = won.box;
  end.loseUI = lost.box;
  // The two dialogs are captured by value because they are locals here; the references inside them
  // still lead to the nodes.
  mode.Prepared.Add([won, lost, &hint, &mode](const SO_CustomWaveData& challenge) {
    AddWinners(won.roof, mode.FightingDeck());
    AddActor(lost.roof, {challenge.Leader(), {}, 0.76f, true}).hasShadow = false;
    hint.SetText(challenge.GetLocalizedDescription());
  });
  return end;
}
