#include "board/inspection/card_popout.h"

#include <algorithm>

#include "board/inspection/card_info_panel.h"
#include "cards/upgrades/card_upgrade_ui.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/audio_manager.h"
#include "core/ui/panels_controller.h"
#include "data/player.h"

void CardPopout::Popout(CardId id) {
  AudioManager::PlayAudio(AudioId::SFX_GenericCardClick);
  infoPanel->LoadCardInfo(id);
  btnUpgrade->SetShown(CanUpgrade(id));
  popoutObject->OnOpened();
}

void CardPopout::ClosePopout() { popoutObject->OnClosed(); }

void CardPopout::GoToUpgrades() {
  StandardUIController::Instance()->CloseAll();  // The collection, too, if it was opened from there.
  PanelsController& panels = *PanelsController::Instance();
  if (!panels.IsCurrent(*upgradesPanel)) panels.OpenPanel(*upgradesPanel);
  panels.GetThisPanel(*upgradesPanel)->Get<CardUpgradeUI>()->ShowCard(infoPanel->CurrentCardId());
}

// A lesson may have put the tab away.
bool CardPopout::CanUpgrade(CardId id) const {
  return upgradesPanel && PanelsController::Instance()->GetThisButton(*upgradesPanel)->IsShown() &&
         Player().CardOwnCount(id) > 0 && std::ranges::count(CardUpgrading::Cards(), id) > 0;
}
