#include "modes/tap_challenge/tap_challenge_intro.h"

#include "core/animated/motion.h"
#include "core/dialogs/pop_up.h"
#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "modes/tap_challenge/tap_challenge.h"

namespace {

constexpr int Beats = 3;
constexpr double BeatSeconds = 0.8;

}  // namespace

void TapChallengeIntro::Show(const SO_CustomWaveData& challenge) {
  parts.titleText->SetText(challenge.GetLocalizedTitle());
  parts.count->SetText(std::to_string(Beats));
  PopUp::Bring(*parts.banner);
  StartRoutine(CountDown());
}

Routine TapChallengeIntro::CountDown() {
  co_await Until([] { return !SceneTransitionController::Instance()->IsSwitching(); });
  for (int left = Beats; left > 0; --left) {
    parts.count->SetText(std::to_string(left));
    parts.beat->Do(1.3f);
    AudioManager::PlayAudio(AudioId::SFX_SelectCard);
    co_await Seconds(BeatSeconds);
  }
  parts.banner->Hide();  // At once: one that fades would swallow the first taps.
  AudioManager::PlayAudio(AudioId::SFX_StartGame);
  parts.mode->StartBossChallenge();
}
