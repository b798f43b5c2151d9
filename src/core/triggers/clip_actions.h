#pragma once

#include <string>
#include <vector>

#include "engine/motion/animator.h"
#include "engine/motion/camera_shake.h"

// Lets a clip hide its object: {"at": 0.4, "call": "AnimEventDisableThis"}. Add it after the animator.
class AnimEvent_DisableThis : public Component {
 public:
  void AnimEventDisableThis();
  void Awake() override;
};

// Lets a clip uncover things one by one ({"id": 0}), shake the camera, and say that it is over ({"call":
// "OnAnimDone"}). The items are hidden again whenever the object is shown. Add it after the animator.
class GenericAnimationAction : public Component {
 public:
  explicit GenericAnimationAction(std::vector<Ref<Node>> uncovered, Ref<CameraShake> shaken = {})
      : items(std::move(uncovered)), camera(shaken) {}

  void EnableItem(int id);
  void ShakeCameraNow(float duration);
  void OnAnimDone() { AnimDone.Raise(); }

  Event<> AnimDone;

  void Awake() override;
  void OnShown() override;

 private:
  const std::vector<Ref<Node>> items;
  Ref<CameraShake> camera;
};

// Has another object play a clip.
class PlayAnim : public Component {
 public:
  PlayAnim(Animator& animator, std::string clip) : clipName(std::move(clip)), anim(animator) {}
  void ManualInvoke(std::string_view clip);

 protected:
  const std::string clipName;

 private:
  Ref<Animator> anim;
};

class PlayAnimOnEnable final : public PlayAnim {
 public:
  using PlayAnim::PlayAnim;
  void OnShown() override { ManualInvoke(clipName); }
};

class PlayAnimOnDisable final : public PlayAnim {
 public:
  using PlayAnim::PlayAnim;
  void OnHidden() override { ManualInvoke(clipName); }
};
