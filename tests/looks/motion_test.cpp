#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

#include "engine/base/log.h"
#include "engine/motion/animator.h"
#include "engine/scene/world.h"
#include "engine/system/app.h"
#include "engine/tables/table.h"
#include "looks/effect.h"
#include "looks/effect_table.h"
#include "looks/figure.h"
#include "looks/figure_cast.h"
#include "looks/floating_text.h"
#include "looks/floating_text_table.h"
#include "looks/text_crowd.h"
#include "scenes/board/world_drift.h"

namespace {

TEST(MotionTables, HoldNoMistake) {
  TableComplaints complaints;
  std::vector<std::string> warnings;
  SetLogListener([&](LogLevel, const std::string& line) { warnings.push_back(line); });
  for (const TableRow& character : ReadTable("looks/cast.json")) {
    const int id = std::stoi(character.Name());
    CastMember::Find(id);
    for (const auto& [name, clip] : Figure::Clips(id)) {
      const ClipTrack* poses = clip.Track(ClipProperty::Pose);
      for (const ClipKey& key : poses ? poses->keys : std::vector<ClipKey>()) FindPose(key.name);
    }
  }
  for (int id = 0; id < 99; ++id) EXPECT_FALSE(EffectRow::Find(id).emitters.empty()) << id;
  for (int id = 0; id < 27; ++id) EXPECT_TRUE(FloatingTextRow::Find(id).normal.motion) << id;
  SetLogListener({});
  EXPECT_EQ(complaints.lines, std::vector<std::string>());
  EXPECT_EQ(warnings, std::vector<std::string>());
}

constexpr const char* TestClips = R"({
  "run": {"seconds": 0.1, "loops": true, "events": [{"at": 0.02, "id": 1}, {"at": 0.08, "id": 2}]},
  "hit": {"events": [{"at": 0, "id": 10}, {"at": 0.02, "id": 11}, {"at": 0.03, "call": "Land"}, {"at": 0.05, "id": 12}],
          "next": "run"},
  "grow": {"tracks": [{"property": "Scale", "at": [0, 1], "values": [1, 3]}, {"property": "X", "at": [0, 1], "values": [0, 10]},
                      {"of": "hat", "property": "Shown", "at": [0, 0.5], "values": [1, 0]}]}
})";

using Ids = std::vector<int>;

struct Motion : testing::Test {
  World world;
  ClipSet clips = ClipSet::Parse(TestClips, "test.json");
  Ids reached;
  Ref<Node> node;
  Animator* animator = nullptr;

  void SetUp() override {
    if (node) node->Destroy();
    node = world.SceneRoot().AddChild("actor");
    animator = &node->Add<Animator>(clips);
    animator->Reached.Add([this](int id) { reached.push_back(id); });
    animator->Offer("Land", [this] { reached.push_back(99); });
  }
};

TEST_F(Motion, EveryEventOfALongFrameComesInOrder) {
  animator->Play("hit");
  world.Frame(0.3f);  // The whole strike, then two and a half rounds of the loop that follows.
  EXPECT_EQ(reached, Ids({10, 11, 99, 12, 1, 2, 1, 2, 1}));
}

TEST_F(Motion, PlayStartsAnewAndContinueGoesOn) {
  animator->Play("run");
  world.Frame(0.05f);
  animator->Continue("run");
  world.Frame(0.04f);
  EXPECT_EQ(reached, Ids({1, 2}));
  animator->Play("run");
  world.Frame(0.05f);
  EXPECT_EQ(reached, Ids({1, 2, 1}));
}

TEST_F(Motion, WhatHappensInAnEventEndsTheOldClip) {
  const struct {
    const char* name;
    std::function<void()> action;
    Ids afterwards;
  } cases[] = {
      {"another clip cuts it off and starts with the next frame", [&] { animator->Play("run"); }, {10, 11, 1}},
      {"the same clip starts anew",
       [&] {
         if (reached.size() == 2) animator->Play("hit");
       },
       {10, 11, 10, 11, 99}},
      {"a hidden object plays nothing", [&] { node->Hide(); }, {10, 11}},
      {"back from the pool it has forgotten its clip", [&] { node->Hide(), node->Show(); }, {10, 11}},
      {"it dies", [&] { node->Destroy(); }, {10, 11}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SetUp();
    reached.clear();
    animator->Reached.Add([&](int id) {
      if (id == 11) c.action();
    });
    animator->Play("hit");
    world.Frame(0.04f);
    world.Frame(0.04f);
    EXPECT_EQ(reached, c.afterwards);
  }
}

TEST_F(Motion, AClipMovesWhatOthersHavePlacedAndGivesItBack) {
  node->position.x = 100;
  node->scale = {-1, 1};  // Mirrored figures stay mirrored.
  Node& hat = node->AddChild("hat");
  animator->Play("grow");
  world.Frame(0.5f);
  EXPECT_FLOAT_EQ(node->position.x, 105);
  EXPECT_EQ(node->scale, Vec2({-2, 2}));
  EXPECT_FALSE(hat.IsShown());
  node->position.x = 200;  // Somebody moves it meanwhile.
  world.Frame(0.25f);
  EXPECT_FLOAT_EQ(node->position.x, 207.5f);
  animator->Play("run");
  EXPECT_FLOAT_EQ(node->position.x, 200);
  EXPECT_EQ(node->scale, Vec2({-1, 1}));
  EXPECT_TRUE(hat.IsShown());
}

TEST_F(Motion, AWrongClipIsNamedWithFileClipAndField) {
  const struct {
    const char* json;
    const char* complaint;
  } cases[] = {
      {R"({"a": {"tracks": [{"property": "X", "at": [0, 1], "values": [5]}]}})",
       "test.json, a, tracks, row 1: \"values\""},
      {R"({"a": {"tracks": [{"property": "X", "at": [1, 0], "values": [5, 6]}]}})",
       "test.json, a, tracks, row 1: \"at\""},
      {R"({"a": {"next": "b", "seconds": 1}})", "test.json, a: \"next\""},
      {R"({"a": {"loops": true}})", "test.json, a: \"seconds\""},
      {R"({"a": {"tracks": [{"property": "Scale", "at": [0], "values": [900]}]}})",
       "test.json, a, tracks, row 1: \"values\""},
      {R"({"a": {"events": [{"at": 900, "id": 1}]}})", "test.json, a, events, row 1: \"at\""},
  };
  for (const auto& c : cases) {
    TableComplaints complaints;
    ClipSet::Parse(c.json, "test.json");
    ASSERT_EQ(complaints.lines.size(), 1u) << c.json;
    EXPECT_EQ(complaints.lines[0].rfind(c.complaint, 0), 0u) << complaints.lines[0];
  }
}

TEST_F(Motion, ANameThatItsObjectDoesNotKnowIsReportedOnceWithFileAndClip) {
  const struct {
    const char *json, *complaint;
  } cases[] = {
      {R"({"a": {"loops": true, "events": [{"at": 0.1, "call": "Lnad"}]}})", R"(test.json, a: "call" is "Lnad")"},
      {R"({"a": {"tracks": [{"of": "hta", "property": "X", "at": [0], "values": [1]}]}})",
       R"(test.json, a: "of" is "hta")"},
      {R"({"b": {}})", R"(test.json: has no clip "a")"},
  };
  for (const auto& c : cases) {
    const ClipSet wrong = ClipSet::Parse(c.json, "test.json");
    const TableComplaints complaints;
    animator->SetClips(wrong);
    animator->Play("a");
    world.Frame(0.35f);
    animator->SetClips(clips);
    ASSERT_EQ(complaints.lines.size(), 1u) << c.json;
    EXPECT_TRUE(complaints.lines[0].starts_with(c.complaint)) << complaints.lines[0];
  }
}

TEST_F(Motion, AFileIsRefusedWhenTheGameWouldWaitForItsCallForEver) {
  EXPECT_NO_THROW(animator->Await("Land", {"hit"}, {}));
  EXPECT_THROW(animator->Await("Land", {"hit", "run"}, {}), TableError) << "one of them does not call it";
  EXPECT_THROW(animator->Await("Land", {"jump"}, {}), TableError) << "the clip is missing";
}

// What a character sends while it plays a clip, and after how many seconds the last of it comes.
struct Sent {
  Ids ids;
  float seconds = 0;
};

Sent Play(World& world, int character, std::string_view clip) {
  Node& node = world.SceneRoot().AddChild();
  auto& animator = node.Add<Animator>(Figure::Clips(character));
  Sent sent;
  float now = 0;
  animator.Reached.Add([&](int id) { sent.ids.push_back(id), sent.seconds = now; });
  animator.Play(clip);
  for (now = 0.01f; now < 3; now += 0.01f) world.Frame(0.01f);
  node.Destroy();
  return sent;
}

TEST(CharacterClips, SendWhatTheRulesWaitFor) {
  const struct {
    int character;
    const char* clip;
    Ids ids;
    float longest;
  } cases[] = {
      {1, "char_attk", {0, 422}, 0.41f},           // Two strikes a second and more must fit.
      {0, "char_pass", {2, 1, 422}, 1},            // The sound comes first.
      {17, "char_pass", {3, 1, 1, 2, 422}, 1.2f},  // Guarded before it strikes.
      {50001, "char_pass_1", {5, 1, 422}, 1},      // Pays before it heals.
      {50001, "char_pass_2", {422}, 0.5f},         // Digs in.
      {50001, "char_pass_3", {4, 422}, 0.5f},
      {50009, "char_pass", {2, 1, 1, 3, 422}, 1.4f},  // Opens and closes its series.
      {70005, "char_pass_2", {2, 3, 4, 422}, 1.2f},
      {10009, "char_entrance", {4219, 4220}, 0.9f},
  };
  World world;
  for (const auto& c : cases) {
    SCOPED_TRACE(std::to_string(c.character) + " " + c.clip);
    const Sent sent = Play(world, c.character, c.clip);
    EXPECT_EQ(sent.ids, c.ids);
    EXPECT_LE(sent.seconds, c.longest);
  }
  EXPECT_FALSE(Figure::Clips(0).Find("char_entrance"));
}

TEST(Effects, EndOnceAndStartAgainWhenShown) {
  World world;
  std::vector<float> shakes;
  Effect::shake = [&](float amount, float) { shakes.push_back(amount); };
  Node& node = world.SceneRoot().AddChild();
  auto& effect = node.Add<Effect>(46);  // Half a second, with a small shake.
  int ended = 0;
  effect.Ended.Add([&] { ++ended; });
  const auto run = [&](float seconds) {
    for (float t = 0; t < seconds; t += 0.1f) world.Frame(0.1f);
  };
  run(0.4f);
  EXPECT_EQ(ended, 0);
  run(1);
  EXPECT_EQ(ended, 1);
  node.Hide();
  node.Show();
  effect.SetLife(2);  // Whoever takes it from the pool decides anew.
  run(1.5f);
  EXPECT_EQ(ended, 1);
  run(1);
  EXPECT_EQ(ended, 2);
  node.Hide();
  node.Show();
  effect.SetLife(0);
  run(0.3f);
  EXPECT_EQ(ended, 3) << "and goes back to its pool, however short it was";
  EXPECT_EQ(shakes, std::vector<float>({3, 3, 3}));
  Effect::shake = nullptr;
}

// Notes where the pictures of a node lie.
struct PlaceNotes : Painter {
  void DrawPicture(const Picture&, const Transform& at, const PictureLook&) override {
    places.push_back({at.tx, at.ty});
  }
  void DrawBox(const Picture&, const Rect& box, const PictureLook&) override { places.push_back(box.Position()); }
  void DrawBoxPart(const Picture&, const Rect&, float, float, bool, const PictureLook&) override {}
  void FillBox(const Rect&, Colour) override {}
  void DrawText(const std::string&, const Rect&, const TextStyle&) override {}

  std::vector<Vec2> places;
};

std::vector<Vec2> PlacesIn(const Node& node) {
  PlaceNotes notes;
  for (Component* part : node.GetAllInChildren<Component>()) part->Draw(notes);
  return notes.places;
}

TEST(Moving, WhatStaysForWeeksKeepsItsPace) {
  constexpr float Weeks = 2e6f;
  const std::pair<const char*, Node::Builder> cases[] = {
      {"rain", WorldDrift("rain")},
      {"an aura of gears", [](Node& node) { node.Add<Effect>(60); }},
      {"a bubble's wisps", [](Node& node) { node.Add<Effect>(50); }},
  };
  for (const auto& [name, build] : cases) {
    SCOPED_TRACE(name);
    World world;
    const Node& node = world.SceneRoot().Build("moving", build);
    // In a second, from each place to the one that is nearest in the next frame.
    const auto way = [&] {
      float sum = 0;
      std::vector<Vec2> before = PlacesIn(node);
      for (int frame = 0; frame < 60; ++frame) {
        world.Frame(FrameSeconds);
        const std::vector<Vec2> now = PlacesIn(node);
        for (const Vec2 place : now) {
          float nearest = 10;
          for (const Vec2 other : before) nearest = std::min(nearest, (place - other).Length());
          sum += nearest;
        }
        before = now;
      }
      return sum;
    };
    world.Frame(1);
    const float atFirst = way();
    world.Frame(Weeks);
    EXPECT_NEAR(way() / atFirst, 1, 0.2);
  }
}

TEST(FloatingTexts, MakeWayForNewerOnes) {
  World world;
  Node& parent = world.SceneRoot().AddChild();
  parent.Add<TextCrowd>();
  constexpr int Damage = 0, Debuff = 6;  // One rises while the other sinks.
  const auto add = [&](int id, float x) -> FloatingText& {
    Node& node = parent.AddChild();
    node.position = {x, 300};
    auto& text = node.Add<FloatingText>(id);
    text.SetText(id == Damage ? "12" : "HP--");
    return text;
  };
  FloatingText& first = add(Damage, 700);
  FloatingText& neighbour = add(Damage, 824);
  FloatingText& atOnce = add(Debuff, 700);
  world.Frame(0.1f);
  FloatingText& newest = add(Damage, 700);
  for (int i = 0; i < 12; ++i) world.Frame(1 / 30.f);

  EXPECT_EQ(newest.lift, 0);
  EXPECT_EQ(neighbour.lift, 0);
  std::vector<float> heights;
  for (const FloatingText* text : {&first, &atOnce, &newest}) heights.push_back(text->Place().y - text->lift);
  std::ranges::sort(heights);
  EXPECT_GT(heights[1] - heights[0], 15);
  EXPECT_GT(heights[2] - heights[1], 15);

  int ended = 0;
  for (FloatingText* text : {&first, &atOnce}) text->Ended.Add([&] { ++ended; });
  add(Debuff, 700);
  world.Frame(1 / 60.f);
  EXPECT_EQ(ended, 1) << "repeated words are shown once, two equal numbers both";

  bool hasOldestLeft = false;
  first.Ended.Add([&] { hasOldestLeft = true; });
  add(Damage, 700);
  world.Frame(1 / 60.f);
  EXPECT_TRUE(hasOldestLeft) << "a third number ends the oldest";
}

TEST(FloatingTexts, LongNumbersKeepToTheirRoomAndOffEachOther) {
  World world;
  Node& parent = world.SceneRoot().AddChild();
  constexpr Rect Room{218, 108, 844, 448};
  parent.Add<TextCrowd>().room = Room;
  const auto add = [&](float x) -> FloatingText& {
    Node& node = parent.AddChild();
    node.position = {x, 400};
    auto& text = node.Add<FloatingText>(0);
    text.SetText("418.365Sept", FloatingText::Kind::Critical);
    return text;
  };
  const FloatingText &middle = add(884), &rear = add(1040), &onAPanel = add(1200);
  for (int frame = 0; frame < 20; ++frame) world.Frame(1 / 60.f);

  EXPECT_LE(rear.Place().x + rear.Extent().x / 2, Room.x + Room.w);
  EXPECT_GT(std::abs(rear.lift - middle.lift), 15) << "held back by the edge, it reaches its neighbour";
  EXPECT_EQ(onAPanel.Place().x, 1200) << "what is put outside stays there";
}

TEST(FloatingTexts, TheWeightierOnesAreRead) {
  World world;
  Node& board = world.SceneRoot().AddChild();
  board.Add<TextCrowd>();
  std::vector<std::string> ended;
  const auto add = [&](const std::string& words,
                       FloatingText::Kind kind = FloatingText::Kind::Normal) -> FloatingText& {
    Node& node = board.AddChild();
    node.position = {700, 300};
    auto& text = node.Add<FloatingText>(0);
    text.SetText(words, kind);
    text.Ended.Add([&ended, &node, words] { ended.push_back(words), node.Hide(); });
    for (int frame = 0; frame < 6; ++frame) world.Frame(1 / 60.f);
    return text;
  };
  const FloatingText& critical = add("99", FloatingText::Kind::Critical);
  const FloatingText& plain = add("1");
  EXPECT_EQ(critical.lift, 0);
  EXPECT_GT(plain.lift, 15) << "a later plain number makes way";
  EXPECT_GT(critical.node.order, plain.node.order);
  add("2");
  EXPECT_EQ(ended, std::vector<std::string>{"1"});

  add("HP++");
  add("Atk++");
  EXPECT_EQ(ended.back(), "HP++") << "one line of words";
  board.scale = {0.58f, 0.58f};
  world.Frame(1 / 60.f);
  EXPECT_EQ(ended.back(), "HP++") << "it stays while the board makes room for a sheet";
  EXPECT_EQ(std::ranges::count(ended, "99"), 0);
}

}  // namespace
