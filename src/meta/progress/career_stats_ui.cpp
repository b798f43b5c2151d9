#include "meta/progress/career_stats_ui.h"

#include <cmath>

#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "core/util/time_text.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "engine/text/label.h"
#include "records/stored/text_record.h"

namespace {

constexpr float CountUpSeconds = 0.5f;

}  // namespace

void CareerStatsUI::OnOpened() {
  StandardUI::OnOpened();
  AudioManager::PlayAudio(AudioId::SFX_GenericButtonPress);
  ShowValues(0);
  World::Get().tweens.Start(*this, "career",
                            Tween<float>{.from = 0,
                                         .to = 1,
                                         .seconds = CountUpSeconds,
                                         .easing = Easing::CubicOut,
                                         .step = [this](float share, float) { ShowValues(share); }});
}

void CareerStatsUI::OnClosed() {
  StandardUI::OnClosed();
  UIClosed.Raise();
}

void CareerStatsUI::ShowValues(float share) {
  const PlayerDataController& player = Player();
  const CareerStatsData& stats = player.Data().careerStatsData;
  const auto text = [share](double value) { return ToText(std::floor(value * share)); };
  txtIdeasEarnedValue->SetText(text(stats.totalIdeaEarned));
  txtGemEarnedValue->SetText(text(stats.totalGemEarned));
  txtPrestigeCountValue->SetText(text(stats.totalPrestigeCount));
  txtPlayerTapValue->SetText(text(stats.totalPlayerTap));
  txtHighestEndlessStageValue->SetText(text(stats.highestEndlessStage));
  txtAdsDawgClickedValue->SetText(text(stats.adsDawgClicked));
  txtHighestShareLevelValue->SetText(text(stats.highestPlayerLevel));
  txtTotalEnemyKilledValue->SetText(text(stats.totalEnemyKilled));
  txtTotalBossKilledValue->SetText(text(stats.totalBossKilled));
  txtHighestDamageDealtValue->SetText((stats.highestDamageDealt * share).ToString());

  const DateTime now = DateTime::Now();
  const auto days = std::chrono::duration_cast<std::chrono::days>(now - stats.startTime).count();
  txtDaysSinceInstalledValue->SetText(Format(WxLocalization::GetValue("Career/days"), text(static_cast<double>(days))));
  const TimeSpan played = now - player.LastActiveTime() + stats.totalPlaytime;
  txtTotalPlaytimeValue->SetText(HoursText(std::chrono::round<TimeSpan>(played * double{share})));
}
