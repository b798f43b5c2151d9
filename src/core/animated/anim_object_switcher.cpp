#include "core/animated/anim_object_switcher.h"

#include "engine/motion/animator.h"
#include "engine/scene/node.h"

void AnimObjectSwitcher::SetState(bool value) {
  if (instances.size() < 2) return;
  Node& off = *instances.front();
  Node& on = *instances.back();
  FalseThis(value ? off : on);
  TrueThis(value ? on : off);
}

void AnimObjectSwitcher::FalseThis(Node& look) { look.Hide(); }

void AnimObjectSwitcher::TrueThis(Node& look) {
  if (look.IsShownSelf()) return;
  look.Show();
  if (auto* animator = look.Get<Animator>()) animator->Play("Start");
}
