#pragma once

#include <array>

#include "core/util/object_pool.h"
#include "engine/base/event.h"
#include "records/number/number.h"

// Where dropped brains fly to.
class BulkCollector : public Component {
 public:
  Event<const Number&> CollectedBulk;
};

// Brains on their way from a fallen enemy to the counter.
class Brains : public PoolObject {
 public:
  void OnCreated(int poolId) override { tweenKey = "brains_" + std::to_string(poolId); }
  void Init(const Number& value, Vec2 place, BulkCollector& target, float speedMod);
  const Number& Count() const { return count; }

 private:
  Routine GoTo(float speedMod);
  void OnGoDone();

  Number count;
  Ref<BulkCollector> collector;
  std::string tweenKey;
};

enum class SpawnPattern { OneBrain, ScatterFew, ScatterMany };

// Scatters brains where an enemy fell.
class BulkController : public Component {
 public:
  struct Settings {
    Ref<Node> poolParent;
    Node::Builder bulkPrefab;
    Ref<BulkCollector> bulkCollector;
  };
  explicit BulkController(Settings s) : settings(std::move(s)) {}
  void Awake() override;

  void SpawnBulk(Vec2 place, const Number& totalValue, SpawnPattern pattern);
  Number InFlight();  // All that has not arrived yet.
  BulkCollector& Collector() const { return *settings.bulkCollector; }

 private:
  Settings settings;
  ObjectPoolConfig naming{0, "brains_{0}"};
  ObjectPoolController bulkPool;
};
