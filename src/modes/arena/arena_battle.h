#pragma once

#include "modes/arena/arena_table.h"
#include "modes/battle/gameplay_pve.h"

class CardPlayerController;

void GoToArena(std::shared_ptr<const ArenaBattleInstance> battle);

// Two boards fight it out against the clock while the player watches. Nothing is won or lost by it.
class ArenaBattle : public GameplayPVE {
 public:
  ArenaBattle(Board parts, Settings scene, ArenaBattleSettings arena);

  void Start() override;

  const ArenaBattleInstance& Battle() const { return *currentArenaBattle; }  // From its start on.
  int GetEnemyCardLevel(CardId id) const { return Battle().otherBattleData.LevelOf(id); }
  bool HasEnded() const { return challengeEnded; }

  void StartBattle();
  void Surrender();
  void LeaveBattle() override { Surrender(); }
  void WinChallenge() { OnChallengeEnd(); }
  void LoseChallenge() { OnChallengeEnd(); }
  void ChallengeDone() { GoHomeScreen(); }
  void AcceptRewards() {}

  Event<const ArenaBattleInstance&> Prepared;  // Before the first card falls.
  Event<> Won, Lost, TimeRanOut;               // The ends that come by themselves.
  Ref<Node> refBattleCounter;

 private:
  void WireMode() override;
  void InitArtifactsUpgrade() override {}
  void InitCardsListUpgrade() override {}
  bool DoDefaultStart() override { return false; }
  void OnBossTimerEnded() override;
  void OnEnemyDamaged(const DamagedInfo&) override { UpdateProgressionControllerByCurrentPlates(); }
  void SwitchToDeckScreen() override;

  double GenerateEnemyStatsFactor() const { return 1; }
  double GenerateBossHealthMultiplier() const { return 1; }

  Routine CreateBoardRoutine();
  Routine PlaceCards(Ref<CardPlayerController> side, const ArenaBattleData* data);
  void InitEnemyUpgrade(PlateController& plateController);
  void OnEnemyCardReady(Plate& plate);
  void OnEnemyCardLeaved(Plate& plate);

  void OnPlayerCardKilled(Card& card, bool forceKill);
  void OnEnemyCardKilled(Card& card, bool forceKill);
  void HoldFight();
  void EndBy(Event<>& reason);
  void OnChallengeEnd();

  const ArenaBattleSettings rules;
  std::shared_ptr<const ArenaBattleInstance> currentArenaBattle;
  std::map<int, CardUpgradeResolver::Steps> enemyPlateBuffDict;  // Of the card on each plate.
  RoutineId createBoardRoutine = 0;
  bool challengeEnded = false;
};
