#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>

#include "engine/input.h"
#include "engine/node.h"
#include "engine/world.h"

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
  EXPECT_TRUE(input.WentDown() && input.WentUp() && !input.IsDown());
  Frame();
  EXPECT_FALSE(input.WentDown() || input.WentUp());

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

TEST_F(Controls, PlacesNoticeWhatIsDraggedOntoThem) {
  Recording(root, {0, 0, 50, 50}, "card", true);
  Recording(root, {100, 0, 50, 50}, "list");
  input.PressAt({10, 10});
  input.MoveTo({110, 10});
  Frame();
  EXPECT_THAT(Happened(), ElementsAre("card enter", "card down", "card exit", "list enter", "card begin", "card drag"));
}

TEST_F(Controls, ATargetMayVanishDuringItsPress) {
  Node& node = Box(root, {0, 0, 50, 50});
  auto& area = node.Add<PointerArea>();
  area.Pressed.Add([&](const PointerEvent&) { node.Destroy(); });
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

}  // namespace
