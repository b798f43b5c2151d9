#include "scenes/details/card_popout.h"

#include "core/dialogs/pop_up.h"
#include "scenes/details/card_info_look.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

CardPopout& AddCardPopout(Node& scene, std::optional<int> upgradesPanel) {
  Node& holder = scene.AddChild("card popout");
  Node& panel = holder.AddChild("card");
  panel.Hide();
  panel.SetBox({108, 64, 1064, 592});
  panel.Add<PopUp>();
  parts::Shade(panel);
  parts::AddBox(panel, {0, 0, panel.size.x, panel.size.y}, "ui/dialog");

  auto& controller = holder.Add<CardPopout>();
  controller.popoutObject = holder.Add<StandardUI>();
  controller.upgradesPanel = upgradesPanel;
  controller.infoPanel = AddCardInfoPanel(panel, CardInfoSize::Large);
  controller.btnUpgrade = parts::Button(panel, {.at = {32, 513},
                                                .size = {252, 48},
                                                .text = "Generic/g_upgrades",
                                                .icon = "icon/ui/upgrades",
                                                .colour = Paint::Sky,
                                                .onClick = Bind(controller, &CardPopout::GoToUpgrades)})
                              .node;
  parts::CloseButton(panel, {1030, -12}, Bind(controller, &CardPopout::ClosePopout));
  parts::OpenInFront(*controller.popoutObject, panel);
  return controller;
}
