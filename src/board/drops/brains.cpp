#include "board/drops/brains.h"

#include "engine/base/random.h"
#include "engine/scene/world.h"

namespace {

constexpr float GoSeconds = 0.6f;
constexpr float WaitReturn = 0.1f;  // Seconds from the arrival until it can be used again.
constexpr float SpeedModMin = 0.8f, SpeedModMax = 1.2f;

struct SpawnPatternData {
  Vec2 range;    // Half the box in which they lie.
  int min, max;  // How many; the last is left out.
};
constexpr SpawnPatternData Patterns[] = {{{20, 10}, 1, 2}, {{60, 30}, 3, 6}, {{90, 50}, 8, 13}};

}  // namespace

void Brains::Init(const Number& value, Vec2 place, BulkCollector& target, float speedMod) {
  count = value;
  node.alpha = 1;
  collector = target;
  node.SetWorldPosition(place);
  StartRoutine(GoTo(speedMod));
}

Routine Brains::GoTo(float speedMod) {
  co_await RealSeconds(0.2);
  const Vec2 from = node.WorldPosition();
  const Vec2 to = collector ? collector->node.WorldPosition() : from;
  World::Get().tweens.Start(
      *this, tweenKey,
      Tween<Vec2>{from, to, GoSeconds * speedMod, Easing::CubicIn,
                  [this](Vec2 place, float) { node.SetWorldPosition(place); }, [this] { OnGoDone(); }});
}

void Brains::OnGoDone() {
  const Number collected = std::exchange(count, Number());
  node.alpha = 0;
  InvokeAfter(WaitReturn, [this] { ReturnObject(); });
  if (collector) collector->CollectedBulk.Raise(collected);
}

void BulkController::Awake() { bulkPool.Init(*settings.poolParent, settings.bulkPrefab, &naming); }

void BulkController::SpawnBulk(Vec2 place, const Number& totalValue, SpawnPattern pattern) {
  const SpawnPatternData& data = Patterns[static_cast<size_t>(pattern)];
  Random& random = Random::Game();
  const int count = random.Int(data.min, data.max);
  const Number share = totalValue / Number(count);
  for (int i = 0; i < count; ++i) {
    const Vec2 scatter{random.Float(-data.range.x, data.range.x), random.Float(-data.range.y, data.range.y)};
    bulkPool.GetDuvaObject<Brains>()->Init(share, place + scatter, *settings.bulkCollector,
                                           random.Float(SpeedModMin, SpeedModMax));
  }
}

Number BulkController::InFlight() {
  Number sum;
  bulkPool.DoAll([&](PoolObject& brains) {
    if (brains.IsActive()) sum += static_cast<Brains&>(brains).Count();
  });
  return sum;
}
