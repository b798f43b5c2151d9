#pragma once

#include <functional>
#include <string>

#include "core/animated/tween_object.h"
#include "core/util/object_pool.h"
#include "engine/base/event.h"
#include "engine/motion/animator.h"
#include "looks/figure.h"
#include "records/ids/card_kinds.h"

class Card;

// The battlefield draws plates and blankets below this order, with what effects put on them in between.
constexpr int LowestFigureOrder = 10;
constexpr int OrderOfRow(int rowId) { return LowestFigureOrder + rowId * 20; }
constexpr int OrderOfFigure(int rowId, int columnId) { return OrderOfRow(rowId) + columnId * 5; }

// Shows a card in its two forms, with its face in the hand and as a character on a plate, and plays all that it does.
// The character's clips say when a blow lands, when a skill takes effect and when the card is free again.
class CardAnimation : public TweenObject {
 public:
  struct Parts {
    Ref<Node> cardForm;   // The face.
    Ref<Node> cardBack;   // Over the face while the card lies on its back.
    Ref<Node> glow;       // Behind a chosen card.
    Ref<Node> thumbnail;  // The character with its health bar.
    Ref<Figure> figure;
    Ref<Animator> character;
    Ref<Animator> form;  // "Spawn" and "Stack", each with its end.
  };
  explicit CardAnimation(Parts p) : parts(std::move(p)) {}

  void Awake() override;
  void Update(float seconds) override;

  void InitCharacter(CardId id);
  void InitThumbnailOrder();  // Lower and further forward lies above.
  void ResetState();
  void SetAnimSpeed(float value);
  void AdjustThumbnailScale(Vec2 scale);

  void DoAttack() { PlayAction("char_attk"); }
  void DoPassive() { PlayAction("char_pass"); }
  void DoPassive(int variant) { PlayAction("char_pass_" + std::to_string(variant)); }
  void DoDamagedEffect();
  void Flash(float seconds) { parts.figure->Flash(seconds); }

  bool IsGiant() const;  // Its face reaches up to the plate behind it.

  Node& CardFormCanvas() const { return *parts.cardForm; }

  // Moves, each of which ends another one that is under way.
  void MoveTo(Vec2 place, float seconds, std::function<void()> onMoveEnd);
  void HandGoTo(Vec2 place, float angle, float seconds, std::function<void()> onDone);
  void FlyOffAnywhereAnim(std::function<void()> onDone);
  bool IsBusy() const { return isBusy; }
  void StopMoves();

  void DoSpawn();
  void DoStack(Card* target);  // Lost when the target dies on the way.
  void Drawn(Vec2 from);       // Lies at the deck, in its card form.
  void OnYourBack(bool isOnItsBack);
  void SetChosen(bool isChosen);
  bool IsChosen() const { return isChosen; }
  void SetHovered(bool value) { isHovered = value; }
  void MakeWay(float distance) { formShift = distance; }  // For the chosen one beside it.

  Ref<Node> flyOffTransform;  // Where it flies when it dies. Without one it only rises or drops.

  Event<> SpawnDone;
  Event<Card&> StackCompleted;  // With the card stacked onto.
  Event<> StackDone;            // Completed or lost.

 private:
  enum class Form { Card, Character, None };
  void ShowForm(Form form);
  void SettleForm(float seconds);
  void PlayAction(const std::string& clip);
  void OnClipEvent(int id);
  void OnSpawnEnd();
  void OnStackEnd();
  void OnEntranceEnd();
  template <class Step>
  void Move(float seconds, Easing easing, Step step, std::function<void()> onDone);

  Parts parts;
  Ref<Card> card;
  UseRef<Card> stackTarget;
  std::string actionClip;
  bool isBusy = false;
  bool isChosen = false;
  bool isHovered = false;
  float formShift = 0;
};
