#include "looks/figure_cast.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <map>

#include "engine/tables/table.h"

namespace {

using Poses = std::map<std::string, FigurePose, std::less<>>;
using Shapes = std::map<std::string, std::array<Vec2, FigureLayerCount>>;
using Cast = std::map<int, CastMember>;

struct Wardrobe {
  Poses poses;
  Shapes shapes;
};

constexpr Limits PoseNumbers{.least = -1000, .most = 1000};
constexpr Limits FigureScales{.least = 0.1, .most = 5};
constexpr double LargestStretch = 10;

FigurePose ReadPose(const TableRow& row) {
  FigurePose pose;
  for (size_t i = 0; i < std::size(FigureLayerNames); ++i) {
    if (!row.Has(FigureLayerNames[i])) continue;
    const std::vector<double> turn = row.Numbers(FigureLayerNames[i], PoseNumbers);
    if (turn.size() != 5 || std::max(std::abs(turn[3]), std::abs(turn[4])) > LargestStretch) {
      row.Complain(FigureLayerNames[i], "needs five numbers: x, y, degrees, and factors up to 10 for width and height");
      continue;
    }
    const std::vector<float> n(turn.begin(), turn.end());
    pose.turns[i] = {.shift = {n[0], n[1]}, .angle = n[2], .scale = {n[3], n[4]}};
  }
  return pose;
}

Wardrobe ReadWardrobe() {
  Wardrobe wardrobe;
  for (const TableRow& pose : ReadTable("clips/poses.json")) wardrobe.poses[pose.Name()] = ReadPose(pose);
  for (const TableRow& part : ReadTable("looks/wardrobe.json")) {
    for (const std::string& name : part.FieldNames()) {
      if (part.Name() == "poses") wardrobe.poses[name] = ReadPose(part.Row(name));
      if (part.Name() != "shapes") continue;
      const TableRow shape = part.Row(name);
      shape.LeaveRest();  // How it is drawn.
      const Vec2 shoulder = shape.Point("shoulder");
      const Vec2 other{-shoulder.x, shoulder.y};
      wardrobe.shapes[name] = {shape.Point("back"), other, Vec2(), shape.Point("neck"), shoulder};
    }
  }
  return wardrobe;
}

const Wardrobe& TheWardrobe() {
  static const Wardrobe wardrobe = ReadWardrobe();
  return wardrobe;
}

CastMember ReadMember(const TableRow& row) {
  row.LeaveRest();  // What it wears.
  char path[16];
  std::snprintf(path, sizeof(path), "char/%06d", std::atoi(row.Name().c_str()));
  CastMember member{
      .path = path, .scale = row.Float("scale", FigureScales), .accent = row.Colour("accent"), .joints = {}};
  const auto shape = TheWardrobe().shapes.find(row.Text("shape"));
  if (shape != TheWardrobe().shapes.end()) {
    member.joints = shape->second;
  } else {
    row.Complain("shape", "is in no row of the wardrobe");
  }
  return member;
}

Cast ReadCast() {
  Cast cast;
  for (const TableRow& row : ReadTable("looks/cast.json")) cast.emplace(std::atoi(row.Name().c_str()), ReadMember(row));
  return cast;
}

}  // namespace

FigurePose operator+(FigurePose a, const FigurePose& b) {
  for (size_t i = 0; i < a.turns.size(); ++i) {
    a.turns[i].shift += b.turns[i].shift;
    a.turns[i].angle += b.turns[i].angle;
    a.turns[i].scale = a.turns[i].scale * b.turns[i].scale;
  }
  return a;
}

FigurePose Lerp(const FigurePose& from, const FigurePose& to, float progress) {
  FigurePose pose;
  for (size_t i = 0; i < pose.turns.size(); ++i) {
    const FigureTurn &a = from.turns[i], &b = to.turns[i];
    pose.turns[i] = {.shift = Lerp(a.shift, b.shift, progress),
                     .angle = a.angle + (b.angle - a.angle) * progress,
                     .scale = Lerp(a.scale, b.scale, progress)};
  }
  return pose;
}

const CastMember& CastMember::Find(int id) {
  static const Cast cast = ReadCast();
  static const CastMember nobody;
  const auto found = cast.find(id);
  if (found != cast.end()) return found->second;
  ComplainOfTableOnce("looks/cast.json: nobody plays character " + std::to_string(id));
  return nobody;
}

const FigurePose& FindPose(std::string_view name) {
  static const FigurePose rest;
  const Poses& poses = TheWardrobe().poses;
  const auto found = poses.find(name);
  if (found != poses.end()) return found->second;
  ComplainOfTableOnce("clips/poses.json: there is no pose \"" + std::string(name) + "\"");
  return rest;
}
