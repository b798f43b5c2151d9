#pragma once

#include "core/ui/pager.h"
#include "scenes/details/card_info_panel.h"
#include "scenes/parts/controls.h"

// All cards of the player. Those of the run's deck come first and wear a mark.
class MiniDeckPanel : public Component {
 public:
  explicit MiniDeckPanel(CardInfoPanel& details);

  void Choose(int cell);
  void TurnPage(int pages);

  void Awake() override;
  void OnShown() override { UpdateDeckList(); }

 private:
  struct MiniDeckCard {
    CardThumbnail& thumbnail;
    Node& inDeck;
  };
  MiniDeckCard AddCard(int cell);
  void UpdateDeckList();
  void UpdateDisplayCards();
  CardId CardAt(int cell) const;

  Ref<CardInfoPanel> details;
  std::vector<MiniDeckCard> cells;
  parts::PageTurnerParts pages;
  std::vector<CardId> list;
  size_t inDeck = 0;  // So many of the first ones.
  Pager page;
};
