#pragma once

#include <vector>

#include "cards/views/card_thumbnail.h"
#include "engine/text/label.h"

// The endless run as the home page shows it: where it stands and who takes part.
class RunSummaryUI : public Component {
 public:
  void Awake() override;
  void OnShown() override { Refresh(); }  // The decks may have been changed meanwhile.

  Ref<Label> txtDeck, txtStage;
  std::vector<Ref<CardThumbnail>> thumbnails;

 private:
  void Refresh();
};
