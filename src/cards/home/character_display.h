#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/input/pointer.h"
#include "records/ids/card_kinds.h"

class Animator;
class Figure;

class PunchingBag : public Component {
 public:
  void GetPunched();
};

// A place on the stage. Whoever stands there strikes when pressed.
class CharacterDisplayPosition : public PointerTarget {
 public:
  void Init(CardId id);  // `NoCard`: nobody.

  void Awake() override;
  void OnPointerDown(const PointerEvent&) override;

  Ref<Figure> figure;
  Ref<PunchingBag> bag;  // Only where it is within reach.

 private:
  Animator& CardAnimator() const;
  void OnClipEvent(int id);
};

// The stage of the home page.
class CharacterDisplay : public Component {
 public:
  static const std::array<CardId, 4> Showcase;

  // As many as there are places; the showcase instead of nobody.
  void Init(std::span<const CardId> list);

  std::vector<Ref<CharacterDisplayPosition>> characterDisplayPositions;
};
