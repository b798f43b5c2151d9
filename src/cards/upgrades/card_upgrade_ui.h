#pragma once

#include "core/ui/pager.h"
#include "core/ui/ui_panel.h"
#include "records/ids/card_ids.h"

// The page on which cards are raised: which of them it lists, and whose details are open.
class CardUpgradeUI : public UIPanel {
 public:
  static constexpr int CardsPerPage = 24;

  const Pager& Page() const { return page; }
  CardId CardAt(int cell) const;  // `Undefined` past the end.
  CardId Shown() const { return shown; }

  void MovePageId(int pages);
  // Only cards that the player owns have details. Those that are open already are closed.
  void OnThumbClicked(int cell);
  void ShowCard(CardId id);  // Wherever it is.

  // All of the shown card.
  void UpgradeThis();
  void SkillUpgradeClicked(int option);
  void ResetThisCardSkillUpgrade();

  Event<> Changed;  // Whatever shows something of this looks again.
  Event<CardId> LeveledUp;

  void Awake() override;
  void OnHidden() override;

 private:
  void Notice() { Changed.Raise(); }

  Pager page{.perPage = CardsPerPage};
  CardId shown = CardId::Undefined;
};
