#include "board/drops/brains_composer.h"

#include <algorithm>
#include <cmath>

namespace BrainsComposer {

constexpr double BaseBrainsDrop = 1.4;
constexpr double BrainTax = 0.4;
constexpr double BaseCost = 1.39422;
constexpr int DiscountLevel = 100;
// Short of where a double ends. Prices stay far above what a kill can bring.
constexpr double MostGrowth = 1e280, HighestPrice = 1e300;

Number GetBrainsValue(int waveIndex) {
  const double growth = std::min(std::pow(BaseBrainsDrop, GetMilestoneIndex(waveIndex) + 1), MostGrowth);
  const double second = 1 + 0.2 * GetSecondMileStoneIndex(waveIndex);
  const double third = std::max(1, 10 * GetThirdMileStoneIndex(waveIndex));
  return Number(std::max(BaseBrainsDrop, growth * second * third - BrainTax));
}

Number GetTargetValue(int level) {
  const double discount = level < DiscountLevel ? 1 : std::max(0.05, 1 - 0.01 * (level - DiscountLevel));
  return Number(std::min(std::pow(BaseCost, level) * 2, HighestPrice)) * discount;
}

}  // namespace BrainsComposer
