#include "data/player.h"
#include "engine/tables/table.h"
#include "engine/widgets/button.h"
#include "meta/milestones/milestone_controller.h"
#include "modes/hud/auto_ui.h"
#include "modes/hud/battle_sheet.h"
#include "modes/hud/bottom_open_closer.h"
#include "scenes/ads/ad_dog.h"
#include "scenes/away/offline_popup.h"
#include "scenes/battle/drops.h"
#include "scenes/days/login_dialog.h"
#include "scenes/endless/boss_badges.h"
#include "scenes/endless/boss_escape.h"
#include "scenes/endless/drawer.h"
#include "scenes/endless/endless_scene.h"
#include "scenes/endless/home_mark.h"
#include "scenes/endless/start_dog.h"
#include "scenes/endless/stuck_note.h"
#include "scenes/missions/mission_book.h"
#include "scenes/progress/milestone_popup.h"
#include "scenes/progress/milestone_reminder.h"
#include "scenes/run_cards/run_cards.h"
#include "scenes/scene_builders.h"

namespace {

void AddMilestones(const EndlessScene& scene) {
  scene.mode.milestoneReminder = BuildMilestoneReminder(scene.root, scene.mode);
  scene.sheets.AddSinking(*scene.mode.milestoneReminder);
  BuildMilestonePopup(scene.root, scene.root.Add<MilestoneController>(scene.mode));
}

void AddDrawer(const EndlessScene& scene) {
  BottomOpenCloser& drawer = BuildDrawer(scene.root, scene.mode, scene.sheets);
  scene.mode.bottomOpenCloser = drawer;
  scene.mode.refBottomNavOpener = drawer.refOpener->node.Parent();
}

// What the run has beyond any battle, a line each. They wake and start in this order, and all have started before the
// mode does: so they can join its events and its saved run in their Start.
constexpr void (*Features[])(const EndlessScene&) = {
    AddBossEscape,     // Away from a boss and back.
    AddStuckNote,      // What helps against a wave that is too strong.
    AddStartDog,       // Begins a new run.
    AddAdDog,          // Brings gifts.
    AddBossBadges,     // What beaten bosses leave.
    AddRunCards,       // Picks, and arcana to cast.
    AddMilestones,     // What a new best stage brings.
    AddMissions,       // Daily ones and achievements.
    AddOfflineReward,  // For the time away.
    AddHomeMark,       // For what waits in the hub.
    AddDrawer,         // Tabs and their pages.
};

EndlessSettings ReadRun(const TableRow& row) {
  constexpr Limits Percent{.least = 0, .most = 100};
  return {.stagePerBoss = row.Int("stagePerBoss", {.least = 0}),
          .stagePerWorld = row.Int("stagePerWorld", {.least = 1}),
          .defaultStageId = row.Int("defaultStageId", {.least = 0}),
          .defaultIndex = row.Int("defaultIndex", {.least = -1, .most = 100'000}),
          .bossTimerMinIndex = row.Int("bossTimerMinIndex"),
          .bossIdeaDropChance = row.Int("bossIdeaDropChance", Percent),
          .extraBrainsChance = row.Int("extraBrainsChance", Percent),
          .adsDawgAdsChance = row.Int("adsDawgAdsChance", Percent),
          .adsDawgSpecialChance = row.Int("adsDawgSpecialChance", Percent)};
}

}  // namespace

void BuildEndless(Node& root) {
  const Table table = ReadAsOneRow("modes/endless.json");
  BattleFields fields = ReadBattleFields(table[0]);
  fields.hasStages = true;
  fields.leaveQuestion = "Battle/go_home_question";
  // The runs of the first lessons are not kept.
  fields.isSaved = [] { return Player().IsShownLock(TutorialShownLockId::CoreDone); };
  const EndlessScene scene = BuildBattle<EndlessGameplay>(root, fields, ReadRun(table[0].Row("run")));
  AddLoginDialog(root);
  AddDropCounters(root);
  for (const auto add : Features) add(scene);
}
