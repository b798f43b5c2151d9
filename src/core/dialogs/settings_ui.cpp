#include "core/dialogs/settings_ui.h"

#include <algorithm>
#include <utility>

#include "core/shell/settings_manager.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"

namespace {

// The next one, and the first after the last.
int After(const std::vector<int>& choices, int current) {
  const auto found = std::find(choices.begin(), choices.end(), current);
  return found == choices.end() || found + 1 == choices.end() ? choices.front() : found[1];
}

}  // namespace

void SettingsUI::OnOpened() {
  const SettingsManager& settings = *SettingsManager::Instance();
  tglMusic->SetQuietly(settings.CurrentMusicState());
  tglSFX->SetQuietly(settings.CurrentSFXState());
  tglBatterySave->SetQuietly(settings.CurrentPerformanceId() == PerformanceId::BatterySave);
  isOpen = true;
  StandardUI::OnOpened();
  ShowWindowSize();
}

void SettingsUI::OnClosed() {
  if (!std::exchange(isOpen, false)) return;
  StandardUI::OnClosed();
  UIClosed.Raise();
}

void SettingsUI::OnMusicToggled(bool isOn) { SettingsManager::Instance()->SetMusic(isOn); }
void SettingsUI::OnSFXToggled(bool isOn) { SettingsManager::Instance()->SetSFX(isOn); }

void SettingsUI::OnBatterySaveToggled(bool isOn) {
  SettingsManager::Instance()->SetPerformance(isOn ? PerformanceId::BatterySave : PerformanceId::FullPerformance);
}

void SettingsUI::OnLanguagePressed() {
  const auto& languages = WxLocalization::Languages();
  size_t next = 0;
  while (languages[next].id != WxLocalization::CurrentLanguage().id) ++next;
  WxLocalization::SetLanguage(languages[(next + 1) % languages.size()].id);
  txtLanguage->SetText(WxLocalization::CurrentLanguage().name);
}

void SettingsUI::OnWindowSizePressed() {
  SettingsManager& settings = *SettingsManager::Instance();
  settings.SetWindowWidth(After(SettingsManager::WindowWidths(), settings.CurrentWindowWidth()));
}

void SettingsUI::Update(float) {
  if (isOpen) ShowWindowSize();  // F11 changes it, too.
}

void SettingsUI::ShowWindowSize() {
  const int width = SettingsManager::Instance()->CurrentWindowWidth();
  txtWindowSize->SetText(width > 0 ? Format("{0} x {1}", width, width * 9 / 16)
                                   : WxLocalization::GetValue("Generic/g_full_screen"));
}
