#pragma once

#include "core/animated/tween_object.h"
#include "engine/motion/tween.h"
#include "records/ids/card_kinds.h"

class Card;
class EnemyController;
class Figure;
class Label;
class Plate;

// Announces the leader of a boss wave; the ground shakes when he lands.
class BossEntrance : public TweenObject {
 public:
  struct Parts {
    Ref<Node> banner, content;
    Ref<Figure> boss;
    Ref<Label> text;
  };
  BossEntrance(EnemyController& side, Parts p);

  void Awake() override;

 private:
  void OnBossWaveStarted();
  void OnKilled(const Card& card);
  void CallOff();
  Routine Announce();
  Routine Leave();
  void Slide(float from, float to, float seconds, Easing easing);
  void OnLanded(Plate& plate);

  Ref<EnemyController> enemy;
  Parts parts;
  CardId leader = NoCard;
  bool hasLanded = false;
};
