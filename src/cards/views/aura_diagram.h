#pragma once

#include <vector>

#include "cards/catalogue/card_data.h"
#include "engine/draw/sprite.h"

// Which places a card's aura reaches, as discs round the middle of its node. A card without an aura shows none.
class AuraDiagram : public Component {
 public:
  AuraDiagram();
  void Show(const BuffGig& aura);

 private:
  Image& AddDisc(Node& parent, Vec2 place);

  Node& board;   // A copy of the side: a disc for each plate.
  Node& around;  // The card's neighbours.
  std::vector<Ref<Image>> plates;
  struct Neighbour {
    AffectDirection direction;
    Ref<Image> disc;
  };
  std::vector<Neighbour> neighbours;
};
