#pragma once

#include <string>

// The names of a character's own pictures.
struct CardVisual {
  std::string cardForm;  // The whole figure.
  std::string thumbnail;
};

// The names of the pictures that a card's face is put together from.
struct CardVisualInit {
  std::string cardForm;
  std::string frame;  // The faction's ground behind the figure.
  std::string role;
  std::string rarityFrame;
  std::string ribbon;  // Under the name.
  bool isFriend = false;
};

struct FactionVisual {
  std::string lkFactionName;
  std::string logo;
};
