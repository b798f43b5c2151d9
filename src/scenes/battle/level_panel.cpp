#include "scenes/battle/level_panel.h"

#include <array>

#include "core/animated/incrementing_number_text.h"
#include "core/animated/incrementing_text.h"
#include "core/animated/motion.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "modes/battle/level_boost_table.h"
#include "modes/hud/endless_stats_ui.h"
#include "modes/hud/level_info.h"
#include "scenes/battle/sheet.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect StatsBox{633, 14, 280, 300};

struct BoostLook {
  LevelBoostType type;
  const char* name;
  const char* icon;
  Colour ground;
};
constexpr std::array Boosts = {
    BoostLook{LevelBoostType::SkorDamage, "Battle/boost_damage", "icon/stats/attack", Colour(0xF58F7E)},
    BoostLook{LevelBoostType::Health, "Battle/boost_health", "icon/stats/health", Colour(0x86CF8A)},
    BoostLook{LevelBoostType::TapDamage, "Battle/boost_tap", "icon/research/0", Colour(0x7FC4EC)}};

constexpr std::array<std::pair<const char*, const char*>, LevelInfo::StatCount> StatLooks = {
    {{"Battle/stat_dps", "icon/stats/attack"},
     {"Battle/stat_health", "icon/stats/health"},
     {"Battle/stat_tap", "icon/research/10"},
     {"Battle/stat_tap_crit", "icon/research/11"},
     {"Battle/stat_tap_crit_damage", "icon/research/12"},
     {"Battle/stat_artifacts", "icon/ui/artifacts"},
     {"Battle/stat_copies", "icon/ui/decks"}}};

void AddLevelBlock(Node& sheet, LevelInfo::Parts& view) {
  Node& block = parts::Panel(sheet, {.at = {12, 384}, .size = {316, 252}});  // The drawer's tabs stand below.
  Node& picture = parts::PrizeView(block, {.at = {14, 14}, .size = {288, 142}});
  const Vec2 middle = picture.size * 0.5f;
  Node& sparkles = picture.AddChild("sparkles");
  constexpr std::pair<Vec2, float> Sparkles[] = {{{-96, -32}, 42}, {{92, -56}, 28}, {{100, 36}, 28}, {{-84, 52}, 28}};
  for (const auto& [place, size] : Sparkles) {
    parts::Icon(sparkles, middle + place - Vec2{size, size} * 0.5f, size, "icon/ui/sparkles").node.Add<Bump>();
  }
  view.sparkles = sparkles;
  Node& disc = picture.AddChild("level");
  disc.SetBox({middle.x, middle.y, 0, 0});
  view.disc = disc.Add<Bump>();
  Node& large = disc.AddChild();
  large.scale = {1.65f, 1.65f};
  view.level = parts::Disc(large, {}, parts::DiscSize::Large, Paint::Sun);
  view.progress = parts::Bar(block, {.at = {14, 164}, .size = {288, 20}});
  Node& well = parts::Slate(block, {.at = {14, 192}, .size = {288, 42}});
  view.available =
      parts::Text(well, {.at = {10, 0}, .size = {268, 42}, .style = parts::Aligned(parts::Title(20), Align::Centre)});
  view.tooFewBrains = parts::Text(block, {.at = well.position,
                                          .size = well.size,
                                          .text = "Battle/too_few_brains",
                                          .style = parts::Aligned(parts::Body(17, tint::OnPlum), Align::Centre)})
                          .node;
}

void AddBoost(Node& block, float x, const BoostLook& look, LevelInfo& panel) {
  constexpr float Width = 198;
  Node& card = parts::Paper(block, {.at = {x, 14}, .size = {Width, 300}});
  Node& picture = parts::PrizeView(card, {.at = {9, 9}, .size = {Width - 18, 94}}, look.ground);
  constexpr float IconSize = 56;
  parts::Icon(picture, {(picture.size.x - IconSize) / 2, 5}, IconSize, look.icon);
  const double percent = SO_LevelBoostStaticData::Instance().PercentPerLevel(look.type);
  const std::string gain = Format(WxLocalization::GetValue("Battle/per_level"), percent);
  parts::Text(picture,
              {.at = {0, 59}, .size = {picture.size.x, 26}, .text = parts::Fixed(gain), .style = parts::OnFace(16)});
  parts::Text(card, {.at = {8, 108},
                     .size = {Width - 16, 28},
                     .text = look.name,
                     .style = parts::Aligned(parts::Title(17, tint::Ink), Align::Centre)});
  Node& well = parts::Slate(card, {.at = {35, 138}, .size = {Width - 70, 36}});
  panel.parts.boosts[look.type] =
      parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Title(18), Align::Centre)})
          .node.Add<IncrementingText>();
  const auto addButton = [&](float y, const char* term, int levels, Callback<> buy) -> Button& {
    return *panel.parts.levelBoostButtons.emplace_back(
        parts::Button(card, {.at = {11, y},
                             .size = {Width - 22, 48},
                             .text = parts::Fixed(Format(WxLocalization::GetValue(term), levels)),
                             .colour = Paint::Sun,
                             .onClick = std::move(buy)}));
  };
  Button& one = addButton(182, "Battle/add_level", 1, Bind(panel, &LevelInfo::OnLevelBoostClicked, look.type));
  addButton(240, "Battle/add_levels", LevelInfo::LevelBoostMultipleValue,
            Bind(panel, &LevelInfo::OnLevelBoostMultipleClicked, look.type));
  if (look.type == LevelBoostType::SkorDamage) panel.btnLevelUpAttackOne = one;
}

// It lies under the numbers.
void AddHelp(Node& block) {
  Node& paper = parts::Paper(block, {.at = StatsBox.Position(), .size = StatsBox.Size()});
  parts::Text(
      paper,
      {.at = {18, 12}, .size = {244, 34}, .text = "Battle/level_help_title", .style = parts::Title(20, tint::Ink)});
  parts::Text(paper,
              {.at = {18, 52}, .size = {244, 232}, .text = "Battle/level_help", .style = parts::Reading(tint::Ink)});
}

EndlessStatsUI& AddStats(Node& block, LevelInfo::Parts& view) {
  constexpr float RowHeight = 41, Margin = 14, IconSize = 28;
  Node& paper = parts::Paper(block, {.at = StatsBox.Position(), .size = StatsBox.Size()});
  for (size_t i = 0; i < LevelInfo::StatCount; ++i) {
    const float y = 5 + static_cast<float>(i) * RowHeight;
    const auto& [name, icon] = StatLooks[i];
    parts::Icon(paper, {Margin, y + (RowHeight - IconSize) / 2}, IconSize, icon);
    parts::Text(paper, {.at = {52, y}, .size = {120, RowHeight}, .text = name, .style = parts::Body(16, tint::Ink)});
    view.stats[i] = parts::Text(paper, {.at = {170, y},
                                        .size = {StatsBox.w - 170 - Margin, RowHeight},
                                        .style = parts::Aligned(parts::Title(16, tint::Ink), Align::Right)});
    if (i > 0) parts::Rule(paper, {Margin, y - 1}, StatsBox.w - 2 * Margin);
  }
  view.tapDamage = view.stats[LevelInfo::TapDamage]->node.Add<IncrementingNumberText>();
  return paper.Add<EndlessStatsUI>();
}

}  // namespace

LevelInfo& BuildLevelPanel(Node& scene, SheetRoom& room, GameplayPVE& mode) {
  BattleSheet& sheet = AddSheet(scene, room, "level sheet");
  auto& panel = sheet.node.Add<LevelInfo>(mode, sheet);
  AddLevelBlock(sheet.Content(), panel.parts);
  Node& block = parts::Panel(sheet.Content(), {.at = {340, 384}, .size = {928, 328}});
  for (size_t i = 0; i < Boosts.size(); ++i) {
    AddBoost(block, 15 + static_cast<float>(i) * 206, Boosts[i], panel);
  }
  AddHelp(block);
  EndlessStatsUI& stats = AddStats(block, panel.parts);
  parts::IconButton(sheet.Content(), {.at = {32, 404},
                                      .size = 34,
                                      .icon = "scenery/info",
                                      .colour = Paint::Sky,
                                      .onClick = Bind(stats, &EndlessStatsUI::ToggleUI)});
  return panel;
}
