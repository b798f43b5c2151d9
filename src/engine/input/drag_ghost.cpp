#include "engine/input/drag_ghost.h"

#include "engine/input/input.h"
#include "engine/scene/node.h"

namespace {

constexpr int AboveAll = 9000;

}  // namespace

void DragGhost::Awake() {
  node.takesPointer = false;
  node.Lift(AboveAll);
  Update(0);
}

void DragGhost::Update(float) {
  if (isOver) return;
  const Input& input = Input::Get();
  node.SetWorldPosition(input.Place() + distance);
  if (input.IsDown()) return;
  isOver = true;
  node.takesPointer = true;
  node.PutBack();
  LetGo.Raise(input.Place());
}
