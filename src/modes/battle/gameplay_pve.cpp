#include "modes/battle/gameplay_pve.h"

#include "board/card/card.h"
#include "board/drops/card_drop_controller.h"
#include "board/drops/card_drop_item.h"
#include "board/effects/gameplay_effects.h"
#include "board/plates/game_queue.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "board/sides/player_deck.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "data/gems_in_flight.h"
#include "data/player.h"
#include "engine/scene/world.h"
#include "modes/hud/boss_timer_ui.h"
#include "modes/hud/progression_ui.h"
#include "tap/tap_controller.h"

Event<GameplayPVE&> GameplayPVE::TakesArtifacts, GameplayPVE::TakesResearch;

GameplayPVE::GameplayPVE(Board parts, Settings scene)
    : settings(scene),
      board(std::move(parts)),
      world(&GetWorldProgressDataByWorld(SO_WorldProgress::Instance().enabledWorldId.front())),
      look(world->normal),
      currentBossDuration(scene.baseBossDuration) {}

// --- Putting it together

void GameplayPVE::Awake() {
  if (!BecomeInstance(*this)) return;
  World::Get().StartLast(*this);
  InitializeBonus();
  StandardUIController::RespondToBack(BackStep::BackToHome, *this, &GameplayPVE::ShowBackToHome);
  board.tap->Init(Enemy().PlateController(), Hand().PlateController());
  board.tap->preTapCheck = [this] { return CheckTapAvailability(); };
  levelBoost.Init(Hand().PlateController(), *board.tap);
  WireEnemy();
  WireHand();
  waveComposer.Init(Enemy().PlateController());
  controllers.insert(controllers.begin(), {board.tap, board.enemy, board.hand, *this});
  WireMode();
}

void GameplayPVE::WireEnemy() {
  EnemyController& enemy = Enemy();
  enemy.getOppositionPlate = [this] { return &Hand().PlateController(); };
  enemy.CardKilled.Add(Bind(*this, &GameplayPVE::OnEnemyDied));
  enemy.CleanNewWave.Add(Bind(*this, &GameplayPVE::OnCleanNewWave));
  enemy.BossWaveStarted.Add(Bind(*this, &GameplayPVE::OnBossWaveStart));
  enemy.BossWaveEnded.Add(Bind(*this, &GameplayPVE::OnBossWaveEnded));
  enemy.NormalWaveStarted.Add(Bind(*this, &GameplayPVE::OnNormalWaveStart));
  enemy.WaveEnded.Add(Bind(*this, &GameplayPVE::OnWaveEnded));
  enemy.NewCardCreated.Add(Bind(*this, &GameplayPVE::OnNewEnemy));
  enemy.NewCardCreatedToBoard.Add(Bind(*this, &GameplayPVE::OnNewEnemyCreatedToBoard));
  enemy.NewWaveStarts.Add(Bind(*this, &GameplayPVE::OnNewWave));
  const auto onHealthModified = Bind(*this, &GameplayPVE::OnWaveHealthModified);
  enemy.CardHealthModified.Add(onHealthModified);
  enemy.AnyCardReplaced.Add(onHealthModified);
  enemy.CardKilled.Add(onHealthModified);
  enemy.PlateController().AnyPlateModifiedByBuff.Add([this](CardBuffType type) {
    if (type == CardBuffType::Health) OnWaveHealthModified();
  });
}

void GameplayPVE::WireHand() {
  HandController& hand = Hand();
  hand.getOppositionPlate = [this] { return &Enemy().PlateController(); };
  hand.getCurrentAssetCount = [this] { return currentBrains; };
  hand.cardPlayed = [this](const Number& cost) { PlayerPlayedCard(cost); };
  hand.CardHoldDone.Add(Bind(*this, &GameplayPVE::OnHandCardHoldDone));
}

void GameplayPVE::OnNewEnemy(Card& card) { card.Damaged.Add(Bind(*this, &GameplayPVE::OnEnemyDamaged)); }

PlateController& GameplayPVE::GetPlayerPlateController() const { return Hand().PlateController(); }

PlateController& GameplayPVE::GetEnemyPlateController() const { return Enemy().PlateController(); }

void GameplayPVE::Start() {
  InitArtifactsUpgrade();
  TakesResearch.Raise(*this);
  InitCardsListUpgrade();
  SetIsBossWave(false);
  ResetBossTimer();
  Player().NotifyOnPlayerDataLoaded(Bind(*this, &GameplayPVE::InitializeWithPlayerData));
  SetLook(look, LookChange::Direct);  // Only now: a saved battle goes on in a world of its own.
}

void GameplayPVE::InitializeWithPlayerData() {
  if (DoDefaultStart()) {
    SetHandLevel(1, true);
    Hand().ForceDraw(std::min(settings.autoCardsAtFirst, Hand().MaxCardsInHand()));
  }
  if (!settings.disableCardUpgrade) cardUpgradeResolver.Init(Hand().PlateController());
}

// --- The run

void GameplayPVE::OnStartGame() {
  gameStarted = true;
  SetDrawLimiterCounting(true);
  StartGameInitiated.Raise();
}

void GameplayPVE::SetIndex(int value) {
  index = value;
  OnEnemyIndexChanged(value);
  IndexChanged.Raise(value);
}

void GameplayPVE::GoHomeScreen() {
  StopGameplayPVE();
  SwitchToDeckScreen();
}

void GameplayPVE::SwitchToDeckScreen() { SceneTransitionController::Instance()->GoToScene(SceneId::Deck); }

bool GameplayPVE::ShowBackToHome() {
  if (!suiBackToHome) return false;
  suiBackToHome->OnOpened();
  return true;
}

std::string GameplayPVE::LeaveQuestion(const std::string& whenFree) const {
  const std::string loss = lossByLeaving();
  return loss.empty() ? whenFree : loss;
}

void GameplayPVE::DropGemHere(int count, Vec2 place) {
  GemsInFlight::TakeOff(count);
  cardDropController->DoDropAndMove(place, DropType::Gem, [count](CardDropItem& item) {
    static_cast<CardDropGem&>(item).Init(count);
    // Not bound to the mode: gems that are in the air when the scene ends arrive after it has gone.
    item.OnReachDestination.Add(
        [](CardDropItem& gem) { GemsInFlight::Land(static_cast<CardDropGem&>(gem).GemValue()); });
  });
}

void GameplayPVE::StopGameplayPVE() {
  hasStopped = true;
  // First: whoever hears that a card has left must not bring another.
  Hand().stopCreating = true;
  Enemy().stopCreating = true;
  Hand().ResetSpawner();
  Enemy().ResetSpawner();
  GameQueue::Instance()->ClearEntries();
  effects::Clear();
}

void GameplayPVE::SetHandUpwards(bool value) { Hand().SetHandUpwards(value); }
void GameplayPVE::SetDrawLimiterCounting(bool active) { board.drawLimit->SetCounting(active); }

void GameplayPVE::SetActionReady(bool active) {
  Hand().SetCardActionReady(active);
  Enemy().SetCardActionReady(active);
}

void GameplayPVE::OnEnemyDied(Card& card, bool forceKill) {
  if (!forceKill) EnemyKilled.Raise(card);
}

// Who runs away from a wave has not cleared it.
void GameplayPVE::OnWaveEnded() {
  if (!Enemy().CurrentWave()->isAbandoned) WaveCleared.Raise();
}

// A tap first lets go of the card that was chosen.
bool GameplayPVE::CheckTapAvailability() {
  const bool isSelecting = Hand().IsSelectingCard();
  Hand().DeselectCurrentCard();
  return !isSelecting;
}

void GameplayPVE::Update(float seconds) {
  currentDeltaTime = seconds * currentGameplaySpeed;
  AdvanceBossTimer(currentDeltaTime);
  if (isProgressStale) UpdateProgressionController();
}

// --- Bosses

void GameplayPVE::SetIsBossWave(bool value) {
  isBossWave = value;
  Progression().SetHealthBarActive(value);
}

void GameplayPVE::OnBossWaveStart() {
  Progression().SetBossFightEffect(true);
  SetLook(world->boss);
}

void GameplayPVE::OnNormalWaveStart() { Progression().SetBossFightEffect(false); }

void GameplayPVE::StartBossTimer() {
  bossTimerActive = true;
  bossTimer = 0;
  ShowBossTimer();
}

void GameplayPVE::ResetBossTimer() {
  bossTimerActive = false;
  bossTimer = 0;
  bossTimerUI->SetAdditionalTimerFill(0);
  SetLook(world->normal);
}

void GameplayPVE::SetBossTime(float seconds) {
  settings.baseBossDuration = seconds;
  UpdateBossTimer();
}

void GameplayPVE::UpdateBossTimer() {
  currentBossDuration = settings.baseBossDuration + static_cast<float>(bossDurationBonus.AdditiveBonus());
}

void GameplayPVE::AdvanceBossTimer(float seconds) {
  if (!bossTimerActive || hasStopped) return;
  bossTimer += seconds;
  ShowBossTimer();
  if (bossTimer < currentBossDuration) return;
  // Comes again in every frame until the handler has reset the timer.
  if (overrideBossTimerEnd) return overrideBossTimerEnd();
  OnBossTimerEnded();
}

void GameplayPVE::ShowBossTimer() {
  bossTimerUI->SetAdditionalTimerFill(BossSecondsLeft() / currentBossDuration);
  bossTimerUI->SetSecondsLeft(BossSecondsLeft());
}
