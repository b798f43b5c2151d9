#pragma once

#include <optional>

#include "engine/input/pointer.h"

class Card;
class Plate;
class PlateController;

// The player's hand on a card: a press chooses it, a drag carries it to a plate, a long press or a right click
// shows what it is.
class CardTouchHandler : public PointerTarget {
 public:
  void Awake() override;
  void Update(float seconds) override;
  void OnHidden() override;

  bool Contains(Vec2 local) const override;
  bool TakesDrags() const override { return true; }
  float DragThreshold() const override { return 6; }  // A slow drag is no long press.
  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override { isHold = false; }
  void OnPointerEnter(const PointerEvent&) override;
  void OnPointerExit(const PointerEvent&) override;
  void OnBeginDrag(const PointerEvent& drag) override;
  void OnDrag(const PointerEvent& drag) override;
  void OnEndDrag(const PointerEvent& drag) override;
  void OnCancelDrag(const PointerEvent&) override;
  void OnRightClick(const PointerEvent&) override { HoldDone(); }

 private:
  void Follow();
  void Take();
  void SpringBack();
  Plate* DropTarget(Vec2 place) const;  // Whose side says whether it takes the card.
  void HoldDone();

  Ref<Card> card;
  bool isHold = false;
  float holdTimer = 0;
  std::optional<PointerEvent> pull;  // The drag under way, whether or not the card may come along yet.
  Ref<Plate> lastShadowPlate;
};

// Tells whoever tries to drag a served card that it stays where it is. Lies where the taps do.
class ServedCardTouch : public PointerTarget {
 public:
  explicit ServedCardTouch(PlateController& own) : plates(own) {}
  bool TakesDrags() const override { return true; }
  float DragThreshold() const override { return 40; }  // Many a quick tap slips a little.
  void OnBeginDrag(const PointerEvent& drag) override;

 private:
  Ref<PlateController> plates;
};
