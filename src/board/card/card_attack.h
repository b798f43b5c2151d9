#pragma once

#include "engine/base/ref.h"

class Card;
class CardPlayerController;
class Plate;
class PlateController;

// How a card strikes. The card drives it; the hit lands when its clip says so.
class CardAttack : public Referable {
 public:
  virtual ~CardAttack() = default;

  virtual void Init(Card& attacker) { card = &attacker; }
  virtual void SetAttacking(bool value) { doAttack = value; }
  virtual void StartAttack();  // The card is busy until its clip has ended.
  virtual void Update(float seconds) = 0;
  virtual void OnAttackConnect(int id) = 0;
  virtual void Remove() = 0;

 protected:
  Card* card = nullptr;
  bool doAttack = false;
};

// Strikes the foremost enemy on a timer.
class GenericCardAttack final : public CardAttack {
 public:
  void Init(Card& attacker) override;
  void Update(float seconds) override;
  void OnAttackConnect(int id) override;
  void Remove() override;

 private:
  bool CurrentTargetAvailable();
  bool FindNewTarget();
  void OnNewCardEntered(Plate& plate);
  void OnPlateTargetLeft();

  float attackTimer = 0;
  Plate* currentTargetPlate = nullptr;
  Ref<PlateController> targetPlateController;
};
