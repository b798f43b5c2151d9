#include "meta/missions/screens/daily_mission_streak_reward_item.h"

#include "cards/rewards/reward.h"
#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"

void DailyMissionStreakRewardItem::Init(int day, const Reward& reward) {
  txtDay->SetText(Format(WxLocalization::GetValue("Generic/g_dayx"), day));
  txtRewardValue->SetText(std::to_string(reward.count));
  if (reward.kind == RewardKind::Gem) imgIcon->SetPicture(GameConstants::GemSmallBundleIcon);
}

void DailyMissionStreakRewardItem::SetToClaimed(bool claimed) {
  for (const Ref<Label>& label : txtColorizeTargets) {
    label->style.colour = claimed ? GameConstants::MaxLevelColor : GameConstants::NormalLevelColor;
  }
}
