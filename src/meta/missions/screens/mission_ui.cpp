#include "meta/missions/screens/mission_ui.h"

#include "core/dialogs/click_guard.h"
#include "core/dialogs/popup_queue.h"
#include "engine/widgets/button.h"
#include "meta/missions/screens/mission_item.h"

void MissionUI::OnOpened() {
  if (!std::exchange(isOpen, true)) StandardUI::OnOpened();
  btnCurrentCategory->Clicked.Raise();
}

void MissionUI::OnClosed() {
  if (!std::exchange(isOpen, false)) return;
  UIClosed.Raise();
  StandardUI::OnClosed();
  isInQueue = false;
  PopupQueue::Finish(*this);
}

void MissionUI::OpenInTurn() {
  if (IsVisible() || std::exchange(isInQueue, true)) return;
  PopupQueue::Enqueue(*this, Bind(*this, &MissionUI::OnTurn), PopupKind::GivesGifts);
}

// To reroll costs gems, and he may be tapping enemies.
void MissionUI::OnTurn() {
  OnOpened();
  for (const auto* mission : root->GetAllInChildren<DailyMissionItem>()) {
    Node& reroll = mission->btnReroll->node;
    if (reroll.IsShown()) SwallowTapping(reroll, 4);
  }
}

bool MissionUI::IsVisible() const { return root->IsShown(); }
