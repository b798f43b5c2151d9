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

// The last four switches are those of AutoDeploy, in its order.
AutoDeploy::Config ConfigOf(AutoUI::AutoType type) {
  return static_cast<AutoDeploy::Config>(static_cast<int>(type) - static_cast<int>(AutoUI::AutoType::DeployNeutrals));
}

}  // namespace

void AutoUI::Awake() {
  for (size_t i = 0; i < Count; ++i) {
    const auto type = static_cast<AutoType>(i);
    parts.toggles[i]->Changed.Add([this, type](bool isOn) { OnPressed(type, isOn); });
    if (Preferences::Get().GetInt(KeyOf(type)) != 0) DoToggle(type, true);
  }
}

void AutoUI::Update(float) {
  parts.note->SetShown(!IsRegrouping());
  parts.regroupingNote->SetShown(IsRegrouping());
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
  for (size_t i = 0; i < Count; ++i) parts.toggles[i]->SetQuietly(IsOn(static_cast<AutoType>(i)));
}

bool AutoUI::IsOn(AutoType type) const {
  if (type == AutoType::Tap) return parts.autoTap->IsOn();
  if (type == AutoType::Draw) return parts.autoDraw->IsOn();
  return parts.autoDeploy->IsOn(ConfigOf(type));
}

void AutoUI::Apply(AutoType type, bool isOn) {
  if (type == AutoType::Tap) return parts.autoTap->SetAutoTap(isOn);
  if (type == AutoType::Draw) return parts.autoDraw->SetAutoDraw(isOn);
  parts.autoDeploy->SetConfigState(ConfigOf(type), isOn);
}
