#include "engine/figure.h"

#include <algorithm>
#include <cmath>

#include "engine/figure_cast.h"
#include "engine/node.h"
#include "engine/world.h"

namespace {

constexpr Colour Ink(0x2E1B3C), ChosenRim(0xFFC02E);
constexpr float LeaderScale = 1.35f;
constexpr float FlashWhiteness = 0.88f;  // Leaves a hint of who it is.
constexpr float SettleSeconds = 0.12f;   // From a clip that was cut off into one that repeats.
constexpr int HurtLayer = 1;

constexpr const char* LayerNames[] = {"/back", "/off", "/body", "/head", "/arm"};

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
  hasPictures = false;
  lastShift = std::fmod(lastShift + 0.618f, 1.f);
  idleShift = lastShift * 1.6f;
}

void Figure::Hurt() {
  if (auto* animator = node.Get<Animator>()) animator->Play("char_damage", HurtLayer);
  Flash();
}

void Figure::Flash(float seconds) { whiteUntil = World::Get().Now() + seconds; }

void Figure::FindPictures() {
  hasPictures = true;
  Pictures& pictures = Pictures::Get();
  for (size_t i = 0; i < layers.size(); ++i) {
    const std::string path = member->path + LayerNames[i];
    layers[i] = {};
    if (pictures.Has(path)) layers[i] = {.paint = pictures.Find(path), .rim = pictures.Find(path + "/rim")};
  }
}

void Figure::Draw(Painter& painter) {
  if (!hasPictures) FindPictures();
  const float size = isLeader ? std::max(member->scale, LeaderScale) : member->scale;
  const Transform ground{.a = isMirrored ? -size : size, .d = size};
  const float alpha = tint.a / 255.f;
  if (const Picture* shadow = hasShadow ? Pictures::Get().Find("char/shadow") : nullptr)
    painter.DrawPicture(*shadow, ground, {.tint = Colour(0xFFFFFF, tint.a)});
  DrawGlow(painter, ground);

  FigurePose pose;
  if (const auto* animator = node.Get<Animator>())
    pose = PoseAt(animator->Now(), idleShift) + PoseAt(animator->Now(HurtLayer), 0);
  const Transform root = ground * Placed(pose[FigureLayer::Root], {});
  std::array<Transform, FigureLayerCount> places;
  for (size_t i = 0; i < places.size(); ++i) places[i] = root * Placed(pose.turns[i], member->joints[i]);

  const PictureLook rim{.tint = (isChosen ? ChosenRim : Ink).WithAlpha(alpha)};
  for (size_t i = 0; i < layers.size(); ++i) {
    if (layers[i].rim) painter.DrawPicture(*layers[i].rim, places[i], rim);
  }
  const PictureLook paint{.tint = tint, .whiteness = World::Get().Now() < whiteUntil ? FlashWhiteness : 0};
  for (size_t i = 0; i < layers.size(); ++i) {
    if (layers[i].paint) painter.DrawPicture(*layers[i].paint, places[i], paint);
  }
}

// A soft disc behind who casts a skill.
void Figure::DrawGlow(Painter& painter, const Transform& ground) const {
  const auto* animator = node.Get<Animator>();
  const Clip* clip = animator ? animator->Now().clip : nullptr;
  const ClipTrack* track = clip ? clip->Track(ClipProperty::Glow) : nullptr;
  if (!track) return;
  const float strength = track->ValueAt(animator->Now().time);
  const Picture* glow = strength > 0 ? Pictures::Get().Find("effect/glow") : nullptr;
  if (!glow) return;
  const Transform place = ground * Transform{.a = 2, .d = 2, .ty = -90};
  painter.DrawPicture(*glow, place, {.tint = member->accent.WithAlpha(0.8f * strength * tint.a / 255.f)});
}
