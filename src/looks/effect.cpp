#include "looks/effect.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>
#include <unordered_map>

#include "engine/base/random.h"
#include "engine/draw/painter.h"
#include "engine/scene/node.h"
#include "looks/effect_table.h"

namespace {

constexpr float BoxSize = 128;  // Of all sprites.
constexpr float FadeSeconds = 0.15f;
constexpr float TrailSeconds = 0.03f;

// The parts of an effect lie at two places of the drawing order, so each has a node of its own.
class EffectParts : public Component {
 public:
  EffectParts(const Effect& owner, bool behind) : effect(owner), areBehind(behind) {}
  void Draw(Painter& painter) override { effect.DrawParts(painter, areBehind); }

 private:
  const Effect& effect;
  const bool areBehind;
};

struct SpritePictures {
  const Picture* whole = nullptr;
  const Picture* top = nullptr;
};

const std::vector<SpritePictures>& SpritesOf(const Emitter& emitter) {
  static std::unordered_map<const Emitter*, std::vector<SpritePictures>> known;
  std::vector<SpritePictures>& sprites = known[&emitter];
  if (!sprites.empty()) return sprites;
  Pictures& pictures = Pictures::Get();
  for (const std::string& name : emitter.sprites) {
    const std::string path = "effect/" + name, top = path + "/top";
    sprites.push_back({pictures.Find(path), pictures.Has(top) ? pictures.Find(top) : nullptr});
  }
  return sprites;
}

float Fraction(double value) { return static_cast<float>(value - std::floor(value)); }

template <class T>
T Dealt(const std::vector<T>& list, int number, T fallback) {
  return list.empty() ? fallback : list[static_cast<size_t>(number) % list.size()];
}

// Irrational steps, one for each property: their multiples scatter evenly, and no two properties scatter alike.
constexpr double SpreadStep = 0.618034, HeightStep = 0.754878, SpeedStep = 0.569840, TurnStep = 0.445042,
                 SizeStep = 0.819173;

// One particle, from its number alone. An aura may stay for weeks, so its age and number are never multiplied as
// floats.
class Particle {
 public:
  Particle(const Emitter& e, int k, float effectSeed) : emitter(e), number(k), seed(effectSeed) {}

  float Random(double step) const { return Fraction(seed + step * number); }

  float Direction(double age) const {
    const float spread =
        emitter.isEven ? (static_cast<float>(number) + 0.5f) / static_cast<float>(emitter.count) : Random(SpreadStep);
    return (emitter.aim + emitter.arc * (spread - 0.5f) + Turned(emitter.orbit, age)) * std::numbers::pi_v<float> / 180;
  }

  Vec2 Place(double seconds) const {
    const float direction = Direction(seconds);
    const auto age = static_cast<float>(seconds);
    const float way = emitter.drag > 0 ? (1 - std::exp(-emitter.drag * age)) / emitter.drag : age;
    const float distance = emitter.radius + emitter.speed * Varied(SpeedStep) * way;
    const Vec2 scattered{Random(SpreadStep) - 0.5f, Random(HeightStep) - 0.5f};
    return emitter.at + emitter.area * scattered +
           Vec2{std::sin(direction), -std::cos(direction) * emitter.flat} * distance + emitter.drift * age +
           Vec2{0, emitter.gravity * age * age / 2};
  }

  float Turn(double age) const {
    const float spun = Turned(emitter.spin, age) * (number % 2 == 0 ? 1.f : -1.f);
    if (emitter.turnsAnyWay) return Random(TurnStep) * 360 + spun;
    if (!emitter.turnsAlong) return emitter.turn + spun;
    const Vec2 flight = Place(age + 0.01f) - Place(age);
    const bool isStanding = flight.Length() < 0.01f;
    const float direction = isStanding ? Direction(age) : std::atan2(flight.x, -flight.y);
    return direction * 180 / std::numbers::pi_v<float> + spun;
  }

  float Size() const { return emitter.size * Varied(SizeStep); }

  // The far half of an orbit passes behind the figure.
  bool IsBehind(double age) const {
    if (emitter.isBehind) return true;
    return emitter.orbit != 0 && emitter.flat < 1 && std::cos(Direction(age)) > 0;
  }

 private:
  static float Turned(float degreesPerSecond, double age) { return 360 * Fraction(degreesPerSecond * age / 360); }
  float Varied(double step) const { return 1 + emitter.vary * (2 * Random(step) - 1); }

  const Emitter& emitter;
  const int number;
  const float seed;
};

// Where a particle is in its lists.
float Progress(const Emitter& emitter, double age) {
  if (emitter.life > 0) return static_cast<float>(age / emitter.life);
  return emitter.loop > 0 ? Fraction(age / emitter.loop) : 0;
}

void DrawParticle(Painter& painter, const Emitter& emitter, const Particle& particle, int number, double age,
                  const Transform& side, float size, float strength) {
  const float progress = Progress(emitter, age);
  const float height = particle.Size() * Blend(emitter.grow, progress) * size / BoxSize;
  const float alpha = Blend(emitter.alpha, progress) * strength;
  if (height <= 0 || alpha <= 0) return;
  const Vec2 scale{height * Blend(emitter.wide, progress), height};
  const Vec2 at = particle.Place(age);
  const Transform squash{.d = emitter.isLying ? emitter.flat : 1, .tx = at.x, .ty = at.y};
  const Transform stand{.ty = emitter.standsOnFoot ? -BoxSize / 2 : 0};
  const Transform place = side * squash * Transform::Place({}, particle.Turn(age), scale, {}) * stand;

  const SpritePictures sprite = Dealt(SpritesOf(emitter), number, {});
  const auto draw = [&](const Picture* picture, const std::vector<Colour>& colours) {
    if (!picture) return;
    const Colour tint = Dealt(colours, number, Colour()).WithAlpha(alpha);
    painter.DrawPicture(*picture, place, {.tint = tint, .isAdditive = emitter.isAdditive});
  };
  draw(sprite.whole, emitter.tints);
  draw(sprite.top, emitter.tops);
}

struct Born {
  int first = 0;
  int end = 0;
};

// The numbers of the particles that may live at a time. `left`: until the effect ends.
Born BornAt(const Emitter& emitter, double time, double left) {
  Born born{0, emitter.count};
  if (time < 0) return {};
  if (emitter.every <= 0) return born;
  // An endless stream stops early enough for its last ones to live out their time.
  if (emitter.count == Emitter::Endless) {
    born.end = std::numeric_limits<int>::max();
    time = std::min(time, time + left - emitter.life);
    if (time < 0) return {};
  }
  born.end = std::min(born.end, static_cast<int>(time / emitter.every) + 1);
  if (emitter.life > 0) born.first = std::max(0, static_cast<int>((time - emitter.life) / emitter.every));
  return born;
}

}  // namespace

void Effect::Choose(int id) {
  row = &EffectRow::Find(id);
  life = row->life;
  count = MaxCount();
}

void Effect::Play(int id) {
  Choose(id);
  if (isOnStage) OnShown();
}

int Effect::MaxCount() const {
  int most = 0;
  for (const Emitter& emitter : row->emitters) {
    if (emitter.isCounted) most = std::max(most, emitter.count);
  }
  return most;
}

float Effect::FlashSeconds() const { return row->flash; }

void Effect::Awake() {
  for (const bool isBehind : {true, false}) {
    Node& parts = node.AddChild(isBehind ? "behind" : "above");
    parts.order = isBehind ? OrderBehind : OrderAbove;
    parts.takesPointer = false;
    parts.Add<EffectParts>(*this, isBehind);
  }
}

void Effect::OnShown() {
  seed = Random::Looks().Float(0, 1);
  age = 0;
  isOnStage = true;
  if (row->shake > 0) shake(row->shake, CameraShakes::Get().defaultShakeDuration);
}

void Effect::OnHidden() {
  isOnStage = false;
  facing.reset();
  life = row->life;
  pace = 1;
}

void Effect::Update(float seconds) {
  if (age > 0 && age >= life) return;  // One without any life ends in its first frame.
  age += seconds * pace;
  if (age >= life) Ended.Raise();
}

void Effect::DrawParts(Painter& painter, bool areBehind) const {
  if (age >= life) return;
  const Transform side{.a = facing.value_or(SideOf(node.WorldPosition()))};
  for (const Emitter& emitter : row->emitters) {
    const double time = age - emitter.delay, left = life - age;
    Born born = BornAt(emitter, time, left);
    if (emitter.isCounted) born.end = std::min(born.end, count);
    for (int k = born.first; k < born.end; ++k) {
      const double particleAge = time - static_cast<double>(emitter.every) * k;
      const bool isAlive = emitter.life <= 0 || particleAge < emitter.life;
      const Particle particle(emitter, k, seed);
      if (!isAlive || particle.IsBehind(particleAge) != areBehind) continue;
      const double fade = emitter.life > 0 ? 1 : std::min({1., particleAge / FadeSeconds, left / FadeSeconds});
      for (int i = emitter.trail; i > 0; --i) {
        const double earlier = particleAge - TrailSeconds * static_cast<float>(i);
        const float rest = 1 - static_cast<float>(i) / static_cast<float>(emitter.trail + 1);
        if (earlier >= 0) DrawParticle(painter, emitter, particle, k, earlier, side, rest, fade * rest);
      }
      DrawParticle(painter, emitter, particle, k, particleAge, side, 1, fade);
    }
  }
}
