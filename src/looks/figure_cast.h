#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/base/colour.h"
#include "engine/base/geometry.h"

// The layers of a puppet from back to front, and what moves all of them together about the feet.
enum class FigureLayer { Back, Off, Body, Head, Arm, Root };
constexpr size_t FigureLayerCount = 5;
constexpr const char* FigureLayerNames[] = {"back", "off", "body", "head", "arm", "root"};

// How a layer is moved, then turned and scaled about its joint.
struct FigureTurn {
  Vec2 shift;
  float angle = 0;
  Vec2 scale{1, 1};
};

struct FigurePose {
  std::array<FigureTurn, FigureLayerCount + 1> turns;

  FigureTurn& operator[](FigureLayer layer) { return turns[static_cast<size_t>(layer)]; }
  const FigureTurn& operator[](FigureLayer layer) const { return turns[static_cast<size_t>(layer)]; }

  // Both at once: one pose on top of another.
  friend FigurePose operator+(FigurePose a, const FigurePose& b);
};
FigurePose Lerp(const FigurePose& from, const FigurePose& to, float progress);

// One row of content/looks/cast.json, with the joints that its shape in wardrobe.json has.
struct CastMember {
  std::string path;  // Of its pictures.
  float scale = 1;
  Colour accent;
  std::array<Vec2, FigureLayerCount> joints;

  static const CastMember& Find(int id);
};

// By its name in content/looks/wardrobe.json or content/clips/poses.json. An unknown one is said once in the log and
// rests.
const FigurePose& FindPose(std::string_view name);
