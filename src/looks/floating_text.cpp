#include "looks/floating_text.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/painter.h"
#include "engine/scene/node.h"
#include "looks/effect_table.h"
#include "looks/ink.h"

namespace {

constexpr float IconSize = 1.25f;  // Times the size of the text.
constexpr float IconGap = 0.2f;
constexpr float BurstHeight = 2.4f;
constexpr float BurstMargin = 34;
constexpr float BurstSeconds = 0.45f;
constexpr float NoticeHeight = 36;
constexpr float NoticeMargin = 14;
constexpr float GoneAtLift = 72, FadeOverLift = 20;  // Three lines are enough to read.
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
  if (kind == Kind::Taken) return row->taken;
  return kind == Kind::Blocked ? row->blocked : row->normal;
}

void FloatingText::Awake() {
  body = &node.AddChild("body");
  body->takesPointer = false;
  body->Add<Body>(*this);
}

void FloatingText::OnShown() { age = lift = 0; }

void FloatingText::SkipEntrance() {
  constexpr float Entrance = 0.29f;  // Of its life: the first two steps of its scale.
  if (const TextMotion* motion = Look().motion) age = std::max(age, Entrance * motion->life);
}

float FloatingText::Size() const { return Look().size; }
Vec2 FloatingText::Place() const { return node.position + Offset(); }

Vec2 FloatingText::Offset() const {
  const TextMotion* motion = Look().motion;
  if (!motion) return {};
  const float y = motion->at.y - Blend(motion->rise, age / motion->life);
  return {motion->at.x * SideOf(node.WorldPosition()), ceiling ? std::max(y, *ceiling - node.position.y) : y};
}

void FloatingText::Update(float seconds) {
  const TextMotion* motion = Look().motion;
  if (!motion || age >= motion->life) return;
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
  const float stay = std::clamp((GoneAtLift - std::abs(lift)) / FadeOverLift, 0.f, 1.f);
  body->alpha = age < motion->life ? Blend(motion->alpha, progress) * stay : 0;
}

void FloatingText::DrawText(Painter& painter) const {
  const FloatingTextLook& look = Look();
  const TextStyle style{.font = Font::Title, .size = look.size, .colour = look.colour, .outline = tint::Ink};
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
  const float burst = look.burst && age < BurstSeconds ? Blend(BurstGrow, age / BurstSeconds) : 0;
  if (burst > 0) {
    const Rect box = Around((width + BurstMargin) * burst, look.size * BurstHeight * burst);
    if (const Picture* star = pictures.Find("effect/burst")) painter.DrawBox(*star, box, {.tint = *look.burst});
  }
  if (iconSize > 0) {
    const size_t index = std::min(static_cast<size_t>(icon), row->icons.size() - 1);
    const Picture* picture = pictures.Find("effect/" + row->icons[index]);
    if (picture) painter.DrawBox(*picture, {-all / 2, -iconSize / 2, iconSize, iconSize});
  }
  painter.DrawText(text, {all / 2 - width, -look.size, width, look.size * 2}, style);
}
