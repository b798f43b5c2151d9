/*
 * Checks the lessons' typewriter, dragger, hooks and manager inside a whole game. The typewriter
 * tests call Update themselves, a second at a time, so no game time has to pass. The manager tests
 * enter the title scene first and work on the instance they find there.
 */
#include <gtest/gtest.h>

#include "engine/scene/world.h"
#include "engine/text/label.h"
#include "support/whole_game.h"
#include "tutorials/dragger.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/text_auto_feed.h"
#include "tutorials/tutorial_manager.h"

namespace {

using LessonWidgets = WholeGame;

TEST_F(LessonWidgets, TheTypewriterNeverShowsHalfAColourMark) {
  Node& node = app.world.SceneRoot().AddChild();
  Label& label = node.Add<Label>();
  auto& feed = node.Add<TextAutoFeed>(1.f);
  int ends = 0;
  feed.StartFeed("é<color=#FF000080>bc</color>d!", label, [&ends] { ++ends; });
  // Each second types one letter. The two bytes of é come together, a colour mark comes with its
  // first letter, and a colour still open is closed for the time being.
  for (const char* typed :
       {"é", "é<color=#FF000080>b</color>", "é<color=#FF000080>bc</color>", "é<color=#FF000080>bc</color>d"}) {
    feed.Update(1);
    EXPECT_EQ(label.Text(), typed);
  }
  EXPECT_EQ(ends, 0);
  feed.Skip();
  // The second Skip finds the text complete and must not call the end again.
  feed.Skip();
  EXPECT_EQ(label.Text(), "é<color=#FF000080>bc</color>d!");
  EXPECT_EQ(ends, 1);
}

TEST_F(LessonWidgets, NoWordJumpsToTheNextLineWhileItIsTyped) {
  Node& node = app.world.SceneRoot().AddChild();
  node.size = {120, 90};
  Label& label = node.Add<Label>(TextStyle{.align = Align::Left, .wraps = true});
  auto& feed = node.Add<TextAutoFeed>(1.f);
  const std::string text = "Everybody got <color=#FF0000>exactly one</color> crumb of the pie";
  int lines = 1;
  bool isDone = false;
  for (feed.StartFeed(text, label, [&isDone] { isDone = true; }); !isDone; feed.Update(1)) {
    const float height = Painter::MeasureText(label.Text(), label.style, node.size.x).y;
    // Half a line of slack: with one line so far, anything higher than one and a half counts as a
    // second.
    const bool isNewLine = height > Painter::MeasureText("E", label.style).y * (static_cast<float>(lines) + 0.5f);
    if (!isNewLine) continue;
    ++lines;
    // The break must be typed before the word that needs it. If the text grew at a letter, a word
    // would have begun on the line above and jumped.
    EXPECT_EQ(label.Text().back(), '\n') << label.Text();
  }
  EXPECT_GT(lines, 2);
}

TEST_F(LessonWidgets, ABackgroundIsDraggedNoFurtherThanItsEdge) {
  Node& node = app.world.SceneRoot().AddChild();
  node.size = CanvasSize;
  Node& background = node.AddChild();
  auto& dragger = node.Add<Dragger>(background, Dragger::Settings{.extent = {840, 500}});
  robot::Drag("900,300", "100,100");
  // The hand moves 800 along x and 200 along y, yet the background stops at 200 and does not move
  // along y at all.
  EXPECT_EQ(background.position, (Vec2{-200, 0}));
  dragger.ProDragToLeft();
  Run(1);
  EXPECT_EQ(background.position, (Vec2{200, 0}));
}

TEST_F(LessonWidgets, ASecondUniqueHookEndsTheList) {
  game.Enter(SceneId::Title);
  TutorialManager& manager = *TutorialManager::Instance();
  const size_t before = manager.node.Children().size();
  const TutorialHook plain{.assetName = "Core_1"}, unique{.assetName = "Core_1", .uniqueInstance = true};
  // The disabled hook adds nothing, the first unique one and the plain one add a child each, and
  // the second unique one ends the list before the last plain one.
  manager.InitHooks({{.assetName = "Core_1", .disabled = true}, unique, plain, unique, plain});
  EXPECT_EQ(manager.node.Children().size(), before + 2);
}

TEST_F(LessonWidgets, TheManagersOwnTextsFollowTheProgressAndItGoesAfterTheLast) {
  game.Enter(SceneId::Title);
  TutorialManager::Instance()->runtimes = {{1418, {{"hello"}}}, {1416, {{"tap"}}}};
  TutorialManager::Instance()->GoNext();
  Run(3);
  EXPECT_TRUE(Sees("Click the enemies*"));
  // Only two entries were given, so this step leads past the last one.
  TutorialManager::Instance()->GoNext();
  EXPECT_FALSE(TutorialManager::Instance());
}

}  // namespace
