// How the endless run outlives its scene.

#include "board/card/card.h"
#include "board/drops/brains.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "board/sides/player_deck.h"
#include "data/player_data_controller.h"
#include "engine/system/preferences.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/hud/auto_ui.h"

namespace {
constexpr float MostExpPercent = 1e38f;  // An infinite one could not be read again.
}

void EndlessGameplay::OnAppPaused(bool paused) {
  if (paused) return SaveCurrentProgress();
  if (gameStarted && !hasStopped) ResolveOfflineRewards();
}

// Nothing is kept of a run that has not begun, and nobody fights on where nobody stands.
std::string EndlessGameplay::LeaveQuestion(const std::string& whenFree) const {
  if (!gameStarted) return GameplayPVE::LeaveQuestion("Battle/not_begun");
  return GameplayPVE::LeaveQuestion(Hand().PlateController().IsEmpty() ? "Generic/g_quit_deserted" : whenFree);
}

// --- Saving

void EndlessGameplay::SaveCurrentProgress() {
  if (!gameStarted || !offlineSavingActive || hasStopped || hasPrestiged) return;
  AboutToSave.Raise();
  SaveEndlessData(BoardToSave(), GameToSave());
}

BoardData EndlessGameplay::BoardToSave() const {
  BoardData data{.cardsInHand = Hand().CardsToSave(), .plateData = {}};
  for (const Plate* plate : Hand().PlateController().GetOccupiedPlates()) {
    const Card& card = *plate->Target();
    data.plateData.push_back({card.Id(), plate->RowId(), plate->ColumnId(), card.HealthPercent(), card.Stats().strength,
                              card.MyPassiveLevel()});
  }
  return data;
}

EndlessGameData EndlessGameplay::GameToSave() const {
  // Brains on their way to the counter have been earned.
  const Number brains = GetCurrentBrainsCount() + Parts().brains->InFlight() + brainsOnOffer;
  // A beaten wave has paid: the run goes on with the next one.
  const WaveData* wave = Enemy().CurrentWave();
  const bool isBeaten = wave && wave->IsOver() && !Enemy().repeatPreviousWave && !hasMoved;
  EndlessGameData data{.index = isBeaten ? index + 1 : index,
                       .level = CurrentShareLevel(),
                       .expPercent = std::min((brains / TargetValue()).ToFloat(), MostExpPercent),
                       .pendingDraw = Parts().drawLimit->CurrentCount(),
                       .dateSecond = EndlessGameData::SecondNow(),
                       .levelBoost = levelBoost.ToRawData(),
                       .features = {}};
  for (const auto& [id, feature] : savedFeatures) data.features[id] = feature.save();
  return data;
}

// --- Going on

bool EndlessGameplay::DoDefaultStart() {
  if (!PlayerDataController::EndlessProgressExist()) return true;
  const auto run = LoadEndlessData();
  if (!run) {
    // Whoever cannot read it would never come past it.
    Preferences::Get().SetAside("damaged-run");
    ClearEndlessData();
    return true;
  }
  LoadEndlessProgress(*run);
  CameBack.Raise(*run);
  return false;
}

void EndlessGameplay::LoadEndlessProgress(const SavedEndlessRun& run) {
  const EndlessGameData& game = run.game;
  Hand().ResolveBoardData(run.board);
  if (run.board.plateData.empty()) autoUI->GoOnRegrouping();
  SetHandLevel(game.level, true);
  SetBrainsShare(game.expPercent);
  Parts().drawLimit->SetCurrentCount(game.pendingDraw);
  levelBoost.SetRawData(game.levelBoost);
  for (const auto& [id, feature] : savedFeatures) {
    if (const auto saved = game.features.find(id); saved != game.features.end()) {
      feature.restore(saved->second);
    }
  }
  StartGameAtIndex(game.index);
}

void EndlessGameplay::ResolveOfflineRewards() {
  if (const auto run = LoadEndlessData()) CameBack.Raise(*run);
}
