/*
 * Holds the pieces that several challenge screens share: posters, figures, medals for field
 * effects, the line for a first win and the heading with its way back. A poster is a view with
 * icons laid out first and the cast added over them. Figures pass through AddActor, which limits
 * their height.
 */
#include "engine/draw/pictures.h"
#include "looks/figure_cast.h"
#include "modes/challenges/challenge_poster.h"
#include "modes/field_effects/field_effect_indicator.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

// From the feet to the tip of the hat, at full size.
float StatureOf(CardId id) {
  const CastMember& member = CastMember::Find(ToInt(id));
  float top = 0;
  for (const char* layer : FigureLayerNames) {
    const std::string path = member.path + "/" + layer;
    // Layers without a picture are skipped. If none has one the height is 0, and AddActor then
    // leaves the scale as it is.
    if (Pictures::Get().Has(path)) top = std::max(top, Pictures::Get().Find(path)->pivot.y);
  }
  return top * member.scale;
}

// Fanned out, overlapping a little.
void AddThings(Node& view, const std::vector<std::string>& icons) {
  const auto count = static_cast<float>(icons.size());
  const float size = icons.size() == 1 ? 104 : 72, step = 40;
  // Three icons get -1, 0 and 1: shifted by 40 to the sides, 3 lower at the ends and turned by 7
  // degrees. Two get -0.5 and 0.5, and so lean by 3.5.
  float fromMiddle = (1 - count) / 2;
  for (const std::string& icon : icons) {
    const Vec2 shift{step * fromMiddle, 3 * fromMiddle * fromMiddle};
    parts::Icon(view, (view.size - Vec2{size, size}) * 0.5f + shift, size, icon).node.angle = 7 * fromMiddle;
    ++fromMiddle;
  }
}

// One or three have somebody in the middle, who is larger and stands in front.
void AddCast(Node& view, const std::vector<CardId>& cast) {
  constexpr float FigureHeight = 244, SideScale = 0.74f, AloneScale = 0.92f;
  const float scale = view.size.y / FigureHeight, middle = view.size.x / 2, feet = view.size.y - 4;
  // In a view of 378 by 200 the scale is about 0.82, so the width decides: 113 instead of 123.
  const float apart = std::min(view.size.x * 0.3f, 150 * scale);
  // 1 for an odd cast, whose first member is kept for the middle, otherwise 0.
  const size_t firstAside = cast.size() % 2;
  for (size_t i = firstAside; i < cast.size(); ++i) {
    // Left and right in turn. There is one place on each side, which makes room for three in all.
    const bool isRight = (i - firstAside) % 2 == 1;
    challenges::AddActor(view, {cast[i], {middle + (isRight ? apart : -apart), feet - 2}, scale * SideScale, isRight});
  }
  // Added last to stand in front. An empty cast gives 0 here, so front() is not reached.
  if (firstAside == 1)
    challenges::AddActor(view, {cast.front(), {middle, feet}, cast.size() == 1 ? scale * AloneScale : scale});
}

}  // namespace

void challenges::AddPoster(Node& parent, const Rect& box, const ChallengePoster& poster) {
  constexpr float Scale = 0.7f;
  Node& view = poster.scenery.empty() ? parts::PrizeView(parent, {box.Position(), box.Size()})
                                      : parts::View(parent, {.at = box.Position(),
                                                             .size = box.Size(),
                                                             .scenery = poster.scenery,
                                                             .shift = {(CanvasSize.x * Scale - box.w) / 2, 0},
                                                             .scale = Scale});
  AddThings(view, poster.icons);
  AddCast(view, poster.cast);
}

Figure& challenges::AddActor(Node& parent, parts::StandingFields fields) {
  constexpr float Tallest = 232;
  // Figures up to 232 keep their scale. One of 290 is divided by 1.25, so 0.8 becomes 0.64.
  fields.scale /= std::max(1.f, StatureOf(fields.id) / Tallest);
  return parts::Standing(parent, fields);
}

Node::Builder challenges::FieldEffectMedal(float size) {
  // Runs later, when a medal is made, so the size is captured by value.
  return [size](Node& node) {
    node.Rename("field effect");
    node.size = {size, size};
    // Starts without a picture and goes to the indicator, together with the ring that lies over
    // it.
    Image& icon = parts::Icon(node, {}, size, {});
    Node& ring = parts::Icon(node, {}, size, "ui/medal-ring").node;
    ring.Hide();
    auto& indicator = node.Add<FieldEffectIndicator>(icon, ring);
    auto& area = node.Add<PointerArea>();
    area.Entered.Add(Bind(indicator, &FieldEffectIndicator::ShowThis));
    area.Exited.Add(Bind(indicator, &FieldEffectIndicator::HideThis));
  };
}

challenges::FirstWin challenges::AddFirstWin(Node& parent, Vec2 at, float width) {
  constexpr float Height = 36, Amount = 104;
  Node& line = parent.AddChild("first win");
  line.SetBox({at.x, at.y, width, Height});
  parts::Text(line,
              {.size = {width - Amount, Height}, .text = "Challenges/first_win", .style = parts::Body(17, tint::Ink)});
  Label& gems = parts::IconText(line, {.at = {width - Amount, 0},
                                       .size = {Amount, Height},
                                       .icon = std::string(GameConstants::GemIcon),
                                       .style = parts::Title(19, tint::Ink),
                                       .iconSize = 32});
  return {line, gems};
}

Label& challenges::AddHeading(Node& tab, Callback<> onBack) {
  parts::ArrowButton(tab, {37, 121}, parts::Way::Left, std::move(onBack));
  return parts::Text(tab, {.at = {93, 120}, .size = {600, 44}, .style = parts::Title(26, tint::Ink)});
}
