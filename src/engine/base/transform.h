#pragma once

#include "engine/base/geometry.h"

// Turns, scales and moves points: x' = a x + c y + tx, y' = b x + d y + ty.
struct Transform {
  float a = 1, b = 0, c = 0, d = 1;
  float tx = 0, ty = 0;

  constexpr Vec2 Apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  float Scale() const { return Vec2{a, b}.Length(); }  // Of a length along x.

  // What `inner` does first, then this.
  constexpr Transform operator*(const Transform& inner) const {
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
  }

  // The upright box round one of this size, whose corner lies at 0,0.
  Rect BoxAround(Vec2 size) const {
    const Vec2 right{a * size.x, b * size.x}, down{c * size.y, d * size.y};
    return {tx + std::min(0.f, right.x) + std::min(0.f, down.x), ty + std::min(0.f, right.y) + std::min(0.f, down.y),
            std::abs(right.x) + std::abs(down.x), std::abs(right.y) + std::abs(down.y)};
  }

  // A transform that flattens everything has no inverse: all points then go to 0,0.
  constexpr Transform Inverse() const {
    const float area = a * d - b * c;
    if (area == 0) return {0, 0, 0, 0, 0, 0};
    const float ia = d / area, ib = -b / area, ic = -c / area, id = a / area;
    return {ia, ib, ic, id, -(ia * tx + ic * ty), -(ib * tx + id * ty)};
  }

  // Moves by `position`, then turns (degrees, clockwise) and scales about `pivot`.
  static Transform Place(Vec2 position, float angle, Vec2 scale, Vec2 pivot);
};
