#include "core/shell/settings_manager.h"

#include <algorithm>

#include "core/shell/audio_manager.h"
#include "engine/system/app.h"
#include "engine/system/preferences.h"
#include "engine/window/desktop_window.h"

namespace {

constexpr const char* PPKeySettingsPerformanceId = "settings_performance_id";
constexpr const char* PPKeySettingsMusic = "settings_music";
constexpr const char* PPKeySettingsSFX = "settings_sfx";
constexpr const char* PPKeySettingsWindowWidth = "settings_window_width";

void Keep(const char* key, int value) {
  Preferences::Get().SetInt(key, value);
  Preferences::Get().Save();
}

void SwitchLayer(AudioLayer layer, bool isOn) {
  if (AudioManager* audio = AudioManager::Instance()) audio->SetLayerState(layer, isOn);
}

}  // namespace

void SettingsManager::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  SetPerformance(static_cast<PerformanceId>(Preferences::Get().GetInt(PPKeySettingsPerformanceId)));
  windowWidth = CurrentWindowWidth();
  const int kept = Preferences::Get().GetInt(PPKeySettingsWindowWidth, windowWidth);
  // The monitor may be a smaller one today.
  if (kept != windowWidth && std::ranges::count(WindowWidths(), kept) > 0) Resize(kept);
}

// F11 counts as a choice, too. Whoever has left the full screen by it gets a window as at his first start.
void SettingsManager::OnAppQuitting() {
  if (CurrentWindowWidth() == windowWidth) return;
  if (CurrentWindowWidth() == 0) return Keep(PPKeySettingsWindowWidth, 0);
  Preferences::Get().Delete(PPKeySettingsWindowWidth);
  Preferences::Get().Save();
}

void SettingsManager::Resize(int pixels) {
  windowWidth = pixels;
  if (DesktopWindow* window = App::Get().OwnWindow()) window->SetWidth(pixels);
}

void SettingsManager::SetWindowWidth(int pixels) {
  Resize(pixels);
  Keep(PPKeySettingsWindowWidth, pixels);
}

int SettingsManager::CurrentWindowWidth() const {
  const DesktopWindow* window = App::Get().OwnWindow();
  return window ? window->Width() : windowWidth;
}

std::vector<int> SettingsManager::WindowWidths() {
  const DesktopWindow* window = App::Get().OwnWindow();
  std::vector<int> widths = window ? window->Widths() : std::vector{SmallestWindowWidth};
  widths.push_back(0);
  return widths;
}

void SettingsManager::Start() {
  SetMusic(Preferences::Get().GetInt(PPKeySettingsMusic, 1) != 0);
  SetSFX(Preferences::Get().GetInt(PPKeySettingsSFX, 1) != 0);
}

void SettingsManager::SetPerformance(PerformanceId id) {
  performance = id;
  if (id == PerformanceId::FullPerformance || id == PerformanceId::BatterySave) {
    const bool isFull = id == PerformanceId::FullPerformance;
    App::Get().SetFrameRate(isFull ? 60 : 30);
    App::Get().KeepScreenAwake(isFull);
  }
  Keep(PPKeySettingsPerformanceId, ToInt(id));
}

void SettingsManager::SetMusic(bool isOn) {
  hasMusic = isOn;
  SwitchLayer(AudioLayer::BGM, isOn);
  Keep(PPKeySettingsMusic, isOn);
}

void SettingsManager::SetSFX(bool isOn) {
  hasEffects = isOn;
  SwitchLayer(AudioLayer::SFX, isOn);
  Keep(PPKeySettingsSFX, isOn);
}
