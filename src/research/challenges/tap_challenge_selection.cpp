#include "research/challenges/tap_challenge_selection.h"

#include "engine/text/label.h"
#include "modes/challenges/custom_wave_data.h"

void TapChallengeSelection::SetUp(const SO_CustomWaveData& data, bool unlock, const std::string& message) {
  playable = unlock ? &data : nullptr;
  titleText->SetText(data.GetLocalizedTitle());
  descriptionText->SetText(data.GetLocalizedDescription());
  descriptionText->node.SetShown(unlock);
  showPicture(data);
  startButton->SetShown(unlock);
  lockObject->SetShown(!unlock);
  lockMessage->SetText(message);
  node.Show();
}

void TapChallengeSelection::ClickThis() {
  if (playable) Chosen.Raise(*playable);
}
