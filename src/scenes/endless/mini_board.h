#pragma once

#include "board/card/card.h"
#include "engine/widgets/slider.h"
#include "scenes/details/card_info_panel.h"

// A small copy of the player's side. A pressed card shows how it is doing, and whom its aura reaches.
class MiniBoardPanel : public Component {
 public:
  explicit MiniBoardPanel(CardInfoPanel& d) : details(d) {}

  void Choose(int plateId);
  void ForgetChoice();

  void Awake() override;
  void Update(float seconds) override;

 private:
  struct MiniBoardCard {
    Ref<Plate> plate;
    CardThumbnail& thumbnail;
    Slider& health;
    Image& reached;
    CardId shown = CardId::Undefined;
  };
  MiniBoardCard AddCard(Plate& plate);
  void Refresh(MiniBoardCard& card) const;

  Ref<CardInfoPanel> details;
  std::vector<MiniBoardCard> cards;
  UseRef<Card> selected;
};
