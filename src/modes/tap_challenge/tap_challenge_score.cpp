#include "modes/tap_challenge/tap_challenge_score.h"

#include "core/animated/incrementing_number_text.h"
#include "core/animated/incrementing_text.h"
#include "core/dialogs/pop_up.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"

namespace {

constexpr double ScoreShowFirstWait = 0.5, ScoreShowInterval = 0.6;
constexpr const char* Gain = "+ {0:#,0}";

}  // namespace

Routine TapChallengeScore::FinalScoreRoutine(Result result) {
  title->SetText(WxLocalization::GetValue(result.isCleared ? "Taps/all_cleared" : "Taps/time_is_up"));
  continueButton->Hide();  // A hand that is still tapping must not hit it.
  scoreText->SetDirectText(0);
  rewardText->SetText(0, Gain);
  playerTapsText->SetText(0);
  co_await Seconds(ScoreShowFirstWait);
  scoreText->SetText(result.damage);
  co_await Seconds(ScoreShowInterval);
  rewardText->SetText(result.stones, Gain);
  AudioManager::PlayAudio(AudioId::SFX_Reward_Sound);
  co_await Seconds(ScoreShowInterval);
  playerTapsText->SetText(result.taps);
  co_await Seconds(ScoreShowInterval);
  PopUp::Bring(*continueButton);
}
