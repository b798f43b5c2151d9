#include "looks/floating_text.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/painter.h"
#include "engine/scene/node.h"
#include "looks/effect_table.h"
#include "looks/floating_text_table.h"
#include "looks/ink.h"

namespace {

constexpr float IconSize = 1.25f;  // Times the size of the text.
constexpr float IconGap = 0.2f;
constexpr float LetterWidth = 0.6f;
constexpr float LineHeight = 1.05f, BurstLineHeight = 1.7f;
constexpr float SmallestSize = 16;
constexpr float BurstHeight = 2.7f;
constexpr float BurstMargin = 34;
constexpr Colour BurstHeart(0xFFC02E);
constexpr float BurstSeconds = 0.45f;
constexpr float NoticeHeight = 36;
constexpr float NoticeMargin = 14;
constexpr float MostLift = 2.5f;                 // Times its size: three lines are enough to read.
constexpr float Entrance = 0.29f, Exit = 0.86f;  // Of its life: the first two steps of its scale, and the last.
const std::vector<float> BurstGrow = {0.4f, 1.15f, 1, 1, 1, 0};

class Body : public Component {
 public:
  explicit Body(const FloatingText& t) : text(t) {}
  void Draw(Painter& painter) override { text.DrawText(painter); }

 private:
  const FloatingText& text;
};

Rect Around(float width, float height) { return {-width / 2, -height / 2, width, height}; }

}  // namespace

FloatingText::FloatingText(int id) : row(&FloatingTextRow::Find(id)) {}

void FloatingText::SetText(std::string value, Kind look) {
  text = std::move(value);
  kind = look;
}

const FloatingTextLook& FloatingText::Look() const {
  if (kind == Kind::Critical) return row->critical;
  return kind == Kind::Blocked ? row->blocked : row->normal;
}

bool FloatingText::IsNotice() const { return Look().isNotice; }

void FloatingText::Awake() {
  body = &node.AddChild("body");
  body->takesPointer = false;
  body->Add<Body>(*this);
}

void FloatingText::OnShown() { age = lift = 0; }

void FloatingText::SkipEntrance() { SkipTo(Entrance); }

void FloatingText::SkipTo(float shareOfLife) {
  if (const TextMotion* motion = Look().motion) age = std::max(age, shareOfLife * motion->life);
}

float FloatingText::Size() const {
  const FloatingTextLook& look = Look();
  if (!look.widest || text.empty()) return look.size;
  const float fitting = std::floor(*look.widest / (LetterWidth * static_cast<float>(text.size())));
  return std::min(look.size, std::max(fitting, SmallestSize));
}

Vec2 FloatingText::Extent() const {
  const float width = LetterWidth * static_cast<float>(text.size()) + (row->icons.empty() ? 0 : IconSize + IconGap);
  return Vec2{width, Look().burst ? BurstLineHeight : LineHeight} * Size();
}

Vec2 FloatingText::Place() const { return node.position + Offset(); }

Vec2 FloatingText::Offset() const {
  const TextMotion* motion = Look().motion;
  if (!motion) return {};
  const Vec2 offset{motion->at.x * SideOf(node.WorldPosition()),
                    motion->at.y - Blend(motion->rise, age / motion->life)};
  if (!room || !room->Contains(node.position)) return offset;
  const Vec2 wanted = node.position + offset;
  const float half = std::min(Extent().x, room->w) / 2;
  return Vec2{std::clamp(wanted.x, room->x + half, room->x + room->w - half), std::max(wanted.y, room->y)} -
         node.position;
}

void FloatingText::Update(float seconds) {
  const TextMotion* motion = Look().motion;
  if (!motion || age >= motion->life) return;
  if (lift > MostLift * Size()) SkipTo(Exit);
  age += seconds;
  if (age >= motion->life) Ended.Raise();
}

void FloatingText::Layout() {
  const TextMotion* motion = Look().motion;
  if (!motion) return;
  const float progress = age / motion->life;
  const float scale = Blend(motion->scale, progress);
  body->position = Offset() - Vec2{0, lift};
  body->scale = {scale, scale};
  body->alpha = age < motion->life ? Blend(motion->alpha, progress) : 0;
}

void FloatingText::DrawBurst(Painter& painter, float textWidth) const {
  const std::optional<Colour> colour = Look().burst;
  if (!colour || age >= BurstSeconds) return;
  const float growth = Blend(BurstGrow, age / BurstSeconds);
  const Rect box = Around((textWidth + BurstMargin) * growth, Size() * BurstHeight * growth);
  for (const auto& [name, tint] : {std::pair{"effect/burst", *colour}, {"effect/burst/top", BurstHeart}}) {
    if (const Picture* star = Pictures::Get().Find(name)) painter.DrawBox(*star, box, {.tint = tint});
  }
}

void FloatingText::DrawText(Painter& painter) const {
  const FloatingTextLook& look = Look();
  const TextStyle style{
      .font = Font::Title, .size = Size(), .colour = look.colour, .outline = look.outline.value_or(tint::Ink)};
  const float width = painter.MeasureText(text, style, 0).x;
  const float iconSize = row->icons.empty() ? 0 : look.size * IconSize;
  const float gap = row->icons.empty() ? 0 : look.size * IconGap;
  const float all = width + iconSize + gap;
  Pictures& pictures = Pictures::Get();

  if (look.isNotice) {
    if (const Picture* pill = pictures.Find("ui/pill")) {
      painter.DrawBox(*pill, Around(all + 2 * NoticeMargin, NoticeHeight));
    }
  }
  DrawBurst(painter, width);
  if (iconSize > 0) {
    const size_t index = std::min(static_cast<size_t>(icon), row->icons.size() - 1);
    const Picture* picture = pictures.Find("effect/" + row->icons[index]);
    if (picture) painter.DrawBox(*picture, {-all / 2, -iconSize / 2, iconSize, iconSize});
  }
  painter.DrawText(text, {all / 2 - width, -look.size, width, look.size * 2}, style);
}
