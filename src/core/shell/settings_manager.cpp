#include "core/shell/settings_manager.h"

#include <algorithm>

#include "core/shell/audio_manager.h"
#include "engine/system/app.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"

namespace {

constexpr const char* PPKeySettingsPerformanceId = "settings_performance_id";
constexpr const char* PPKeySettingsMusic = "settings_music";
constexpr const char* PPKeySettingsSFX = "settings_sfx";
constexpr const char* PPKeySettingsWindowWidth = "settings_window_width";
constexpr int SmallestWindowWidth = 1280;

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
  // The monitor may be a smaller one today.
  const int kept = Preferences::Get().GetInt(PPKeySettingsWindowWidth, SmallestWindowWidth);
  const std::vector<int> widths = WindowWidths();
  windowWidth = std::ranges::count(widths, kept) > 0 ? kept : SmallestWindowWidth;
  if (windowWidth != SmallestWindowWidth) App::Get().SetWindowWidth(windowWidth);
}

void SettingsManager::SetWindowWidth(int pixels) {
  windowWidth = pixels;
  App::Get().SetWindowWidth(pixels);
  Keep(PPKeySettingsWindowWidth, pixels);
}

std::vector<int> SettingsManager::WindowWidths() {
  std::vector<int> widths = {SmallestWindowWidth};
  for (const int width : {1600, 1920, 2560, 3200}) {
    if (width < device::LargestWindowWidth()) widths.push_back(width);
  }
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
