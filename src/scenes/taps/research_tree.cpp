#include <algorithm>
#include <cmath>

#include "core/animated/motion.h"
#include "core/ui/hold_to_repeat.h"
#include "research/tap_challenge_upgrade_factory.h"
#include "research/tree/tap_challenge_upgrade_details.h"
#include "research/tree/tap_challenge_upgrade_info_ui.h"
#include "research/tree/tap_challenge_upgrade_node.h"
#include "research/tree/tap_challenge_upgrade_ui.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/taps/taps.h"

namespace {

using Info = TapChallengeUpgradeInfoUi;

// --- The tree

constexpr Vec2 Step{91, 79}, FirstNode{152, 42};
constexpr float GateX = 53, ForkX = 97;
constexpr float GateSize = 68, NodeSize = 56;

Vec2 MiddleOf(Vec2 place) {
  return {place.x == 0 ? GateX : FirstNode.x + Step.x * (place.x - 1), FirstNode.y + Step.y * place.y};
}

void AddLine(Node& well, Vec2 from, Vec2 to) {
  constexpr float Half = 3;
  const Rect box{std::min(from.x, to.x) - Half, std::min(from.y, to.y) - Half, std::abs(to.x - from.x) + 2 * Half,
                 std::abs(to.y - from.y) + 2 * Half};
  parts::AddBox(well, box, "ui/white", Colour(0x7B57A0));
}

// A trunk through the gates. Each row hangs on the gate before it in the table.
void AddBranches(Node& well) {
  const auto& factory = TapChallengeUpgradeFactory::Instance();
  Vec2 gate = MiddleOf({0, 0});
  for (const TapChallengeUpgradeType type : factory.TapChallengeUpgradeKeyList()) {
    const Vec2 place = factory.GetUpgrade(type)->place, middle = MiddleOf(place);
    if (place.x == 0) {
      AddLine(well, std::exchange(gate, middle), middle);
    } else if (place.x == 1) {
      AddLine(well, gate, {ForkX, gate.y});
      AddLine(well, {ForkX, gate.y}, {ForkX, middle.y});
      AddLine(well, {ForkX, middle.y}, middle);
    } else {
      AddLine(well, MiddleOf(place - Vec2{1, 0}), middle);
    }
  }
}

Node& AddHalo(Node& medal, Colour colour) {
  constexpr float Outside = 2;
  return parts::AddBox(medal, {-Outside, -Outside, medal.size.x + 2 * Outside, medal.size.y + 2 * Outside}, "ui/disc",
                       colour);
}

TapChallengeUpgradeNode& AddMedal(Node& well, TapChallengeUpgradeUi& ui, const TapChallengeUpgradeData& row) {
  const float size = row.place.x == 0 ? GateSize : NodeSize;
  Node& node = well.AddChild(ToName(row.upgradeType));
  node.SetBox(parts::BoxAt(MiddleOf(row.place) - Vec2{size, size} * 0.5f, {size, size}));
  auto& medal = node.Add<TapChallengeUpgradeNode>();
  medal.bump = node.Add<Bump>();
  medal.chosenRing = AddHalo(node, tint::Sun);
  medal.neededRing = AddHalo(node, tint::TooFew);
  medal.neededRing->Add<Beckon>(1.12f, true);
  medal.iconImage = parts::Icon(node, {}, size, {});
  medal.level = parts::Text(node, {.at = {-10, size - 5}, .size = {size + 20, 20}, .style = parts::OnFace(15)});
  medal.lockObj = parts::Icon(node, {size - 22, size - 24}, 26, "icon/ui/lock").node;
  medal.lockObj->Hide();
  ::Button& button =
      parts::Pressable(node, Bind(ui, &TapChallengeUpgradeUi::Choose, row.upgradeType), AudioId::SFX_GenericCardClick);
  BrightenWith(button, *medal.iconImage);
  return medal;
}

// --- The chosen node

constexpr float DetailsWidth = 366;

TapChallengeUpgradeDetails& AddDetails(Node& column, TapChallengeUpgradeUi& ui) {
  auto& details = column.Add<TapChallengeUpgradeDetails>();
  details.iconImage = parts::Icon(parts::PrizeView(column, {.size = {DetailsWidth, 132}}), {122, 5}, 116, {});
  details.title = parts::Text(column, {.at = {0, 135},
                                       .size = {DetailsWidth, 34},
                                       .style = parts::Aligned(parts::Title(24, tint::Ink), Align::Centre)});
  Node& level = parts::Slate(column, {.at = {113, 174}, .size = {140, 32}});
  details.level = parts::Text(level, {.size = level.size, .style = parts::Aligned(parts::Body(17), Align::Centre)});
  Node& well = parts::Slate(column, {.at = {0, 214}, .size = {DetailsWidth, 96}});
  details.description = parts::CentredText(
      well, {.at = {12, 4}, .size = {DetailsWidth - 24, 88}, .style = parts::Aligned(parts::Reading(), Align::Centre)});
  const TextStyle hint = parts::Paragraph(17, tint::OnPaper, Align::Centre);
  details.additionalInfo = parts::Text(column, {.at = {10, 322}, .size = {DetailsWidth - 20, 170}, .style = hint});
  const parts::PriceButtonParts buy =
      parts::PriceButton(column, {.at = {0, 410},
                                  .size = {DetailsWidth, 68},
                                  .icon = std::string(GameConstants::StoneIcon),
                                  .onClick = Bind(ui, &TapChallengeUpgradeUi::UpgradeChosen),
                                  .priceWidth = 124});
  buy.button.node.Add<HoldToRepeat>();
  details.upgradeButton = buy.button;
  details.upgradeText = buy.button.Content().GetInChildren<Label>();
  details.upgradeCostText = buy.price;
  return details;
}

// --- All bonuses

struct InfoLine {
  const char* name;
  Ref<Label> Info::*value;
};

void AddSection(Info& info, Node& box, int column, const parts::Words& title, const std::vector<InfoLine>& lines) {
  constexpr Vec2 Size{262, 362};
  constexpr float Top = 52, Margin = 17, Width = Size.x - 2 * Margin;
  Node& paper = parts::Paper(box, {{27 + 276 * static_cast<float>(column), 94}, Size});
  parts::Text(paper, {.at = {Margin, 13}, .size = {Width, 32}, .text = title, .style = parts::Title(20, tint::Ink)});
  const float step = std::floor((Size.y - Top - 12) / static_cast<float>(lines.size()));
  float y = Top;
  for (const InfoLine& line : lines) {
    if (y > Top) parts::Rule(paper, {Margin, y - 1}, Width);
    parts::Text(
        paper, {.at = {Margin, y}, .size = {Width - 90, step}, .text = line.name, .style = parts::Body(17, tint::Ink)});
    info.*line.value = parts::Text(paper, {.at = {Size.x - Margin - 96, y},
                                           .size = {96, step},
                                           .style = parts::Aligned(parts::Title(17, tint::Ink), Align::Right)});
    y += step;
  }
}

StandardUI& AddAllBonuses(Node& scene) {
  auto [info, box] = parts::AddDialog<Info>(scene, {.title = "Taps/all_bonuses", .size = {868, 486}});
  AddSection(info, box, 0, "Taps/section_taps",
             {{"Taps/damage", &Info::tapDamageBonusText},
              {"Taps/crit_chance", &Info::tapCritChanceBonusText},
              {"Taps/crit_damage", &Info::tapCritDamageBonusText},
              {"Taps/auto_taps", &Info::autoTapCountText},
              {"Taps/auto_damage", &Info::autoTapDamageText}});
  AddSection(info, box, 1, "Taps/section_challenge",
             {{"Taps/time", &Info::challengeTimeText},
              {"Taps/target_health", &Info::challengeEnemyHpText},
              {"Taps/targets", &Info::challengeEnemyCountText},
              {"Taps/helper_attack", &Info::challengeAllyAttackText},
              {"Taps/helpers", &Info::challengeAllyCountText}});
  AddSection(info, box, 2, "Taps/section_special",
             {{"Taps/double_chance", &Info::doubleTapChanceText},
              {"Taps/double_damage", &Info::doubleTapBonusText},
              {"Taps/burst_chance", &Info::burstTapChanceText},
              {"Taps/burst_damage", &Info::burstTapBonusText},
              {"Taps/multi_chance", &Info::multiTapChanceBonusText},
              {"Taps/multi_damage", &Info::multiTapDamageBonusText},
              {"Taps/heroic_chance", &Info::heroicTapChanceBonusText},
              {"Taps/heroic_damage", &Info::heroicTapDamageBonusText}});
  return info;
}

}  // namespace

void BuildResearchTree(Node& page, Node& scene) {
  auto& ui = page.Add<TapChallengeUpgradeUi>();
  Node& well = parts::Slate(page, {.at = {17, 17}, .size = {832, 566}});
  AddBranches(well);
  ui.nodePrefab = [&well, &ui ](const TapChallengeUpgradeData& row) -> auto& { return AddMedal(well, ui, row); };
  Node& column = page.AddChild("details");
  column.position = {865, 17};
  ui.details = AddDetails(column, ui);
  parts::Button(column, {.at = {0, 506},
                         .size = {DetailsWidth, 48},
                         .text = "Taps/all_bonuses",
                         .colour = Paint::Sky,
                         .onClick = Bind(AddAllBonuses(scene), &StandardUI::OnOpened)});
}
