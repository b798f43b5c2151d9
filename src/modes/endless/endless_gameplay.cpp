/*
 * Drives the endless run. The wave index is its measure: stage, world and completed stages are
 * derived from it in `OnEnemyIndexChanged`, and the factors of the enemies are read from it when
 * asked for. Waves come from a queue that is filled up to the end of a stage. When a boss's time
 * runs out, the run falls back to the wave before and repeats it until `StopRepeatPreviousWave`.
 */
#include "modes/endless/endless_gameplay.h"

#include "board/plates/game_queue.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "cards/decks/deck_composer.h"
#include "core/constants/game_constant_data.h"
#include "data/player.h"
#include "engine/system/app.h"
#include "modes/endless/repeat_previous_wave_ui.h"
#include "modes/endless/running_dawg.h"
#include "modes/hud/brains_ui.h"
#include "modes/hud/progression_controller.h"
#include "modes/hud/progression_ui.h"
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"

using EndlessConstants::wavePerStage;

EndlessGameplay::EndlessGameplay(Board parts, Settings scene, EndlessSettings numbers)
    : GameplayPVE(std::move(parts), scene), endless(numbers) {}

void EndlessGameplay::WireMode() {
  EnemyController& enemy = Enemy();
  enemy.fetchWaveData = [this] { return FetchEndlessWaveData(); };
  enemy.isBossWave = [this] { return CheckIsBossWave(); };
  enemy.getEnemyStatsFactor = [this] {
    // A custom factor replaces the enemies' stats alone; the bosses' health multiplier below still
    // follows the index.
    return customStatsFactor ? customStatsFactor() : GenericWaveComposer::GetStatsFactor(index);
  };
  enemy.getBossHealthMultiplier = [this] { return GenericWaveComposer::GetStatsFactor(index); };
  enemy.RepeatWave.Add(Bind(*this, &EndlessGameplay::OnRepeatWave));
  repeatWaveUI->EndThisNow();
  refLevelInfoOpener = brainsUI->refLevelInfoOpener;
}

void EndlessGameplay::Start() {
  Progression().InitWavePlots(wavePerStage);
  // Subscribed before the base class starts, so that a bonus changed during its start already
  // reaches the timer.
  bossDurationBonus.OnModified.Add(Bind(*this, &GameplayPVE::UpdateBossTimer));
  App::Get().MinutePassed.Add(Bind(*this, &EndlessGameplay::SaveCurrentProgress));
  GameplayPVE::Start();
}

void EndlessGameplay::InitializeWithPlayerData() {
  PlayerDataController& player = Player();
  // The deck must be picked first, because the function given to `Init` reads the current deck. An
  // empty one is replaced by a single card, so the hand has something to draw.
  player.SetCurrentDeckPicked(player.Data().endlessDeckId);
  Hand().Deck().Init([] {
    const Deck& deck = Player().CurrentDeck();
    return deck.empty() ? Deck{CardId::NeuPizzaBoy} : deck;
  });
  GameplayPVE::InitializeWithPlayerData();
}

// --- The run

void EndlessGameplay::StartGame() {
  if (gameStarted) return;
  stageId = endless.defaultStageId;
  SetIndex(endless.defaultIndex);
  Enemy().StartGame();
  OnStartGame();
}

void EndlessGameplay::StartGameAtIndex(int waveIndex) {
  stageId = 0;  // So that stage and world are taken up anew.
  // Here waves count from 1, so 51 starts at index 50. `MoveToIndex` takes the index itself.
  SetIndex(waveIndex - 1);
  Enemy().StartGame();
  SetRunningDawgState(false);
  OnStartGame();
}

// Jumps within a running game. The old waves and any boss fight are cleared away before the index
// changes, so that neither clock nor boss display carries over to the new place.
void EndlessGameplay::MoveToIndex(int waveIndex) {
  if (!gameStarted || hasStopped) return;
  Enemy().AbandonWaves();
  LeaveBossWave();
  Progression().SetBossFightEffect(false);
  repeatWaveUI->EndThisNow();
  hasMoved = true;
  SetIndex(waveIndex);
}

void EndlessGameplay::OnCleanNewWave() {
  // After a jump the base class's step is left out once; the flag is cleared in the same move.
  if (!std::exchange(hasMoved, false)) GameplayPVE::OnCleanNewWave();
}

void EndlessGameplay::SetRunningDawgState(bool active) { runningDawg->node.SetShown(active); }

void EndlessGameplay::GoHomeScreen() {
  SaveCurrentProgress();
  GameplayPVE::GoHomeScreen();
}

void EndlessGameplay::SetGameplaySpeed(float value) {
  GameplayPVE::SetGameplaySpeed(value);
  Hand().SetCardPlayerSpeed(value);
  Enemy().SetCardPlayerSpeed(value);
  GameQueue::Instance()->SetUpdateSpeed(value);
}

void EndlessGameplay::OnEnemyIndexChanged(int value) {
  // With 5 waves to a stage, index 7 shows as wave 3.
  progressionController->SetWaveNumber(value % wavePerStage + 1);
  const int newStageId = GenericWaveComposer::GetStage(value);
  if (newStageId != stageId) {
    stageId = newStageId;
    progressionController->SetStageNumber(stageId, IsBossStage(stageId));
    const WorldProgressData& newWorld = GetWorldProgressData(stageId);
    // `FillWaveQueue` composes waves for this world, so it must change together with the stage.
    Enemy().worldId = newWorld.worldId;
    ShowWorld(newWorld);
  }
  // Runs at each change of index, also backwards. The stage in play does not count as completed.
  currentReward.SetCompletedStages(newStageId - 1);
}

// The run comes through the worlds that are unlocked, one after the other, and starts over at their next places.
const WorldProgressData& EndlessGameplay::GetWorldProgressData(int stage) const {
  const int bestIndex = Player().Data().maxEndlessIndex;
  const auto unlocked = static_cast<int>(GameConstantData::GetUnlockedFactionsByIndex(bestIndex).size());
  // At least 1, as it divides below.
  const int worlds = std::max(1, unlocked - 1);
  const int worldsBefore = (std::max(stage, 1) - 1) / endless.stagePerWorld;
  const std::vector<int>& enabled = SO_WorldProgress::Instance().enabledWorldId;
  // With 3 worlds, 10 stages in each and stage 45, 4 worlds lie before: 4 % 3 picks the second
  // enabled world, and 4 / 3 its second place. The outer remainder keeps the index valid when
  // fewer worlds are enabled than unlocked.
  const int world = enabled[static_cast<size_t>(worldsBefore % worlds) % enabled.size()];
  return SO_WorldProgress::Instance().GetWorldData(world, worldsBefore / worlds);
}

// --- Waves

bool EndlessGameplay::IndexIsBossWave(int waveIndex) const {
  // A boss stands on the last wave of its stage. With 5 waves to a stage, index 9 closes stage 2
  // and is a boss wave if that is a boss stage.
  return waveIndex >= 0 && (waveIndex + 1) % wavePerStage == 0 && IsBossStage((waveIndex + 1) / wavePerStage);
}

std::shared_ptr<WaveData> EndlessGameplay::FetchEndlessWaveData() {
  EnemyController& enemy = Enemy();
  // A repeated wave is composed afresh and leaves the queue untouched.
  if (enemy.repeatPreviousWave) return waveComposer.FetchNormalWaveData(enemy.worldId, repeatIndex);
  // Filling adds at least one wave, even on the last index of a stage, so `front()` has something
  // to return.
  if (enemy.currentWaveList.empty()) FillWaveQueue();
  const std::shared_ptr<WaveData> wave = enemy.currentWaveList.front();
  enemy.currentWaveList.pop_front();
  return wave;
}

// Up to the end of the stage. Its boss is as strong as one of the next stage's first waves.
void EndlessGameplay::FillWaveQueue() {
  EnemyController& enemy = Enemy();
  // With 5 waves to a stage and index 7, `last` is 7 + 4 - 2 = 9. A stage without a boss gets
  // waves 7, 8 and 9. One with a boss gets 7 and 8, then the boss made for index 12.
  const int last = index + wavePerStage - 1 - index % wavePerStage;
  const bool hasBoss = IsBossStage(stageId);
  for (int i = index; i < last + (hasBoss ? 0 : 1); ++i) {
    enemy.currentWaveList.push_back(waveComposer.FetchNormalWaveData(enemy.worldId, i));
  }
  if (!hasBoss) return;
  enemy.currentWaveList.push_back(waveComposer.FetchBossWaveData(enemy.worldId, index + wavePerStage));
}

void EndlessGameplay::OnBossWaveStart() {
  if (!repeatWaveUI->ActiveNow()) repeatWaveUI->Do();
  GameplayPVE::OnBossWaveStart();
  SetIsBossWave(true);
  // Up to `bossTimerMinIndex`, bosses are fought without a clock.
  if (endless.bossTimerMinIndex < index) StartBossTimer();
}

// Its last enemy may have gone without being killed. That pays nothing, but the clock must not run on into the next
// waves.
void EndlessGameplay::OnBossWaveEnded() {
  // If the boss was killed, `ClearBossWave` has already left the wave.
  if (!IsBossWave()) return;
  repeatWaveUI->EndThis();
  LeaveBossWave();
}

void EndlessGameplay::OnBossTimerEnded() {
  // Read before the retreat, which leaves the boss wave and its progress behind.
  const int percentLeft = Progression().PercentLeft();
  if (DoRepeatPreviousWave()) repeatWaveUI->ShowTimeRanOut(percentLeft);
}

void EndlessGameplay::LeaveBossWave() {
  SetIsBossWave(false);
  ResetBossTimer();
}

// --- Away from a boss and back

BossEscape EndlessGameplay::Escape() const { return repeatWaveUI->State(); }

void EndlessGameplay::RepeatPreviousWaveClicked() {
  if (repeatWaveUI->ActiveNow()) DoRepeatPreviousWave();
}

bool EndlessGameplay::DoRepeatPreviousWave() {
  // The enemy may refuse; then the boss fight goes on unchanged and the caller shows no message.
  if (!Enemy().DoRepeatPreviousWave()) return false;
  repeatWaveUI->ShowGoToBoss();
  LeaveBossWave();
  return true;
}

void EndlessGameplay::OnRepeatWave() {
  // From a boss at index 9 the run steps back to 8, and `FetchEndlessWaveData` serves that wave
  // for as long as the repeat lasts.
  SetIndex(index - 1);
  repeatIndex = index;
}

void EndlessGameplay::StopRepeatPreviousWave() {
  if (Enemy().StopRepeatBossWave()) repeatWaveUI->ShowEscapeBoss();
}

void EndlessGameplay::SetRepeatProgressVisualState(bool active) { repeatWaveUI->node.SetShown(active); }
