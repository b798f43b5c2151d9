#include "scenes/progress/career_dialog.h"

#include "engine/widgets/grid.h"
#include "meta/progress/career_stats_ui.h"
#include "scenes/hub/entrances.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

struct Stat {
  const char* icon;
  const char* name;
  Ref<Label> CareerStatsUI::*value;
};
constexpr Stat Stats[] = {
    {"icon/currencies/ideas", "Career/ideas", &CareerStatsUI::txtIdeasEarnedValue},
    {"icon/currencies/gems", "Career/gems", &CareerStatsUI::txtGemEarnedValue},
    {"icon/ui/prestige", "Career/prestiges", &CareerStatsUI::txtPrestigeCountValue},
    {"icon/currencies/tapStones", "Career/taps", &CareerStatsUI::txtPlayerTapValue},
    {"icon/ui/stopwatch", "Career/playtime", &CareerStatsUI::txtTotalPlaytimeValue},
    {"icon/ui/calendar", "Career/since", &CareerStatsUI::txtDaysSinceInstalledValue},
    {"icon/ui/ladder", "Career/stage", &CareerStatsUI::txtHighestEndlessStageValue},
    {"icon/ui/star", "Career/level", &CareerStatsUI::txtHighestShareLevelValue},
    {"icon/ui/damage", "Career/hit", &CareerStatsUI::txtHighestDamageDealtValue},
    {"icon/ui/knocked-out", "Career/enemies", &CareerStatsUI::txtTotalEnemyKilledValue},
    {"icon/ui/bosses", "Career/bosses", &CareerStatsUI::txtTotalBossKilledValue},
    {"icon/ui/dog", "Career/dogs", &CareerStatsUI::txtAdsDawgClickedValue},
};
constexpr GridRules Papers{.columns = 4, .step = {239, 146}, .start = {27, 100}};

}  // namespace

Callback<> BuildCareerDoor(const hub::Doorway& doorway) {
  auto [ui, box] = parts::AddDialog<CareerStatsUI>(doorway.scene, {.title = "Career/career", .size = {1000, 552}});
  for (int cell = 0; const Stat& stat : Stats) {
    Node& paper = parts::Paper(box, {.at = Papers.CornerOf(cell++), .size = {229, 134}});
    parts::Icon(paper, {14, 37}, 56, stat.icon);
    ui.*stat.value = parts::Text(
        paper,
        {.at = {76, 32}, .size = {146, 38}, .style = parts::Aligned(parts::Title(24, tint::Ink), Align::Centre)});
    parts::Text(paper, {.at = {76, 70},
                        .size = {146, 26},
                        .text = stat.name,
                        .style = parts::Aligned(parts::Body(17, tint::OnPaper), Align::Centre)});
  }
  return Bind(ui, &CareerStatsUI::OnOpened);
}
