#include "scenes/long_lived.h"

#include "artifacts/artifact_controller.h"
#include "artifacts/sets/artifact_set_controller.h"
#include "board/effects/gameplay_effects.h"
#include "core/dialogs/popup_queue.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/audio_manager.h"
#include "core/shell/settings_manager.h"
#include "core/shell/standard_listener.h"
#include "core/ui/layers.h"
#include "data/player.h"
#include "engine/system/app.h"
#include "engine/system/preferences.h"
#include "meta/chests/battle_chest_controller.h"
#include "meta/days/daily_controller.h"
#include "meta/missions/achievement_controller.h"
#include "meta/missions/daily_mission_controller.h"
#include "meta/missions/mission_controller.h"
#include "meta/progress/career_stats_manager.h"
#include "meta/progress/upgrade_saving.h"
#include "modes/battle/gameplay_pve.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/challenges/draft/draft_rules.h"
#include "modes/challenges/heroes/heroes_chapters.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/card_ids.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "scenes/ads/clip_theatre.h"
#include "scenes/online/online_services.h"
#include "scenes/shell/leave_question.h"
#include "scenes/shell/trouble_dialogs.h"

namespace {

template <class T>
void Add(Node& node) {
  node.Add<T>();
}

void BuildArtifacts(Node& node) {
  node.Add<ArtifactController>();
  node.Add<ArtifactSetController>();
}

// Now, so that a challenge that cannot be played, or a text that is missing, is named at the start.
void ReadBattleTables(Node&) {
  GameplayEffects::CheckTextRows();
  Player().GetUnlockedBC = [&challenges = CustomWaveFactory::Instance()] { return challenges.GetAllBC(); };
  HeroesChapters::All();
  DraftRules::Instance();
}

// A run goes on while the game is closed, but only with the cards that it was saved with. One in play is saved now, as
// it will be at the end.
bool IsRunDeserted() {
  if (auto* run = dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance())) run->SaveCurrentProgress();
  const auto saved = LoadEndlessData();
  return saved && saved->board.plateData.empty();
}

// In a battle, quitting costs as much as going home.
parts::Words QuitQuestion() {
  const char* question = IsRunDeserted() ? "Generic/g_quit_deserted" : "Generic/g_quit_question";
  if (!Preferences::Get().Flush()) return "Generic/g_quit_unsaved";
  return GameplayPVE::Instance() ? GameplayPVE::Instance()->LeaveQuestion(question) : question;
}

// Who closes the window a second time means it.
bool MayCloseWindow(StandardUI& question) {
  const GameplayPVE* battle = GameplayPVE::Instance();
  const bool losesBattle = battle && !battle->lossByLeaving().empty();
  // At a strong boss, plates are often empty: a minimised game would seem not to close.
  const bool losesNight = App::Get().IsSeen() && IsRunDeserted();
  if (question.root->IsShown() || (!losesBattle && !losesNight)) return true;
  question.OnOpened();
  return false;
}

void BuildStandardUIController(Node& node) {
  node.order = layer::Story;  // The window can be closed in the middle of a lesson.
  auto& controller = node.Add<StandardUIController>();
  controller.suiQuitGame =
      AddLeaveQuestion(node, {.asker = CardId::NeuPizzaBoy,
                              .title = "Generic/g_quit_title",
                              .question = QuitQuestion,
                              .leave = "Generic/g_quit",
                              .onLeave = Bind(controller, &StandardUIController::QuitGameConfirmed)});
  App::Get().mayCloseWindow = [&question = *controller.suiQuitGame] { return MayCloseWindow(question); };
}

void BuildMissions(Node& node) {
  auto& missions = node.Add<MissionController>();
  missions.InitDone.Add(Bind(node.Add<AchievementController>(), &AchievementController::Init));
  missions.InitDone.Add(Bind(node.Add<DailyMissionController>(), &DailyMissionController::Init));
}

}  // namespace

const std::vector<InitialLoadPair>& LongLivedObjects() {
  static const std::vector<InitialLoadPair> objects = {
      {"Generic/g_load_blanket", BuildSceneTransitionController},
      {"Generic/g_load_blanket", Add<StandardListener>},
      {"Generic/g_load_blanket", Add<PopupQueue>},
      {"Generic/g_load_blanket", BuildStandardUIController},
      {"Generic/g_load_blanket", BuildTroubleDialogs},
      {"Generic/g_load_music", Add<AudioManager>},
      {"Generic/g_load_music", Add<SettingsManager>},
      {"Generic/g_load_player", Add<PlayerDataController>},
      {"Generic/g_load_player", BuildArtifacts},
      {"Generic/g_load_player", Add<TapChallengeUpgradeController>},
      {"Generic/g_load_player", [](Node&) { SaveUpgradeLevelsWhenModified(); }},
      {"Generic/g_load_player", Add<CareerStatsManager>},
      {"Generic/g_load_player", Add<BattleChestController>},
      {"Generic/g_load_guests", ReadBattleTables},
      {"Generic/g_load_guests", BuildOnlineServices},
      {"Generic/g_load_guests", BuildClipTheatre},
      {"Generic/g_load_guests", BuildMissions},  // After all that they count.
      {"Generic/g_load_guests", Add<DailyController>},
  };
  return objects;
}

void MakeLongLivedObjects() {
  for (const InitialLoadPair& object : LongLivedObjects()) object.Make();
}
