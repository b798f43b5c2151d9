#include "core/shell/standard_listener.h"

void StandardListener::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void StandardListener::AssignKeyCode(Key key, Callback<> act) { keys[key].Add(std::move(act)); }

void StandardListener::RemoveKeyCode(Key key, const Callback<>& act) {
  const auto found = keys.find(key);
  if (found != keys.end()) found->second.Remove(act);
}

void StandardListener::Update(float) {
  for (auto& [key, pressed] : keys) {
    if (Input::Get().WentDown(key)) pressed.Raise();
  }
}
