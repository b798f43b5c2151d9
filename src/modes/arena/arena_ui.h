#pragma once

#include "engine/base/event.h"
#include "modes/arena/arena_board.h"
#include "online/cloud/generic_online_ui.h"

class ArenaOtherPlayerInstance;
class Button;
class DeckPick;
class DisplayPlate;
class Label;

// The arena: the player's attack boards, which stay in his record, his defence, which the backend keeps, and the
// rivals of the season.
class ArenaUI : public GenericOnlineUI {
 public:
  using Plates = std::vector<Ref<DisplayPlate>>;  // By the plate's id.

  void Start() override;
  void OnClosed() override;  // Answers that are on their way still count.
  void OnAppPaused(bool paused) override;
  void OnAppQuitting() override { SaveOffenseBoard(); }

  void GetUserArenaData();
  void JoinCurrentSeason();
  void BattleThis(int id);
  ArenaBattleData GetPlayerArenaBattleData() const;

  void DefensePlateClicked(int id);
  void SaveDefenseBoard();
  void SetCurrentDefenseToSaved() { savedDefenseBoardList = currentDefenseBoardList; }
  std::vector<DefenseBoardInstance> ConvertCurrentBoard() const { return PlacedOn(currentDefenseBoardList); }
  int DefenseBoardUniqueCount() const { return static_cast<int>(ConvertCurrentBoard().size()); }
  void DefenseBoardUpdated();
  void RefreshDefenseBoardVisual();
  void UpdateDefenseBoardSaveButton();

  void OffensePlateClicked(int id);
  void OnOffBoardPicked(int id);
  void SetOffBoardPickIndex(int index);
  void SaveOffenseBoard();
  int OffenseBoardUniqueCount() const { return static_cast<int>(PlacedOn(OffenseBoard()).size()); }
  void OffenseBoardUpdated();
  void RefreshOffenseBoardVisual();

  void OnPlayerNameChanged(const std::string& playerName);

  Event<> UIClosed;

  Ref<Button> btnDefenseBoardSave;
  Ref<Label> txtSeason, txtPlayerName, txtPlayerRating, txtOffenseCardCount, txtDefenseCardCount;
  Ref<Node> refJoinSeasonInterface, refNotAvailable;
  std::vector<Ref<ArenaOtherPlayerInstance>> arenaOtherPlayerInstances;
  std::vector<Ref<DeckPick>> offBoardPicks;
  Plates playerDefenseBoardDisplay, playerOffenseBoardDisplay;

 private:
  void ResetAll() override;
  void OnConnected() override { GetUserArenaData(); }
  void ShowInstead(Node& part);

  // Loading, step by step. Each takes the answer of the step before.
  void CheckArenaAvailable();
  void CheckPlayerWithinSeason(bool ok, bool isAvailable);
  void UpdatePlayerSeasonRating(bool ok, bool hasJoined);
  void GetCurrentDefenseBoard(bool ok, bool hasRating, int rating);
  void GetPlayersInRange(bool ok, const GetDefenseBoardArg& defense);
  void ShowRivals(bool ok, const GetPlayersInRangeData& found);
  void OnJoined(bool ok, bool success);

  // Saving the defence, likewise.
  void UpdatePlayerCUP();
  void UpdateCurrentDefenseBoard(bool ok);
  void OnDefenseSaved(bool ok, bool success);

  ArenaBoard& OffenseBoard() const;
  void PickFor(const ArenaBoard& board, int plate, void (ArenaUI::*put)(int, CardId));
  void PutOnDefense(int plate, CardId card);
  void PutOnOffense(int plate, CardId card);

  ArenaBoard currentDefenseBoardList = BoardOf({});
  ArenaBoard savedDefenseBoardList = BoardOf({});
  int currentOffenseBoardId = -1;
};
