#pragma once

#include <string_view>

#include "engine/widgets/text_input.h"

namespace devtools {

// Finds out at which moments of the program's life preferences are still stored: each moment stores the typed text
// under a key of its own.
class PlayerPrefsTest : public Component {
 public:
  PlayerPrefsTest(TextInput& input, float intervalSeconds) : blerp(input), interval(intervalSeconds) {}

  void Awake() override;
  void Update(float seconds) override;
  void OnAppPaused(bool paused) override { Store(paused ? "Pause" : "NPause"); }
  void OnAppQuitting() override { Store("Quit"); }

  void Refresh();  // Logs what is stored.
  void DoSaveHello() { Refresh(); }
  void TestSecuredPP();
  void DetestSecuredPP();

 private:
  void OnFocusChanged(bool hasFocus) { Store(hasFocus ? "Focus" : "NFocus"); }
  void Store(std::string_view key);

  Ref<TextInput> blerp;
  float interval;
  float timer = 0;
};

}  // namespace devtools
