#pragma once

#include <algorithm>
#include <cmath>

// A point, a size or a direction on the canvas: x grows to the right, y downwards.
struct Vec2 {
  float x = 0;
  float y = 0;

  friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, float factor) { return {a.x * factor, a.y * factor}; }
  friend constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
  constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
  constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
  friend constexpr bool operator==(const Vec2&, const Vec2&) = default;

  float Length() const { return std::hypot(x, y); }
};

constexpr float Lerp(float from, float to, float progress) { return from + (to - from) * progress; }
constexpr Vec2 Lerp(Vec2 from, Vec2 to, float progress) { return from + (to - from) * progress; }

// A rectangle by its upper left corner and its size.
struct Rect {
  float x = 0;
  float y = 0;
  float w = 0;
  float h = 0;

  constexpr Vec2 Position() const { return {x, y}; }
  constexpr Vec2 Size() const { return {w, h}; }
  constexpr Vec2 Centre() const { return {x + w / 2, y + h / 2}; }
  constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < x + w && p.y >= y && p.y < y + h; }
  friend constexpr bool operator==(const Rect&, const Rect&) = default;
};

// Without width or height where they don't meet.
constexpr Rect Overlap(const Rect& a, const Rect& b) {
  const float left = std::max(a.x, b.x), top = std::max(a.y, b.y);
  return {left, top, std::max(0.f, std::min(a.x + a.w, b.x + b.w) - left),
          std::max(0.f, std::min(a.y + a.h, b.y + b.h) - top)};
}

// Everything is laid out on this canvas, whatever the size of the window.
constexpr Vec2 CanvasSize{1280, 720};
