#include "scenes/shell/settings.h"

#include "core/dialogs/settings_ui.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/texts/wx_localization.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/reading.h"

namespace {

constexpr float RowHeight = 62;

// Rows on paper, one below the other, with a line between them.
class Rows {
 public:
  Rows(Node& p, int count) : paper(parts::Paper(p, {.at = {22, 90}, .size = {436, 16 + RowHeight * count}})) {}

  Toggle& Add(const char* icon, const char* text, Callback<bool> onChanged) {
    return parts::ToggleRow(
        paper, {.at = Next(), .size = {400, RowHeight}, .icon = icon, .text = text, .onChanged = onChanged});
  }

  Label& Add(const char* icon, const char* text, const std::string& value, Callback<> onClick) {
    const Vec2 at = Next();
    parts::Icon(paper, at + Vec2{0, 13}, 36, icon);
    parts::Text(paper,
                {.at = at + Vec2{50, 0}, .size = {190, RowHeight}, .text = text, .style = parts::Body(18, tint::Ink)});
    Button& button = parts::Button(paper, {.at = at + Vec2{248, 13},
                                           .size = {152, 36},
                                           .text = parts::Fixed(value),
                                           .colour = Paint::Sky,
                                           .onClick = onClick});
    return *button.Content().GetInChildren<Label>();
  }

  float Bottom() const { return paper.position.y + paper.size.y; }

 private:
  Vec2 Next() {
    const float y = 8 + RowHeight * static_cast<float>(count);
    if (count++ > 0) parts::Rule(paper, {16, y - 1}, 404);
    return {18, y};
  }

  Node& paper;
  int count = 0;
};

}  // namespace

StandardUI& AddSettings(Node& scene) {
  const bool hasLanguages = WxLocalization::Languages().size() > 1;
  const int rowCount = hasLanguages ? 5 : 4;
  auto [settings, box] = parts::AddDialog<SettingsUI>(
      scene, {.title = "Generic/g_settings", .size = {480, 190 + RowHeight * static_cast<float>(rowCount)}});

  Rows rows(box, rowCount);
  settings.tglMusic = rows.Add("icon/ui/music", "Generic/g_music", Bind(settings, &SettingsUI::OnMusicToggled));
  settings.tglSFX = rows.Add("icon/ui/sound", "Generic/g_sound_effects", Bind(settings, &SettingsUI::OnSFXToggled));
  settings.tglBatterySave =
      rows.Add("icon/ui/energy", "Generic/g_save_energy", Bind(settings, &SettingsUI::OnBatterySaveToggled));
  if (hasLanguages) {
    settings.txtLanguage = rows.Add("icon/ui/language", "Generic/g_language", WxLocalization::CurrentLanguage().name,
                                    Bind(settings, &SettingsUI::OnLanguagePressed));
  }
  settings.txtWindowSize =
      rows.Add("icon/ui/window", "Generic/g_window_size", "", Bind(settings, &SettingsUI::OnWindowSizePressed));

  const auto addButton = [&box = box, y = rows.Bottom() + 16](float x, const char* text, Paint colour,
                                                              StandardUI& opened) {
    parts::Button(box, {.at = {x, y},
                        .size = {140, 48},
                        .text = text,
                        .colour = colour,
                        .onClick = Bind(opened, &StandardUI::OnOpened),
                        .textSize = 18});
  };
  addButton(21, "Generic/g_credits", Paint::Plum, AddReading(scene, "Generic/g_credits", "Page/credits"));
  addButton(170, "Generic/g_privacy_short", Paint::Plum, AddReading(scene, "Generic/g_privacy", "Page/privacy"));
  addButton(319, "Generic/g_quit", Paint::Coral, *StandardUIController::Instance()->suiQuitGame);
  return settings;
}
