#include <gmock/gmock.h>

#include "board/sides/hand_controller.h"
#include "cards/catalogue/card_identity.h"
#include "core/util/rngsus.h"
#include "data/player.h"
#include "engine/system/device.h"
#include "modes/endless/endless_gameplay.h"
#include "robot/script.h"
#include "scenes/parts/parts.h"
#include "support/whole_game.h"

using namespace std::chrono_literals;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

// Buttons that write down when they are pressed.
class Robot : public WholeGame {
 protected:
  Button& AddButton(Node& parent, Vec2 at, const std::string& text, const std::string& note = {}) {
    return parts::Button(parent, {.at = at, .size = {200, 48}, .text = parts::Fixed(text), .onClick = [=, this] {
                                    pressed.push_back(note.empty() ? text : note);
                                  }});
  }

  Node& root = app.world.SceneRoot();
  std::vector<std::string> pressed;
};

TEST_F(Robot, SaysWhyItCannotPressAndWhatItCould) {
  AddButton(root, {0, 0}, "Free");
  AddButton(root, {0, 100}, "Dead").SetInteractable(false);
  AddButton(root, {0, 200}, "Hidden").node.Hide();
  AddButton(root, {0, 300}, "Below");
  parts::Panel(root, {.at = {0, 280}, .size = {300, 100}});
  for (const auto& [name, why] :
       {std::pair("Dead", "is disabled"), {"Hidden", "is not there"}, {"Below", "is covered"}}) {
    const auto press = [name = name] { Press(name); };
    EXPECT_THAT(press, ThrowsMessage<std::runtime_error>(AllOf(HasSubstr(why), HasSubstr("Free"))));
  }
  EXPECT_THAT(pressed, ElementsAre());
}

TEST_F(Robot, FindsWhatAPlayerWouldFind) {
  AddButton(root, {0, 0}, "Half covered");
  parts::Panel(root, {.at = {0, 0}, .size = {150, 60}});
  AddButton(parts::ScrollList(root, {.at = {0, 100}, .size = {300, 100}}).Content(), {0, 900}, "Far down");
  for (const int deck : {1, 2}) {
    Node& box = parts::Panel(root, {.at = {400, 100.f * deck}, .size = {800, 90}});
    parts::Text(box, {.size = {100, 30}, .text = parts::Fixed("Deck " + std::to_string(deck))});
    AddButton(box, {500, 40}, "Choose", std::to_string(deck));
  }
  parts::IconButton(root, {.at = {0, 400}, .icon = "icon/ui/gear", .onClick = [this] { pressed.push_back("gear"); }});
  Toggle& music = parts::ToggleRow(root, {.at = {0, 500}, .size = {300, 40}, .text = "Generic/g_music"});

  robot::Play(game, "press Half*; press Far down; press Choose near Deck 2; press Choose #1; press gear; press Music");
  EXPECT_THAT(pressed, ElementsAre("Half covered", "Far down", "2", "1", "gear"));
  EXPECT_TRUE(music.IsOn());
}

TEST_F(Robot, AWrongStepEndsTheScript) {
  AddButton(root, {0, 0}, "Free");
  for (const char* step : {"jump", "wait soon", "clock 3", "expect Gone", "expect-no Free", "restart nowhere"}) {
    const auto play = [&] { robot::Play(game, std::string(step) + "; press Free"); };
    EXPECT_THAT(play, ThrowsMessage<std::runtime_error>(HasSubstr(step)));
  }
  EXPECT_THAT(pressed, ElementsAre());
}

TEST_F(Robot, ARestartFindsThePlayerAndHisRunOnALaterDay) {
  robot::BecomeTypicalPlayer(200);
  robot::SaveTypicalRun(127);
  const Deck deck = Player().Data().decksList[0];
  const int cards = Player().TotalCardCount();
  const DateTime today = DateTime::Now().Midnight();
  robot::Play(game, "clock 1d; sleep 12h; restart test_deck after 12h");
  EXPECT_EQ(DateTime::Now().Midnight() - today, 48h);
  EXPECT_EQ(Player().Data().decksList[0], deck);
  EXPECT_EQ(Player().TotalCardCount(), cards);
  EXPECT_TRUE(Sees("Stage 127 *"));
}

TEST(TypicalPlayer, HoldsHisStageWithALawfulDeck) {
  for (const int stage : {1, 60, 127, 520, 2800}) {
    SCOPED_TRACE(stage);
    robot::Game game({.seed = 1});
    robot::BecomeTypicalPlayer(stage);
    robot::SaveTypicalRun(stage);
    game.Enter(SceneId::Endless);
    EXPECT_LE(std::ranges::count_if(Player().CurrentDeck(), CardIdentity::IsFriend), 5);
    GameplayPVE& mode = *GameplayPVE::Instance();
    EXPECT_EQ(mode.Parts().hand->PlateController().GetOccupiedPlates().size(), 8u);
    const int first = mode.Index();
    robot::Wait(30);
    EXPECT_GT(mode.Index(), first);
  }
}

TEST(Seed, GivesOneGame) {
  const auto play = [](uint64_t seed) {
    robot::Game game({.seed = seed});
    robot::BecomeTypicalPlayer(60);
    robot::SaveTypicalRun(60);
    game.Enter(SceneId::Endless);
    robot::Wait(20);
    return std::tuple(robot::Texts(), RNGsus::RandomInteger(0, 1 << 30), DateTime::Now().ToString());
  };
  EXPECT_EQ(play(7), play(7));
  EXPECT_NE(play(7), play(8));
}

TEST_F(Robot, LeavesAFolderAloneThatARunningGameHas) {
  ASSERT_TRUE(device::ClaimDataFolder());
  const auto start = [] { robot::Game second({.data = device::DataFolder().parent_path()}); };
  EXPECT_THAT(start, ThrowsMessage<std::runtime_error>(HasSubstr("running game")));
}

}  // namespace
