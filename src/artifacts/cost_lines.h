#pragma once

#include <functional>

// How the price of an artifact's upgrades grows, in ideas.
struct CostLine {
  std::function<double(double level)> upgrade;     // From this level to the next.
  std::function<double(double level)> cumulative;  // Meant as their sum up to it; not every line keeps to that.
};

namespace cost {

CostLine Flat(double price);
CostLine Linear(double factor = 1);
CostLine Cubic(double factor = 1);
CostLine PowersOfTwo();
CostLine FactionPowersOfTwo();
CostLine PowersOfTen();
CostLine Prestige();  // Gets steeper at level 100.
CostLine Fixed(double price);

}  // namespace cost
