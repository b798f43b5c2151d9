// What the arena screen asks of the backend.

#include "core/dialogs/tell_player.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "modes/arena/arena_other_player_instance.h"
#include "modes/arena/arena_ui.h"
#include "online/cloud/arena_season.h"
#include "online/cloud/online_controller.h"
#include "online/cloud/skorvin_funcs.h"

namespace {

void Block(bool isBlocked) { OnlineController::Instance()->SetFullBlockerState(isBlocked); }

}  // namespace

void ArenaUI::ResetAll() {
  GenericOnlineUI::ResetAll();
  refJoinSeasonInterface->Hide();
  refNotAvailable->Hide();
}

void ArenaUI::ShowInstead(Node& part) {
  refContent->Hide();
  refLoadingVisual->Hide();
  part.Show();
}

// --- Loading

void ArenaUI::GetUserArenaData() {
  txtSeason->SetText(Format(WxLocalization::GetValue("Arena/season"), ArenaSeasonAt(DateTime::Now())));
  OffenseBoardUpdated();  // Its cards may have gained levels.
  CheckArenaAvailable();
}

void ArenaUI::CheckArenaAvailable() { SkorvinFuncs::GetArenaAvailable(Request(&ArenaUI::CheckPlayerWithinSeason)); }

void ArenaUI::CheckPlayerWithinSeason(bool ok, bool isAvailable) {
  if (!ok) return TellIfOpen("Arena/check_failed");
  if (!isAvailable) return ShowInstead(*refNotAvailable);
  SkorvinFuncs::IsWithinCurrentSeason(GetPlayerId(), Request(&ArenaUI::UpdatePlayerSeasonRating));
}

void ArenaUI::UpdatePlayerSeasonRating(bool ok, bool hasJoined) {
  if (!ok) return TellIfOpen("Arena/season_failed");
  if (!hasJoined) return ShowInstead(*refJoinSeasonInterface);
  SkorvinFuncs::GetCurrentSeasonRating(GetPlayerId(), Request(&ArenaUI::GetCurrentDefenseBoard));
}

void ArenaUI::GetCurrentDefenseBoard(bool ok, bool hasRating, int rating) {
  if (!ok) return TellIfOpen("Arena/rating_failed");
  if (hasRating) txtPlayerRating->SetText(std::to_string(rating));
  SetContentActive(false);
  SkorvinFuncs::GetCurrentDefenseBoard(GetPlayerId(), Request(&ArenaUI::GetPlayersInRange));
}

void ArenaUI::GetPlayersInRange(bool ok, const GetDefenseBoardArg& defense) {
  if (!ok) return TellIfOpen("Arena/defence_failed");  // An empty board would invite saving over the real one.
  savedDefenseBoardList = BoardOf(defense.defenseBoard);
  if (defense.exists) currentDefenseBoardList = savedDefenseBoardList;
  DefenseBoardUpdated();
  SetContentActive(false);
  SkorvinFuncs::GetPlayersInRange(GetPlayerId(), Request(&ArenaUI::ShowRivals));
}

void ArenaUI::ShowRivals(bool ok, const GetPlayersInRangeData& found) {
  if (!ok) return TellIfOpen("Arena/rivals_failed");
  for (size_t i = 0; i < std::min(found.otherPlayers.size(), arenaOtherPlayerInstances.size()); ++i) {
    const OtherPlayerArg& rival = found.otherPlayers[i];
    arenaOtherPlayerInstances[i]->Set(rival.name, rival.rating, rival.ToBattleData());
  }
  SetContentActive(true);
}

// --- Joining

void ArenaUI::JoinCurrentSeason() {
  SetContentActive(false);
  refJoinSeasonInterface->Hide();
  SkorvinFuncs::JoinCurrentSeason(GetPlayerId(), Request(&ArenaUI::OnJoined));
}

void ArenaUI::OnJoined(bool ok, bool success) {
  if (!ok || !success) TellIfOpen("Arena/join_failed");
  UpdateUI();
}

// --- Saving the defence

void ArenaUI::SaveDefenseBoard() {
  Block(true);
  UpdatePlayerCUP();
}

void ArenaUI::UpdatePlayerCUP() {
  SkorvinFuncs::UpdateCardUpgradePoint(GetPlayerId(), Player().Data().cardUpgradePointDict,
                                       Request(&ArenaUI::UpdateCurrentDefenseBoard));
}

void ArenaUI::UpdateCurrentDefenseBoard(bool ok) {
  if (!ok) {
    Block(false);
    return TellPlayer("Arena/upgrades_failed");
  }
  SkorvinFuncs::UpdateCurrentDefenseBoard(GetPlayerId(), ConvertCurrentBoard(), Request(&ArenaUI::OnDefenseSaved));
}

void ArenaUI::OnDefenseSaved(bool ok, bool success) {
  Block(false);
  if (!ok || !success) return TellPlayer("Arena/save_failed");
  SetCurrentDefenseToSaved();
  UpdateDefenseBoardSaveButton();
}
