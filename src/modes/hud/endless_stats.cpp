#include "modes/hud/endless_stats.h"

#include "board/card/card.h"
#include "board/plates/plate_controller.h"

EndlessStatsInfo EndlessStatsInfo::Of(const PlateController& side) {
  EndlessStatsInfo total;
  for (const Plate* plate : side.ActivePlates()) {
    if (!plate->IsReady()) continue;
    const CardGameStats& stats = plate->Target()->Stats();
    total.damagePerSecond += stats.Attack().CurrentValue() / stats.attackTime.CurrentValue();
    total.maxHealth += stats.health.MaxValue();
  }
  return total;
}
