#include "modes/hud/auto_ui.h"

#include "core/shell/audio_manager.h"
#include "engine/scene/world.h"
#include "tap/auto_tap.h"

namespace {

constexpr float ClosedHeight = 44;
constexpr float SlideSeconds = 0.2f;

}  // namespace

void AutoUI::Awake() {
  for (size_t i = 0; i < Count; ++i) {
    parts.toggles[i]->Changed.Add([this, i](bool isOn) { Apply(static_cast<AutoType>(i), isOn); });
  }
}

void AutoUI::ToggleAutoUI() {
  isOpen = !isOpen;
  AudioManager::PlayAudio(isOpen ? AudioId::SFX_GenericButtonPress : AudioId::SFX_GenericClosePress);
  const auto step = [this](float height, float) {
    parts.rows->size.y += height - parts.panel->size.y;
    parts.panel->size.y = height;
  };
  World::Get().tweens.Start(*this, "auto panel",
                            Tween<float>{.from = parts.panel->size.y,
                                         .to = isOpen ? openHeight : ClosedHeight,
                                         .seconds = SlideSeconds,
                                         .easing = Easing::CubicOut,
                                         .step = step});
  parts.arrow->angle = isOpen ? 0 : 180;
}

void AutoUI::DoToggle(AutoType type, bool state) { parts.toggles[static_cast<size_t>(type)]->Set(state); }

void AutoUI::SetAll(bool state) {
  for (const Ref<Toggle>& toggle : parts.toggles) toggle->Set(state);
}

void AutoUI::Apply(AutoType type, bool isOn) {
  using Config = AutoDeploy::Config;
  switch (type) {
    case AutoType::Tap:
      return parts.autoTap->SetAutoTap(isOn);
    case AutoType::Draw:
      return parts.autoDraw->SetAutoDraw(isOn);
    case AutoType::DeployNeutrals:
      return parts.autoDeploy->SetConfigState(Config::DeployNeutral, isOn);
    case AutoType::StackNeutrals:
      return parts.autoDeploy->SetConfigState(Config::StackNeutral, isOn);
    case AutoType::DeployFriends:
      return parts.autoDeploy->SetConfigState(Config::DeployFriends, isOn);
    case AutoType::StackFriends:
      return parts.autoDeploy->SetConfigState(Config::StackFriends, isOn);
  }
}
