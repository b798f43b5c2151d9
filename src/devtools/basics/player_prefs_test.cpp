/*
 * Stores the typed text under a key named after the moment, and Refresh logs all six keys for
 * comparison. Apart from that, TestSecuredPP writes one signed text and DetestSecuredPP logs it as
 * read back.
 */
#include "devtools/basics/player_prefs_test.h"

#include "core/shell/app_debug.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/base/log.h"
#include "engine/input/window_input.h"
#include "engine/system/preferences.h"

namespace devtools {

namespace {

constexpr std::string_view SignedKey = "mykey";

}  // namespace

// Focus arrives through an event and needs this binding, while pausing and quitting are overrides.
void PlayerPrefsTest::Awake() { WindowInput::FocusChanged.Add(Bind(*this, &PlayerPrefsTest::OnFocusChanged)); }

void PlayerPrefsTest::Update(float seconds) {
  timer += seconds;
  if (timer < interval) return;
  Store("Period");
  timer = 0;
}

void PlayerPrefsTest::Store(std::string_view key) {
  Preferences::Get().SetText(key, blerp->Text());
  // Saved at once, because the moment under test may be the program's last.
  Preferences::Get().Save();
}

void PlayerPrefsTest::Refresh() {
  const Preferences& stored = Preferences::Get();
  for (const std::string key : {"Period", "Quit", "Focus", "NFocus", "Pause", "NPause"}) {
    AppDebug::Log(stored.Has(key) ? key + ": " + stored.GetText(key) : "No " + key);
  }
}

void PlayerPrefsTest::TestSecuredPP() {
  // 36 times 16 characters make a text of 576.
  constexpr int Repeats = 36;
  std::string text;
  for (int i = 0; i < Repeats; ++i) text += "blerp|123422abcd";
  SecuredPlayerPrefs::SetString(SignedKey, text);
  Preferences::Get().Save();
}

void PlayerPrefsTest::DetestSecuredPP() { LogInfo(SecuredPlayerPrefs::GetString(SignedKey)); }

}  // namespace devtools
