#pragma once

#include "scenes/parts/cards.h"

// How a card of the catalogue looks on its face and thumbnail.
parts::CardLook LookOf(CardId id);
