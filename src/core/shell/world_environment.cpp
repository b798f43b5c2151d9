#include "core/shell/world_environment.h"

#include <algorithm>

#include "core/shell/audio_manager.h"

namespace {

constexpr float SwitchSeconds = 1;
// A fade that has come this far is finished at once when another one begins.
constexpr float MostlyDone = 0.5f;

}  // namespace

void WorldEnvironment::Awake() {
  toBG = AddBackground();
  currentBG = AddBackground();
}

Image& WorldEnvironment::AddBackground() {
  Node& background = node.AddChild("background");
  background.size = node.size;
  return background.Add<Image>();
}

void WorldEnvironment::SetEnvironment(const std::string& picture, const Node::Builder& effect, AudioId bgm) {
  if (timer >= MostlyDone) {
    currentBG->SetPicture(toPicture);
    currentBG->node.alpha = 1;
    timer = 0;
  }
  switching = true;
  toPicture = picture;
  toBG->SetPicture(picture);
  ApplyBGM(bgm);
  SetEffect(effect);
}

void WorldEnvironment::SetEnvironmentDirect(const std::string& picture, const Node::Builder& effect, AudioId bgm) {
  ShowAlone(picture);
  ApplyBGM(bgm);
  SetEffect(effect);
}

void WorldEnvironment::ApplyBGM(AudioId bgm) {
  if (bgm == AudioId::Undefined) return;
  if (AudioManager* audio = AudioManager::Instance()) audio->SetBGM(bgm);
}

void WorldEnvironment::SetEffect(const Node::Builder& effect) {
  if (currentEffect) currentEffect->Destroy();
  currentEffect = effect ? &node.Build("effect", effect) : nullptr;
}

void WorldEnvironment::Update(float seconds) {
  if (!switching) return;
  timer += seconds;
  currentBG->node.alpha = std::max(0.f, 1 - timer / SwitchSeconds);
  if (timer >= SwitchSeconds) ShowAlone(toPicture);
}

void WorldEnvironment::ShowAlone(const std::string& picture) {
  switching = false;
  timer = 0;
  currentBG->SetPicture(picture);
  currentBG->node.alpha = 1;
  toBG->SetPicture({});  // Or it would be drawn under the other for ever.
}
