#pragma once

#include <vector>

#include "cards/views/card_thumbnail.h"
#include "core/ui/page_arrows.h"

class CharacterPanelController;

// One place of a page.
struct MiniDeckCard {
  void SetUp(CardId id, bool isInDeck, bool isSelected) const;
  void DisableSlot() const { SetUp(NoCard, false, false); }

  Ref<Image> background;
  Ref<CardThumbnail> thumbnail;
  Ref<Node> inDeckIndicator;
};

// All cards of the player. Those of the run's deck come first, on a darker ground and with a mark.
class MiniDeckPanel : public Component {
 public:
  explicit MiniDeckPanel(CharacterPanelController& characters);

  void ShowCardDetail(int place);
  void NextPage() { TurnPage(1); }
  void PreviousPage() { TurnPage(-1); }
  void UpdateDeckList();
  void UpdateDisplayCards();
  const Pager& Page() const { return page; }

  void Awake() override;
  void OnShown() override { UpdateDeckList(); }

  std::vector<MiniDeckCard> miniDeckCards;
  PageArrows pageArrows;

 private:
  void TurnPage(int pages);
  CardId CardAt(int place) const;

  Ref<CharacterPanelController> characterPanel;
  std::vector<CardId> list;
  size_t inDeck = 0;  // So many of the first ones.
  Pager page;
};
