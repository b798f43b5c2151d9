// The screen and its boards.

#include "modes/arena/arena_ui.h"

#include "cards/decks/deck_pick.h"
#include "core/constants/game_constant_data.h"
#include "core/dialogs/tell_player.h"
#include "data/player.h"
#include "data/player_name.h"
#include "engine/widgets/button.h"
#include "modes/arena/arena_battle.h"
#include "modes/arena/arena_other_player_instance.h"
#include "modes/arena/card_pick_controller.h"

namespace {

void ShowBoard(const ArenaUI::Plates& plates, const ArenaBoard& board) {
  for (size_t plate = 0; plate < plates.size(); ++plate) {
    const CardId card = plate < board.size() ? board[plate] : NoCard;
    plates[plate]->Set(card, Player().GetCardLevel(card));
    plates[plate]->refPlus->SetShown(HasRoom(board));
  }
}

std::string CountText(int cards) { return Format("{0} / {1}", cards, GameConstantData::ArenaMaxUniqueCard); }

}  // namespace

void ArenaUI::Start() {
  for (int plate = 0; plate < GameConstantData::StandardCountOnPlate; ++plate) {
    playerDefenseBoardDisplay[plate]->Init(plate, Bind(*this, &ArenaUI::DefensePlateClicked));
    playerOffenseBoardDisplay[plate]->Init(plate, Bind(*this, &ArenaUI::OffensePlateClicked));
  }
  for (const auto& rival : arenaOtherPlayerInstances) rival->Init();
  Player().RuntimePlayerNameChanged.Add(Bind(*this, &ArenaUI::OnPlayerNameChanged));
  OnPlayerNameChanged(Player().Data().playerName);
  OnOffBoardPicked(0);
}

void ArenaUI::OnClosed() {
  Leave();
  UIClosed.Raise();
  SaveOffenseBoard();
}

void ArenaUI::OnAppPaused(bool paused) {
  if (paused) SaveOffenseBoard();
}

void ArenaUI::OnPlayerNameChanged(const std::string& playerName) {
  txtPlayerName->SetText(ShownPlayerName(playerName));
}

void ArenaUI::PickFor(const ArenaBoard& board, int plate, void (ArenaUI::*put)(int, CardId)) {
  const bool isFree = board.at(plate) == NoCard;
  if (isFree && !HasRoom(board)) return;
  const Callback<> clear = isFree ? Callback<>() : Bind(*this, put, plate, NoCard);
  CardPickController::Instance()->PickOneCard(Bind(*this, put, plate), clear, CardsOn(board));
}

// --- The defence

void ArenaUI::DefensePlateClicked(int id) { PickFor(currentDefenseBoardList, id, &ArenaUI::PutOnDefense); }

void ArenaUI::PutOnDefense(int plate, CardId card) {
  currentDefenseBoardList.at(plate) = card;
  DefenseBoardUpdated();
}

void ArenaUI::DefenseBoardUpdated() {
  RefreshDefenseBoardVisual();
  UpdateDefenseBoardSaveButton();
  txtDefenseCardCount->SetText(CountText(DefenseBoardUniqueCount()));
}

void ArenaUI::RefreshDefenseBoardVisual() { ShowBoard(playerDefenseBoardDisplay, currentDefenseBoardList); }

void ArenaUI::UpdateDefenseBoardSaveButton() {
  btnDefenseBoardSave->SetInteractable(currentDefenseBoardList != savedDefenseBoardList);
}

// --- The attack boards

// Looked up each time: a restore replaces them all.
ArenaBoard& ArenaUI::OffenseBoard() const {
  std::vector<Deck>& boards = Player().Data().arenaOffenseBoard;
  boards.resize(std::max<size_t>(boards.size(), GameConstantData::MaxOffenseBoards));
  return boards.at(currentOffenseBoardId);
}

void ArenaUI::OnOffBoardPicked(int id) {
  if (std::exchange(currentOffenseBoardId, id) == id) return;
  SetOffBoardPickIndex(id);
  OffenseBoardUpdated();
}

void ArenaUI::SetOffBoardPickIndex(int index) {
  for (int tab = 0; tab < std::ssize(offBoardPicks); ++tab) offBoardPicks[tab]->SetSelectedState(tab == index);
}

void ArenaUI::OffensePlateClicked(int id) {
  OffenseBoard().resize(GameConstantData::StandardCountOnPlate, NoCard);
  PickFor(OffenseBoard(), id, &ArenaUI::PutOnOffense);
}

void ArenaUI::PutOnOffense(int plate, CardId card) {
  OffenseBoard().at(plate) = card;
  SaveOffenseBoard();
  OffenseBoardUpdated();
}

void ArenaUI::OffenseBoardUpdated() {
  RefreshOffenseBoardVisual();
  txtOffenseCardCount->SetText(CountText(OffenseBoardUniqueCount()));
}

void ArenaUI::RefreshOffenseBoardVisual() { ShowBoard(playerOffenseBoardDisplay, OffenseBoard()); }

void ArenaUI::SaveOffenseBoard() { Player().Save(Player().Data().arenaOffenseBoard); }

// --- To battle

ArenaBattleData ArenaUI::GetPlayerArenaBattleData() const {
  ArenaBattleData side{.name = Player().Data().playerName, .defenseBoard = PlacedOn(OffenseBoard())};
  for (const CardId card : CardsOn(OffenseBoard())) {
    side.levelData[card] = Player().GetCardLevel(card);
    if (const std::vector<int>* points = Player().GetCardUpgradePointsList(card)) side.upgradePoints[card] = *points;
  }
  return side;
}

void ArenaUI::BattleThis(int id) {
  const std::optional<ArenaBattleData>& rival = arenaOtherPlayerInstances.at(id)->BattleData();
  if (!rival) return;
  if (OffenseBoardUniqueCount() == 0) return TellPlayer("Arena/empty_board");
  SaveOffenseBoard();  // The screen goes with its scene, without being closed.
  const ArenaBattleInstance battle{GetPlayerArenaBattleData(), *rival};
  GoToArena(std::make_shared<ArenaBattleInstance>(battle));
}
