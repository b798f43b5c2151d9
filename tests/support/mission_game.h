#pragma once

#include "cards/rewards/gift_popup.h"
#include "meta/missions/achievement_controller.h"
#include "meta/missions/daily_mission_controller.h"
#include "support/whole_game.h"

// A new player at home, with the missions of his first day.
class MissionGame : public WholeGame {
 protected:
  MissionGame() { game.Enter(SceneId::Deck); }

  static DailyMissionController& Daily() { return *DailyMissionController::Instance(); }
  static MissionRuntime& Mission(size_t position) { return *Daily().DailyMissionRuntimes().at(position); }
  static MissionRuntime& Achievement(MissionId id) {
    const MissionList& all = Player().Data().achievementData;
    return static_cast<MissionRuntime&>(**std::ranges::find(all, id, [](const auto& mission) { return mission->id; }));
  }
  static int Gems() { return Player().Data().gem; }

  // All five of the day become this one.
  static void Deal(MissionId id) {
    Daily().useDebugId = true;
    Daily().debugId.assign(5, id);
    Daily().UpdateDailyList(true);
  }

  static void CollectGifts() {
    for (Run(0.3f); GiftPopup::Instance()->IsOpen();) GiftPopup::Instance()->OnClaimed();
  }
  static void ClaimAll() {
    for (int position = 0; position < 5; ++position) Daily().ClaimDailyMission(position);
  }
};
