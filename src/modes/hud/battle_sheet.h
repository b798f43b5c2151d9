#pragma once

#include <vector>

#include "core/animated/tween_object.h"
#include "core/dialogs/standard_ui.h"
#include "engine/base/event.h"

class Button;

// The upper part of a battle while a sheet is open: the board shrinks and fights on, the hand and what lies beside it
// sink out of the way.
class SheetRoom : public TweenObject {
 public:
  explicit SheetRoom(Node& f) : field(f) {}
  void AddSinking(Node& below) { sinking.push_back({below, below.position.y}); }

  // One sheet at a time: who was there before is asked to leave.
  void Enter(Callback<> leave);
  void Leave();

  Event<bool> OccupiedChanged;

 private:
  void SetOpen(bool isOpen);
  struct Sinking {
    Ref<Node> node;
    float y;
  };
  void Arrange(float openness);

  Ref<Node> field;
  std::vector<Sinking> sinking;
  float openness = 0;
  Callback<> occupant;
};

// A page that rises from the lower edge of the screen, over the table's cloth.
class BattleSheet : public StandardUI {
 public:
  BattleSheet(SheetRoom& r, Node& b) : room(r), body(b) {}

  void OnOpened() override;
  void OnClosed() override;
  Node& Content() const { return *body; }  // In the coordinates of the canvas, from y 384 on.

  static constexpr float HiddenY = 264;  // Where its edge lies on that of the table's cloth.

  Ref<Button> btnClose;
  Event<> Opened, Closed;

 private:
  void SlideTo(float y, float seconds, std::function<void()> done);

  Ref<SheetRoom> room;
  Ref<Node> body;
  const std::string tweenKey = TweenObject::NewKey(node);
  bool isOpen = false;
};
