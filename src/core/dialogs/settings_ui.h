#pragma once

#include "core/dialogs/standard_ui.h"
#include "engine/text/label.h"
#include "engine/widgets/toggle.h"

// The settings dialog. Every change takes effect and is kept at once.
class SettingsUI : public StandardUI {
 public:
  void Update(float seconds) override;
  void OnOpened() override;
  void OnClosed() override;

  void OnMusicToggled(bool isOn);
  void OnSFXToggled(bool isOn);
  void OnBatterySaveToggled(bool isOn);
  void OnLanguagePressed();
  void OnWindowSizePressed();

  Event<> UIClosed;

  Ref<Toggle> tglMusic, tglSFX, tglBatterySave;
  Ref<Label> txtLanguage, txtWindowSize;

 private:
  void ShowWindowSize();

  bool isOpen = false;  // The root is still shown while it fades.
};
