/*
 * Runs the enemy side as a circle of waves: NewWave fetches one, a routine sends its enemies to
 * their plates, OnCardKilled passes each death to the wave, and the wave's end starts a pause that
 * leads back to NewWave. currentWaveData is set only while a wave is in play, whereas currentWave
 * stays after its end. Cards are pooled, so their hooks are added for one use and must be removed
 * before the next. A repeat keeps the interrupted wave in storedWaveData until it returns to the
 * list.
 */
#include "board/sides/enemy_controller.h"

#include "board/card/card.h"
#include "cards/catalogue/card_identity.h"
#include "core/shell/app_debug.h"
#include "core/shell/audio_manager.h"

EnemyController::EnemyController(Settings side, WaveSettings w)
    : CardPlayerController(std::move(side)),
      waves(w),
      currentSpawnInterval(w.spawnInterval),
      currentWaveInterval(w.waveInterval) {}

double EnemyController::GetStatsFactor() { return getEnemyStatsFactor ? getEnemyStatsFactor() : 1; }

void EnemyController::SetCardPlayerSpeed(float value) {
  CardPlayerController::SetCardPlayerSpeed(value);
  // At speed 2 the default 0.5 seconds between enemies become 0.25. A wave already on its way
  // keeps its pace, since its routine has copied the interval.
  currentSpawnInterval = waves.spawnInterval / value;
  currentWaveInterval = waves.waveInterval / value;
}

void EnemyController::ResetSpawner() {
  // These cards go back without dying, so OnCardKilled will not unhook them. A hook left behind
  // would still be there when the pooled card is used again.
  for (const Plate* plate : PlateController().GetOccupiedPlates()) UnhookCard(*plate->Target());
  CardPlayerController::ResetSpawner();
}

// --- Waves

void EnemyController::NewWave() {
  if (stopCreating) return;  // The battle has ended between two waves.
  if (!repeatPreviousWave) CleanNewWave.Raise();
  // Without a wave the circle stops here: no routine is started that would ask again.
  currentWave = fetchWaveData ? fetchWaveData() : nullptr;
  if (!currentWave) return;
  NewWaveStarts.Raise(*currentWave);
  // Set before any enemy is sent, because OnCardKilled ignores deaths while no wave is in play.
  currentWaveData = currentWave;
  currentWave->StartWave(*this);
  SpawnWave(currentWave);
  (isBossWave && isBossWave() ? BossWaveStarted : NormalWaveStarted).Raise();
}

void EnemyController::SpawnWave(std::shared_ptr<WaveData> wave) {
  // Until the routine has sent the last enemy, this refuses removing the wave and starting or
  // stopping a repeat.
  waveReady = false;
  StartRoutine(SpawnWaveRoutine(std::move(wave)));
}

Routine EnemyController::SpawnWaveRoutine(std::shared_ptr<WaveData> wave) {
  if (deckVisualParticle) deckVisualParticle->Show();
  const float interval = currentSpawnInterval;
  for (EnemyInWaveData& enemy : wave->enemies) {
    // A summoned card may have taken the last place: the next one to fall makes room.
    co_await Until([this] { return stopCreating || !PlateController().IsFull(); });
    CreateEnemy(enemy);
    AudioManager::PlayAudio({AudioId::SFX_EnemyAppears, AudioId::SFX_EnemyAppears_Var_2,
                             AudioId::SFX_EnemyAppears_Var_3, AudioId::SFX_EnemyAppears_Var_4});
    co_await Seconds(interval);
  }
  waveReady = true;
}

void EnemyController::CreateEnemy(EnemyInWaveData& enemy) {
  if (stopCreating) return;
  Plate* plate = &PlateController().GetPlate(enemy.plateId);
  if (!plate->IsEmpty()) plate = PlateController().GetAnyEmptyPlate();
  if (!plate) return AppDebug::LogWarning("No empty plates. Check plateController state before creating");
  // The enemy is a reference into the wave, so the wave's own record now names the plate really
  // taken.
  enemy.plateId = plate->Id();

  Card* card = MakeCard(enemy.id, enemy.stats);
  HookCard(*card);
  PutOnPlate(*card, *plate);
  HandleNewCardScaling(*card);
}

void EnemyController::HookCard(Card& card) {
  card.HealthModified.Add(Bind(*this, &EnemyController::OnCardHealthModified));
  card.Killed.Add(Bind(*this, &EnemyController::OnCardKilled));
}

void EnemyController::UnhookCard(Card& card) {
  card.HealthModified.Remove(Bind(*this, &EnemyController::OnCardHealthModified));
  card.Killed.Remove(Bind(*this, &EnemyController::OnCardKilled));
}

void EnemyController::OnCardKilled(Card& card, bool forceKill) {
  UnhookCard(card);
  // OnWaveEnded may clear currentWaveData during these calls; the copy keeps the wave alive. The
  // end is checked last, after the listeners have heard of the death.
  const std::shared_ptr<WaveData> wave = currentWaveData;
  if (!wave) return;
  wave->AnyCardDied(card);
  CardKilled.Raise(card, forceKill);
  wave->CheckEndWave();
}

void EnemyController::OnWaveEnded() {
  // Makes a second report harmless, so one wave cannot start two pauses.
  if (!currentWaveData) return;
  currentWaveData = nullptr;
  if (isBossWave && isBossWave()) BossWaveEnded.Raise();
  StartRoutine(WaveEndRoutine());
  WaveEnded.Raise();
}

Routine EnemyController::WaveEndRoutine() {
  co_await Seconds(currentWaveInterval);
  // The hold is looked at after the pause. With a pause of 1 second, a hold lifted after 0.6 costs
  // nothing, and one lifted after 3 lets the wave come then.
  co_await Until([this] { return !isNextWaveHeld; });
  NewWave();
}

bool EnemyController::RemoveCurrentWave() {
  if (!waveReady) return false;
  // Marked before the killing, as the deaths lead back into the wave through OnCardKilled.
  if (currentWaveData) currentWaveData->isAbandoned = true;
  KillAll();
  return true;
}

void EnemyController::KillAll() {
  for (Plate* plate : PlateController().ActivePlates()) {
    if (Card* card = plate->Target()) card->KillThis(true);
  }
}

void EnemyController::AbandonWaves() {
  // Must come first: a spawning routine would go on adding enemies, and a pause already running
  // would bring a second NewWave.
  StopRoutines();
  // With no wave in play, the kills below are neither counted nor able to end one. That is why the
  // pause is started here by hand.
  currentWaveData = storedWaveData = nullptr;
  currentWaveList.clear();
  repeatPreviousWave = waveReady = false;
  KillAll();
  StartRoutine(WaveEndRoutine());
  WavesAbandoned.Raise();
}

bool EnemyController::DoRepeatPreviousWave() {
  if (repeatPreviousWave || !waveReady) return false;
  storedWaveData = currentWave;
  // The next wave is asked for when this one has been cleared away, and must find the index lowered.
  if (RemoveCurrentWave()) RepeatWave.Raise();
  // NewWave comes only after the pause, so it already finds this set and does not raise
  // CleanNewWave.
  repeatPreviousWave = true;
  return true;
}

bool EnemyController::StopRepeatBossWave() {
  if (!repeatPreviousWave || !waveReady) return false;
  if (storedWaveData) {
    storedWaveData->Renew();
    // The kept wave goes ahead of those waiting, and before the removal that sets off the change
    // of waves.
    currentWaveList.push_front(std::exchange(storedWaveData, nullptr));
  }
  RemoveCurrentWave();
  repeatPreviousWave = false;
  waveReady = false;  // The kept wave is on its way: it cannot be left before it is there.
  return true;
}

// --- Cards

void EnemyController::OnNewCard(Card& card) {
  CardPlayerController::OnNewCard(card);
  card.doBuffState = false;
  card.cardSelectable = false;
  card.getOppositionPlateController = getOppositionPlate;
  NewCardCreated.Raise(card);
}

void EnemyController::HandleNewCardScaling(Card& card) {
  // With the default settings a boss gets {-1.35, 1.35} and any other card {-1, 1}; the negative
  // width mirrors the picture.
  const float scale = CardIdentity::IsBoss(card.Id()) && !waves.disableBossSizing ? waves.bossModifyScale : 1;
  card.AdjustThumbnailScale({waves.reverse ? -scale : scale, scale});
}

void EnemyController::OnCreatedCardToBoard(Card& card) {
  HookCard(card);
  if (currentWave) currentWave->AddCreatedEnemy(card);
  HandleNewCardScaling(card);
  double healthFactor = getEnemyHealthFactor ? getEnemyHealthFactor() : 1;
  // The factors multiply: health 100 with an enemy factor of 2 and a boss multiplier of 1.5
  // becomes 300.
  if (CardIdentity::IsBoss(card.Id()) && getBossHealthMultiplier) healthFactor *= getBossHealthMultiplier();
  card.Stats().health.SetValue(card.Stats().health.Value() * healthFactor);
  CardPlayerController::OnCreatedCardToBoard(card);
}

// The forced kill of the occupant must not end the wave.
void EnemyController::OnStartReplaceCard(Plate& plate) {
  if (!currentWave) return;
  currentWave->SetCardIgnoredCalculation(plate.Id());
  // Taken back in OnEndReplaceCard, so the two calls must come in pairs around one replacement,
  // with the same currentWave.
  ++currentWave->enemiesLeft;
}

void EnemyController::OnEndReplaceCard() {
  if (currentWave) --currentWave->enemiesLeft;
  AnyCardReplaced.Raise();
}
