#pragma once

#include <array>

#include "core/dialogs/standard_ui.h"
#include "records/ids/card_kinds.h"

class Label;
struct CardPack;

// Tells what a pack is likely to give.
class SetCardDropRates : public StandardUI {
 public:
  static constexpr std::array Rarities = {CardRarity::Legendary, CardRarity::Epic, CardRarity::Rare,
                                          CardRarity::Common};
  struct Row {
    Ref<Label> anyCard, guaranteedCard;  // In percent.
  };

  void Show(const CardPack& pack);

  Ref<Label> txtTitle, txtLegendary;
  std::array<Row, Rarities.size()> rows;
  Ref<Label> txtDropRates;  // What a single card of each rarity weighs against a common one.
};
