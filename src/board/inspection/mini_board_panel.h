#pragma once

#include "cards/views/card_thumbnail.h"
#include "core/util/object_pool.h"
#include "engine/widgets/slider.h"

class Card;
class CardPlayerController;
class CharacterPanelController;
class Plate;

// The small copy of one plate.
struct MiniBoardCard {
  void UpdateCard();
  void UpdateHpBar() const;
  void HideSlot() const { thumbnail->node.Hide(); }

  int row = 0, column = 0;
  Ref<CardThumbnail> thumbnail{};
  Ref<Slider> hpSlider{};
  Ref<Node> highlight{};  // The chosen card's aura reaches it.
  Ref<Plate> plate{};     // None where the board has a gap.
  CardId cardId = NoCard;
};

// A small copy of the player's side. A pressed card shows how it is doing, and whom its aura reaches.
class MiniBoardPanel : public Component {
 public:
  MiniBoardPanel(CharacterPanelController& page, CardPlayerController& playerSide);

  void ShowCardDetail(int row, int column);
  void DeHighlightAll();  // No card is chosen any more.

  void Awake() override;
  void OnShown() override;
  void Update(float seconds) override;

  std::vector<MiniBoardCard> miniBoardCards;

 private:
  MiniBoardCard* CardAt(int row, int column);
  void SelectSomebody();
  void Select(Card& card);
  void ShowSelected(const MiniBoardCard& mini) const;
  void HighlightTargetBuff(const MiniBoardCard& mini) const;

  Ref<CharacterPanelController> characterPanel;
  Ref<CardPlayerController> side;
  UseRef<Card> selected;
  bool awaitsCard = false;  // It was opened on an empty board.
};
