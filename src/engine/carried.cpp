/*
 * Moves its node with the pointer, offset by `distance`, until the pointer is no longer down;
 * `isOver` then makes LetGo a single event.
 */
#include "engine/carried.h"

#include "engine/input.h"
#include "engine/node.h"

namespace {

constexpr int AboveAll = 9000;

}  // namespace

void Carried::Awake() {
  node.takesPointer = false;
  node.Lift(AboveAll);
  Update(0);
}

void Carried::Update(float) {
  if (isOver) return;
  const Input& input = Input::Get();
  node.SetWorldPosition(input.Place() + distance);
  if (input.IsDown()) return;
  isOver = true;
  node.takesPointer = true;
  node.PutBack();
  LetGo.Raise(input.Place());
}
