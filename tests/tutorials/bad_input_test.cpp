// Neither a wrong row of the lessons' tables nor a damaged record leaves the player in a lesson that cannot end.
#include <gmock/gmock.h>

#include "data/storage/secured_player_prefs.h"
#include "engine/system/preferences.h"
#include "engine/tables/table.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/sight.h"
#include "support/lesson_steps.h"
#include "tutorials/tutorial_resolver.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

TEST(LessonTables, AHookThatCannotBeReadWholeStartsNothing) {
  const struct {
    const char *fields, *said;
  } cases[] = {
      {R"("lesson": "Core_9", "when": [{"trigger": "None"}])", "which is no lesson"},
      {R"("lesson": "Core_2")", R"("when" is missing)"},
      {R"("lesson": "Core_2", "when": [])", "needs a trigger"},
      {R"("lesson": "Core_2", "when": [{"trigger": "Indx", "value": [1423]}])", "no known name"},
      {R"("lesson": "Core_2", "when": [{"value": [1423]}])", R"("trigger" is missing)"},
      {R"("lesson": "Core_2", "when": [{"trigger": "Index", "value": []}])", R"("value" holds nothing)"},
      {R"("lesson": "Core_2", "when": [{"trigger": "IndexAsLowAs", "value": [1e30]}])", R"("value" holds nothing)"},
      {R"("lesson": "Core_2", "when": [{"trigger": "ShownLock", "value": [77]}])", R"("value" holds nothing)"},
      {R"("lesson": "Core_2", "when": [{"trigger": "AnyScene", "value": [1, 77]}])", R"("value" holds nothing)"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.fields);
    const TableComplaints complaints;
    EXPECT_FALSE(ReadTutorialHook(ParseTable(std::string("[{") + c.fields + "}]", "hooks.json")[0]));
    EXPECT_THAT(complaints.lines, Contains(HasSubstr(c.said)));
  }
}

TEST(LessonTables, AScriptGoesOnPastAMissingRowAndPastATextThatWouldStayForEver) {
  robot::Game game({.seed = 1});
  game.Enter(SceneId::Deck);
  TutorialManager& manager = *TutorialManager::Instance();
  Tutorial_Resolver& lesson = *AddLesson(manager.node, "Core_3");
  lesson.runtimes = TutorialRuntimesOf("Core_3");
  std::erase_if(lesson.runtimes, [](const TutorialRuntime& row) { return row.textData[0].lkValue == "deck"; });
  lesson.runtimes.front().textData.back().noNext = true;

  const TableComplaints complaints;
  lesson.Init(manager);
  robot::FollowLessonsUntil([] { return lesson_steps::Progress() == TutorialProgress::DeckDone; }, 120);
  EXPECT_THAT(complaints.lines, ElementsAre(HasSubstr(R"("noNext" at "home")"),
                                            HasSubstr(R"(runtimes.json: "Core_3" has no row with the text "deck")")));
}

struct Damage {
  int progress;  // At which it happens.
  std::vector<std::pair<const char*, const char*>> values;
};

const Damage Damages[] = {
    {TutorialProgress::NewPlayer, {{"tutorial_index", "99999"}}},
    {TutorialProgress::NewPlayer, {{"card_0", "x"}, {"deck_0", "x"}, {"endless_deckid", "1"}}},
    {TutorialProgress::FirstRunDone, {{"card_0", "x"}, {"card_1", "x"}}},
    {TutorialProgress::FirstRunDone, {{"card_2", "x"}, {"deck_0", "x"}, {"artifact_0", "x"}}},
    {TutorialProgress::DeckDone, {{"card_2", "x"}, {"endless_deckid", "7"}}},
    {TutorialProgress::OpeningRead, {{"idea_count", "x"}, {"artifact_0", "x"}, {"tutorialshownlock_0", "x"}}},
    {TutorialProgress::ArtifactsDone, {{"gem_count", "-2147483648"}, {"artifact_1", "x"}, {"max_endless_index", "x"}}},
};

class DamagedPupil : public testing::TestWithParam<size_t> {};

TEST_P(DamagedPupil, StillComesToTheEndOfTheLessons) {
  const Damage& damage = Damages[GetParam()];
  robot::Game game({.seed = 1});
  game.Enter(SceneId::Title);
  lesson_steps::VisitAll([] {}, [&] { return lesson_steps::Progress() <= damage.progress; });
  game.GetApp().SetPaused(true);
  for (const auto& [key, text] : damage.values) SecuredPlayerPrefs::SetString(key, text);
  Preferences::Get().Save();

  game.RestartAfterPowerCut();
  robot::Wait(1);
  if (robot::Sees("Generic/g_set_aside_title")) robot::Press(Key::Escape);
  lesson_steps::VisitAll([] {});
  EXPECT_TRUE(Player().IsShownLock(TutorialShownLockId::CoreDone));
  EXPECT_EQ(Player().CurrentDeckCardCount(), 3) << "the run has the deck that the lesson has filled";
}

INSTANTIATE_TEST_SUITE_P(Cases, DamagedPupil, testing::Range(size_t{0}, std::size(Damages)));

}  // namespace
