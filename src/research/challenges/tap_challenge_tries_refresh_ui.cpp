#include "research/challenges/tap_challenge_tries_refresh_ui.h"

#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "core/util/time_text.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "research/tap_challenge_upgrade_controller.h"

namespace {

constexpr PictureLook Spent{.tint = Colour(0x707070), .isGrey = true};

}  // namespace

void TapChallengeTriesRefreshUi::Start() {
  Research().TriesTick.Add(Bind(*this, &TapChallengeTriesRefreshUi::Refresh));
  Refresh(Research().CurrentTapChallengeTriesHold(), Research().TimeLeft());
}

void TapChallengeTriesRefreshUi::Refresh(int tries, TimeSpan timeLeft) {
  using namespace GameConstants;
  const bool isFull = Research().IsCurrentTriesMax();
  const auto paint = tries == 0 ? RedThis : isFull ? ChillGreenThis : MiThis;
  triesText->SetText(paint(Format("{0} / {1}", tries, TapChallengeUpgradeController::TapChallengeMaxTriesHold)));
  captionText->SetText(WxLocalization::GetValue(isFull ? "Taps/all_tries" : "Taps/next_try"));
  timeText->SetText(isFull ? WeirdBlueThis(WxLocalization::GetValue("Generic/g_max_fullcaps"))
                           : CoolTealThis(WaitText(timeLeft)));
  for (int i = 0; const Ref<Image>& target : targets) target->look = i++ < tries ? PictureLook{} : Spent;
}

std::string WaitText(TimeSpan span) { return CountdownText(std::chrono::abs(span)); }
