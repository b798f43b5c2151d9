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

void Bulk::Init(const Number& value, Vec2 originPos, BulkCollector& collector, float speedMod) {
  count = value;
  target = collector;
  node.SetWorldPosition(originPos);
  GoTo(speedMod);
}

void Bulk::OnGoDone() {
  HandOver();
  ReturnObject();
}

// Emptied first: a save that follows must not find it both collected and in flight.
void Bulk::HandOver() {
  const Number collected = std::exchange(count, Number());
  if (target) target->CollectThis(collected);
}

void Brains::GoTo(float speedMod) {
  node.alpha = 1;
  StartRoutine(Fly(speedMod));
}

Routine Brains::Fly(float speedMod) {
  co_await RealSeconds(0.2);
  const Vec2 from = node.WorldPosition();
  const Vec2 to = target ? target->WorldPos() : from;
  World::Get().tweens.Start(
      *this, tweenKey,
      Tween<Vec2>{from, to, GoSeconds * speedMod, Easing::CubicIn,
                  [this](Vec2 place, float) { node.SetWorldPosition(place); }, [this] { OnGoDone(); }});
}

void Brains::OnGoDone() {
  node.alpha = 0;
  InvokeAfter(WaitReturn, [this] { ReturnObject(); });
  HandOver();
}

void BulkController::Awake() { bulkPool.Init(*settings.poolParent, settings.bulkPrefab, &naming); }

void BulkController::SpawnBulk(Vec2 place, const Number& totalValue, SpawnPattern pattern) {
  const SpawnPatternData& data = Patterns[static_cast<size_t>(pattern)];
  Random &random = Random::Game(), &looks = Random::Looks();
  const int count = random.Int(data.min, data.max);
  const Number share = totalValue / Number(count);
  for (int i = 0; i < count; ++i) {
    const Vec2 scatter{looks.Float(-data.range.x, data.range.x), looks.Float(-data.range.y, data.range.y)};
    bulkPool.GetDuvaObject<Bulk>()->Init(share, place + scatter, *settings.bulkCollector,
                                         random.Float(SpeedModMin, SpeedModMax));
  }
}

Number BulkController::InFlight() {
  Number sum;
  bulkPool.DoAll([&](PoolObject& brains) {
    if (brains.IsActive()) sum += static_cast<Bulk&>(brains).Count();
  });
  return sum;
}
