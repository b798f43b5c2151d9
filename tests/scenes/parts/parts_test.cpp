#include "scenes/parts/parts.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/system/app.h"

using parts::Fixed;

namespace {

class Parts : public testing::Test {
 protected:
  void Click(Vec2 place) {
    app.input.ClickAt(place);
    app.Step();
  }
  // Until what moves has come to rest.
  void Rest() {
    for (int frame = 0; frame < 30; ++frame) app.Step();
  }

  App app{{.hasWindow = false, .preferences = {}}};
  Node& scene = app.world.SceneRoot();
};

TEST_F(Parts, TheTextOfAButtonIsGreyOnlyWhileItIsSwitchedOff) {
  ::Button& button = parts::Button(scene, {.text = Fixed("Go"), .colour = Paint::Sun});
  Label& label = *button.Content().GetInChildren<Label>();
  label.style.colour = tint::Enough;
  button.SetInteractable(false);
  EXPECT_EQ(label.style.colour, tint::OnGrey);
  EXPECT_FALSE(label.style.outline);
  button.SetInteractable(true);
  EXPECT_EQ(label.style.colour, tint::Enough) << "what the screen had chosen comes back";
  EXPECT_EQ(label.style.outline, tint::Ink);
}

TEST_F(Parts, ADialogKeepsClicksFromTheSceneUntilItIsClosed) {
  int below = 0;
  parts::Button(scene, {.at = {20, 20}, .text = Fixed("Below"), .onClick = [&] { ++below; }});
  Node& dialog = parts::Dialog(scene, {.title = Fixed("Above"), .isShown = true});
  Rest();
  Click({40, 40});
  EXPECT_EQ(below, 0);
  Click(dialog.WorldTransform().Apply({dialog.size.x - 6, 40}));
  Rest();
  EXPECT_FALSE(dialog.IsShown());
  Click({40, 40});
  EXPECT_EQ(below, 1);
}

TEST_F(Parts, TabsTellWhichOneWasPressed) {
  std::vector<int> chosen;
  parts::TabRow& tabs = parts::Tabs(scene, {.at = {100, 100},
                                            .size = {100, 44},
                                            .names = {Fixed("a"), Fixed("b"), Fixed("c")},
                                            .onChosen = [&](int index) { chosen.push_back(index); }});
  Click({320, 120});
  tabs.Show(0);
  Click({220, 120});
  EXPECT_THAT(chosen, testing::ElementsAre(2, 1)) << "showing one by code tells nobody";
  EXPECT_EQ(tabs.Current(), 1);
}

TEST_F(Parts, ABadgeIsThereWhileItHasText) {
  Label& badge = parts::Badge(scene, {200, 100}, Fixed("3"));
  Node& pill = *badge.node.Parent();
  const float narrow = pill.size.x;
  badge.SetText("1,280");
  EXPECT_GT(pill.size.x, narrow);
  EXPECT_EQ(pill.WorldPosition(), (Vec2{200, 100})) << "it grows round its middle";
  badge.SetText("");
  EXPECT_FALSE(pill.IsShown());
}

TEST_F(Parts, ABubbleHoldsItsTextHoweverLongAndKeepsItsTip) {
  constexpr Vec2 Tip{640, 360};
  for (const bool isBelow : {false, true}) {
    Label& text = parts::Tooltip(scene, {.tip = Tip, .width = 200, .isBelow = isBelow});
    const Node& bubble = *text.node.Parent();
    float height = 0;
    for (const char* words :
         {"Gems", "Two lines,\nas they are written", "Enough words for three lines or four, as in German"}) {
      SCOPED_TRACE(words);
      text.SetText(words);
      const Vec2 inner = text.node.size, end = text.node.position + inner;
      EXPECT_GE(inner.y, Painter::MeasureText(words, text.style, inner.x).y);
      EXPECT_TRUE(end.x < bubble.size.x && end.y < bubble.size.y);
      EXPECT_LE(bubble.size.x, 200);
      EXPECT_GT(bubble.size.y, std::exchange(height, bubble.size.y));
      EXPECT_EQ(bubble.WorldPosition().x, Tip.x);
      EXPECT_NEAR(isBelow ? bubble.position.y : bubble.position.y + bubble.size.y, Tip.y, 12);
    }
  }
}

TEST_F(Parts, AScrollBarIsAlsoMovedByWhoJustMissesIt) {
  ScrollView& list = parts::ScrollList(scene, {.at = {100, 100}, .size = {300, 200}});
  list.Content().AddChild().SetBox({0, 0, 270, 1000});
  Rest();
  constexpr float Bar = 393;
  for (const float x : {Bar - 13, Bar, Bar + 13}) {
    SCOPED_TRACE(x);
    list.ScrollToTop();
    app.input.PressAt({x, 110});
    app.input.MoveTo({x, 112});
    app.Step();
    EXPECT_GT(list.Offset(), 0) << "at once";
    app.input.MoveTo({x, 300});
    app.Step();
    EXPECT_EQ(list.Offset(), list.MaxOffset());
    app.input.ReleaseAt({x, 300});
    Rest();
    Click({x, 110});
    Rest();
    EXPECT_LT(list.Offset(), list.MaxOffset()) << "a click beside the thumb turns a page";
  }
}

}  // namespace
