#pragma once

#include "scenes/hub/entrances.h"

class DisplayPlate;

namespace hub {

Callback<> BuildArena(const Doorway& doorway);

}  // namespace hub

// What the arena's screens are made of.
namespace arena {

void BuildCardPicker(Node& scene);

// Gives the plate its looks, in the box of its node.
void Dress(DisplayPlate& plate, bool canBePressed);

enum class Owner { Player, Rival };
// A blanket with the eight plates of one side, by their ids. The fronts of the two kinds face each other.
std::vector<Ref<DisplayPlate>> AddBoard(Node& parent, const Rect& box, Owner owner);

}  // namespace arena
