#include "modes/battle/gameplay_pve.h"

#include "board/plates/game_queue.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "board/sides/player_deck.h"
#include "core/shell/scene_transition_controller.h"
#include "core/ui/standard_ui_controller.h"
#include "data/player_data_controller.h"
#include "tap/tap_controller.h"

Event<GameplayPVE&> GameplayPVE::BattleStarts;

GameplayPVE::GameplayPVE(Board parts, Settings scene)
    : settings(scene),
      board(std::move(parts)),
      world(&EnabledWorlds().front()),
      look(&world->normal),
      currentBossDuration(scene.baseBossDuration) {}

// --- Putting it together

void GameplayPVE::Awake() {
  if (!BecomeInstance(*this)) return;
  StandardUIController::RespondToBack(BackStep::BackToHome, *this, &GameplayPVE::ShowBackToHome);
  board.tap->Init(Enemy().PlateController(), Hand().PlateController());
  // A tap first lets go of the card that was chosen.
  board.tap->preTapCheck = [this] {
    const bool isSelecting = Hand().IsSelectingCard();
    Hand().DeselectCurrentCard();
    return !isSelecting;
  };
  levelBoost.Init(Hand().PlateController(), *board.tap);
  AddCollectionBuffs();
  WireEnemy();
  WireHand();
  controllers = {board.tap, board.enemy, board.hand, *this};
}

void GameplayPVE::WireEnemy() {
  EnemyController& enemy = Enemy();
  enemy.getOppositionPlate = [this] { return &Hand().PlateController(); };
  enemy.CardKilled.Add(Bind(*this, &GameplayPVE::OnEnemyDied));
  enemy.CleanNewWave.Add(Bind(*this, &GameplayPVE::OnCleanNewWave));
  enemy.BossWaveStarted.Add(Bind(*this, &GameplayPVE::OnBossWaveStart));
  enemy.NormalWaveStarted.Add(Bind(*this, &GameplayPVE::OnNormalWaveStart));
  enemy.WaveEnded.Add(Bind(*this, &GameplayPVE::OnWaveCleared));
  const auto onHealthModified = Bind(*this, &GameplayPVE::OnWaveHealthModified);
  enemy.NewWaveStarts.Add(onHealthModified);
  enemy.CardHealthModified.Add(onHealthModified);
  enemy.NewCardCreatedToBoard.Add(onHealthModified);
  enemy.AnyCardReplaced.Add(onHealthModified);
  enemy.CardKilled.Add(onHealthModified);
}

void GameplayPVE::WireHand() {
  HandController& hand = Hand();
  hand.getOppositionPlate = [this] { return &Enemy().PlateController(); };
  hand.getCurrentAssetCount = [this] { return currentBrains; };
  hand.cardPlayed = [this](const Number& cost) { SetBrainsCount(currentBrains - cost); };
}

void GameplayPVE::AddCollectionBuffs() {
  PlateController& side = Hand().PlateController();
  artifactTapDamageId = board.tap->AddTapBuff(CardBuffType::Attack, 0);
  artifactDamageId = side.AddGlobalBuff(CardBuffType::Attack, 0);
  cardsListHealthId = side.AddGlobalBuff(CardBuffType::Health, 0);
}

void GameplayPVE::Start() {
  BattleStarts.Raise(*this);
  PlayerDataController& player = *PlayerDataController::Instance();
  player.RuntimeCardsDictChanged.Add(Bind(*this, &GameplayPVE::OnCardsListModified));
  OnCardsListModified();
  SetIsBossWave(false);
  ResetBossTimer();
  player.NotifyOnPlayerDataLoaded(Bind(*this, &GameplayPVE::InitializeWithPlayerData));
}

void GameplayPVE::InitializeWithPlayerData() {
  if (DoDefaultStart()) {
    SetHandLevel(1, true);
    Hand().ForceDraw(std::min(settings.autoCardsAtFirst, Hand().MaxCardsInHand()));
  }
  if (!settings.disableCardUpgrade) cardUpgradeResolver.Init(Hand().PlateController());
}

void GameplayPVE::SetArtifactBonus(double percent) {
  board.tap->ModifyTapBuff(CardBuffType::Attack, artifactTapDamageId, percent);
  Hand().PlateController().ModifyGlobalBuff(CardBuffType::Attack, artifactDamageId, percent);
}

void GameplayPVE::SetCardsListBonus(double percent) {
  Hand().PlateController().ModifyGlobalBuff(CardBuffType::Health, cardsListHealthId, percent);
}

void GameplayPVE::OnCardsListModified() { SetCardsListBonus(PlayerDataController::Instance()->BonusHealthByCount()); }

// --- The run

void GameplayPVE::OnStartGame() {
  gameStarted = true;
  board.drawLimit->SetCounting(true);
  StartGameInitiated.Raise();
}

void GameplayPVE::SetIndex(int value) {
  index = value;
  OnIndexChanged(value);
  IndexChanged.Raise(value);
}

void GameplayPVE::GoHomeScreen() {
  StopGameplayPVE();
  SceneTransitionController::Instance()->GoToScene(SceneId::Deck);
}

bool GameplayPVE::ShowBackToHome() {
  if (!suiBackToHome) return false;
  suiBackToHome->OnOpened();
  return true;
}

void GameplayPVE::StopGameplayPVE() {
  hasStopped = true;
  // First: whoever hears that a card has left must not bring another.
  Hand().stopCreating = true;
  Enemy().stopCreating = true;
  Hand().ResetSpawner();
  Enemy().ResetSpawner();
  GameQueue::Instance()->ClearEntries();
}

void GameplayPVE::SetActionReady(bool active) {
  Hand().SetCardActionReady(active);
  Enemy().SetCardActionReady(active);
}

void GameplayPVE::OnEnemyDied(Card& card, bool forceKill) {
  if (!forceKill) EnemyKilled.Raise(card);
}

// --- Each frame

void GameplayPVE::Update(float seconds) {
  AdvanceBossTimer(seconds * currentGameplaySpeed);
  if (isProgressStale) UpdateProgressionController();
}

void GameplayPVE::UpdateProgressionController() {
  isProgressStale = false;
  const WaveData* wave = Enemy().CurrentWave();
  if (wave) progression.SetProgress(wave->TotalCurrentHealth(), wave->TotalMaxHealth());
}

// --- Bosses

void GameplayPVE::SetIsBossWave(bool value) {
  isBossWave = value;
  progression.SetHealthBarActive(value);
}

void GameplayPVE::OnBossWaveStart() {
  progression.SetBossFightEffect(true);
  SetLook(world->boss);
}

void GameplayPVE::StartBossTimer() {
  bossTimerActive = true;
  bossTimer = 0;
  bossTimerFill = 1;
}

void GameplayPVE::ResetBossTimer() {
  bossTimerActive = false;
  bossTimer = 0;
  bossTimerFill = 0;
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
  if (!bossTimerActive) return;
  bossTimer += seconds;
  bossTimerFill = (currentBossDuration - bossTimer) / currentBossDuration;
  // Comes again in every frame until the handler has reset the timer.
  if (bossTimer >= currentBossDuration) overrideBossTimerEnd ? overrideBossTimerEnd() : OnBossTimerEnded();
}

// --- The world around

void GameplayPVE::ShowWorld(const WorldProgressData& newWorld) {
  if (&newWorld == world) return;
  world = &newWorld;
  SetLook(world->normal);
}

void GameplayPVE::SetLook(const WorldLook& newLook) {
  if (&newLook == look) return;
  look = &newLook;
  LookChanged.Raise();
}
