#include "modes/hud/auto_ui.h"

#include "core/shell/audio_manager.h"
#include "engine/scene/world.h"
#include "engine/system/preferences.h"
#include "tap/auto_tap.h"

namespace {

constexpr float ClosedHeight = 44;
constexpr float FoldSeconds = 0.2f;
constexpr float LockedAlpha = 0.35f;

std::string KeyOf(AutoUI::AutoType type) { return "auto_play_" + std::to_string(static_cast<int>(type)); }

}  // namespace

void AutoUI::Awake() {
  for (size_t i = 0; i < Count; ++i) {
    const auto type = static_cast<AutoType>(i);
    parts.toggles[i]->Changed.Add([this, type](bool isOn) { OnPressed(type, isOn); });
    if (Preferences::Get().GetInt(KeyOf(type)) != 0) DoToggle(type, true);
  }
}

void AutoUI::OnPressed(AutoType type, bool isOn) {
  Apply(type, isOn);
  Preferences::Get().SetInt(KeyOf(type), isOn);
  Preferences::Get().Save();
}

void AutoUI::ToggleAutoUI() {
  AudioManager::PlayAudio(isOpen ? AudioId::SFX_GenericClosePress : AudioId::SFX_GenericButtonPress);
  if (isOpen) {
    HideAutoUI();
  } else {
    ShowAutoUI();
  }
}

void AutoUI::Unfold(bool value) {
  isOpen = value;
  const auto step = [this](float height, float) {
    parts.rows->size.y += height - parts.panel->size.y;
    parts.panel->size.y = height;
  };
  World::Get().tweens.Start(*this, "auto panel",
                            Tween<float>{.from = parts.panel->size.y,
                                         .to = isOpen ? openHeight : ClosedHeight,
                                         .seconds = FoldSeconds,
                                         .easing = Easing::CubicOut,
                                         .step = step});
  parts.arrow->angle = isOpen ? 0 : 180;
}

void AutoUI::DoToggle(AutoType type, bool state) {
  parts.toggles[static_cast<size_t>(type)]->SetQuietly(state);
  Apply(type, state);
}

void AutoUI::Lock(AutoType type) {
  DoToggle(type, false);
  Node& row = *parts.toggles[static_cast<size_t>(type)]->node.Parent();
  row.interactable = false;
  row.alpha = LockedAlpha;
}

void AutoUI::SetAll(bool state) {
  for (size_t i = 0; i < Count; ++i) DoToggle(static_cast<AutoType>(i), state);
}

void AutoUI::Refresh() {
  using enum AutoDeploy::Config;
  DoToggle(AutoType::Tap, parts.autoTap->IsOn());
  DoToggle(AutoType::Draw, parts.autoDraw->IsOn());
  DoToggle(AutoType::DeployNeutrals, parts.autoDeploy->IsOn(DeployNeutral));
  DoToggle(AutoType::StackNeutrals, parts.autoDeploy->IsOn(StackNeutral));
  DoToggle(AutoType::DeployFriends, parts.autoDeploy->IsOn(DeployFriends));
  DoToggle(AutoType::StackFriends, parts.autoDeploy->IsOn(StackFriends));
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
