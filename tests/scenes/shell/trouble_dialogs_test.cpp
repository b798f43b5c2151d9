#include <fstream>

#include "core/shell/scene_transition_controller.h"
#include "engine/system/device.h"
#include "records/ids/scene_ids.h"
#include "robot/temporary_folder.h"
#include "support/whole_game.h"

namespace {

namespace fs = std::filesystem;

using Troubles = WholeGame;

TEST_F(Troubles, ThePlayerIsToldOfASaveThatWasSetAside) {
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"a part is damaged", [] { Preferences::Get().SetText("gem_count", "edited"); }},
      {"the saved run is damaged",
       [] {
         Preferences::Get().SetText("endless_game", "edited");
         Preferences::Get().SetText("endless_player", "edited");
       }},
      {"the key of a player is lost", [] { Preferences::Get().Delete("idea_count"); }},
  };
  Player().AddToGem(5);
  for (const auto& [name, damage] : cases) {
    SCOPED_TRACE(name);
    damage();
    game.Restart(SceneId::Endless);
    Run(1);
    ASSERT_TRUE(Sees("Damaged save"));
    Press("OK");
    Run(1);
    game.Restart(SceneId::Endless);
    Run(1);
    EXPECT_FALSE(Sees("Damaged save")) << "said once";
  }
  EXPECT_GT(Player().TotalUniqueCards(), 0);
}

TEST(TotalLoss, IsNotCalledARecoveryAndLeavesTheWayToTheAccountOpen) {
  const std::pair<const char*, std::function<void(const fs::path&)>> cases[] = {
      {"both files are full of zeros",
       [](const fs::path& folder) {
         for (const char* name : {"preferences.txt", "preferences.last-good.txt"}) {
           std::ofstream(folder / name) << std::string(5000, '\0');
         }
       }},
      {"it was signed on another computer",
       [](const fs::path& folder) {
         Preferences other;
         other.Open(folder / "preferences.txt");
         for (const char* key : {"idea_count", "tutorial_index", "card_0", "endless_game", "endless_player"}) {
           other.SetText(key, "1*signature");
         }
         other.Save();
         other.Flush();
       }},
  };
  for (const auto& [name, makeFiles] : cases) {
    SCOPED_TRACE(name);
    const fs::path folder = robot::MakeTemporaryFolder();
    fs::create_directories(folder / "brainy-picnic");
    makeFiles(folder / "brainy-picnic");
    {
      robot::Game game({.seed = 1, .data = folder});
      game.Enter(SceneId::Title);
      robot::WaitFor("Your save can't be used");
      EXPECT_FALSE(robot::Sees("Damaged save"));
      robot::Press("OK");
      robot::Press("Start");
      robot::WaitFor("Decks");  // Where his account is, also when a run was under way.
      EXPECT_FALSE(robot::Sees("Your save can't be used")) << "said once, with the file that holds everything";
      EXPECT_GT(Player().TotalUniqueCards(), 0);
    }
    fs::remove_all(folder);
  }
}

TEST_F(Troubles, EscapeClosesAMessageThatHasOutlivedItsScene) {
  Preferences::Get().SetText("gem_count", "edited");
  game.Restart(SceneId::Title);
  robot::WaitFor("Damaged save");
  SceneTransitionController::Instance()->GoToScene(SceneId::Deck);
  Run(3);
  Press(Key::Escape);
  EXPECT_FALSE(Sees("Damaged save"));
}

TEST_F(Troubles, AFailedSaveIsNotCalledSaved) {
  game.Enter(SceneId::Deck);
  Preferences::Get().Flush();
  std::filesystem::create_directories(device::DataFolder() / "preferences.new.txt" / "in the way");
  std::ignore = Player().AddToGem(1);
  Press(Key::Escape);
  Run(1);
  EXPECT_TRUE(Sees("Saving failed"));
  Press("OK");
  Run(1);
  EXPECT_TRUE(Sees("Your latest progress could not be saved!"));
  EXPECT_FALSE(game.GetApp().End());
}

}  // namespace
