#pragma once

#include "board/stats/damage.h"
#include "core/util/object_pool.h"

class Plate;

// A stone on its way to an enemy. It goes for the plate that it was thrown at: who stands there when it arrives is hit.
class TapStone : public PoolObject {
 public:
  struct Flight {
    float moveSpeed = 1800;   // A second.
    float rotateSpeed = 720;  // Degrees a second.
    float waitReturn = 0.1f;  // Seconds between the hit and the next use.
  };
  explicit TapStone(Flight f) : flight(f) {}

  void Travel(Vec2 origin, Plate& plate);
  void Update(float seconds) override;

  // Where stones hit who stands on a plate.
  static Vec2 BodyOn(const Plate& plate);

  DamageInfo damageInfo;

 private:
  void FlyToTarget(float seconds);
  void Arrive();
  void DamageTarget();
  void WaitForReturn(float seconds);

  Flight flight;
  bool isFlying = false;
  float secondsSinceHit = 0;
  Plate* targetPlate = nullptr;  // Lives as long as the board.
};
