#pragma once

#include <string>

#include "engine/scene/single.h"

class Card;
class Number;
class Plate;
struct DamageInfo;

// Counts what the player does in a lifetime; of battles, only the endless run and the scores of tap challenges. The
// player's data saves the counts, once a minute.
class CareerStatsManager : public Component, public Single<CareerStatsManager> {
 public:
  void PrestigeActivated();
  // These two are saved at once: rewards hang on them.
  void CompleteTapChallenge(const Number& newScore);
  void UpdateClaimedTapChallengeScore(const Number& highscore);

  void Awake() override { BecomeInstance(*this); }
  void Start() override;

 private:
  void EnteredScene(const std::string& scene);
  void IdeaEarned(int count);
  void GemEarned(int count);
  void MaxEndlessIndexChanged(int index);
  void PlayerTap();
  void PlayerLevelChanged(int level);
  void OnEnemyPlateDamaged(Plate& plate, DamageInfo& hit, Plate* source);
  void OnEnemyKilled(Card& card);
  void AdsDawgClicked();
};
