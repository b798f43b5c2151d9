#include "core/triggers/key_triggers.h"

#include <algorithm>
#include <cctype>
#include <set>

#include "core/shell/app_debug.h"
#include "engine/scene/node.h"

namespace {

std::string NameOf(Key key) {
  const int code = static_cast<int>(key);
  return key < Key::Delete && std::isgraph(code) ? std::string(1, static_cast<char>(std::toupper(code)))
                                                 : std::to_string(code);
}

std::vector<KeyCodeInvoke::Pairing> Playing(Animator& anim, const std::vector<AnimationPlayer::Pairing>& clips) {
  std::vector<KeyCodeInvoke::Pairing> pairings;
  for (const auto& clip : clips) pairings.push_back({clip.key, Bind(anim, &Animator::Continue, clip.animName, 0)});
  return pairings;
}

}  // namespace

void KeyCodeInvoke::Awake() {
  std::set<Key> seen;
  for (const Pairing& pairing : invokeList) {
    if (!seen.insert(pairing.key).second) AppDebug::LogWarning("Duplicate invoke found for key " + NameOf(pairing.key));
  }
}

void KeyCodeInvoke::Update(float) {
  for (const Pairing& pairing : invokeList) {
    if (Input::Get().WentDown(pairing.key)) pairing.invokeEvent();
  }
}

AnimationPlayer::AnimationPlayer(Animator& anim, const std::vector<Pairing>& clipPairing)
    : KeyCodeInvoke(Playing(anim, clipPairing)) {}

void FadingTexts::Update(float seconds) {
  float& alpha = text->node.alpha;
  if (Input::Get().WentDown(Key{'q'})) {
    alpha = 0;
    alphaPerSecond = 1;
  }
  if (Input::Get().WentDown(Key{'e'})) {
    alpha = 1;
    alphaPerSecond = -1;
  }
  alpha = std::clamp(alpha + alphaPerSecond * seconds, 0.f, 1.f);
  if (alpha == 0 || alpha == 1) alphaPerSecond = 0;
}
