#pragma once

#include <optional>

#include "cards/lists/popout_card_info_controller.h"

class CardInfoPanel;
class StandardUI;

// A card's details in a dialog.
class CardPopout : public PopoutCardInfoController {
 public:
  void Awake() override { BecomeInstance(*this); }

  void Popout(CardId id) override;
  void ClosePopout() override;
  void GoToUpgrades();

  Ref<CardInfoPanel> infoPanel;
  Ref<StandardUI> popoutObject;
  Ref<Node> btnUpgrade;
  std::optional<int> upgradesPanel;  // None in a scene where cards cannot be raised.

 private:
  bool CanUpgrade(CardId id) const;
};
