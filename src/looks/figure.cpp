#include "looks/figure.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/scene/node.h"
#include "engine/scene/world.h"
#include "looks/effect_table.h"
#include "looks/figure_cast.h"
#include "looks/ink.h"

namespace {

constexpr double StaggerSeconds = 0.26;
constexpr float FlashWhiteness = 0.45f;  // The face can still be read.
constexpr float SettleSeconds = 0.12f;   // From a clip that was cut off into one that repeats.
constexpr int StaggerLayer = 1;          // On top of what else it is doing.

FigurePose PoseOn(const ClipTrack& track, float time, const FigurePose& before) {
  const auto& keys = track.keys;
  const auto next = std::find_if(keys.begin(), keys.end(), [&](const ClipKey& key) { return key.at > time; });
  if (next == keys.end()) return FindPose(keys.back().name);
  const float from = next == keys.begin() ? 0 : std::prev(next)->at;
  const FigurePose& start = next == keys.begin() ? before : FindPose(std::prev(next)->name);
  return Lerp(start, FindPose(next->name), Ease(next->easing, (time - from) / (next->at - from)));
}

FigurePose PoseIn(const Clip* clip, float time, float idleShift, const FigurePose& before) {
  const ClipTrack* track = clip ? clip->Track(ClipProperty::Pose) : nullptr;
  if (!track) return {};
  return PoseOn(*track, clip->loops ? std::fmod(time + idleShift, clip->seconds) : time, before);
}

// A clip takes over from where the last one was cut off.
FigurePose PoseAt(const Animator::Moment& now, float idleShift) {
  const FigurePose before = PoseIn(now.before, now.timeBefore, idleShift, {});
  const FigurePose pose = PoseIn(now.clip, now.time, idleShift, before);
  const bool isSettling = now.before && now.clip && now.clip->loops && now.time < SettleSeconds;
  return isSettling ? Lerp(before, pose, now.time / SettleSeconds) : pose;
}

Transform Placed(const FigureTurn& turn, Vec2 joint) {
  return Transform::Place(turn.shift, turn.angle, turn.scale, joint);
}

}  // namespace

void Figure::SetCharacter(int id) {
  static float lastShift = 0;
  character = id;
  member = &CastMember::Find(id);
  shownLook.reset();
  lastShift = std::fmod(lastShift + 0.618f, 1.f);
  idleShift = lastShift * 1.6f;
}

// Under a hail of blows it would only shake and be white, so it takes the next one when it stands again.
void Figure::Hurt() {
  const double now = World::Get().Now();
  if (now < standsAgainAt) return;
  standsAgainAt = now + StaggerSeconds;
  if (auto* animator = node.Get<Animator>()) animator->Play("char_stagger", StaggerLayer);
  Flash();
}

void Figure::Flash(float seconds) { whiteUntil = World::Get().Now() + seconds; }

// Some get a thing only when their entrance is over, or would have their writing back to front.
std::string_view Figure::Look() const {
  const auto* animator = node.Get<Animator>();
  if (animator && animator->IsPlaying("char_entrance")) return "/entering";
  return isMirrored ? "/mirrored" : "";
}

void Figure::FindPictures(std::string_view look) {
  shownLook = look;
  Pictures& pictures = Pictures::Get();
  std::string folder = member->path + std::string(look);
  if (!pictures.Has(folder + "/body")) folder = member->path;  // Most always look the same.
  for (size_t i = 0; i < layers.size(); ++i) {
    const std::string path = folder + "/" + FigureLayerNames[i];
    layers[i] = {};
    if (pictures.Has(path)) layers[i] = {.paint = pictures.Find(path), .rim = pictures.Find(path + "/rim")};
  }
}

float Figure::Size() const { return std::max(isCramped ? std::min(member->scale, 1.f) : member->scale, leastScale); }

float Figure::ChinHeight() const { return -member->joints[static_cast<size_t>(FigureLayer::Head)].y * Size(); }

void Figure::Draw(Painter& painter) {
  if (const std::string_view look = Look(); look != shownLook) FindPictures(look);
  const float size = Size();
  const Transform ground{.a = isMirrored ? -size : size, .d = size};
  const float alpha = Led(ClipProperty::Fade, 1) * tint.a / 255.f;
  if (alpha > 0) {
    if (hasShadow) DrawShadow(painter, ground, alpha);
    DrawGlow(painter, ground);
    DrawBody(painter, ground, alpha);
  }
  DrawPuff(painter, ground);
}

// What the clip leads now.
float Figure::Led(ClipProperty property, float otherwise) const {
  const auto* animator = node.Get<Animator>();
  const Clip* clip = animator ? animator->Now().clip : nullptr;
  const ClipTrack* track = clip ? clip->Track(property) : nullptr;
  return track ? track->ValueAt(animator->Now().time) : otherwise;
}

void Figure::DrawShadow(Painter& painter, const Transform& ground, float alpha) const {
  const Picture* shadow = Pictures::Get().Find("char/shadow");
  if (shadow) painter.DrawPicture(*shadow, ground, {.tint = Colour().WithAlpha(alpha)});
}

void Figure::DrawGlow(Painter& painter, const Transform& ground) const {
  const float strength = Led(ClipProperty::Glow, 0);
  const Picture* glow = strength > 0 ? Pictures::Get().Find("effect/glow") : nullptr;
  if (!glow) return;
  const Transform place = ground * Transform{.a = 2, .d = 2, .ty = -90};
  painter.DrawPicture(*glow, place, {.tint = member->accent.WithAlpha(0.8f * strength)});
}

void Figure::DrawBody(Painter& painter, const Transform& ground, float alpha) const {
  FigurePose pose;
  if (const auto* animator = node.Get<Animator>()) {
    pose = PoseAt(animator->Now(), idleShift) + PoseAt(animator->Now(StaggerLayer), 0);
  }
  const Transform root = ground * Placed(pose[FigureLayer::Root], {});
  std::array<Transform, FigureLayerCount> places;
  for (size_t i = 0; i < places.size(); ++i) places[i] = root * Placed(pose.turns[i], member->joints[i]);

  // The rims go first when it grows pale, or they would show through the paints.
  const PictureLook rim{.tint = (isChosen ? tint::Sun : tint::Ink).WithAlpha(alpha * alpha * node.alpha)};
  for (size_t i = 0; i < layers.size(); ++i) {
    if (layers[i].rim) painter.DrawPicture(*layers[i].rim, places[i], rim);
  }
  const bool isWhite = World::Get().Now() < whiteUntil;
  const PictureLook paint{.tint = tint.WithAlpha(alpha), .whiteness = isWhite ? FlashWhiteness : 0};
  for (size_t i = 0; i < layers.size(); ++i) {
    if (layers[i].paint) painter.DrawPicture(*layers[i].paint, places[i], paint);
  }
}

void Figure::DrawPuff(Painter& painter, const Transform& ground) const {
  static const std::vector<float> grow = {0, 1, 0.9f, 0.7f, 0};
  constexpr int count = 7;
  const float progress = Led(ClipProperty::Puff, 0);
  const Picture* puff = progress > 0 ? Pictures::Get().Find("effect/puff") : nullptr;
  const Picture* light = puff ? Pictures::Get().Find("effect/puff/top") : nullptr;
  if (!light) return;
  for (int i = 0; i < count; ++i) {
    const float angle = static_cast<float>(i) * 2 * std::numbers::pi_v<float> / count;
    const float distance = 30 + 70 * progress, size = Blend(grow, progress) * (i % 2 == 0 ? 0.9f : 0.65f);
    const Vec2 at{-60 + std::sin(angle) * distance, -65 - std::cos(angle) * distance * 0.6f};
    const Transform place = ground * Transform{.a = size, .d = size, .tx = at.x, .ty = at.y};
    painter.DrawPicture(*puff, place, {.tint = member->accent});
    painter.DrawPicture(*light, place, {.tint = Colour(0xFFFFFF).WithAlpha(0.6f)});
  }
}
