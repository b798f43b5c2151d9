// What a battle shows around its board.

#include "board/card/card.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/player_deck.h"
#include "cards/lists/popout_card_info_controller.h"
#include "engine/input/input.h"
#include "modes/battle/gameplay_pve.h"
#include "modes/hud/auto_ui.h"
#include "modes/hud/progression_controller.h"
#include "modes/hud/progression_ui.h"

void GameplayPVE::SetDrawLimiterActive(bool active) { board.drawLimit->node.SetShown(active); }

void GameplayPVE::SetAutoUIActive(bool active) { autoUI->node.SetShown(active); }

void GameplayPVE::OnHandCardHoldDone(Card& card) {
  PopoutCardInfoController* popout = PopoutCardInfoController::Instance();
  if (!popout || disableShowCardInfo) return;
  popout->Popout(card.Id());
  Input::Get().CancelPresses();  // Who moves on while he reads must not serve the card below.
}

// --- The enemies' health

ProgressionUI& GameplayPVE::Progression() const { return *progressionController->ui; }

void GameplayPVE::OnNewWave(WaveData& wave) {
  progressionController->StartNewProgress({.maxValue = wave.TotalCurrentHealth()});
}

void GameplayPVE::UpdateProgressionController() {
  isProgressStale = false;
  const WaveData* wave = Enemy().CurrentWave();
  if (!wave) return;
  progressionController->SetCurrentValue(wave->TotalCurrentHealth());
  progressionController->SetMaxValue(wave->TotalMaxHealth());
}

void GameplayPVE::UpdateProgressionControllerByCurrentPlates() {
  Number current, most;
  for (const Plate* plate : GetEnemyPlateController().GetOccupiedPlates()) {
    current += plate->Target()->Stats().health.CurrentValue();
    most += plate->Target()->Stats().health.MaxValue();
  }
  progressionController->SetCurrentValue(current);
  progressionController->SetMaxValue(most);
}

// --- The world around

const WorldProgressData& GameplayPVE::GetWorldProgressDataByWorld(int worldId) {
  return SO_WorldProgress::Instance().GetWorldData(worldId);
}

void GameplayPVE::ShowWorld(const WorldProgressData& newWorld) {
  if (&newWorld == world) return;
  world = &newWorld;
  SetLook(world->normal);
}

void GameplayPVE::ShowWorldWithMusic(AudioId bgm) {
  SetLook({.picture = world->normal.picture, .drift = {}, .music = bgm}, LookChange::Direct);
}

void GameplayPVE::SetLook(const WorldLook& newLook, LookChange change) {
  if (newLook == look && change == LookChange::Fade) return;
  look = newLook;
  LookChanged.Raise(look, change);
}
