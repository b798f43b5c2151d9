#include "core/shell/scene_transition_controller.h"
#include "engine/system/device.h"
#include "records/ids/scene_ids.h"
#include "support/whole_game.h"

namespace {

using Troubles = WholeGame;

TEST_F(Troubles, ThePlayerIsToldOfASaveThatWasSetAside) {
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"a part is damaged", [] { Preferences::Get().SetText("gem_count", "edited"); }},
      {"the saved run is damaged",
       [] {
         Preferences::Get().SetText("endless_game", "edited");
         Preferences::Get().SetText("endless_player", "edited");
       }},
      // Last: he is a new player from here on, and is told above the opening story.
      {"the key of a player is lost", [] { Preferences::Get().Delete("idea_count"); }},
  };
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
