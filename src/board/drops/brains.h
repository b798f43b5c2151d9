#pragma once

#include "core/util/object_pool.h"
#include "engine/base/event.h"
#include "records/number/number.h"

// Where dropped brains fly to.
class BulkCollector : public Component {
 public:
  void CollectThis(const Number& count) { CollectedBulk.Raise(count); }
  Vec2 WorldPos() const { return node.WorldPosition(); }

  Event<const Number&> CollectedBulk;
};

// A heap of a currency on its way to its counter.
class Bulk : public PoolObject {
 public:
  void Init(const Number& value, Vec2 originPos, BulkCollector& collector, float speedMod);
  const Number& Count() const { return count; }  // Nothing once it has arrived.

 protected:
  virtual void GoTo(float speedMod) = 0;
  virtual void OnGoDone();
  void HandOver();

  Ref<BulkCollector> target;

 private:
  Number count;
};

// Brains lie a moment where an enemy fell, then fly.
class Brains : public Bulk {
 public:
  void OnCreated(int poolId) override { tweenKey = "brains_" + std::to_string(poolId); }

 private:
  void GoTo(float speedMod) override;
  void OnGoDone() override;
  Routine Fly(float speedMod);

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
