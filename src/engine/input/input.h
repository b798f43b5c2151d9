#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/draw_list.h"
#include "engine/input/pointer.h"

// Letters and digits are keys by their character: Key{'q'}.
enum class Key : int {
  Back = 8,
  Tab = 9,
  Enter = 13,
  Escape = 27,
  Space = ' ',
  Delete = 127,
  Left = 256,
  Right,
  Up,
  Down,
  Home,
  End,
  F11,
  SelectAll  // Ctrl+A
};

// Gets the keyboard while it has the focus, and nobody else then.
class KeyTarget : public PointerTarget {
 public:
  virtual void OnKey(Key) {}
  virtual void OnText(std::string_view) {}
  virtual void OnFocus(bool /*hasFocus*/) {}
};

// The mouse, the fingers and the keyboard. The window tells it what happens; tests and scripts do the same by hand.
class Input {
 public:
  Input();
  ~Input();
  Input(const Input&) = delete;
  static Input& Get();

  // --- What happens, in places of the canvas. Takes effect at the next Dispatch.
  void PressAt(Vec2 place, int finger = 0);
  void MoveTo(Vec2 place, int finger = 0);
  void ReleaseAt(Vec2 place, int finger = 0);
  void ClickAt(Vec2 place) { PressAt(place), ReleaseAt(place); }
  void RightClickAt(Vec2 place);
  // Whatever is pressed is let go, without a click or a drop. Escape does the same during a drag, and nothing else
  // then.
  void CancelPresses();
  // The pointer is nowhere: a finger was lifted, or the mouse has left the window.
  void Leave(int finger = 0);
  void TurnWheel(float lines);
  void PressKey(Key key, bool isRepeat = false);
  void TypeText(std::string_view text);

  // Hands all this to its targets, in order. The frame begins with it.
  void Dispatch();

  // --- This frame. Press and release may both have happened in it. These are the first finger's or the left button's.
  Vec2 Place() const { return place; }
  bool IsDown() const { return isDown; }
  bool WentDown() const { return wentDown; }
  bool IsClicking() const { return isClicking; }  // Its targets are being told of a click.
  bool WentDown(Key key) const;
  const std::vector<Key>& NewKeys() const { return newKeys; }
  void ForgetNewKeys() { newKeys.clear(); }

  // All targets under a point, topmost first.
  std::vector<PointerTarget*> TargetsAt(Vec2 place);
  bool IsOnTop(const Node& node);  // A click into its middle would reach it.
  // The press under way becomes no click any more.
  void CancelClick(int finger = 0);

  void SetFocus(KeyTarget* target);

  Event<const PointerEvent&> AnyReleased;  // After the target has had its call.
  Event<> PressesCancelled;                // Before they are let go.

 private:
  enum class What { Press, Move, Release, Leave, RightClick, Cancel, Wheel, Key, Text };
  struct Happening {
    What what;
    Vec2 place{};
    int finger = 0;
    float lines = 0;
    Key key{};
    bool isRepeat = false;
    std::string text{};
  };
  using Targets = std::vector<Ref<PointerTarget>>;
  // What one finger, or the mouse, is doing.
  struct Finger {
    PointerEvent event;
    bool isSomewhere = false;
    bool isDown = false;
    bool isDragging = false;
    bool mayClick = false;
    Ref<Node> pressed;
    Targets held;  // Who was told of the press hears of its end, also when it may no longer react.
    Ref<PointerTarget> dragged;
    Targets hovered;  // The innermost first.
  };

  void Handle(const Happening& happening);
  Finger& FingerAt(const Happening& happening);  // The one that did it, where it is now.
  void RightClick(Vec2 at);
  void Press(Finger& finger);
  void Move(Finger& finger);
  void Release(Finger& finger);
  void Cancel();
  void Hover(Finger& finger);
  void TurnWheelNow(float lines);
  void TakeKey(Key key, bool isRepeat);
  // The topmost node that takes the pointer there.
  Node* NodeAt(Vec2 at);

  std::vector<Happening> waiting;
  std::map<int, Finger> fingers;
  DrawList drawn;
  Ref<KeyTarget> focus;
  Vec2 place;
  bool isDown = false, wentDown = false, isClicking = false;
  std::vector<Key> newKeys;
};
