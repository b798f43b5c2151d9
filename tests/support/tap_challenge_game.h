#pragma once

#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "modes/tap_challenge/tap_challenge.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "research/tap_challenge_upgrade_factory.h"
#include "support/whole_game.h"

// A new player, with the ways into the tap challenge and its book.
class TapChallengeGame : public WholeGame {
 protected:
  using enum TapChallengeUpgradeType;

  // The first challenge, without its intro. The first wave stands.
  TapChallenge& Begin() {
    game.Enter(SceneId::TapChallenge);
    Challenge().StartBossChallenge();
    Run(1.5f);
    return Challenge();
  }

  // Only the clock runs faster.
  void SkipTo(float secondsLeft) {
    Challenge().SetGameplaySpeed(30);
    while (!Challenge().HasEnded() && Challenge().BossSecondsLeft() > secondsLeft) Run(0.01f);
    Challenge().SetGameplaySpeed(1);
    Run(0.05f);
  }

  void OpenBook() {
    Player().SetMaxEndlessIndex(1750);
    game.Enter(SceneId::Deck);
    Press("Taps");
  }

  static TapChallenge& Challenge() { return static_cast<TapChallenge&>(*GameplayPVE::Instance()); }
  static Plates Dummies() { return Challenge().GetEnemyPlateController().GetOccupiedPlates(); }
  static Plates Helpers() { return Challenge().GetPlayerPlateController().GetOccupiedPlates(); }
  static void Hit(Plate& dummy, const Number& value, Plate* source = nullptr) {
    DamageInfo hit{value, DamageType::Normal};
    dummy.Damage(hit, DamageVariety::TapDamage, source);
  }
  // What the levels of a node add, as its row says.
  static double Figure(TapChallengeUpgradeType node, int levels) {
    return levels * TapChallengeUpgradeFactory::Instance().GetValues(node)->at(0);
  }
  static int Stones() { return Player().Data().stone; }
  static int Tries() { return Research().CurrentTapChallengeTriesHold(); }
};
