#include "scenes/details/card_popout.h"

#include <algorithm>

#include "cards/upgrades/card_upgrade_ui.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/shell/audio_manager.h"
#include "core/ui/panels_controller.h"
#include "core/ui/pop_up.h"
#include "core/ui/standard_ui_controller.h"
#include "data/player_data_controller.h"
#include "scenes/details/card_info_look.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

class CardPopout : public PopoutCardInfoController {
 public:
  void Awake() override { BecomeInstance(*this); }

  void Popout(CardId id) override {
    AudioManager::PlayAudio(AudioId::SFX_GenericCardClick);
    infoPanel->LoadCardInfo(id);
    upgrade->SetShown(CanUpgrade(id));
    popout->OnOpened();
  }
  void ClosePopout() override { popout->OnClosed(); }

  void GoToUpgrades() {
    StandardUIController::Instance()->CloseAll();  // The collection, too, if it was opened from there.
    PanelsController& panels = *PanelsController::Instance();
    const PanelProperties* page = panels.CurrentPanel();
    if (!page || page->id != *upgradesPanel) panels.OpenPanel(*upgradesPanel);
    panels.GetThisPanel(*upgradesPanel)->Get<CardUpgradeUI>()->ShowCard(infoPanel->CurrentCardId());
  }

  Ref<Node> upgrade;
  Ref<CardInfoPanel> infoPanel;
  Ref<StandardUI> popout;
  std::optional<int> upgradesPanel;

 private:
  bool CanUpgrade(CardId id) const {
    return upgradesPanel && PlayerDataController::Instance()->CardOwnCount(id) > 0 &&
           std::ranges::count(CardUpgrading::Cards(), id) > 0;
  }
};

}  // namespace

PopoutCardInfoController& AddCardPopout(Node& scene, std::optional<int> upgradesPanel) {
  Node& holder = scene.AddChild("card popout");
  Node& panel = holder.AddChild("card");
  panel.Hide();
  panel.SetBox({108, 64, 1064, 592});
  panel.Add<PopUp>();
  parts::Shade(panel);
  parts::AddBox(panel, {0, 0, panel.size.x, panel.size.y}, "ui/dialog");

  auto& controller = holder.Add<CardPopout>();
  controller.popout = holder.Add<StandardUI>();
  controller.upgradesPanel = upgradesPanel;
  controller.infoPanel = AddCardInfoPanel(panel, CardInfoSize::Large);
  controller.upgrade = parts::Button(panel, {.at = {32, 513},
                                             .size = {252, 48},
                                             .text = "Generic/g_upgrade",
                                             .icon = "icon/ui/upgrades",
                                             .colour = Paint::Sun,
                                             .onClick = Bind(controller, &CardPopout::GoToUpgrades)})
                           .node;
  parts::CloseButton(panel, {1030, -12}, Bind(controller, &CardPopout::ClosePopout));
  parts::OpenInFront(*controller.popout, panel);
  return controller;
}
