#include "core/shell/standard_listener.h"

#include <set>

void StandardListener::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void StandardListener::AssignKeyCode(Key key, Callback<> act) { keys.Subscribe(key, std::move(act)); }
void StandardListener::RemoveKeyCode(Key key, const Callback<>& act) { keys.Unsubscribe(key, act); }

void StandardListener::Update(float) {
  // A key that was pressed twice within a frame counts once.
  const std::vector<Key>& pressed = Input::Get().NewKeys();
  for (const Key key : std::set(pressed.begin(), pressed.end())) keys.Invoke(key);
}
