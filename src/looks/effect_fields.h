#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/colour.h"
#include "engine/tables/table.h"

// What the tables of content/looks/effects.json have in common.
namespace effect_fields {

inline constexpr Limits Durations{.least = 0, .most = 60};
inline constexpr Limits Sizes{.least = 0, .most = 2000};
inline constexpr Limits Amounts{.least = -10'000, .most = 10'000};  // Distances, angles, and how fast they change.
inline constexpr Limits Factors{.least = 0, .most = 20};

// A list of one may be written without its brackets.
std::vector<float> Floats(const TableRow& row, std::string_view field, Limits limits, std::vector<float> fallback = {});
std::vector<std::string> Sprites(const TableRow& row, std::string_view field);
std::vector<Colour> Colours(const TableRow& row, std::string_view field);

template <class Row>
const Row& FindRow(const std::map<int, Row>& rows, int id, const char* what) {
  static const Row nothing;
  const auto found = rows.find(id);
  if (found != rows.end()) return found->second;
  ComplainOfTableOnce("looks/effects.json: there is no " + std::string(what) + " " + std::to_string(id));
  return nothing;
}

}  // namespace effect_fields
