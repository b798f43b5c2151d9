#pragma once

#include "core/ui/page_arrows.h"
#include "core/ui/ui_panel.h"
#include "records/ids/card_kinds.h"

class CardUpgradeItem;
class StandardUI;

// The page on which cards are raised: which of them it lists, and whose details are open.
class CardUpgradeUI : public UIPanel {
 public:
  static constexpr int CardsPerPage = 24;

  CardId CardAt(int cell) const;  // `NoCard` past the end.
  CardId Shown() const { return shown; }

  void MovePageId(int pages);
  void ResetPageId() { page.current = 0; }
  // Only cards that the player owns have details. Those that are open already are closed.
  void OnThumbClicked(int cell);
  void ShowCard(CardId id);  // Wherever it is.
  void HideCurrentUpgradeDetails();

  // All of the shown card.
  void UpgradeThis();
  void ShowSkillMenu();
  void SkillUpgradeClicked(int option);
  void AskToResetSkillPoints();
  void ResetThisCardSkillUpgrade();  // Doesn't ask.

  Event<> Changed;  // Whatever shows something of this looks again.
  Event<CardId> LeveledUp;

  void Awake() override;
  void OnShown() override;
  void OnHidden() override;

  std::vector<Ref<CardUpgradeItem>> cardUpgradeList;
  PageArrows pageArrows;
  Ref<StandardUI> suiSkillUpgrade;

 private:
  void Refresh();

  Pager page{.perPage = CardsPerPage};
  CardId shown = NoCard;
};
