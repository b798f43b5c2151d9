#include "core/triggers/clip_actions.h"

#include "core/shell/app_debug.h"
#include "engine/base/format.h"
#include "engine/scene/node.h"
#include "looks/effect_table.h"

void AnimEvent_DisableThis::AnimEventDisableThis() { node.Hide(); }

void AnimEvent_DisableThis::Awake() {
  node.Get<Animator>()->Offer("AnimEventDisableThis", Bind(*this, &AnimEvent_DisableThis::AnimEventDisableThis));
}

void GenericAnimationAction::Awake() {
  Animator& animator = *node.Get<Animator>();
  animator.Reached.Add(Bind(*this, &GenericAnimationAction::EnableItem));
  animator.Offer("ShakeCameraNow",
                 Bind(*this, &GenericAnimationAction::ShakeCameraNow, CameraShakes::Get().defaultBigShakeDuration));
  animator.Offer("OnAnimDone", Bind(*this, &GenericAnimationAction::OnAnimDone));
}

void GenericAnimationAction::OnShown() {
  for (const Ref<Node>& item : items) item->Hide();
}

void GenericAnimationAction::EnableItem(int id) {
  if (static_cast<size_t>(id) >= items.size())
    return AppDebug::LogError(Format("{0} has no item {1}.", node.Name(), id));
  items[id]->Show();
}

void GenericAnimationAction::ShakeCameraNow(float duration) {
  if (camera) camera->ShakeCamera(CameraShakes::Get().defaultBigShakeAmount, duration);
}

void PlayAnim::ManualInvoke(std::string_view clip) {
  if (anim) anim->Continue(clip);
}
