#include "modes/tap_challenge/tap_challenge_meters.h"

#include "engine/base/format.h"
#include "engine/text/label.h"
#include "modes/tap_challenge/tap_challenge.h"

TapChallengeTimerCountdown::TapChallengeTimerCountdown(TapChallenge& mode, Label& value)
    : tapChallenge(mode), valueText(value) {}

Routine TapChallengeTimerCountdown::IECountdown() {
  while (!tapChallenge->HasEnded()) {
    valueText->SetText(Format("{0:0.0}", tapChallenge->BossSecondsLeft()));
    co_await Seconds(0.1);
  }
  if (valueText->Text() == "0.1") valueText->SetText("0.0");  // The time ran out between two looks.
}

TapChallengeTPMUi::TapChallengeTPMUi(TapChallenge& mode, Label& value) : tapChallenge(mode), valueText(value) {}

Routine TapChallengeTPMUi::IETPMCalculate() {
  constexpr float MinuteSeconds = 60;
  while (!tapChallenge->HasEnded()) {
    if (const float elapsed = tapChallenge->BossTimer(); elapsed >= 1) {
      const auto taps = static_cast<float>(tapChallenge->TotalTapCount());
      valueText->SetText(std::to_string(static_cast<int>(MinuteSeconds / elapsed * taps)));
    }
    co_await Seconds(0.25);
  }
}
