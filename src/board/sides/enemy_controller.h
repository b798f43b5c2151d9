#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "board/sides/card_player_controller.h"
#include "board/sides/wave_data.h"

// The enemy side. The mode hands it one wave after another; it spawns them, counts them down and asks for the next.
class EnemyController : public CardPlayerController {
 public:
  struct WaveSettings {
    float spawnInterval = 0.5f;
    float waveInterval = 1;
    float bossModifyScale = 1.35f;
    bool reverse = true;  // Mirrors the cards: their pictures look to the right.
    bool disableBossSizing = false;
  };
  EnemyController(Settings side, WaveSettings waves);

  void StartGame() { NewWave(); }
  void NewWave();
  void SetCardPlayerSpeed(float value) override;
  double GetStatsFactor() override;
  void ResetSpawner() override;

  // Takes all enemies off the board; refused while a wave is still spawning.
  bool RemoveCurrentWave();
  // Plays other waves instead of the present one, which is kept, and back to it.
  bool DoRepeatPreviousWave();
  bool StopRepeatBossWave();
  // Drops the wave in play, even while it arrives, and all that wait. The next one is asked for after the usual pause.
  void AbandonWaves();
  void OnWaveEnded();  // The wave in play reports it.

  bool WaveReady() const { return waveReady; }  // All of its cards have been sent.
  void SetWaveReady(bool value) { waveReady = value; }
  int EnemyLeft() const { return currentWave ? currentWave->enemiesLeft : 0; }
  WaveData* CurrentWave() const { return currentWave.get(); }  // Also after its end.

  // These only bring cards: no wave starts or ends by them.
  void SpawnWave(std::shared_ptr<WaveData> wave);
  Routine SpawnWaveRoutine(std::shared_ptr<WaveData> wave);
  void CreateEnemy(EnemyInWaveData& enemy);

  Ref<Node> deckVisualParticle;  // Shown when a wave sets out; it hides by itself.
  int worldId = 0;
  bool repeatPreviousWave = false;
  bool isNextWaveHeld = false;                            // It comes as soon as it no longer is.
  std::deque<std::shared_ptr<WaveData>> currentWaveList;  // Filled and drained by the mode.

  // Set by the mode.
  std::function<std::shared_ptr<WaveData>()> fetchWaveData;
  std::function<bool()> isBossWave;
  std::function<double()> getEnemyStatsFactor;
  std::function<double()> getEnemyHealthFactor;  // Of cards created on the board, for their health alone.
  std::function<double()> getBossHealthMultiplier;
  std::function<::PlateController*()> getOppositionPlate;

  Event<> AnyCardReplaced, CardHealthModified;
  Event<WaveData&> NewWaveStarts;
  Event<Card&, bool> CardKilled;  // While a wave is in play.
  Event<Card&> NewCardCreated;    // Once per pooled object.
  Event<> BossWaveEnded, BossWaveStarted, NormalWaveStarted, CleanNewWave, RepeatWave, WaveEnded, WavesAbandoned;

 protected:
  void OnNewCard(Card& card) override;
  void OnStartReplaceCard(Plate& plate) override;
  void OnEndReplaceCard() override;
  void OnCreatedCardToBoard(Card& card) override;

 private:
  Routine WaveEndRoutine();
  void HookCard(Card& card);  // For one use of it.
  void UnhookCard(Card& card);
  void HandleNewCardScaling(Card& card);
  void OnCardHealthModified() { CardHealthModified.Raise(); }
  void OnCardKilled(Card& card, bool forceKill);
  void KillAll();

  WaveSettings waves;
  float currentSpawnInterval;
  float currentWaveInterval;
  bool waveReady = false;
  std::shared_ptr<WaveData> currentWave, storedWaveData;
  std::shared_ptr<WaveData> currentWaveData;  // In play; none between two waves.
};
