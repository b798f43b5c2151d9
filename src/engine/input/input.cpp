#include "engine/input/input.h"

#include <algorithm>
#include <cstdlib>

#include "engine/scene/node.h"

namespace {

Input* instance = nullptr;

using Targets = std::vector<Ref<PointerTarget>>;

void AddTargets(const Node& node, Targets& targets) {
  for (PointerTarget* target : node.GetAll<PointerTarget>()) {
    if (target->enabled) targets.emplace_back(target);
  }
}

Targets TargetsOf(Node* node) {
  Targets targets;
  if (node && MayReact(*node)) AddTargets(*node, targets);
  return targets;
}

Targets TargetsFromInside(const Node* node) {
  Targets targets;
  for (; node; node = node->Parent()) AddTargets(*node, targets);
  return targets;
}

// A handler may destroy the others.
template <class Call>
void Tell(const Targets& targets, Call call) {
  for (const Ref<PointerTarget>& target : targets) {
    if (target) call(*target);
  }
}

template <class Takes>
PointerTarget* FirstThat(const Node* node, Takes takes) {
  for (const Ref<PointerTarget>& target : TargetsFromInside(node)) {
    if (takes(*target) && MayReact(target->node)) return target.Get();
  }
  return nullptr;
}

PointerTarget* TakerOfDrags(const Node* node) {
  return FirstThat(node, [](const PointerTarget& target) { return target.TakesDrags(); });
}

}  // namespace

Input::Input() { instance = this; }

Input::~Input() {
  if (instance == this) instance = nullptr;
}

Input& Input::Get() {
  if (!instance) std::abort();  // Nobody plays without a running program.
  return *instance;
}

void Input::PressAt(Vec2 at, int finger) { waiting.push_back({.what = What::Press, .place = at, .finger = finger}); }

void Input::MoveTo(Vec2 at, int finger) {
  // A fast mouse moves many times a frame: only where it gets to counts.
  if (!waiting.empty() && waiting.back().what == What::Move && waiting.back().finger == finger) waiting.pop_back();
  waiting.push_back({.what = What::Move, .place = at, .finger = finger});
}

void Input::ReleaseAt(Vec2 at, int finger) {
  waiting.push_back({.what = What::Release, .place = at, .finger = finger});
}

void Input::RightClickAt(Vec2 at) { waiting.push_back({.what = What::RightClick, .place = at}); }

void Input::CancelPresses() { waiting.push_back({.what = What::Cancel}); }

void Input::Leave(int finger) { waiting.push_back({.what = What::Leave, .finger = finger}); }

void Input::TurnWheel(float lines) { waiting.push_back({.what = What::Wheel, .lines = lines}); }

void Input::PressKey(Key key, bool isRepeat) {
  waiting.push_back({.what = What::Key, .key = key, .isRepeat = isRepeat});
}

void Input::TypeText(std::string_view text) { waiting.push_back({.what = What::Text, .text = std::string(text)}); }

void Input::Dispatch() {
  wentDown = false;
  newKeys.clear();
  // What handlers add comes in the next frame.
  for (const Happening& happening : std::exchange(waiting, {})) Handle(happening);
  // Things move and vanish below a pointer that rests, and what it could not drag when it was pressed may come by now.
  for (auto& [id, finger] : fingers) finger.dragged ? Hover(finger) : Move(finger);
}

void Input::Handle(const Happening& happening) {
  switch (happening.what) {
    case What::Wheel:
      return TurnWheelNow(happening.lines);
    case What::Key:
      return TakeKey(happening.key, happening.isRepeat);
    case What::Text:
      if (focus) focus->OnText(happening.text);
      return;
    case What::Cancel:
      return Cancel();
    case What::RightClick:
      return RightClick(happening.place);
    case What::Press:
      return Press(FingerAt(happening));
    case What::Release:
      return Release(FingerAt(happening));
    case What::Move:
    case What::Leave:
      return Move(FingerAt(happening));
  }
}

Input::Finger& Input::FingerAt(const Happening& happening) {
  Finger& finger = fingers[happening.finger];
  finger.event.finger = happening.finger;
  finger.isSomewhere = happening.what != What::Leave;
  if (finger.isSomewhere) finger.event.place = happening.place;
  if (finger.isSomewhere && happening.finger == 0) place = happening.place;
  return finger;
}

void Input::RightClick(Vec2 at) {
  const PointerEvent event{.place = at, .start = at};
  if (!isDown) Tell(TargetsOf(NodeAt(at)), [&](PointerTarget& target) { target.OnRightClick(event); });
}

void Input::Press(Finger& finger) {
  if (finger.isDown) return;
  finger.isDown = true;
  finger.event.start = finger.event.place;
  if (finger.event.finger == 0) isDown = wentDown = true;
  Hover(finger);

  Node* const node = NodeAt(finger.event.place);
  if (focus && &focus->node != node) SetFocus(nullptr);
  finger.pressed = node;
  finger.mayClick = node && MayReact(*node);
  finger.isDragging = false;
  finger.dragged = TakerOfDrags(node);
  const PointerEvent event = finger.event;
  finger.held = TargetsOf(node);
  Tell(finger.held, [&](PointerTarget& target) { target.OnPointerDown(event); });
}

void Input::Move(Finger& finger) {
  Hover(finger);
  if (!finger.isDown) return;
  if (!finger.dragged && !finger.isDragging) finger.dragged = TakerOfDrags(finger.pressed.Get());
  if (!finger.dragged) return;
  const PointerEvent event = finger.event;
  if (!finger.isDragging) {
    const float way = (event.place - event.start).Length();
    if (way == 0 || way < finger.dragged->DragThreshold()) return;
    finger.isDragging = true;
    finger.mayClick = false;
    // A view that starts to scroll takes the press away from the button on it.
    if (finger.pressed && finger.pressed.Get() != &finger.dragged->node) {
      finger.pressed = nullptr;
      Tell(std::exchange(finger.held, {}), [&](PointerTarget& target) { target.OnPointerUp(event); });
    }
    if (finger.dragged) finger.dragged->OnBeginDrag(event);
  }
  if (finger.dragged) finger.dragged->OnDrag(event);
}

void Input::Release(Finger& finger) {
  if (!finger.isDown) return;
  finger.isDown = false;
  if (finger.event.finger == 0) isDown = false;
  Hover(finger);

  const PointerEvent event = finger.event;
  const Ref<PointerTarget> dragged = std::exchange(finger.dragged, nullptr);
  const bool wasDragging = std::exchange(finger.isDragging, false);
  Node* const node = std::exchange(finger.pressed, nullptr).Get();
  const bool isClick = node && finger.mayClick && NodeAt(event.place) == node;
  const Targets targets = TargetsOf(node);
  Tell(std::exchange(finger.held, {}), [&](PointerTarget& target) { target.OnPointerUp(event); });
  isClicking = isClick;
  if (isClick) Tell(targets, [&](PointerTarget& target) { target.OnClick(event); });
  isClicking = false;
  if (wasDragging && dragged) dragged->OnEndDrag(event);
  AnyReleased.Raise(event);
}

void Input::Cancel() {
  PressesCancelled.Raise();
  for (auto& [id, finger] : fingers) {
    if (!std::exchange(finger.isDown, false)) continue;
    if (id == 0) isDown = false;
    const PointerEvent event = finger.event;
    const Ref<PointerTarget> dragged = std::exchange(finger.dragged, nullptr);
    finger.pressed = nullptr;
    Tell(std::exchange(finger.held, {}), [&](PointerTarget& target) { target.OnPointerUp(event); });
    if (std::exchange(finger.isDragging, false) && dragged) dragged->OnCancelDrag(event);
    AnyReleased.Raise(event);
  }
}

void Input::Hover(Finger& finger) {
  if (!finger.isSomewhere && finger.hovered.empty()) return;
  const Targets before = std::exchange(finger.hovered, {});
  Targets now;
  if (finger.isSomewhere) now = TargetsFromInside(NodeAt(finger.event.place));
  finger.hovered = now;

  const PointerEvent event = finger.event;
  const auto isIn = [](const Targets& targets, const Ref<PointerTarget>& target) {
    return std::find(targets.begin(), targets.end(), target) != targets.end();
  };
  for (const auto& target : before) {
    if (target && !isIn(now, target)) target->OnPointerExit(event);
  }
  for (const auto& target : now) {
    if (target && !isIn(before, target)) target->OnPointerEnter(event);
  }
}

void Input::TurnWheelNow(float lines) {
  const auto takes = [](const PointerTarget& target) { return target.TakesWheel(); };
  if (PointerTarget* target = FirstThat(NodeAt(place), takes)) target->OnWheel(lines);
}

void Input::TakeKey(Key key, bool isRepeat) {
  const auto isDragging = [](const auto& finger) { return finger.second.isDragging; };
  if (key == Key::Escape && std::ranges::any_of(fingers, isDragging)) return Cancel();
  if (focus) return focus->OnKey(key);
  if (!isRepeat) newKeys.push_back(key);
}

bool Input::WentDown(Key key) const { return std::find(newKeys.begin(), newKeys.end(), key) != newKeys.end(); }

Node* Input::NodeAt(Vec2 at) {
  const auto targets = TargetsAt(at);
  return targets.empty() ? nullptr : &targets.front()->node;
}

std::vector<PointerTarget*> Input::TargetsAt(Vec2 at) {
  std::vector<PointerTarget*> targets;
  const std::vector<DrawItem>& items = drawn.Collect();
  for (auto item = items.rbegin(); item != items.rend(); ++item) {
    if (item->IsHitAt(at)) targets.push_back(item->target);
  }
  return targets;
}

bool Input::IsOnTop(const Node& node) { return NodeAt(node.WorldBox().Centre()) == &node; }

void Input::CancelClick(int finger) { fingers[finger].mayClick = false; }

void Input::SetFocus(KeyTarget* target) {
  if (focus == target) return;
  const Ref<KeyTarget> before = std::exchange(focus, Ref<KeyTarget>(target));
  if (before) before->OnFocus(false);
  if (focus) focus->OnFocus(true);
}
