/*
 * Builds a transform that scales and turns about a pivot, then moves.
 */
#include "engine/base/transform.h"

#include <numbers>

Transform Transform::Place(Vec2 position, float angle, Vec2 scale, Vec2 pivot) {
  Transform result{scale.x, 0, 0, scale.y, 0, 0};
  if (angle != 0) {
    const float radians = angle * std::numbers::pi_v<float> / 180;
    const float sine = std::sin(radians);
    const float cosine = std::cos(radians);
    result = {cosine * scale.x, sine * scale.x, -sine * scale.y, cosine * scale.y, 0, 0};
  }
  // Brings the pivot to position + pivot: at 10, scaled by 2, it lands on 20, so 10 is taken back.
  const Vec2 moved = result.Apply(pivot);
  result.tx = position.x + pivot.x - moved.x;
  result.ty = position.y + pivot.y - moved.y;
  return result;
}
