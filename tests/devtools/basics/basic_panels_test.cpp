/*
 * Works developer panels the way a user would and checks what they show, log or change. Most tests
 * open one panel by its short name, press buttons or fill a field, let frames pass, and then look
 * at the desk, the player or the lines a press has logged. The log and character set tests build
 * the object under test themselves.
 */
#include <SDL.h>

#include <thread>

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "core/shell/app_debug.h"
#include "core/texts/wx_localization.h"
#include "devtools/log/app_debug_logger.h"
#include "devtools/texts/localize_test.h"
#include "engine/input/window_input.h"
#include "engine/system/folders.h"
#include "records/ids/card_ids.h"
#include "support/dev_panel.h"

using testing::ElementsAre, testing::MatchesRegex;

namespace {

TEST_F(DevPanel, TheLogShowsItsNewestLinesOneAFrame) {
  Node& node = World::Get().SceneRoot().AddChild();
  Label& field = node.Add<Label>();
  Label& none = node.AddChild().Add<Label>();
  auto& logger = node.Add<devtools::AppDebugLogger>(field, 3);
  node.Add<devtools::AppDebugLogger>(none, 0);
  // All five come before the first frame. One step shows only the first of them; after further
  // frames the three newest are left, as the logger has room for three.
  for (const char* line : {"1", "2", "3", "4", "5"}) AppDebug::Log(line);
  app.Step();
  EXPECT_EQ(field.Text(), "Log: 1\n");
  Run(1);
  EXPECT_EQ(field.Text(), "Log: 3\nLog: 4\nLog: 5\n");
  EXPECT_EQ(none.Text(), "");

  logger.Clear();
  AppDebug::Log("6");
  app.Step();
  EXPECT_EQ(field.Text(), "Log: 6\n");

  // A line may come from another thread. join() waits for that thread, so the line is surely
  // logged before the frames that must show it.
  std::thread([] { AppDebug::Log("loaded"); }).join();
  Run(0.1f);
  EXPECT_EQ(field.Text(), "Log: 6\nLog: loaded\n");
}

TEST_F(DevPanel, TheTitleIsLoadedAgain) {
  Open("title");
  // A Ref turns false once its node is gone, which proves below that the old desk was replaced and
  // not merely kept.
  const Ref<Node> first = Desk();
  Press("Reload the scene");
  Run(3);
  EXPECT_FALSE(first);
  EXPECT_EQ(app.scenes.Current(), "devtools-title");
}

TEST_F(DevPanel, FishermenJoinTheDeckAndTheTextCountsOn) {
  // The deck is compared as a whole below, so it must start empty.
  Player().CurrentDeck().clear();
  Open("deck");
  Press("Add 3 Fishermen");
  EXPECT_EQ(Player().CurrentDeck(), Deck(3, CardId::FrdFisherman));
  Press("Count on by");
  Run(2);
  EXPECT_TRUE(Sees("7.5"));
}

TEST_F(DevPanel, WordsAreSplitOnce) {
  Open("words");
  // Spaces at the ends and the double one between give no empty words: two remain, numbered from
  // 0.
  Fill("Some words", " a  b ");
  EXPECT_THAT(LoggedBy("Split"), ElementsAre("0 : a", "1 : b"));
  EXPECT_TRUE(Sees("0 : a*"));
  Press("clear log");
  EXPECT_FALSE(Sees("0 : a*"));
}

TEST_F(DevPanel, TheMarkerFollowsAPress) {
  Open("pointer");
  Press("900,500");
  EXPECT_EQ(Desk().FindChild("marker")->WorldPosition(), (Vec2{900, 500}));
}

TEST_F(DevPanel, ANoteShowsInFront) {
  Open("note");
  // Added after the panel, so the note is the last child only if it is put in front when shown.
  Desk().AddChild("something else");
  Fill("A note", "Here");
  Press("Show the note");
  const Label* front = Desk().Children().back()->GetInChildren<Label>();
  ASSERT_TRUE(front);
  EXPECT_EQ(front->Text(), "Here");
}

TEST_F(DevPanel, EachMomentStoresTheTextUnderItsKey) {
  const auto tellWindow = [](SDL_WindowEventID what) {
    SDL_Event event{};
    event.window.type = SDL_WINDOWEVENT;
    event.window.event = what;
    WindowInput({}).Take(event);
  };
  Open("preferences");
  EXPECT_THAT(LoggedBy("Log what is stored"), ElementsAre("Log: No Period", "Log: No Quit", "Log: No Focus",
                                                          "Log: No NFocus", "Log: No Pause", "Log: No NPause"));
  Press("Store a signed text");
  EXPECT_THAT(LoggedBy("Read the signed text"), ElementsAre(MatchesRegex("(blerp\\|123422abcd){36}")));

  const std::pair<const char*, std::function<void()>> moments[] = {
      {"a", [] { Run(5); }},
      {"b", [&] { tellWindow(SDL_WINDOWEVENT_FOCUS_GAINED); }},
      {"c", [&] { tellWindow(SDL_WINDOWEVENT_FOCUS_LOST); }},
      {"d", [&] { app.SetPaused(true); }},
      {"e", [&] { app.SetPaused(false); }},
      {"f", [&] { app.world.NotifyQuitting(); }}};
  // Each moment has its own letter, written before it happens. A key stored at a wrong moment
  // would hold another one: if pausing also stored Focus, that would read d and not b.
  for (const auto& [text, happen] : moments) {
    Fill("Text to store", text);
    happen();
  }
  EXPECT_THAT(LoggedBy("Say hello"), ElementsAre("Log: Period: a", "Log: Quit: f", "Log: Focus: b", "Log: NFocus: c",
                                                 "Log: Pause: d", "Log: NPause: e"));
}

TEST_F(DevPanel, TextsGoRoundTheCatalogueAndCharacterSetsAreOnlyRequested) {
  Open("texts");
  auto& panel = *Desk().Get<devtools::LocalizeTest>();
  const auto& cards = CardFactory::Instance().CardDataPairDict();
  Press("Previous card");
  EXPECT_EQ(panel.txtCardName->Text(), CardTexts::GetTranslatedName(cards.back().key));
  Press("Next card");
  EXPECT_EQ(panel.txtCardName->Text(), CardTexts::GetTranslatedName(cards.front().key));
  EXPECT_EQ(panel.txtCardSkillDesc->Text(), "No Passive");
  Press("Next card");
  const std::string skill = panel.txtCardSkillDesc->Text();
  EXPECT_NE(skill, "No Passive");
  // Overwritten by hand, so that the label can only match again if changing the language rewrites
  // it.
  panel.txtCardSkillDesc->SetText("stale");
  for (const auto& language : WxLocalization::Languages()) Press(language.name);
  Press("English");
  EXPECT_EQ(panel.txtCardSkillDesc->Text(), skill);

  const auto request = [](const std::string& end) {
    return MatchesRegex("Requested: loc_characters_20260610[0-9]{6}" + end);
  };
  Fill("Language number", "3");
  EXPECT_THAT(LoggedBy("Language"), ElementsAre(request("_test_3.txt, languages: 1")));
  // The groups ask for 2, 2 and 1 languages, which together are the 5 of the request for all.
  EXPECT_THAT(LoggedBy("Each group"),
              ElementsAre(request("_generic.txt, languages: 2"), request("_chinese.txt, languages: 2"),
                          request("_vietnamese.txt, languages: 1")));
  EXPECT_THAT(LoggedBy("All languages"), ElementsAre(request(".txt, languages: 5")));
  EXPECT_FALSE(std::filesystem::exists(ContentFolder() / "LocGenerateCharSet"));
}

TEST(LocCharSetGenerator, IsCompleteWithItsLastWorker) {
  using Worker = devtools::LocCharSetGenerator::BuildListThreadObject;
  devtools::LocCharSetGenerator generator;
  int completions = 0;
  generator.WriteAllCharacters(
      {0, 1}, [&] { ++completions; }, "set.txt");
  // Both workers run in turn on this thread. Nothing is complete before the first or between the
  // two: only the second ThreadDone makes the count 1.
  for (const int language : {0, 1}) {
    EXPECT_EQ(completions, 0);
    Worker worker(language, [&](Worker& done) { generator.ThreadDone(done); });
    worker.stringList = {std::to_string(language)};
    worker.BuildListThread();
  }
  EXPECT_EQ(completions, 1);
  EXPECT_THAT(generator.finalStringList, ElementsAre("0", "1"));
}

}  // namespace
