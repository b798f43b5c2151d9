#include "core/ui_panel.h"

#include "core/audio_manager.h"
#include "engine/node.h"

void UIPanel::Closed() {
  node.Hide();
  UIClosed.Raise();
}

void UIPanel::OnCancelled() {
  Cancelled.Raise();
  AudioManager::Play(AudioId::SFX_GenericClosePress);
}
