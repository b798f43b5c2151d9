#include "scenes/battle/level_panel.h"

#include <array>

#include "board/sides/hand_controller.h"
#include "core/animated/incrementing_number_text.h"
#include "core/animated/incrementing_text.h"
#include "core/shell/wx_localization.h"
#include "data/player_data_controller.h"
#include "engine/base/format.h"
#include "modes/battle/gameplay_pve.h"
#include "modes/endless/endless_stats.h"
#include "scenes/battle/sheet.h"
#include "scenes/board/motion.h"
#include "scenes/parts/parts.h"
#include "tap/tap_controller.h"

namespace {

constexpr int LevelBoostMultipleValue = 10;
constexpr float StatsInterval = 0.5f;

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

enum Stat { DamagePerSecond, BoardHealth, TapDamage, TapCrit, TapCritDamage, CardCopies, StatCount };
constexpr std::array<std::pair<const char*, const char*>, StatCount> StatLooks = {
    {{"Battle/stat_dps", "icon/stats/attack"},
     {"Battle/stat_health", "icon/stats/health"},
     {"Battle/stat_tap", "icon/research/10"},
     {"Battle/stat_tap_crit", "icon/research/11"},
     {"Battle/stat_tap_crit_damage", "icon/research/12"},
     {"Battle/stat_copies", "icon/ui/decks"}}};

class LevelPanel : public Component {
 public:
  struct Parts {
    Ref<Label> level, available;
    Ref<Bump> disc;
    Ref<Node> sparkles;
    Ref<Slider> progress;
    std::array<Ref<IncrementingText>, 3> boosts;
    std::array<Ref<Label>, StatCount> stats;
  };
  LevelPanel(GameplayPVE& m, TapController& t) : mode(m), tap(t) {}

  void Awake() override {
    mode->BrainsChanged.Add(Bind(*this, &LevelPanel::Refresh));
    mode->CurrentShareLevelChanged.Add([this](int) { Refresh(); });
    mode->LeveledUp.Add(Bind(*this, &LevelPanel::OnLeveledUp));
  }

  void OnOpened() {
    Refresh();
    ShowStats();
  }

  // The sums over the board need not be new in every frame.
  void Update(float seconds) override {
    if (!parts.level || !parts.level->node.IsShown()) return;
    statsTimer += seconds;
    if (statsTimer >= StatsInterval) ShowStats();
  }

  void Buy(LevelBoostType type, int levels) {
    mode->AddLevelBoost(type, levels);
    Refresh();
  }

  Parts parts;
  std::vector<Ref<Button>> buttons;

 private:
  void Refresh() {
    if (!parts.level->node.IsShown()) return;
    const bool isAvailable = mode->LevelBoostAvailable();
    parts.level->SetText(std::to_string(mode->CurrentShareLevel()));
    parts.progress->SetQuietly(std::min(1.f, (mode->CurrentBrains() / mode->TargetValue()).ToFloat()));
    const std::string missing =
        Format(WxLocalization::GetValue("Battle/brains_missing"), mode->TargetValue() - mode->CurrentBrains());
    const int levels = isAvailable ? mode->LevelBoostAvailableCount().jumpIndex : 0;
    parts.available->SetText(
        isAvailable ? Format(WxLocalization::GetValue("LevelInfo/levelinfo_levelboostleftformat"), levels) : missing);
    for (const Ref<Button>& button : buttons) button->SetInteractable(isAvailable);
    for (size_t i = 0; i < Boosts.size(); ++i) {
      parts.boosts[i]->SetText(mode->Boosts().GetValue(Boosts[i].type), "+{0}%", true);
    }
  }

  void ShowStats() {
    statsTimer = 0;
    const EndlessStatsInfo board = EndlessStatsInfo::Of(mode->Parts().hand->PlateController());
    const std::array<std::string, StatCount> texts = {
        board.damagePerSecond.ToString(),
        board.maxHealth.ToString(),
        tap->CurrentTapDamage().ToString(),
        Format("{0}%", static_cast<int>(tap->CurrentTapCritChance())),
        Format("{0}%", static_cast<int>(tap->CurrentTapCritDamage()) + 100),
        Format("+{0}% HP", static_cast<int>(PlayerDataController::Instance()->BonusHealthByCount()))};
    for (size_t i = 0; i < texts.size(); ++i) parts.stats[i]->SetText(texts[i]);
  }

  void OnLeveledUp() {
    if (!parts.level->node.IsShown()) return;
    parts.disc->Do(1.3f, 0.35f);
    for (const auto& sparkle : parts.sparkles->Children()) sparkle->Get<Bump>()->Do(1.7f, 0.5f);
  }

  Ref<GameplayPVE> mode;
  Ref<TapController> tap;
  float statsTimer = 0;
};

void AddLevelBlock(Node& sheet, LevelPanel::Parts& view) {
  Node& block = parts::Panel(sheet, {.at = {12, 384}, .size = {316, 252}});  // The drawer's tabs stand below.
  Node& picture = parts::PrizeView(block, {.at = {14, 14}, .size = {288, 142}});
  const Vec2 middle = picture.size * 0.5f;
  Node& sparkles = picture.AddChild("sparkles");
  for (const Vec2 place : {Vec2{-96, -32}, Vec2{92, -56}, Vec2{100, 36}, Vec2{-84, 52}}) {
    const float size = place.y == -32 ? 42 : 28;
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
}

void AddBoost(Node& block, float x, const BoostLook& look, LevelPanel& panel, Ref<IncrementingText>& percent) {
  constexpr float Width = 198;
  Node& card = parts::Paper(block, {.at = {x, 14}, .size = {Width, 300}});
  Node& picture = parts::PrizeView(card, {.at = {9, 9}, .size = {Width - 18, 94}}, look.ground);
  constexpr float IconSize = 68;
  parts::Icon(picture, (picture.size - Vec2{IconSize, IconSize}) * 0.5f, IconSize, look.icon);
  parts::Text(card, {.at = {8, 108},
                     .size = {Width - 16, 28},
                     .text = look.name,
                     .style = parts::Aligned(parts::Title(17, tint::Ink), Align::Centre)});
  Node& well = parts::Slate(card, {.at = {35, 138}, .size = {Width - 70, 36}});
  percent = parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Title(18), Align::Centre)})
                .node.Add<IncrementingText>();
  for (const int levels : {1, LevelBoostMultipleValue}) {
    const std::string text =
        Format(WxLocalization::GetValue(levels == 1 ? "Battle/add_level" : "Battle/add_levels"), levels);
    Button& button = parts::Button(card, {.at = {11, levels == 1 ? 184.f : 238.f},
                                          .size = {Width - 22, 48},
                                          .text = parts::Fixed(text),
                                          .colour = Paint::Sun,
                                          .onClick = Bind(panel, &LevelPanel::Buy, look.type, levels)});
    panel.buttons.emplace_back(button);
  }
}

void AddStats(Node& block, LevelPanel::Parts& view) {
  constexpr Vec2 Size{280, 300};
  constexpr float RowHeight = 48, Margin = 14, IconSize = 28;
  Node& paper = parts::Paper(block, {.at = {633, 14}, .size = Size});
  for (size_t i = 0; i < StatCount; ++i) {
    const float y = 5 + static_cast<float>(i) * RowHeight;
    const auto& [name, icon] = StatLooks[i];
    parts::Icon(paper, {Margin, y + (RowHeight - IconSize) / 2}, IconSize, icon);
    parts::Text(paper, {.at = {52, y}, .size = {136, RowHeight}, .text = name, .style = parts::Body(16, tint::Ink)});
    view.stats[i] = parts::Text(paper, {.at = {170, y},
                                        .size = {Size.x - 170 - Margin, RowHeight},
                                        .style = parts::Aligned(parts::Title(16, tint::Ink), Align::Right)});
    if (i > 0) parts::Rule(paper, {Margin, y - 1}, Size.x - 2 * Margin);
  }
}

}  // namespace

BattleSheet& BuildLevelPanel(Node& scene, SheetRoom& room, GameplayPVE& mode, TapController& tap) {
  BattleSheet& sheet = AddSheet(scene, room, "level sheet");
  auto& panel = sheet.node.Add<LevelPanel>(mode, tap);
  AddLevelBlock(sheet.Content(), panel.parts);
  Node& block = parts::Panel(sheet.Content(), {.at = {340, 384}, .size = {928, 328}});
  for (size_t i = 0; i < Boosts.size(); ++i) {
    AddBoost(block, 15 + static_cast<float>(i) * 206, Boosts[i], panel, panel.parts.boosts[i]);
  }
  AddStats(block, panel.parts);
  sheet.Opened.Add(Bind(panel, &LevelPanel::OnOpened));
  return sheet;
}
