#pragma once

#include <set>

#include "core/dialogs/standard_ui.h"
#include "core/ui/page_arrows.h"
#include "core/ui/pager.h"
#include "engine/scene/single.h"
#include "modes/arena/display_plate.h"

// One slot of the picker.
class CardPickItem : public DisplayPlate {
 public:
  void SetState(bool active) { refDisabled->SetShown(!active); }

  Ref<Label> txtName;
  Ref<Node> refDisabled;  // Lies over the card, and takes its clicks.
};

// Asks which of the player's cards is to stand on a plate.
class CardPickController : public StandardUI, public Single<CardPickController> {
 public:
  void Awake() override { BecomeInstance(*this); }
  void Start() override;
  void OnOpened() override;

  // The excluded cards are shown, but cannot be picked. Without `onRemoved` there is nothing to clear.
  void PickOneCard(Callback<CardId> onPicked, Callback<> onRemoved, std::set<CardId> excluded = {});

  void GoLeft() { MovePageId(-1); }
  void GoRight() { MovePageId(1); }
  void MovePageId(int direction);
  void GoPage(int pageId);
  int CardCountInPage(int pageId) const;
  void OnCardPicked(int slot);
  void Remove();

  std::vector<Ref<CardPickItem>> cardPickItems;  // A page has as many cards.
  Ref<Node> refRemove;
  PageArrows pageArrows;

 private:
  void InitView();
  CardId CardIn(int slot) const;

  Pager page;
  std::set<CardId> excludeList;
  Callback<CardId> pickedCallback;
  Callback<> removedCallback;
};
