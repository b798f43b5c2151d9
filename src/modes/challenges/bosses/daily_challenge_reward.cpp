/*
 * Shows the day's counted wins as markers, a slider and a text, and fills them again when a day
 * begins.
 */
#include "modes/challenges/bosses/daily_challenge_reward.h"

#include <algorithm>

#include "core/texts/wx_localization.h"
#include "data/calendar.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/slider.h"

void RewardMarker::Init(DropType type, double value, bool completed) {
  refCompleted->SetShown(completed);
  refRoot->scale = completed ? completedScale : Vec2{1, 1};
  if (type != DropType::Gem) return;
  txtValue->SetText(completed ? WxLocalization::GetValue("Challenges/done") : Format("x{0}", static_cast<int>(value)));
}

void DailyChallengeReward::Awake() { Calendar::Instance()->DayBegan.Add(Bind(*this, &DailyChallengeReward::Init)); }

void DailyChallengeReward::Init() {
  constexpr int Most = DailyBoundConstants::DailyBCCompletionCount;
  // The clamp keeps the slider and the text within 0 to Most whatever is stored.
  const int wins = std::clamp(Player().Data().bounds.dailyBoundBCCompletion.count, 0, Most);
  for (size_t i = 0; i < markers.size(); ++i) {
    // With 2 wins, the markers at 0 and 1 are done and one at 2 still shows its gems.
    markers[i]->Init(DropType::Gem, DailyBoundConstants::DailyBCCompletionGemRewardData[i], static_cast<int>(i) < wins);
  }
  // The cast comes before the division, which in whole numbers would give 0 until the last win.
  sldrProgress->SetQuietly(static_cast<float>(wins) / Most);
  txtCompleted->SetText(
      Format("{0}{1}/{2}", WxLocalization::GetValue("Generic/g_dailychallengereward_completed"), wins, Most));
}
