#include "scenes/parts/counters.h"

#include "cards/rewards/balance_count_ui.h"
#include "core/animated/incrementing_text.h"
#include "core/animated/scale_text_on_change.h"

Label& parts::BalanceCounter(Node& parent, RewardKind kind, CounterFields fields) {
  fields.icon = RewardIcon({kind});
  Label& label = Counter(parent, fields);
  Node& counter = *label.node.Parent();
  HoverTooltip(counter, counter,
               {.tip = {counter.size.x / 2, counter.size.y},
                .width = counter.size.x + 20,  // It may stand at the edge of the screen.
                .text = "BalanceUse/" + ToName(kind),
                .isBelow = true});
  label.node.Add<IncrementingText>();
  label.node.Add<ScaleTextOnChange>();
  label.node.Add<BalanceCountUI>(kind);
  return label;
}
