#include "scenes/parts/counters.h"

#include "cards/rewards/balance_count_ui.h"
#include "core/animated/incrementing_text.h"
#include "core/animated/scale_text_on_change.h"
#include "core/ui/layers.h"
#include "endless_cards/screen/skill_button_hover.h"

Label& parts::BalanceCounter(Node& parent, RewardKind kind, CounterFields fields) {
  fields.icon = RewardIcon({kind});
  Label& label = Counter(parent, fields);
  Node& counter = *label.node.Parent();
  Node& name =
      *Tooltip(counter,
               {.tip = {counter.size.x / 2, counter.size.y}, .text = "RewardName/" + ToName(kind), .isBelow = true})
           .node.Parent();
  name.takesPointer = false;
  name.Lift(layer::Dialogs - 1);
  name.Hide();
  counter.Add<SkillButtonHover>(name);
  label.node.Add<IncrementingText>();
  label.node.Add<ScaleTextOnChange>();
  label.node.Add<BalanceCountUI>(kind);
  return label;
}
