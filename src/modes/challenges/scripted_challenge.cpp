/*
 * Plays a fixed list of waves against a single clock. `Start` finds the challenge and prepares the
 * battle, and `StartBossChallenge` later sets waves and clock going. `waveIndex` grows as the
 * enemy fetches waves, so it counts those that have come and also tells when the last is out. The
 * last death sets `isBeaten`. A change of the enemy's index, the clock or the player's leaving
 * then leads to `End`, which picks win or loss by that flag.
 */
#include "modes/challenges/scripted_challenge.h"

#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "modes/battle/keep_immune.h"
#include "modes/hud/brains_ui.h"
#include "modes/hud/progression_controller.h"
#include "modes/hud/progression_ui.h"
#include "tap/tap_controller.h"

namespace {

constexpr int MostDots = 10;  // More do not fit on the wave bar.

}  // namespace

// --- Setting up

void ScriptedChallenge::WireMode() {
  Enemy().isBossWave = [this] { return CheckIsBossWave(); };
  Enemy().getEnemyStatsFactor = [this] { return GenerateEnemyStatsFactor(); };
  Enemy().getEnemyHealthFactor = [this] { return GenerateEnemyHealthFactor(); };
  Enemy().getBossHealthMultiplier = [this] { return GenerateBossHealthMultiplier(); };
  Enemy().fetchWaveData = [this] { return FetchChallengeWave(); };
}

void ScriptedChallenge::Start() {
  brainsUI->SetRootActive(false);
  brainsUI->SetLevelInfoButtonClickable(false);
  const auto* handed = SceneTransitionController::Instance()->HandedOver<const SO_CustomWaveData*>();
  currentChallengeData = handed ? *handed : debugWaveData;
  // `Script()` reads through this pointer, so nothing below may run without it.
  if (!currentChallengeData) return GameplayPVE::SwitchToDeckScreen();
  ShowWorld(GetWorldProgressDataByWorld(Script().worldId));
  OnChallengeFound();
}

void ScriptedChallenge::SetUpChallenge() {
  GameplayPVE::Start();
  SetHandLevel(Script().playerLevel, true);
  SetBossTime(Script().challengeTime);  // Only now the bonus seconds are known.
  // Must come before the wave plots, as `WaveCount` counts what is generated here.
  GenerateChallengeData();
  Progression().InitWavePlots(std::min(WaveCount(), MostDots));
  Progression().SetBoss(currentChallengeData->Leader());
  UpdateWaveNumber();
  if (currentChallengeData->lockTap) board.tap->SetTapEnable(false);
  OnSetUp();
  Prepared.Raise(*currentChallengeData);
}

void ScriptedChallenge::InitArtifactsUpgrade() {
  if (!currentChallengeData->lockUpgrades) GameplayPVE::InitArtifactsUpgrade();
}

void ScriptedChallenge::InitCardsListUpgrade() {
  if (!currentChallengeData->lockUpgrades) GameplayPVE::InitCardsListUpgrade();
}

void ScriptedChallenge::GenerateChallengeData() {
  for (const CustomWave& wave : Script().waves) challengeData.waves.push_back(GenerateWave(wave));
}

std::shared_ptr<WaveData> ScriptedChallenge::GenerateWave(const CustomWave& wave) {
  return waveComposer.GenerateWaveData(Script().worldId, wave);
}

// --- The waves

void ScriptedChallenge::StartBossChallenge() {
  // Refuses a second start, a start after the battle was stopped, and a challenge without waves.
  if (gameStarted || hasStopped || challengeData.waves.empty()) return;
  OnStartGame();
  ShowWorldWithMusic(currentChallengeData->bgmId);
  Enemy().StartGame();
  // Set for the whole challenge, from the first wave on. `CheckIsBossWave` is another matter: it
  // turns true when the last wave has been fetched.
  SetIsBossWave(true);
  StartBossTimer();
}

std::shared_ptr<WaveData> ScriptedChallenge::FetchChallengeWave() {
  if (challengeEnded || CheckIsCompletedChallenge(waveIndex)) return nullptr;
  // Hands out the wave at the old index and then counts it: after the first fetch `waveIndex` is
  // 1, and wave 0 is in play.
  return challengeData.waves[static_cast<size_t>(waveIndex++)];
}

const CustomWave& ScriptedChallenge::WaveInPlay() const {
  // Before the first fetch there is no wave in play, and the factors of wave 0 are used.
  return Script().waves[static_cast<size_t>(std::max(0, waveIndex - 1))];
}

// Comes before the enemy asks for the next wave.
void ScriptedChallenge::OnEnemyIndexChanged(int) {
  if (challengeEnded) return;
  // `waveIndex` does not yet include a next wave here. If it equals the count, the last one is
  // behind us.
  if (CheckIsCompletedChallenge(waveIndex)) {
    End();
  } else {
    UpdateWaveNumber();
  }
}

// A long challenge lights its dots again and again.
void ScriptedChallenge::UpdateWaveNumber() { progressionController->SetWaveNumber(waveIndex % MostDots + 1); }

// --- The end

void ScriptedChallenge::OnEnemyDied(Card& card, bool forceKill) {
  GameplayPVE::OnEnemyDied(card, forceKill);
  // Acts once, on the last enemy of the last wave. The challenge does not end here but at the next
  // change of index, or when the player leaves.
  if (challengeEnded || isBeaten || !CheckIsBossWave() || Enemy().EnemyLeft() > 0) return;
  isBeaten = true;
  MakeLeavingFree();
  SetBossTimerActive(false);
  LastEnemyDied(card);
}

void ScriptedChallenge::GiveFirstClearReward() {
  for (const Reward& reward : currentChallengeData->firstClearRewards) GrantReward(reward);
}

void ScriptedChallenge::OnBossTimerEnded() {
  Hand().stopCreating = true;
  Hand().ResetSpawner();
  KeepImmune(GetEnemyPlateController());
  End();
}

// Who leaves in the moment after the last blow has won all the same, and is told so.
void ScriptedChallenge::LeaveBattle() {
  // `End` sets `challengeEnded`, so leaving a second time goes home.
  if (isBeaten && !challengeEnded) return End();
  GoHomeScreen();
}

void ScriptedChallenge::End() {
  // Several ways lead here, and the first to arrive decides; later calls do nothing.
  if (std::exchange(challengeEnded, true)) return;
  MakeLeavingFree();
  OnChallengeEnd();
  ResetBossTimer();
  if (isBeaten) {
    WinChallenge();
  } else {
    LoseChallenge();
  }
}
