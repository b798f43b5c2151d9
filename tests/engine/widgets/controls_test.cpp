#include <SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>

#include "engine/input/input.h"
#include "engine/input/long_press.h"
#include "engine/input/window_input.h"
#include "engine/scene/node.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/stack.h"
#include "engine/widgets/text_input.h"
#include "engine/widgets/toggle.h"

using testing::ElementsAre;

namespace {

// Writes down what happens to it.
class Recorder : public PointerTarget {
 public:
  Recorder(std::string n, std::vector<std::string>& l, bool d = false) : name(std::move(n)), log(l), takesDrags(d) {}

  void OnPointerDown(const PointerEvent&) override { Note("down"); }
  void OnPointerUp(const PointerEvent&) override { Note("up"); }
  void OnClick(const PointerEvent&) override { Note("click"); }
  void OnPointerEnter(const PointerEvent&) override { Note("enter"); }
  void OnPointerExit(const PointerEvent&) override { Note("exit"); }
  void OnBeginDrag(const PointerEvent&) override { Note("begin"); }
  void OnDrag(const PointerEvent&) override { Note("drag"); }
  void OnEndDrag(const PointerEvent&) override { Note("end"); }
  bool TakesDrags() const override { return takesDrags; }

 private:
  void Note(const char* what) { log.push_back(name + " " + what); }

  std::string name;
  std::vector<std::string>& log;
  bool takesDrags;
};

class Controls : public testing::Test {
 protected:
  Node& Box(Node& parent, Rect box) {
    Node& node = parent.AddChild();
    node.SetBox(box);
    return node;
  }
  Node& Recording(Node& parent, Rect box, std::string name, bool takesDrags = false) {
    Node& node = Box(parent, box);
    node.Add<Recorder>(std::move(name), log, takesDrags);
    return node;
  }
  std::vector<std::string> Happened() { return std::exchange(log, {}); }

  void Frame(float seconds = 1 / 60.f) {
    input.Dispatch();
    world.Frame(seconds);
    world.Layout();
  }
  // Over several frames, as a hand does it.
  void Drag(Vec2 from, Vec2 to) {
    input.PressAt(from);
    Frame();
    for (int step = 1; step <= 4; ++step) {
      input.MoveTo(Lerp(from, to, static_cast<float>(step) / 4));
      Frame();
    }
    input.ReleaseAt(to);
    Frame();
  }

  Input input;
  World world;
  Node& root = world.SceneRoot();
  std::vector<std::string> log;
};

TEST_F(Controls, TheTopmostNodeTakesThePress) {
  Recording(root, {0, 0, 100, 100}, "below");
  Node& above = Recording(root, {0, 0, 50, 50}, "above");
  const struct {
    const char* name;
    std::function<void()> change;
    Vec2 place;
    const char* taker;
  } cases[] = {
      {"later in the tree lies above", [] {}, {10, 10}, "above down"},
      {"beside it, the one below", [] {}, {60, 60}, "below down"},
      {"a lower drawing order lies below", [&] { above.order = -1; }, {10, 10}, "below down"},
      {"lifted, it lies above again", [&] { above.Lift(5); }, {10, 10}, "above down"},
      {"the pointer passes through", [&] { above.takesPointer = false; }, {10, 10}, "below down"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    c.change();
    input.PressAt(c.place);
    Frame();
    EXPECT_THAT(Happened(), testing::Contains(c.taker));
    input.ReleaseAt({-1, -1});
    Frame();
    Happened();
  }
  above.takesPointer = true;
  above.interactable = false;
  input.ClickAt({10, 10});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("above enter")) << "what may not react is still a wall";
}

TEST_F(Controls, PressAndReleaseInOneFrameAreAClick) {
  Recording(root, {0, 0, 50, 50}, "a");
  input.ClickAt({10, 10});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("a enter", "a down", "a up", "a click"));
  EXPECT_TRUE(input.WentDown() && !input.IsDown());
  Frame();
  EXPECT_FALSE(input.WentDown());

  input.PressAt({10, 10});
  input.ReleaseAt({60, 10});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("a down", "a exit", "a up")) << "released elsewhere";
}

TEST_F(Controls, ADragTakesThePressFromWhatDoesNotDrag) {
  Node& view = Recording(root, {0, 0, 100, 100}, "view", true);
  Recording(view, {0, 0, 100, 100}, "button");
  input.PressAt({50, 50});
  input.MoveTo({50, 55});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("button enter", "view enter", "button down")) << "not far enough";
  input.MoveTo({50, 65});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("button up", "view begin", "view drag"));
  input.ReleaseAt({50, 65});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("view end")) << "no click after a drag";
}

TEST_F(Controls, ADragThatBeganTooEarlyIsTakenAsSoonAsItsTargetMayReact) {
  Node& card = Recording(root, {0, 0, 50, 50}, "card", true);
  card.interactable = false;
  input.PressAt({10, 10});
  input.MoveTo({90, 10});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("card enter", "card exit"));
  card.interactable = true;
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("card begin", "card drag"));
}

TEST_F(Controls, PlacesNoticeWhatIsDraggedOntoThem) {
  Recording(root, {0, 0, 50, 50}, "card", true);
  Recording(root, {100, 0, 50, 50}, "list");
  input.PressAt({10, 10});
  input.MoveTo({110, 10});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("card enter", "card down", "card exit", "list enter", "card begin", "card drag"));
}

TEST_F(Controls, ATargetMayVanishDuringItsPress) {
  struct Vanishing : PointerTarget {
    void OnPointerDown(const PointerEvent&) override { node.Destroy(); }
  };
  Box(root, {0, 0, 50, 50}).Add<Vanishing>();
  Recording(root, {0, 0, 50, 50}, "behind").order = -1;
  input.ClickAt({10, 10});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("behind enter")) << "the rest of the press is nobody's";
}

TEST_F(Controls, ProbesFindTheirLayerUnderOtherThings) {
  Node& field = Box(root, {100, 100, 200, 200});
  field.scale = {0.5f, 0.5f};  // Now from 150 to 250.
  Node& plate = Box(field, {0, 0, 100, 100});
  plate.Add<ProbeArea>("Plate");
  Recording(root, {0, 0, 500, 500}, "cover");
  EXPECT_EQ(Probe({160, 160}, "Plate"), &plate);
  EXPECT_EQ(Probe({160, 160}, "Field"), nullptr);
  EXPECT_EQ(Probe({210, 210}, "Plate"), nullptr);
  plate.Hide();
  EXPECT_EQ(Probe({160, 160}, "Plate"), nullptr);
}

TEST_F(Controls, TheWindowSpeaksInMouseTouchesAndKeys) {
  struct Presses : PointerTarget {
    void OnPointerDown(const PointerEvent& e) override { events.push_back(e); }
    std::vector<PointerEvent> events;
  };
  std::vector<PointerEvent>& presses = Box(root, {0, 0, CanvasSize.x, CanvasSize.y}).Add<Presses>().events;
  WindowInput window([](Vec2 share) { return share * CanvasSize; });
  const auto touch = [&](Uint32 type, SDL_FingerID id, float x) {
    SDL_Event event{};
    event.type = type;
    event.tfinger.fingerId = id;
    event.tfinger.x = x;
    event.tfinger.y = 0.5f;
    window.Take(event);
  };
  touch(SDL_FINGERDOWN, 70, 0.5f);
  touch(SDL_FINGERDOWN, 71, 0.25f);
  SDL_Event echo{};  // SDL repeats touches as mouse events.
  echo.type = SDL_MOUSEBUTTONDOWN;
  echo.button.which = SDL_TOUCH_MOUSEID;
  echo.button.button = SDL_BUTTON_LEFT;
  window.Take(echo);
  Frame();
  ASSERT_EQ(presses.size(), 2u);
  EXPECT_EQ(presses[0].place, (Vec2{640, 360}));
  EXPECT_EQ(presses[1].finger, 1);
  touch(SDL_FINGERUP, 70, 0.5f);
  touch(SDL_FINGERDOWN, 72, 0.5f);
  Frame();
  EXPECT_EQ(presses.at(2).finger, 0) << "the number of the lifted finger is free again";

  const struct {
    SDL_Keycode code;
    Key key;
  } keys[] = {{SDLK_ESCAPE, Key::Escape}, {SDLK_AC_BACK, Key::Escape}, {SDLK_q, Key{'q'}}, {SDLK_LEFT, Key::Left}};
  for (const auto& [code, key] : keys) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = code;
    window.Take(event);
    event.key.repeat = 1;
    window.Take(event);
    Frame();
    EXPECT_THAT(input.NewKeys(), ElementsAre(key)) << SDL_GetKeyName(code);
  }
}

// What a player does to controls, and what comes of it.
class Widgets : public Controls {
 protected:
  template <class T, class... Args>
  T& Add(Rect box, Args&&... args) {
    return Box(root, box).Add<T>(std::forward<Args>(args)...);
  }
};

TEST_F(Widgets, AButtonClicksOnlyWhileItMayReact) {
  Node& panel = Box(root, {0, 0, 200, 200});
  Button& button = Box(panel, {0, 0, 100, 50}).Add<Button>();
  int clicks = 0;
  button.Clicked.Add([&] { ++clicks; });
  const auto clickBoth = [&] {
    clicks = 0;
    input.ClickAt({10, 10});
    Frame();
    button.Click();
    return clicks;
  };
  EXPECT_EQ(clickBoth(), 2) << "by hand and by code";
  panel.interactable = false;
  EXPECT_EQ(clickBoth(), 0) << "something above it is switched off";
  panel.interactable = true;
  button.SetInteractable(false);
  EXPECT_EQ(clickBoth(), 0);

  button.SetInteractable(true);
  input.PressAt({10, 10});
  Frame();
  EXPECT_TRUE(button.IsPressed());
  panel.Hide();
  panel.Show();
  EXPECT_FALSE(button.IsPressed()) << "hidden under the finger, it lets go";
}

TEST_F(Widgets, AToggleTellsOfEveryChangeButNotOfQuietOnes) {
  Toggle& toggle = Add<Toggle>({0, 0, 50, 30});
  std::vector<bool> heard;
  toggle.Changed.Add([&](bool value) { heard.push_back(value); });
  input.ClickAt({10, 10});
  Frame();
  toggle.Set(true);  // It is on already.
  toggle.Set(false);
  toggle.SetQuietly(true);
  EXPECT_THAT(heard, ElementsAre(true, false));
  EXPECT_TRUE(toggle.IsOn());
}

TEST_F(Widgets, AScrollViewMovesByWheelDragAndCode) {
  ScrollView& view = Add<ScrollView>({0, 0, 100, 100});
  int clicks = 0;
  view.Content().Add<Stack>(Axis::Column, StackRules{.gap = 0});
  for (int i = 0; i < 10; ++i) {
    Node& row = Box(view.Content(), {0, 0, 100, 50});
    row.Add<Button>().Clicked.Add([&] { ++clicks; });
  }
  Frame();
  EXPECT_EQ(view.MaxOffset(), 400);

  input.MoveTo({50, 50});
  input.TurnWheel(-1);
  Frame(1);
  EXPECT_GT(view.Offset(), 0) << "wheel";

  view.ScrollToTop();
  input.PressAt({50, 90});
  Frame();
  input.MoveTo({50, 69});
  Frame();
  EXPECT_NEAR(view.Offset(), 1, 0.01f) << "it does not jump when it begins to move";
  input.MoveTo({50, 40});
  Frame();
  EXPECT_NEAR(view.Offset(), 30, 0.01f) << "the content follows the finger";
  input.ReleaseAt({50, 40});
  Frame();
  EXPECT_EQ(clicks, 0) << "what was dragged is not clicked";

  view.ScrollToShow(*view.Content().Children().back());
  EXPECT_EQ(view.Offset(), 400);
  view.isLocked = true;
  Drag({50, 20}, {50, 90});
  EXPECT_EQ(view.Offset(), 400) << "locked";
  view.Content().Children().front()->Destroy();
  Frame();
  EXPECT_EQ(view.Offset(), 350) << "the content became shorter";
}

TEST_F(Widgets, StacksLeaveOutWhatIsHidden) {
  Node& row = Box(root, {0, 0, 300, 40});
  Stack& stack = row.Add<Stack>(Axis::Row);
  Node& first = Box(row, {0, 0, 50, 20});
  Node& second = Box(row, {0, 0, 50, 20});
  Node& third = Box(row, {0, 0, 50, 40});
  second.Hide();
  const struct {
    const char* name;
    StackRules rules;
    Vec2 first, third;
  } cases[] = {
      {"from the start", {.gap = 10}, {0, 10}, {60, 0}},
      {"in the middle", {.gap = 10, .along = Side::Middle}, {95, 10}, {155, 0}},
      {"at the end, along the lower edge", {.gap = 0, .across = Side::End, .along = Side::End}, {200, 20}, {250, 0}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    stack.rules = c.rules;
    stack.Arrange();
    EXPECT_EQ(first.position, c.first);
    EXPECT_EQ(third.position, c.third);
  }
  stack.rules = {.gap = 10, .fits = true};
  stack.Arrange();
  EXPECT_EQ(row.size.x, 110);
}

TEST_F(Widgets, TextIsTypedLetterByLetterInAnyLanguage) {
  TextInput& field = Add<TextInput>({0, 0, 200, 40}, TextInputLook{});
  field.maxLength = 5;
  std::string submitted;
  field.Submitted.Add([&](const std::string& text) { submitted = text; });
  input.TypeText("lost");
  Frame();
  EXPECT_EQ(field.Text(), "") << "not asked yet";

  input.ClickAt({10, 10});
  for (const char* text : {"ph", "ở", "食", "!", "too much"}) input.TypeText(text);
  input.PressKey(Key::Left);
  input.PressKey(Key::Back);
  Frame();
  EXPECT_EQ(field.Text(), "phở!");
  input.PressKey(Key::SelectAll);
  input.PressKey(Key{'b'});  // A window tells of the key before the letter.
  for (const char* text : {"b", "ún", "!"}) input.TypeText(text);
  input.PressKey(Key::SelectAll);
  input.PressKey(Key::Right);
  input.PressKey(Key::Back);
  Frame();
  EXPECT_EQ(field.Text(), "bún");
  input.PressKey(Key::SelectAll);
  input.PressKey(Key::Delete);
  input.TypeText("phở!");
  Frame();
  input.PressKey(Key{'q'});
  Frame();
  EXPECT_FALSE(input.WentDown(Key{'q'})) << "the keyboard is the field's";
  input.PressKey(Key::Enter);
  Frame();
  EXPECT_EQ(submitted, "phở!");
  input.PressKey(Key{'q'});
  Frame();
  EXPECT_TRUE(input.WentDown(Key{'q'}));
}

TEST_F(Widgets, WhatIsPastedKeepsToTheLimitsOfItsField) {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
  TextInput& field = Add<TextInput>({0, 0, 200, 40}, TextInputLook{});
  field.maxLength = 7;
  WindowInput window([](Vec2 share) { return share * CanvasSize; });
  SDL_Event ctrlV{};
  ctrlV.type = SDL_KEYDOWN;
  ctrlV.key.keysym.sym = SDLK_v;
  ctrlV.key.keysym.mod = KMOD_LCTRL;
  const struct {
    const char* name;
    const char* copied;
    const char* expected;
  } cases[] = {
      {"into the text", "hở", "phở!"},
      {"on one line", "hở\r\n bò\n", "phở bò!"},
      {"as much as there is room for", "hở bò tái", "phở bò!"},
      {"nothing", "", "p!"},
  };
  input.ClickAt({10, 10});
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    field.SetText("p!");
    input.PressKey(Key::Left);
    SDL_SetClipboardText(c.copied);
    window.Take(ctrlV);
    Frame();
    EXPECT_EQ(field.Text(), c.expected);
  }
  input.PressKey(Key::SelectAll);
  window.Take(ctrlV);
  Frame();
  EXPECT_EQ(field.Text(), "p!") << "nothing replaces nothing";
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

TEST_F(Widgets, ALongPressIsNoClick) {
  Button& button = Add<Button>({0, 0, 50, 50});
  LongPress& press = button.node.Add<LongPress>();
  int clicks = 0, held = 0, letGo = 0;
  button.Clicked.Add([&] { ++clicks; });
  press.Held.Add([&] { ++held; });
  press.LetGo.Add([&] { ++letGo; });
  input.ClickAt({10, 10});
  Frame();
  EXPECT_EQ(std::tuple(clicks, held, letGo), std::tuple(1, 0, 0));
  input.PressAt({10, 10});
  Frame(0.3f);
  Frame(0.3f);
  EXPECT_EQ(std::tuple(clicks, held, letGo), std::tuple(1, 1, 0));
  input.ReleaseAt({10, 10});
  Frame();
  EXPECT_EQ(std::tuple(clicks, held, letGo), std::tuple(1, 1, 1));
}

}  // namespace
