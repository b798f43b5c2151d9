#include "online/ads/cast_video.h"

#include <cmath>

#include "core/dialogs/standard_ui_controller.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/system/clock.h"
#include "engine/text/label.h"
#include "engine/widgets/slider.h"

void CastVideo::Start() { StandardUIController::RespondToBack(BackStep::Clip, *this, &CastVideo::Leave); }

void CastVideo::Show() {
  isLoaded = false;
  isShowing = true;
  watchedSeconds = 0;
  root->Show();
  ShowProgress();
  Opening.Raise();
}

bool CastVideo::Leave() {
  if (!isShowing) return false;
  End(false);
  return true;
}

void CastVideo::Update(float seconds) {
  if (isShowing) {
    watchedSeconds += seconds;
    if (watchedSeconds >= ClipSeconds) return End(true);
    return ShowProgress();
  }
  if (isLoaded || !isWanted || Clock::Get().Monotonic() < restsUntil) return;
  isLoaded = true;
  isWanted = false;
  Loaded.Raise();
}

void CastVideo::ShowProgress() {
  progress->SetQuietly(watchedSeconds / ClipSeconds);
  const int left = static_cast<int>(std::ceil(ClipSeconds - watchedSeconds));
  txtSecondsLeft->SetText(Format(WxLocalization::GetValue("Clip/reward_in"), left));
}

void CastVideo::End(bool isWatched) {
  isShowing = false;
  restsUntil = Clock::Get().Monotonic() + RestSeconds;
  root->Hide();
  if (isWatched) Rewarded.Raise();
  Closed.Raise();
}
