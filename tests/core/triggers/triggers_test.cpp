/*
 * Plays presses, swipes and taps into a small scene and compares what the triggers told their
 * listeners. Swipe, click and toggle listeners append words to the log, app.Step() lets the input
 * take effect, and Happened() hands the log over and leaves it empty, so a check covers what came
 * since the one before.
 */
#include <gmock/gmock.h>

#include "core/triggers/mouse_down_invoke.h"
#include "core/triggers/swipe_invoke.h"
#include "core/triggers/toggle_some.h"
#include "engine/widgets/button.h"
#include "support/bare_screen.h"

using testing::ElementsAre;

namespace {

using Triggers = BareScreen;

class Swipes : public BareScreen {
 protected:
  Swipes() {
    Node& below = Scene().AddChild("button");
    below.SetBox({0, 0, 50, 50});
    below.Add<Button>().Clicked.Add([this] { log.emplace_back("clicked"); });
    Node& wall = Scene().AddChild("wall");
    // It covers x from 40 to 50 of the button, so a tap at {45, 10} meets the wall while one at
    // {10, 10} meets the button.
    wall.SetBox({40, 0, 10, 50});
    wall.Add<PointerTarget>();
    Node& area = Scene().AddChild("area");
    area.SetBox({0, 0, 400, 400});
    auto& swipe = area.Add<SwipeInvoke>();
    // Keeps the bare pointer, which is enough as the words are string literals.
    const auto note = [this](const char* what) { return [this, what] { log.emplace_back(what); }; };
    swipe.SwipeUp.Add(note("up"));
    swipe.SwipeDown.Add(note("down"));
    swipe.SwipeLeft.Add(note("left"));
    swipe.SwipeRight.Add(note("right"));
    swipe.AnySwipe.Add(note("any"));
  }
};

// y grows downwards. A vertical direction needs a larger y than x: {30, 30} is a tie and goes to
// the right.
TEST_F(Swipes, HaveADirectionAndALeastLength) {
  const struct {
    const char* name;
    Vec2 way;
    std::vector<std::string> events;
  } cases[] = {
      {"to the right", {40, 5}, {"right", "any"}},
      {"to the left", {-40, 5}, {"left", "any"}},
      {"up", {5, -40}, {"up", "any"}},
      {"down", {5, 40}, {"down", "any"}},
      {"a tie is no way up or down", {30, 30}, {"right", "any"}},
      {"just long enough", {20, 0}, {"right", "any"}},
      {"too short", {19, 0}, {}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    constexpr Vec2 Start{200, 200};
    app.input.PressAt(Start);
    // The way is split over two steps, as a swipe that begins and ends within one step gets no
    // direction. For {20, 0} the pointer is at 212 in the first step and is released at 220 in the
    // second.
    app.input.MoveTo(Start + c.way * 0.6f);
    app.Step();
    app.input.MoveTo(Start + c.way);
    app.input.ReleaseAt(Start + c.way);
    app.Step();
    EXPECT_EQ(Happened(), c.events);
  }
}

TEST_F(Swipes, OfASingleMoveHaveNoDirection) {
  app.input.PressAt({200, 200});
  app.input.MoveTo({260, 200});
  app.input.ReleaseAt({260, 200});
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre("any"));
}

TEST_F(Swipes, TapsReachTheButtonBelow) {
  app.input.ClickAt({10, 10});
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre("clicked"));
  app.input.ClickAt({45, 10});
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre()) << "something lies over it there";
  Scene().FindChild("button")->Get<Button>()->SetInteractable(false);
  app.input.ClickAt({10, 10});
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre());
}

TEST_F(Triggers, APressIsToldWithItsPlaceAlsoWhenAButtonTakesIt) {
  Node& button = Scene().AddChild();
  button.SetBox({0, 0, 50, 50});
  button.Add<Button>();
  std::vector<float> pressedAt;
  Scene().AddChild().Add<MouseDownInvoke>().invokeList.Add([&](Vec2 place) { pressedAt.push_back(place.x); });
  for (const float x : {20.f, 300.f}) {
    app.input.PressAt({x, 20});
    app.Step();
    app.input.ReleaseAt({x, 20});
    app.Step();
  }
  EXPECT_THAT(pressedAt, ElementsAre(20, 300));
}

TEST_F(Triggers, ADisabledToggleCanOnlyBeSet) {
  Node& on = Scene().AddChild();
  Node& off = Scene().AddChild();
  on.Hide();
  auto& toggle = Scene().Add<ToggleSome>(on, off);
  toggle.onToggle.Add([&] { log.emplace_back(toggle.IsOn() ? "on" : "off"); });
  toggle.DoToggle();
  // While disabled, DoToggle() changes and tells nothing, so the log holds just the "on" from
  // before. SetState() still swaps the two nodes, here without raising onToggle.
  toggle.SetDisable(true);
  toggle.DoToggle();
  EXPECT_THAT(Happened(), ElementsAre("on"));
  toggle.SetState(false, false);
  EXPECT_TRUE(off.IsShown() && !on.IsShown());
  EXPECT_THAT(Happened(), ElementsAre());
}

}  // namespace
