#pragma once

#include <vector>

#include "core/ui/ui_panel.h"
#include "engine/scene/node.h"
#include "engine/widgets/button.h"

class BossChallengeUI;
class CharacterDisplay;
class DeckSelectUI;
class Label;
class StandardUI;

// The first page of the hub.
class HomePanel : public UIPanel {
 public:
  void UpdateEndlessButtonLabel();
  void OnFavouriteDeckChanged();

  void Awake() override;
  void OnShown() override;

  Ref<Button> btnEndless;
  Ref<Label> txtEndlessLabel;
  Ref<CharacterDisplay> characterDisplay;
  std::vector<Ref<Node>> gumTopObjects;  // What lessons put out of the way.
  Ref<DeckSelectUI> deckSelectUI;

  // The doors to the bosses and to the tap challenges fill these in.
  Ref<Node> bossChallengeSign, refBossChallengeButton;
  Ref<BossChallengeUI> bossChallengeUI;
  Ref<Node> tapChallengeSign;  // Its first child is the button.
  Ref<StandardUI> tapChallengeUI;

  void SetGumTopObjectsActive(bool active) {
    for (const Ref<Node>& object : gumTopObjects) object->SetShown(active);
  }
  void SetEndlessButtonInteractable(bool active) { btnEndless->SetInteractable(active); }
};
