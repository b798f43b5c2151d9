/*
 * Checks the life of objects in a world: when components wake, start and end, and how references,
 * events, routines and tweens behave when their object goes away. The components write what
 * happens to them into one shared list, which the tests read and empty between steps. Time passes
 * in calls of Frame, so each step of a routine or tween can be placed exactly.
 */
#include "engine/scene/world.h"

#include <gtest/gtest.h>

#include "engine/base/event.h"
#include "engine/scene/single.h"

namespace {

std::vector<std::string> heard;

// Writes down what happens to it.
class Witness : public Component {
 public:
  explicit Witness(std::string n) : name(std::move(n)) {}
  void Awake() override { Say("wakes"); }
  void Start() override { Say("starts"); }
  void Update(float) override { Say("updates"); }
  void OnShown() override { Say("shown"); }
  void OnHidden() override { Say("hidden"); }
  void OnDestroyed() override { Say("ends"); }

 private:
  void Say(const std::string& what) { heard.push_back(name + " " + what); }
  std::string name;
};

using Words = std::vector<std::string>;

class WorldTest : public testing::Test {
 protected:
  WorldTest() { heard.clear(); }
  // Hands the words over and leaves the list empty, so that each check sees what came after the
  // one before.
  Words Heard() { return std::exchange(heard, {}); }
  World world;
};

TEST_F(WorldTest, ObjectsOfASceneWakeTogetherAndStartBeforeTheirFirstUpdate) {
  // The builder runs to its end before anything wakes; the second function is called once all are
  // awake and shown.
  world.ReplaceScene(
      [](Node& scene) {
        scene.AddChild().Add<Witness>("a");
        scene.AddChild().Add<Witness>("b");
        EXPECT_TRUE(heard.empty());
      },
      [] { heard.push_back("loaded"); });
  EXPECT_EQ(Heard(), (Words{"a wakes", "a shown", "b wakes", "b shown", "loaded"}));
  world.Frame(0.1f);
  EXPECT_EQ(Heard(), (Words{"a starts", "b starts", "a updates", "b updates"}));

  world.ReplaceScene([](Node& scene) { scene.AddChild().Add<Witness>("c"); }, {});
  // The old scene is gone completely before the new one wakes.
  EXPECT_EQ(Heard(), (Words{"a hidden", "a ends", "b hidden", "b ends", "c wakes", "c shown"}));
}

TEST_F(WorldTest, AHiddenObjectWakesAndStartsWhenFirstShown) {
  Node& node = world.SceneRoot().Build("hidden", [](Node& n) {
    n.Hide();
    n.Add<Witness>("a");
  });
  world.Frame(0.1f);
  EXPECT_EQ(Heard(), Words{});
  node.Show();
  EXPECT_EQ(Heard(), (Words{"a wakes", "a shown"}));
  node.Hide();
  world.Frame(0.1f);
  // It was hidden again before its first frame, so it is awake but not started. Showing it a
  // second time does not wake it again.
  node.Show();
  world.Frame(0.1f);
  EXPECT_EQ(Heard(), (Words{"a hidden", "a shown", "a starts", "a updates"}));
}

TEST_F(WorldTest, ADestroyedObjectReadsAsGoneAtOnceInEveryRef) {
  Node& node = world.SceneRoot().AddChild();
  Witness& witness = node.AddChild().Add<Witness>("a");
  const Ref<Witness> ref = witness;
  const Ref<Component> base = ref;
  // The references are empty right away, before the next frame, and one to the base class follows
  // as well.
  node.Destroy();
  EXPECT_FALSE(ref);
  EXPECT_FALSE(base);
  world.Frame(0.1f);
  EXPECT_EQ(Heard(), (Words{"a wakes", "a shown", "a hidden", "a ends"}));
}

class Lonely : public Component, public Single<Lonely> {
 public:
  void Awake() override {
    // A second one gets false here and is destroyed, so it has to leave before it does any work.
    if (!BecomeInstance(*this)) return;
    ++woken;
  }
  static inline int woken = 0;
};

TEST_F(WorldTest, ASecondSingleObjectDestroysItself) {
  Lonely& first = world.KeptRoot().AddChild().Add<Lonely>();
  const Ref<Node> second = world.SceneRoot().Build("", [](Node& n) { n.Add<Lonely>(); });
  EXPECT_FALSE(second);
  EXPECT_EQ(Lonely::Instance(), &first);
  EXPECT_EQ(Lonely::woken, 1);
  first.node.Destroy();
  EXPECT_EQ(Lonely::Instance(), nullptr);
}

TEST_F(WorldTest, ReparentingCanKeepThePlaceOnTheCanvas) {
  Node& scaled = world.SceneRoot().AddChild();
  scaled.position = {100, 50};
  scaled.scale = {2, 2};
  scaled.angle = 90;
  Node& child = world.SceneRoot().AddChild();
  child.SetBox({10, 20, 30, 40});
  const Vec2 before = child.WorldPosition();
  // The new parent is turned and twice as large, so the child's own values have to change for its
  // place and its width of 30 to stay.
  child.SetParent(scaled, KeepPlace::World);
  EXPECT_NEAR(child.WorldPosition().x, before.x, 1e-3);
  EXPECT_NEAR(child.WorldPosition().y, before.y, 1e-3);
  EXPECT_NEAR(child.WorldBox().w, 30, 1e-3);
}

class Listener : public Component {
 public:
  void Hear(int value) { values.push_back(value); }
  void HearNothing() { values.push_back(-1); }
  std::vector<int> values;
};

TEST_F(WorldTest, AnEventCallsTheHandlersOfThatMoment) {
  Listener& a = world.SceneRoot().AddChild().Add<Listener>();
  Listener& b = world.SceneRoot().AddChild().Add<Listener>();
  Event<int> event;
  // Changes the list while it is being called. Raise(1) still reaches a twice and b not at all.
  // One Remove takes away one of the two equal handlers, so Raise(2) reaches a once, and b as
  // well.
  event.Add([&](int value) {
    if (value != 1) return;
    event.Remove(Bind(a, &Listener::Hear));
    event.Add(Bind(b, &Listener::Hear));
  });
  event.Add(Bind(a, &Listener::Hear));
  event.Add(Bind(a, &Listener::Hear));
  event.Add(Bind(a, &Listener::HearNothing));
  event.Raise(1);
  EXPECT_EQ(a.values, (std::vector<int>{1, 1, -1}));
  EXPECT_TRUE(b.values.empty());
  event.Raise(2);
  EXPECT_EQ(a.values, (std::vector<int>{1, 1, -1, 2, -1}));
  EXPECT_EQ(b.values, std::vector<int>{2});

  a.node.Destroy();
  // The handlers of a are still in the list, but their object is gone and they are passed over.
  event.Raise(3);
  EXPECT_EQ(b.values, (std::vector<int>{2, 3}));
}

TEST_F(WorldTest, AnEventThatIsNeverRaisedDoesNotCollectTheDead) {
  struct Label : Component {
    void Change(std::shared_ptr<int>) {}
  };
  const auto held = std::make_shared<int>();
  Event<> languageChanged;
  for (int i = 0; i < 1000; ++i) {
    Label& label = world.SceneRoot().AddChild().Add<Label>();
    languageChanged.Add(Bind(label, &Label::Change, held));
    label.node.Destroy();
    world.Frame(0.1f);
  }
  // Each handler holds a share of the pointer, so the count tells how many are still kept. Of a
  // thousand dead ones almost all must have been dropped while adding, as nothing raises the
  // event.
  EXPECT_LT(held.use_count(), 10);
}

TEST_F(WorldTest, AnObjectMayDieInsideItsOwnEvent) {
  struct Owner : Component {
    Event<> happened;
  };
  Owner& owner = world.SceneRoot().AddChild().Add<Owner>();
  Listener& listener = world.SceneRoot().AddChild().Add<Listener>();
  owner.happened.Add([&] {
    owner.node.Destroy();
    // The event goes with its owner while Raise is still at work, and the second handler has to be
    // called all the same.
    world.Frame(0.1f);  // Frees it.
  });
  owner.happened.Add(Bind(listener, &Listener::HearNothing));
  owner.happened.Raise();
  EXPECT_EQ(listener.values, std::vector<int>{-1});
}

class Actor : public Component {
 public:
  Routine Inner(int value) {
    heard.push_back("inner " + std::to_string(value));
    co_await NextFrame();
    heard.push_back("inner ends");
  }
  Routine Play() {
    heard.push_back("first step");
    co_await Inner(7);
    // Begins in the frame in which Inner ends, so with frames of 0.1 the last step comes two
    // frames later.
    co_await Seconds(0.2);
    heard.push_back("last step");
  }
  Routine KillSelf() {
    co_await NextFrame();
    // Destroying the node does not cut the running step short; the routine ends at its next wait.
    node.Destroy();
    heard.push_back("still here");
    co_await NextFrame();
    heard.push_back("never");
  }
};

TEST_F(WorldTest, ARoutineTakesItsFirstStepInsideTheCall) {
  Actor& actor = world.SceneRoot().AddChild().Add<Actor>();
  const RoutineId id = actor.StartRoutine(actor.Play());
  EXPECT_EQ(Heard(), (Words{"first step", "inner 7"}));
  world.Frame(0.1f);
  EXPECT_EQ(Heard(), Words{"inner ends"});
  world.Frame(0.1f);
  EXPECT_EQ(Heard(), Words{});
  world.Frame(0.1f);
  EXPECT_EQ(Heard(), Words{"last step"});
  EXPECT_FALSE(world.routines.IsRunning(id));
}

TEST_F(WorldTest, ARoutineEndsWhenItsObjectIsHiddenOrDestroyed) {
  Actor& hidden = world.SceneRoot().AddChild().Add<Actor>();
  hidden.StartRoutine(hidden.Play());
  hidden.node.Hide();
  hidden.node.Show();
  Actor& destroyed = world.SceneRoot().AddChild().Add<Actor>();
  destroyed.StartRoutine(destroyed.KillSelf());
  // Throws away the first steps, which were taken inside the calls. The nine frames after it would
  // be enough for Play to finish if hiding had not ended it.
  Heard();
  for (int i = 0; i < 9; ++i) world.Frame(0.1f);
  EXPECT_EQ(Heard(), Words{"still here"});
}

TEST_F(WorldTest, ANewTweenStopsTheOldOneUnderItsKeyWithoutItsEnd) {
  Actor& actor = world.SceneRoot().AddChild().Add<Actor>();
  float value = 0;
  int ends = 0;
  const auto lead = [&](float from, float to) {
    world.tweens.Start(actor, "move",
                       Tween<float>{from, to, 1, Easing::Linear, [&](float v, float) { value = v; }, [&] { ++ends; }});
  };
  lead(0, 10);
  world.Frame(0.5f);
  EXPECT_FLOAT_EQ(value, 5);
  // Takes over at 5 under the same key. The first tween is dropped without its end, so after two
  // seconds there is one end and not two.
  lead(value, 0);
  world.Frame(2);
  EXPECT_FLOAT_EQ(value, 0);
  EXPECT_EQ(ends, 1);
  lead(1, 2);
  // Goes before the tween has had a frame, so value is not even set to its start of 1.
  actor.node.Destroy();
  world.Frame(2);
  EXPECT_FLOAT_EQ(value, 0);
  EXPECT_EQ(ends, 1);
}

}  // namespace
