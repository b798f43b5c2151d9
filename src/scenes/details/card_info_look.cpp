#include "scenes/details/card_info_look.h"

#include "engine/scene/node.h"
#include "scenes/details/text_well.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

using parts::Aligned;
using parts::Body;
using parts::Fixed;
using parts::Text;
using parts::Title;

// The two sizes of the panel. Places are those on the panel or, below `stats` and `skill`, on their papers.
struct Measures {
  Vec2 card;
  float cardWidth;
  float left;  // The middle of what stands below the card.
  float rarity, level, attributes;

  Rect stats;
  float title;  // The middle of the papers' titles.
  float firstRow, rowHeight, rowIcon, rowText;
  Rect well;  // Of a value, in its row.
  Vec2 aura, discs;
  float discScale;
  Rect buffs;

  Rect skill, skillText;
  float levelsTitle;
  Rect levelsText;
  float lineHeight;
};

constexpr Measures Large = {.card = {43, 43},
                            .cardWidth = 232,
                            .left = 158,
                            .rarity = 401,
                            .level = 427,
                            .attributes = 475,
                            .stats = {315, 23, 356, 546},
                            .title = 30,
                            .firstRow = 52,
                            .rowHeight = 48,
                            .rowIcon = 32,
                            .rowText = 18,
                            .well = {171, 7, 96, 34},
                            .aura = {19, 322},
                            .discs = {93, 435},
                            .discScale = 1,
                            .buffs = {189, 342, 160, 190},
                            .skill = {687, 23, 356, 546},
                            .skillText = {17, 55, 322, 206},
                            .levelsTitle = 288,
                            .levelsText = {17, 313, 322, 220},
                            .lineHeight = 1.42f};

constexpr Measures Small = {.card = {19, 17},
                            .cardWidth = 150,
                            .left = 95,
                            .rarity = 244,
                            .level = 265,
                            .attributes = 296,
                            .stats = {193, 15, 326, 300},
                            .title = 21,
                            .firstRow = 33,
                            .rowHeight = 31,
                            .rowIcon = 26,
                            .rowText = 16,
                            .well = {148, 1, 110, 28},
                            .aura = {19, 210},
                            .discs = {104, 244},
                            .discScale = 19 / 31.f,
                            .buffs = {160, 218, 160, 50},
                            .skill = {529, 15, 384, 300},
                            .skillText = {15, 39, 354, 122},
                            .levelsTitle = 178,
                            .levelsText = {15, 195, 354, 95},
                            .lineHeight = 1.25f};

constexpr float Margin = 19;

Label& AddHeading(Node& paper, const Measures& m, float middle, const char* text, float x = Margin) {
  const float size = m.cardWidth > 200 ? 22 : 18;
  return Text(paper,
              {.at = {x, middle - 16}, .size = {paper.size.x - x, 32}, .text = text, .style = Title(size, tint::Ink)});
}

Label& AddBesideHeading(Node& paper, const Measures& m, float middle, const parts::Words& text = {}) {
  return Text(paper, {.at = {150, middle - 16},
                      .size = {paper.size.x - 150 - Margin, 32},
                      .text = text,
                      .style = Aligned(Body(m.rowText - 2, tint::OnPaper), Align::Right)});
}

Label& AddUnderCard(Node& panel, const Measures& m, float middle, const TextStyle& style) {
  const float width = 2 * m.left - 16;
  return Text(panel, {.at = {8, middle - 14}, .size = {width, 28}, .style = Aligned(style, Align::Centre)});
}

class StatRows {
 public:
  StatRows(Node& p, const Measures& measures) : paper(p), m(measures) {}

  CardInfoLook::Stat Add(const char* icon, const char* name) {
    const float y = m.firstRow + m.rowHeight * static_cast<float>(count++);
    const float textAt = Margin + m.rowIcon + 8, end = paper.size.x - Margin;
    parts::Icon(paper, {Margin, y + (m.rowHeight - m.rowIcon) / 2}, m.rowIcon, icon);
    Text(paper, {.at = {textAt, y},
                 .size = {m.well.x - textAt, m.rowHeight},
                 .text = name,
                 .style = Body(m.rowText, tint::Ink)});
    Node& well = parts::Slate(paper, {.at = {m.well.x, y + m.well.y}, .size = m.well.Size()});
    Label& value =
        Text(well, {.at = {4, 0}, .size = m.well.Size() - Vec2{8, 0}, .style = Aligned(Title(17), Align::Centre)});
    const float baseAt = m.well.x + m.well.w + 4;
    Label& base = Text(paper, {.at = {baseAt, y},
                               .size = {end - baseAt, m.rowHeight},
                               .style = Aligned(Body(m.rowText - 1, tint::OnPaper), Align::Right)});
    parts::Rule(paper, {Margin - 2, y + m.rowHeight - 1}, paper.size.x - 2 * Margin + 4);
    return {value, base};
  }

 private:
  Node& paper;
  const Measures& m;
  int count = 0;
};

CardInfoLook::Stats AddStats(Node& paper, const Measures& m) {
  AddHeading(paper, m, m.title, "Generic/g_stats");
  AddBesideHeading(paper, m, m.title, "Generic/g_base_value");
  StatRows rows(paper, m);
  return {.health = rows.Add("icon/stats/health", "Generic/g_health"),
          .attack = rows.Add("icon/stats/attack", "Generic/g_attack"),
          .critChance = rows.Add("icon/stats/critChance", "Generic/g_crit_chance"),
          .critDamage = rows.Add("icon/stats/critDamage", "Generic/g_criticaldamage"),
          .attackTime = rows.Add("icon/stats/attackTime", "Generic/g_attacktime")};
}

AuraDiagram& AddAura(Node& paper, const Measures& m) {
  AddHeading(paper, m, m.aura.y, "Generic/g_aura", m.aura.x);
  Node& place = paper.AddChild("aura");
  place.position = m.discs;
  place.scale = {m.discScale, m.discScale};
  return place.Add<AuraDiagram>();
}

// Stands in the place of the diagram.
Node& AddNoAura(Node& paper, const Measures& m) {
  const float top = m.aura.y + m.title - 4;
  Node& note = parts::AddBox(paper, {Margin, top, paper.size.x - 2 * Margin, paper.size.y - top - m.title + 6},
                             "ui/round", tint::Sand);
  const float middle = note.size.y / 2;
  TextStyle help = Aligned(Body(m.rowText - 2, tint::OnPaper), Align::Centre);
  Text(note, {.at = {0, middle - 25},
              .size = {note.size.x, 26},
              .text = "Generic/g_none",
              .style = Aligned(Title(m.rowText, tint::OnPaper), Align::Centre)});
  Text(note, {.at = {6, middle - 1}, .size = {note.size.x - 12, 24}, .text = "Generic/g_no_aura", .style = help});
  return note;
}

// Its `front` is the face.
SwapImage& AddCard(Node& panel, const Measures& m) {
  Node& card = panel.AddChild("card");
  Node& sides = card.AddChild("sides");
  auto& swap = card.Add<SwapImage>();
  swap.front = parts::CardFace(sides, {}, m.cardWidth).node;
  card.SetBox(parts::BoxAt(m.card, swap.front->size));
  sides.size = card.size;
  swap.back = parts::Paper(sides, {.size = card.size});
  swap.back->takesPointer = false;
  const Vec2 feet{card.size.x / 2, card.size.y * 0.8f};
  parts::Plate(*swap.back, feet, parts::PlateKind::Own, m.cardWidth * 0.7f);
  swap.figure = parts::Standing(*swap.back, {.at = feet, .scale = m.cardWidth / 270});
  card.Add<Animator>(ClipSet::Load("card_views"));
  Button& button = card.Add<Button>();
  parts::SoundWith(button, AudioId::SFX_DrawCard);
  button.Clicked.Add(Bind(swap, &SwapImage::SwapImageButton));
  return swap;
}

TextWell& AddWell(Node& paper, const Measures& m, const Rect& box) {
  const TextStyle style = parts::Paragraph(m.rowText, tint::White, Align::Left, m.lineHeight);
  return AddTextWell(paper, {.at = box.Position(), .size = box.Size()}, style);
}

CardInfoLook BuildLook(Node& panel, CardInfoSize size) {
  const Measures& m = size == CardInfoSize::Large ? Large : Small;
  Node& stats = parts::Paper(panel, {.at = m.stats.Position(), .size = m.stats.Size()});
  Node& skill = parts::Paper(panel, {.at = m.skill.Position(), .size = m.skill.Size()});
  const TextStyle buffs = parts::Paragraph(m.rowText, tint::Ink);
  AddHeading(skill, m, m.levelsTitle, "Generic/g_level_steps");
  SwapImage& card = AddCard(panel, m);
  return {.size = size,
          .cardStatPanel = stats,
          .cardSkillPanel = skill,
          .face = *card.front->Get<CardUI>(),
          .swapImage = card,
          .rarity = AddUnderCard(panel, m, m.rarity, Title(m.rowText + 4)),
          .level = AddUnderCard(panel, m, m.level, Body(m.rowText)),
          .attributes = AddAttributeIcons(panel, {m.left, m.attributes}),
          .stats = AddStats(stats, m),
          .aura = AddAura(stats, m),
          .buffs = Text(stats, {.at = m.buffs.Position(), .size = m.buffs.Size(), .style = buffs}),
          .auraLegend = AddBesideHeading(stats, m, m.aura.y, "Generic/g_aura_legend").node,
          .noAura = AddNoAura(stats, m),
          .skillTitle = AddHeading(skill, m, m.title, "Generic/g_skill"),
          .skillPeriod = AddBesideHeading(skill, m, m.title),
          .skill = AddWell(skill, m, m.skillText),
          .levels = AddWell(skill, m, m.levelsText)};
}

}  // namespace

CardAttributeIconsUI& AddAttributeIcons(Node& parent, Vec2 middle) {
  constexpr int MostAttributes = 3;
  Node& pill = parts::Slate(parent, {.size = {32, 32}});
  auto& attributes = pill.Add<CardAttributeIconsUI>();
  attributes.middle = middle;
  for (int i = 0; i < MostAttributes; ++i) attributes.icons.emplace_back(parts::Icon(pill, {}, 26, {}));
  attributes.name = Text(pill, {.style = Body(15)});
  attributes.names = parts::HoverTooltip(pill, parent, {.tip = {middle.x, middle.y - pill.size.y / 2}});
  return attributes;
}

CardInfoPanel& AddCardInfoPanel(Node& panel, CardInfoSize size) {
  return panel.Add<CardInfoPanel>(BuildLook(panel, size));
}
