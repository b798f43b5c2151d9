#include "artifacts/cost_lines.h"

#include <cmath>

namespace cost {

CostLine Flat(double price) {
  return {[=](double) { return price; }, [=](double level) { return price * level; }};
}

CostLine Linear(double factor) {
  return {[=](double level) { return factor * level; }, [=](double level) { return factor * level * (level + 1) / 2; }};
}

CostLine Cubic(double factor) {
  return {[=](double level) { return factor * ((level + 1) * (level + 1) + level * level * level); },
          [=](double level) {
            const double cubes = level * level * (level + 1) * (level + 1) / 4;
            const double squares = (level + 1) * (level + 2) * (2 * level + 3) / 6 - 1;
            return factor * (cubes + squares);
          }};
}

CostLine PowersOfTwo() {
  return {[](double level) { return std::exp2(level); }, [](double level) { return std::exp2(level + 1) - 2; }};
}

CostLine FactionPowersOfTwo() {
  return {PowersOfTwo().upgrade, [](double level) { return std::exp2(level + 1) - 4; }};
}

CostLine PowersOfTen() {
  return {[](double level) { return 5 * std::pow(10, level); },
          [](double level) { return 5 * (std::pow(10, level + 1) - 1); }};
}

CostLine Prestige() {
  constexpr double SteepFrom = 100;
  return {[](double level) { return std::floor(level / 2) + 3 * level + 10 * std::fmax(level - SteepFrom, 0); },
          [](double level) {
            const double product = level * (level + 1);
            return 3 * product + std::floor(product / 4) - 6;
          }};
}

CostLine Fixed(double price) { return {Flat(price).upgrade, Flat(price).upgrade}; }

}  // namespace cost
