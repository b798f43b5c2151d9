/*
 * Hides a panel before reporting it closed, and passes on its close button.
 */
#include "core/ui/ui_panel.h"

#include "core/shell/audio_manager.h"
#include "engine/scene/node.h"

void UIPanel::Closed() {
  node.Hide();
  UIClosed.Raise();
}

void UIPanel::OnCancelled() {
  Cancelled.Raise();
  AudioManager::PlayAudio(AudioId::SFX_GenericClosePress);
}
