#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/colour.h"
#include "engine/base/geometry.h"

class TableRow;

// Particles of one kind. Nothing is simulated: where one is and how it looks follows from its number and its age.
// Lengths are canvas units, times seconds, angles degrees: 0 is up, clockwise.
struct Emitter {
  std::vector<std::string> sprites;  // Dealt out by number, like the colours.
  std::vector<Colour> tints, tops;   // Of the two pictures of a sprite.

  // When
  float delay = 0;
  float life = 0;  // 0: as long as the effect.
  float every = 0;
  int count = 1;
  static constexpr int Endless = -1;

  // Where
  Vec2 at, area, drift;
  float aim = 0, arc = 0, orbit = 0;
  float radius = 0, speed = 0, drag = 0, gravity = 0;
  float flat = 1;
  bool isEven = false;

  // How
  float size = 0;
  float vary = 0;                        // Of size and speed.
  std::vector<float> grow, wide, alpha;  // Spread over the life, or over `loop`.
  float loop = 0;
  float turn = 0, spin = 0;
  bool turnsAnyWay = false, turnsAlong = false;
  bool standsOnFoot = false;
  bool isLying = false;
  bool isBehind = false;
  bool isAdditive = false;
  bool isCounted = false;
  int trail = 0;  // So many earlier places of it are drawn too.
};

// One row of "effects" in content/looks/effects.json, its recipes filled in.
struct EffectRow {
  std::string name;
  float life = 0;  // Infinite for one that stays until it is taken away.
  float flash = 0;
  float shake = 0;
  bool isOverPanels = false;
  std::vector<Emitter> emitters;  // In the order in which they are drawn.

  static const EffectRow& Find(int id);
};

// How far a shake shifts the camera, and for how long. `most` holds for all shakes together.
struct CameraShakes {
  float defaultSmallShakeAmount = 0, defaultShakeAmount = 0, defaultBigShakeAmount = 0;
  float defaultShakeDuration = 0, defaultBigShakeDuration = 0;  // Seconds.
  float most = 0;

  static const CameraShakes& Get();
};

struct EffectTable {
  explicit EffectTable(const TableRow& file);

  CameraShakes shakes;
  std::map<int, EffectRow> effects;  // By their ids.
};

// -1 on the left half of the canvas, where everything is mirrored, and 1 on the right one.
inline float SideOf(Vec2 place) { return place.x < CanvasSize.x / 2 ? -1.f : 1.f; }

// A list spread evenly over 0..1.
float Blend(const std::vector<float>& list, float progress);
