#include "meta/missions/screens/mission_ui.h"

#include "core/dialogs/click_guard.h"
#include "core/dialogs/popup_queue.h"
#include "engine/widgets/button.h"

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

// Some of its buttons cost gems. But the popup before it lay over the enemies, so nobody has been tapping them.
void MissionUI::OnTurn() {
  OnOpened();
  SwallowTapping(root->WorldBox(), 1.5f);
}

bool MissionUI::IsVisible() const { return root->IsShown(); }
