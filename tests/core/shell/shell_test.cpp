#include <SDL_mixer.h>
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>
#include <optional>
#include <set>

#include "core/dialogs/settings_ui.h"
#include "core/shell/audio_manager.h"
#include "core/shell/scene_helpers.h"
#include "core/shell/scene_transition_controller.h"
#include "core/shell/settings_manager.h"
#include "core/shell/world_environment.h"
#include "core/texts/wx_localization.h"
#include "core/triggers/control_sounds.h"
#include "core/triggers/swipe_invoke.h"
#include "core/triggers/toggle_some.h"
#include "data/player.h"
#include "engine/system/app.h"
#include "engine/system/clock.h"
#include "engine/system/folders.h"
#include "engine/tables/table.h"
#include "engine/widgets/button.h"
#include "meta/title/title_screen_controller.h"
#include "robot/hand.h"
#include "robot/sight.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"
#include "scenes/parts/parts.h"
#include "support/sound_device.h"
#include "support/stored_player.h"

using robot::Press;
using robot::Wait;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Starts the game as often as it likes, always with the same files. English is its only language.
class Shell : public StoredPlayer {
 protected:
  Shell() {
    setenv("XDG_DATA_HOME", folder.c_str(), 1);
    std::filesystem::create_directory(texts);
    std::filesystem::create_directory_symlink(ContentFolder() / "texts/en", texts / "en");
    std::ofstream(texts / "languages.json") << R"({"en": {"name": "English"}})";
  }
  ~Shell() override {
    app.reset();
    WxLocalization::Open();
    unsetenv("XDG_DATA_HOME");
    Clock::Get().Release();
  }

  void StartGame() {
    if (app) Preferences::Get().Flush();
    app.reset();
    WxLocalization::Open(texts);
    app.emplace(App::Settings{.hasWindow = false, .preferences = file});
    AddAllScenes(app->scenes);
    app->scenes.Load(FirstScene);
  }
  void StartAt(std::string_view scene) {
    StartGame();
    MakeLongLivedObjects();
    app->scenes.Load(scene);
    Wait(0.1f);
  }

  const std::string& Scene() const { return app->scenes.Current(); }

  const std::filesystem::path texts = folder / "texts";
  std::optional<App> app;
};

TEST_F(Shell, ANewPlayerAnswersOnceAndFindsTheSettingsAgain) {
  StartGame();
  Wait(0.5f);
  Press("I agree");
  Wait(1);
  ASSERT_EQ(Scene(), SceneId::Title);

  for (const char* control : {"gear", "Music", "Sound effects", "Save energy"}) Press(control);
  Press(Key::Escape);
  Press(Key::Escape);
  EXPECT_FALSE(robot::Sees("Generic/g_quit_title")) << "only the hub asks";
  SceneTransitionController::Instance()->GoToScene(SceneId::Deck);
  Wait(3);
  Press(Key::Escape);
  EXPECT_FALSE(app->IsQuitting());
  Press("Quit");
  EXPECT_TRUE(app->IsQuitting());

  StartGame();
  Wait(1);
  EXPECT_EQ(Scene(), SceneId::Title) << "within a second, without a question";
  EXPECT_FALSE(SettingsManager::Instance()->CurrentMusicState());
  EXPECT_FALSE(SettingsManager::Instance()->CurrentSFXState());
  EXPECT_EQ(SettingsManager::Instance()->CurrentPerformanceId(), PerformanceId::BatterySave);
  EXPECT_THAT(warnings, Each(HasSubstr("The game is silent"))) << "no text and no picture is missing";
}

TEST_F(Shell, TheSettingsSayOnceThatTheyHaveClosed) {
  StartAt(SceneId::Title);
  Wait(1);
  Press("gear");
  SettingsUI& settings = *app->world.SceneRoot().GetInChildren<SettingsUI>();
  int closings = 0;
  settings.UIClosed.Add([&] { ++closings; });
  settings.OnClosed();
  settings.OnClosed();
  EXPECT_EQ(closings, 1);
}

TEST_F(Shell, AForcedLanguageIsAppliedAtTheFirstFrame) {
  StartAt(SceneId::Title);
  const auto changes = std::make_shared<int>();
  WxLocalization::LanguageChanged().AddOnce([changes] { ++*changes; });
  app->world.SceneRoot().AddChild().Add<ForceLocalize>("en");
  EXPECT_EQ(*changes, 0);
  Wait(0.1f);
  EXPECT_EQ(*changes, 1);
}

TEST_F(Shell, AWindowThatNoLongerFitsIsOpenedSmaller) {
  for (const auto& [kept, opened] : {std::pair(3200, 1280), std::pair(-5, 1280), std::pair(0, 0)}) {
    Preferences::Get().SetInt("settings_window_width", kept);
    Preferences::Get().Save();
    StartAt(SceneId::Title);
    EXPECT_EQ(SettingsManager::Instance()->CurrentWindowWidth(), opened) << kept;
  }
}

TEST_F(Shell, WhoDoesNotAgreeIsAskedAgain) {
  StartGame();
  Wait(0.5f);
  Press("Privacy policy");
  Press(Key::Escape);  // Back to the question.
  Press("Quit");
  EXPECT_TRUE(app->IsQuitting());
  StartGame();
  Wait(0.5f);
  EXPECT_TRUE(robot::Sees("I agree"));
}

// The game's own texts, and a second language that has only two of them.
class TwoLanguages : public Shell {
 protected:
  TwoLanguages() {
    std::filesystem::create_directory(texts / "de");
    std::ofstream(texts / "languages.json") << R"({"en": {"name": "English"}, "de": {"name": "Deutsch"}})";
    std::ofstream(texts / "de/few.json") << R"({"Generic": {"g_start": "Los", "g_language": "Sprache"}})";
  }

  void StartAgain() {
    StartGame();
    Wait(1);
  }
};

TEST_F(TwoLanguages, OneIsPickedOnceAndCanBeChangedInTheSettings) {
  StartAgain();
  Press("I agree");
  Wait(2);
  EXPECT_NE(Scene(), SceneId::Title) << "the gate waits";
  Press("Deutsch");
  Wait(2);
  EXPECT_TRUE(robot::Sees("Los"));

  StartAgain();
  Wait(1);
  EXPECT_TRUE(robot::Sees("Los")) << "no second question, and the choice is kept";
  Press("gear");
  EXPECT_TRUE(robot::Sees("Sprache"));
  EXPECT_TRUE(robot::Sees("Music")) << "what it lacks is English";
  Press("Deutsch");
  EXPECT_TRUE(robot::Sees("Language")) << "what is on the screen follows at once";
  EXPECT_TRUE(robot::Sees("English"));
}

TEST_F(TwoLanguages, APageThatWasNotShownYetFollowsToo) {
  StartAgain();
  Node& page = app->world.SceneRoot().AddChild();
  page.Hide();
  parts::Text(page, {.text = "Generic/g_language"});
  WxLocalization::SetLanguage("de");
  page.Show();
  EXPECT_TRUE(robot::Sees("Sprache"));
}

TEST_F(TwoLanguages, AWrongTextIsNamedAndAnEditorsFilesAreLeftAlone) {
  for (const char* stray : {"de/.few.json.swp", "de/few.json~", "de/.#few.json"}) std::ofstream(texts / stray) << "?";
  std::ofstream(texts / "de/more.json")
      << R"({"Generic": {"g_start": "Start!", "g_dayx": "Tag {0", "g_quit": 7, "g_strat": "Los"}})";
  WxLocalization::Open(texts);
  const TableComplaints complaints;
  WxLocalization::SetLanguage("de");
  using testing::HasSubstr;
  EXPECT_THAT(complaints.lines,
              testing::ElementsAre(HasSubstr(R"(more.json, Generic: "g_start" stands in two files)"),
                                   HasSubstr(R"("g_dayx" has a brace)"), HasSubstr(R"("g_quit" is not a text)"),
                                   HasSubstr(R"(nothing reads "Generic/g_strat")")));
  EXPECT_EQ(WxLocalization::GetValue("Generic/g_start"), "Los");
  EXPECT_EQ(WxLocalization::GetValue("Generic/g_quit"), "Quit");
}

TEST_F(TwoLanguages, ALanguageThatTheFontsCannotWriteIsNamed) {
  std::ofstream(texts / "de/few.json") << R"({"Generic": {"g_start": "Größe", "g_quit": "Выход"}})";
  WxLocalization::Open(texts);
  const TableComplaints complaints;
  WxLocalization::SetLanguage("de");
  EXPECT_THAT(complaints.lines,
              testing::ElementsAre(testing::HasSubstr(R"(lack letters of this language, as "В" in Generic/g_quit)")));
}

TEST_F(Shell, TheGameWaitsUntilItCanSave) {
  const auto notYetAFolder = folder / "data";
  std::ofstream(notYetAFolder) << "in the way";
  setenv("XDG_DATA_HOME", notYetAFolder.c_str(), 1);
  StartGame();
  Wait(2);
  Press("Try again");
  Wait(2);
  EXPECT_TRUE(robot::Sees("Open folder"));
  std::filesystem::remove(notYetAFolder);
  Wait(1.5f);
  EXPECT_TRUE(robot::Sees("I agree")) << "goes on by itself";
}

TEST_F(Shell, AGameOnADiskThatComesLaterGoesOn) {
  const auto disk = folder / "disk", place = folder / "data";
  std::filesystem::create_directories(disk / "brainy-picnic");
  Preferences::Get().Open(disk / "brainy-picnic/preferences.txt");
  Preferences::Get().SetInt("tvd_agree_d", 1);
  Preferences::Get().SetText("playerSelectedLanguage", "");
  Preferences::Get().Save();

  std::ofstream(place) << "in the way";
  setenv("XDG_DATA_HOME", place.c_str(), 1);
  file = place / "brainy-picnic/preferences.txt";
  StartGame();
  Wait(0.5f);
  Press("Try again");
  std::filesystem::remove(place);
  std::filesystem::rename(disk, place);
  Wait(3);
  EXPECT_EQ(Scene(), SceneId::Title) << "its player has answered all questions";
}

TEST_F(Shell, TheTitleLeadsToTheSavedRunTheDeckOrTheFirstLesson) {
  const struct {
    const char* name;
    std::vector<std::string> stored;
    bool hasLesson;
    std::string_view scene;
    int deck;
  } cases[] = {
      {"a saved run goes on with its deck", {"endless_game", "endless_player"}, false, SceneId::Endless, 3},
      {"half a run is none", {"endless_game"}, false, SceneId::Deck, 0},
      {"the lesson comes before the run", {"endless_game", "endless_player"}, true, SceneId::Title, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Preferences::Get().DeleteAll();
    for (const std::string& key : c.stored) Preferences::Get().SetText(key, "{}");
    Preferences::Get().Save();
    Preferences::Get().Flush();
    StartAt(SceneId::Title);
    app->scenes.Add(std::string(SceneId::Endless), [](Node&) {});
    Player().SetEndlessDeckId(3);
    TitleScreenController::Instance()->CustomStartInterrupt = {};  // A new player's has been set.
    int lessons = 0;
    if (c.hasLesson) TitleScreenController::Instance()->CustomStartInterrupt = [&] { ++lessons; };
    Press("Start");
    Wait(1);
    EXPECT_EQ(Scene(), c.scene);
    EXPECT_EQ(lessons, c.hasLesson);
    EXPECT_EQ(Player().CurrentDeckPicked(), c.deck);
  }
}

// --- Scene changes

class Transitions : public Shell {
 protected:
  // Writes down when it starts and what it was handed.
  class Visitor : public Component {
   public:
    explicit Visitor(std::vector<std::string>& l) : log(l) {}
    void Start() override {
      const auto& transitions = *SceneTransitionController::Instance();
      const int* handed = transitions.HandedOver<int>();
      log.push_back(Scenes::Get().Current() + " starts with " + std::to_string(handed ? *handed : 0));
    }

   private:
    std::vector<std::string>& log;
  };

  Transitions() {
    StartAt(SceneId::Title);
    for (const char* name : {"a", "b", "c"}) {
      app->scenes.Add(name, [this](Node& scene) { scene.Add<Visitor>(log); });
    }
    changes().OnSceneStartChange.Add([this] { log.push_back("leaves " + Scene()); });
    changes().OnNewSceneEntered.Add([this](const std::string& scene) { log.push_back("enters " + scene); });
  }
  SceneTransitionController& changes() { return *SceneTransitionController::Instance(); }
  std::vector<std::string> Happened() { return std::exchange(log, {}); }

  std::vector<std::string> log;
};

TEST_F(Transitions, TheNewSceneStartsUnderTheCoverWithWhatWasHandedOver) {
  changes().GoToScene("a", LoadingStyle::Face, 7);
  changes().NotifyOnTransitionEnd([this] { log.push_back("uncovered"); });
  EXPECT_TRUE(changes().transitionObjects->IsShown()) << "at once";
  Wait(0.2f);
  EXPECT_THAT(Happened(), ElementsAre("leaves test_title"));
  Wait(1.5f);
  EXPECT_THAT(Happened(), ElementsAre("enters a", "a starts with 7", "uncovered"));
  EXPECT_FALSE(changes().transitionObjects->IsShown());

  changes().NotifyOnTransitionEnd([this] { log.push_back("at once"); });
  changes().ReloadScene();
  Wait(1.5f);
  EXPECT_THAT(Happened(), ElementsAre("at once", "leaves a", "enters a", "a starts with 0"));
}

// Wants to go on before it has even started.
class Passer : public Component {
 public:
  void Awake() override { SceneTransitionController::Instance()->GoToScene("c", LoadingStyle::Dawg, 3); }
};

TEST_F(Transitions, TheNewestWishCounts) {
  app->scenes.Add("b", [this](Node& scene) {
    scene.Add<Passer>();
    scene.Add<Visitor>(log);
  });
  changes().GoToScene("a");
  Wait(0.1f);
  changes().GoToScene("b", LoadingStyle::Dawg, 2);
  Wait(3);
  EXPECT_THAT(Happened(), ElementsAre("leaves test_title", "leaves test_title", "enters b", "b starts with 2",
                                      "leaves b", "enters c", "c starts with 3"));
}

TEST_F(Transitions, AnUnknownSceneLeavesThePlayerWhereHeIs) {
  changes().GoToScene("nowhere");
  EXPECT_FALSE(changes().IsSwitching());
  EXPECT_EQ(warnings.size(), 1u);
}

// --- Texts

// "Generic/g_start". The names of pictures and files begin with a small letter.
bool IsTerm(const std::string& quoted) {
  const size_t slash = quoted.find('/');
  const auto isWord = [](std::string_view part) {
    return part.size() > 1 && std::ranges::all_of(part, [](unsigned char c) { return std::isalnum(c) || c == '_'; });
  };
  return slash != std::string::npos && std::isupper(static_cast<unsigned char>(quoted[0])) &&
         isWord(quoted.substr(0, slash)) && isWord(quoted.substr(slash + 1));
}

TEST_F(Shell, EveryTermInTheCodeHasAnEnglishText) {
  StartGame();
  std::set<std::string> missing;
  for (const auto& file : std::filesystem::recursive_directory_iterator(ContentFolder().parent_path() / "src")) {
    if (!file.is_regular_file()) continue;
    std::ifstream code(file.path());
    std::string before;
    for (std::string piece; std::getline(code, piece, '"'); before = std::move(piece)) {
      const bool isWhole = !piece.starts_with(" + ");  // Else the code adds the rest.
      if (isWhole && IsTerm(before) && !WxLocalization::Has(before)) missing.insert(before);
    }
  }
  EXPECT_THAT(missing, ElementsAre());
}

TEST_F(Shell, AMissingTextShowsItsKeyAndIsSaidOnce) {
  StartGame();
  for (int i = 0; i < 2; ++i) EXPECT_EQ(WxLocalization::GetValue("Generic/g_forgotten"), "Generic/g_forgotten");
  EXPECT_EQ(warnings.size(), 1u);
}

// --- Music

constexpr int FadeSeconds = 3;  // And a little more.

// How many sounds are heard so long after this, in a program of its own. Its sound device is so slow that none ends by
// itself.
int SoundsAfter(void (*play)(AudioManager&), int seconds = FadeSeconds) {
  const std::filesystem::path folder = robot::MakeTemporaryFolder();
  const pid_t player = fork();
  if (player == 0) {
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", (folder / "recording").c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "1000000", 1);
    App app({.hasWindow = false, .preferences = {}});
    OpenSoundDevice();
    auto& audio = app.world.KeptRoot().AddChild().Add<AudioManager>();
    play(audio);
    for (int i = 0; i < seconds * 10; ++i) audio.Update(0.1f);
    _exit(Mix_Playing(-1));
  }
  int status = 0;
  waitpid(player, &status, 0);
  std::filesystem::remove_all(folder);
  return WEXITSTATUS(status);
}

TEST(Music, OnlyTheLastPieceIsLeftHoweverFastItChanges) {
  const struct {
    const char* name;
    void (*play)(AudioManager&);
    int heard;
  } cases[] = {
      {"changed before the first has faded in",
       [](AudioManager& audio) {
         for (const AudioId id : {AudioId::BGM_LautLoop, AudioId::BGM_EgyptLoop, AudioId::BGM_LautLoop}) {
           audio.SetBGM(id);
           audio.Update(0.3f);
         }
       },
       1},
      {"switched off while two are heard",
       [](AudioManager& audio) {
         audio.SetBGM(AudioId::BGM_LautLoop);
         audio.Update(0.3f);
         audio.SetBGM(AudioId::BGM_EgyptLoop);
         audio.SetLayerState(AudioLayer::BGM, false);
         audio.SetBGM(AudioId::BGM_MainUILoop);
       },
       0},
      {"loops beside the music end by their handle or with their layer",
       [](AudioManager& audio) {
         audio.SetBGM(AudioId::BGM_LautLoop);
         const int stopped = audio.LoopAudio(AudioId::BGM_EgyptLoop, AudioLayer::BGM, false);
         audio.LoopAudio(AudioId::BGM_OrisisLoop, AudioLayer::BGM, true);
         audio.LoopAudio(AudioId::BGM_KerisGorLoop, AudioLayer::SFX, false);
         audio.StopLoop(stopped, true);
         audio.SetLayerState(AudioLayer::SFX, false);
       },
       2},
      {"a manager that is not enabled starts nothing",
       [](AudioManager& audio) {
         audio.enableThis = false;
         audio.SetBGM(AudioId::BGM_LautLoop);
         audio.LoopAudio(AudioId::BGM_EgyptLoop, AudioLayer::SFX, false);
       },
       0},
      {"switched on again: the piece that was chosen meanwhile",
       [](AudioManager& audio) {
         audio.SetBGM(AudioId::BGM_LautLoop);
         audio.SetLayerState(AudioLayer::BGM, false);
         audio.SetBGM(AudioId::BGM_EgyptLoop);
         audio.SetLayerState(AudioLayer::BGM, true);
       },
       1},
  };
  for (const auto& c : cases) EXPECT_EQ(SoundsAfter(c.play), c.heard) << c.name;
}

TEST(Music, APieceThatIsStillFadingOutGoesOn) {
  const auto beatBossAtOnce = [](AudioManager& audio) {
    audio.SetBGM(AudioId::BGM_LautLoop);
    audio.Update(FadeSeconds);
    audio.SetBGM(AudioId::BGM_LautBossWaveLoop);
    audio.Update(0.5f);
    audio.SetBGM(AudioId::BGM_LautLoop);
  };
  EXPECT_EQ(SoundsAfter(beatBossAtOnce, 0), 2);  // And not three, with its first bar over its tenth.
}

// How much of an open file has been read, in percent.
int ShareRead(const std::string& name) {
  for (const auto& opened : std::filesystem::directory_iterator("/proc/self/fd")) {
    std::error_code isGone;
    const std::filesystem::path file = std::filesystem::read_symlink(opened, isGone);
    if (file.filename() != name) continue;
    std::ifstream info("/proc/self/fdinfo" / opened.path().filename());
    std::string label;
    double position = 0;
    info >> label >> position;
    return static_cast<int>(100 * position / static_cast<double>(std::filesystem::file_size(file)));
  }
  return -1;
}

TEST(Music, APieceThatComesBackGoesOnWhereItWasLeft) {
  const auto beatBossAfterAMinute = [](AudioManager& audio) {
    audio.SetBGM(AudioId::BGM_LautLoop);
    audio.Update(60);
    audio.SetBGM(AudioId::BGM_LautBossWaveLoop);
    audio.Update(FadeSeconds);
    audio.SetBGM(AudioId::BGM_LautLoop);
    _exit(ShareRead("audio_100001.ogg"));
  };
  EXPECT_NEAR(SoundsAfter(beatBossAfterAMinute), 50, 25) << "of two minutes";
}

TEST(Sounds, CopiesThatStartTogetherAreHeardOnce) {
  const struct {
    const char* name;
    void (*play)(AudioManager&);
    int heard;
  } cases[] = {
      {"a skill strikes eight plates at once",
       [](AudioManager& audio) {
         for (int plate = 0; plate < 8; ++plate) audio.PlayAudio(AudioId::SFX_Heal);
       },
       1},
      {"a whole row of cards strikes at once",
       [](AudioManager& audio) {
         for (int card = 0; card < 8; ++card) {
           audio.PlayAudio({AudioId::SFX_GenericSkorvinAttack1, AudioId::SFX_GenericSkorvinAttack2});
         }
       },
       1},
      {"different sounds don't silence each other",
       [](AudioManager& audio) {
         audio.PlayAudio(AudioId::SFX_Heal);
         audio.PlayAudio(AudioId::SFX_Buff);
       },
       2},
      {"the next blow is heard again",
       [](AudioManager& audio) {
         audio.PlayAudio(AudioId::SFX_Heal);
         audio.Update(0.03f);
         audio.PlayAudio(AudioId::SFX_Heal);
         audio.Update(0.03f);
         audio.PlayAudio(AudioId::SFX_Heal);
       },
       2},
      {"effects are off, and this one belongs to the music",
       [](AudioManager& audio) {
         audio.SetLayerState(AudioLayer::SFX, false);
         audio.PlayAudio(AudioId::SFX_Heal);
         audio.PlayAudio(AudioId::SFX_Buff, AudioLayer::BGM);
       },
       1},
  };
  for (const auto& c : cases) EXPECT_EQ(SoundsAfter(c.play, 0), c.heard) << c.name;
}

TEST(Sounds, ControlsThatWereGivenOneAreHeardWhenTheyAreUsed) {
  const auto useThree = [](AudioManager& audio) {
    auto& button = audio.node.AddChild().Add<Button>();
    auto& toggle = audio.node.Add<ToggleSome>(audio.node.AddChild(), audio.node.AddChild());
    auto& swipe = audio.node.AddChild().Add<SwipeInvoke>();
    PlayGenericButtonTapped(button);
    PlayGenericToggleSomeSound(toggle);
    PlayGenericSwipeSound(swipe);
    button.Click();
    audio.Update(0.1f);
    toggle.DoToggle();
    swipe.AnySwipe.Raise();
  };
  EXPECT_EQ(SoundsAfter(useThree), 3);
}

// --- Backgrounds

TEST_F(Shell, ABackgroundThatIsMostlyThereIsFinishedBeforeTheNext) {
  const struct {
    const char* name;
    float faded;
    const char* front;
  } cases[] = {
      {"barely begun: the first picture goes on fading", 0.3f, "scenery/lawn"},
      {"mostly there", 0.7f, "scenery/sea"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    StartGame();
    auto& world = app->world.SceneRoot().AddChild().Add<WorldEnvironment>();
    world.SetEnvironmentDirect(
        "scenery/lawn", [](Node& effect) { effect.AddChild("rain"); }, AudioId::Undefined);
    world.SetEnvironment("scenery/sea", {}, AudioId::Undefined);
    EXPECT_FALSE(world.node.FindChild("rain"));
    for (float waited = 0; waited < c.faded; waited += 0.1f) world.Update(0.1f);
    world.SetEnvironment("scenery/desert", {}, AudioId::Undefined);
    const auto pictures = world.node.GetAllInChildren<Image>();
    EXPECT_EQ(pictures.back()->GetPicture()->name, c.front);
    for (int i = 0; i < 20; ++i) world.Update(0.1f);
    EXPECT_EQ(pictures.back()->GetPicture()->name, "scenery/desert");
    EXPECT_EQ(pictures.back()->node.alpha, 1);
    EXPECT_FALSE(pictures.front()->GetPicture()) << "nothing is drawn under it in vain";
  }
}

}  // namespace
