#pragma once

struct DrawerSlot;

// The drawer's page of characters: a small copy of the player's board, the cards in reserve, and all about the chosen
// one.
void BuildCharacterPage(const DrawerSlot& slot);
