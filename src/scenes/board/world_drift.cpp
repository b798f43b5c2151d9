#include "scenes/board/world_drift.h"

#include <cmath>
#include <map>

#include "engine/draw/picture_names.h"
#include "engine/draw/pictures.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/tables/table.h"

namespace {

constexpr float Sway = 10;

struct DriftRow {
  std::string picture;
  Colour tint;
  float smallest, largest;
  float wide;  // Times its height.
  Vec2 speed;
  int count;
};

DriftRow ReadRow(const TableRow& row) {
  std::vector<double> sizes = row.Numbers("size", {.least = 1, .most = 200});
  if (sizes.size() != 2) row.Complain("size", "needs two numbers: the smallest and the largest");
  sizes.resize(2, 1);
  return {.picture = PictureNames().Read(row, "picture"),
          .tint = row.Colour("tint", Colour()),
          .smallest = static_cast<float>(sizes[0]),
          .largest = static_cast<float>(sizes[1]),
          .wide = row.Float("wide", {.least = 0.01, .most = 50}, 1),
          .speed = row.Point("speed"),
          .count = row.Int("count", {.least = 0, .most = 1000})};
}

const std::map<std::string, DriftRow>& Rows() {
  static const std::map<std::string, DriftRow> rows = [] {
    std::map<std::string, DriftRow> read;
    for (const TableRow& row : ReadTable("looks/drift.json")) read.emplace(row.Name(), ReadRow(row));
    return read;
  }();
  return rows;
}

float Scatter(int k, float seed) {
  const float value = static_cast<float>(k + 1) * seed;
  return value - std::floor(value);
}

// Goes round and round over the screen. Nothing is simulated: each place follows from its number and the time.
class Drift : public Component {
 public:
  explicit Drift(const DriftRow& r)
      : row(r), picture(Pictures::Get().Find(row.picture)), stepSeconds(1 / row.speed.Length()) {}

  // Moves on by whole pixels: in between, the background need not be drawn again.
  void Update(float seconds) override {
    waited += seconds;
    if (waited < stepSeconds) return;
    time += waited;
    waited = 0;
  }

  void Draw(Painter& painter) override {
    if (!picture) return;
    for (int k = 0; k < row.count; ++k) {
      const float share = Scatter(k, 0.7548777f);
      const float height = Lerp(row.smallest, row.largest, share);
      const Vec2 size{height * row.wide, height};
      const Vec2 place = PlaceOf(k, size, 0.7 + 0.6 * share);
      painter.DrawBox(*picture, {place.x - size.x / 2, place.y - size.y / 2, size.x, size.y}, {.tint = row.tint});
    }
  }

 private:
  Vec2 PlaceOf(int k, Vec2 size, double pace) const {
    const Vec2 room = CanvasSize + size * 2;
    const double x = Scatter(k, 0.6180340f) * room.x + row.speed.x * pace * time;
    const double y = Scatter(k, 0.5698403f) * room.y + row.speed.y * pace * time + Sway * std::sin(time + k);
    const double sway = row.speed.x == 0 ? Sway * std::sin(time * 0.7 + 2 * k) : 0;
    return {static_cast<float>(x - std::floor(x / room.x) * room.x + sway) - size.x,
            static_cast<float>(y - std::floor(y / room.y) * room.y) - size.y};
  }

  DriftRow row;
  const Picture* picture;
  float stepSeconds;
  float waited = 0;
  double time = 0;  // A boss may hold the run for weeks.
};

}  // namespace

Node::Builder WorldDrift(const std::string& name) {
  if (name.empty()) return {};
  const auto row = Rows().find(name);
  if (row == Rows().end()) return {};
  return [&drift = row->second](Node& node) { node.Add<Drift>(drift); };
}
