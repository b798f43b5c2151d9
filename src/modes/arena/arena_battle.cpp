#include "modes/arena/arena_battle.h"

#include "board/card/card_passive.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "cards/decks/deck_screen.h"
#include "core/shell/scene_transition_controller.h"
#include "modes/arena/arena_ui.h"
#include "modes/battle/keep_immune.h"
#include "modes/hud/auto_ui.h"
#include "modes/hud/brains_ui.h"
#include "modes/hud/progression_controller.h"
#include "tap/tap_controller.h"

namespace {

using HandedBattle = std::shared_ptr<const ArenaBattleInstance>;

constexpr float PauseInCards = 2.24f;  // After each side has been set up.
constexpr float LeavingSeconds = 1;

}  // namespace

void GoToArena(HandedBattle battle) {
  SceneTransitionController::Instance()->GoToScene(SceneId::ArenaBattle, LoadingStyle::Face, std::move(battle));
}

ArenaBattle::ArenaBattle(Board parts, Settings scene, ArenaBattleSettings arena)
    : GameplayPVE(std::move(parts), scene), rules(std::move(arena)) {}

// --- Setting up

void ArenaBattle::WireMode() {
  Enemy().getEnemyStatsFactor = [this] { return GenerateEnemyStatsFactor(); };
  Enemy().getBossHealthMultiplier = [this] { return GenerateBossHealthMultiplier(); };
  Enemy().NewCardCreated.Add([](Card& card) { card.doBuffState = true; });  // A rival's auras work like the player's.
  Hand().CardTrueKilled.Add(Bind(*this, &ArenaBattle::OnPlayerCardKilled));
  Enemy().CardTrueKilled.Add(Bind(*this, &ArenaBattle::OnEnemyCardKilled));
}

void ArenaBattle::Start() {
  const auto* handed = SceneTransitionController::Instance()->HandedOver<HandedBattle>();
  currentArenaBattle = handed ? *handed : std::make_shared<ArenaBattleInstance>(rules.debugArenaData);
  const WorldProgressData& firstWorld = GetWorldProgressDataByWorld(0);
  ShowWorld(firstWorld);
  GameplayPVE::Start();

  SetHandLevel(rules.sharedLevel, true);
  SetBossTime(rules.battleTime);
  board.tap->SetTapEnable(false);
  brainsUI->SetRootActive(false);
  autoUI->SetAll(false);
  SetAutoUIActive(false);
  SetDrawLimiterCounting(false);
  SetDrawLimiterActive(false);
  Enemy().SetDisablePlateBuff(false);
  SetActionReady(false);
  ShowWorldWithMusic(firstWorld.normal.music);
  progressionController->StartNewProgress({.maxValue = Number(1)});
  InitEnemyUpgrade(GetEnemyPlateController());
  Prepared.Raise(Battle());
  createBoardRoutine = StartRoutine(CreateBoardRoutine());
}

Routine ArenaBattle::CreateBoardRoutine() {
  const float pause = PauseInCards * rules.firstCardPlayInterval;
  co_await PlaceCards(Hand(), &Battle().playerBattleData);
  co_await Seconds(pause);
  co_await PlaceCards(Enemy(), &Battle().otherBattleData);
  if (Battle().otherBattleData.defenseBoard.empty()) co_await Seconds(pause);
  co_await Seconds(pause);
  refBattleCounter->Show();
  co_await Seconds(rules.counterWait);
  refBattleCounter->Hide();
  StartBattle();
}

Routine ArenaBattle::PlaceCards(Ref<CardPlayerController> side, const ArenaBattleData* data) {
  for (const DefenseBoardInstance& entry : data->defenseBoard) {
    co_await Seconds(rules.firstCardPlayInterval);
    const PlateData place{.cardId = entry.cardId, .rowId = entry.row, .colId = entry.col};
    Card* card = side->CreateCardToBoard(place, rules.sharedLevel, 1, 0);
    if (!card) continue;
    card->myUpgradeLevel = data->LevelOf(entry.cardId);
    if (card->Passive() && data->upgradePoints.contains(entry.cardId)) {
      card->Passive()->InitUpgradePointCurrent(CardUpgradePointsRuntime(data->upgradePoints.at(entry.cardId)));
    }
  }
}

void ArenaBattle::InitEnemyUpgrade(PlateController& plateController) {
  plateController.CardReadyEnteredPlate.Add(Bind(*this, &ArenaBattle::OnEnemyCardReady));
  plateController.CardRemoved.Add(Bind(*this, &ArenaBattle::OnEnemyCardLeaved));
}

void ArenaBattle::OnEnemyCardReady(Plate& plate) {
  const int level = GetEnemyCardLevel(plate.CardId());
  CardUpgradeResolver::Steps& steps = enemyPlateBuffDict[plate.Id()] = CardUpgradeResolver::StepsOf(plate);
  CardUpgradeResolver::SetLevel(steps, level);
  plate.Target()->myUpgradeLevel = level;
}

void ArenaBattle::OnEnemyCardLeaved(Plate& plate) { enemyPlateBuffDict.erase(plate.Id()); }

void ArenaBattle::StartBattle() {
  OnStartGame();
  SetIsBossWave(true);
  StartBossTimer();
  SetActionReady(true);
}

// --- The end

void ArenaBattle::OnPlayerCardKilled(Card&, bool forceKill) {
  if (!forceKill && GetPlayerPlateController().IsEmpty()) EndBy(Lost);
}

void ArenaBattle::OnEnemyCardKilled(Card&, bool forceKill) {
  UpdateProgressionControllerByCurrentPlates();
  if (!forceKill && GetEnemyPlateController().IsEmpty()) EndBy(Won);
}

void ArenaBattle::OnBossTimerEnded() {
  HoldFight();
  EndBy(TimeRanOut);
}

void ArenaBattle::EndBy(Event<>& reason) {
  if (challengeEnded) return;
  OnChallengeEnd();
  reason.Raise();
}

void ArenaBattle::HoldFight() {
  Hand().stopCreating = true;
  Hand().ResetSpawner();
  KeepImmune(GetEnemyPlateController());
  KeepImmune(GetPlayerPlateController());
}

void ArenaBattle::OnChallengeEnd() {
  if (std::exchange(challengeEnded, true)) return;
  SetIsBossWave(false);
  ResetBossTimer();
  InvokeAfter(LeavingSeconds, Bind(*this, &ArenaBattle::GoHomeScreen));
}

void ArenaBattle::Surrender() {
  if (challengeEnded) return;
  HoldFight();
  StopRoutine(createBoardRoutine);
  refBattleCounter->Hide();
  OnChallengeEnd();
}

void ArenaBattle::SwitchToDeckScreen() {
  DeckScreen::ComeHome([](DeckScreen& hub) { hub.node.GetInChildren<ArenaUI>()->OnOpened(); });
}
