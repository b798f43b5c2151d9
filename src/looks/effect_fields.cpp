#include "looks/effect_fields.h"

#include <nlohmann/json.hpp>

#include "engine/draw/picture_names.h"

namespace effect_fields {

namespace {

bool IsList(const TableRow& row, std::string_view field) { return row.Raw().at(std::string(field)).is_array(); }

}  // namespace

std::vector<float> Floats(const TableRow& row, std::string_view field, Limits limits, std::vector<float> fallback) {
  if (!row.Has(field)) return fallback;
  if (!IsList(row, field)) return {row.Float(field, limits)};
  const std::vector<double> numbers = row.Numbers(field, limits);
  return {numbers.begin(), numbers.end()};
}

std::vector<std::string> Sprites(const TableRow& row, std::string_view field) {
  if (!row.Has(field)) return {};
  const KnownNames sprites = PictureNames("effect/");
  return IsList(row, field) ? sprites.ReadList(row, field) : std::vector{sprites.Read(row, field)};
}

std::vector<Colour> Colours(const TableRow& row, std::string_view field) {
  if (!row.Has(field)) return {};
  return IsList(row, field) ? row.Colours(field) : std::vector{row.Colour(field)};
}

}  // namespace effect_fields
