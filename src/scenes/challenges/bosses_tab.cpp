#include "core/animated/canvas_group_mator.h"
#include "data/player_bound.h"
#include "engine/widgets/grid.h"
#include "modes/challenges/bosses/boss_challenge_ui.h"
#include "modes/challenges/bosses/challenge_main_selection.h"
#include "modes/challenges/bosses/challenge_selection.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/challenges/bosses/daily_challenge_reward.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"

namespace {

constexpr GridRules Tiles{.columns = 5, .step = {244, 258}, .start = {36, 177}};
constexpr Vec2 TileSize{232, 248};
constexpr Rect DayBar{259, 133, 946, 22};

RewardMarker& AddMarker(Node& parent, float middle) {
  constexpr Vec2 Size{92, 40};
  Node& node = parts::Slate(parent, {.at = {middle - Size.x / 2, 123}, .size = Size});
  auto& marker = node.Add<RewardMarker>();
  marker.refRoot = node;
  marker.completedScale = {1.1f, 1.1f};
  marker.refCompleted = parts::AddBox(node, parts::BoxAt({}, Size), "ui/button-s/leaf");
  marker.txtValue = parts::IconText(node, {.at = {4, -1},
                                           .size = {Size.x - 8, Size.y},
                                           .icon = std::string(GameConstants::GemIcon),
                                           .style = parts::OnFace(16),
                                           .iconSize = 26});
  return marker;
}

DailyChallengeReward& AddDayBar(Node& parent) {
  constexpr int Count = DailyBoundConstants::DailyBCCompletionCount;
  auto& day = parent.AddChild("day").Add<DailyChallengeReward>();
  day.txtCompleted = parts::Text(day.node, {.at = {43, 121}, .size = {210, 40}, .style = parts::Title(22, tint::Ink)});
  day.sldrProgress = parts::Bar(day.node, {.at = DayBar.Position(), .size = DayBar.Size()});
  for (int i = 1; i <= Count; ++i) {
    day.markers.emplace_back(AddMarker(day.node, DayBar.x + DayBar.w * static_cast<float>(i) / Count));
  }
  return day;
}

ChallengeMainSelection& AddTile(Node& parent, Vec2 at, const CustomWavePair& boss) {
  Node& node = parent.AddChild("boss");
  node.SetBox(parts::BoxAt(at, TileSize));
  auto& tile = node.Add<ChallengeMainSelection>();
  tile.cgmRoot = node.Add<CanvasGroupMator>(CanvasGroupMator::Settings{.offsetEnter = {0, 18}});
  const std::string look = "ui/poster/" + std::to_string(ToInt(boss.faction));
  auto& button = node.Add<Button>(ButtonLook{look, look + "/hover", look + "/pressed", look, 4});
  button.Clicked.Add(Bind(tile, &ChallengeMainSelection::Select));
  parts::SoundWith(button);
  tile.btnSelect = button;
  challenges::AddPoster(button.Content(), {8, 9, 216, 182}, boss.poster);
  tile.txtTitle = parts::Text(button.Content(), {.at = {8, 194}, .size = {216, 40}, .style = parts::OnFace(22)});

  Node& cover = parts::LockCover(node, 52, 54);
  tile.refLocked = cover;
  tile.txtUnlockLabel = parts::Text(
      cover,
      {.at = {8, 118}, .size = {216, 50}, .style = parts::Paragraph(17, tint::White, Align::Centre, parts::Dense)});
  return tile;
}

CanvasGroupMator& AddView(Node& tab, const char* name) { return tab.AddChild(name).Add<CanvasGroupMator>(); }

}  // namespace

void challenges::BuildBossesTab(Node& tab, BossChallengeUI& ui) {
  ui.cgmMainSelections = AddView(tab, "tiles");
  Node& tiles = ui.cgmMainSelections->node;
  ui.dailyChallengeReward = AddDayBar(tiles);
  int place = 0;
  for (const CustomWavePair& boss : CustomWaveFactory::Instance().Pairs()) {
    ui.mainSelections.emplace_back(AddTile(tiles, Tiles.CornerOf(place++), boss));
  }

  ui.cgmSelections = AddView(tab, "difficulties");
  ui.txtBoss = AddHeading(ui.cgmSelections->node, Bind(ui, &BossChallengeUI::BackToMain));
  Node& row = ui.cgmSelections->node.AddChild("cards");
  row.SetBox({16, 173, 1248, 514});
  row.Add<Stack>(Axis::Row, StackRules{.gap = 16, .along = Side::Middle});
  for (size_t i = 0; i < CustomWaveFactory::MostDifficulties; ++i) ui.selections.emplace_back(BuildFightCard(row));
}
