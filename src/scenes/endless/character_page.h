#pragma once

class Node;

// The drawer's page of characters: a small copy of the player's board, the cards in reserve, and all about the chosen
// one. Fills `page`, in the coordinates of the canvas, from y 364 down to the drawer's tabs.
void BuildCharacterPage(Node& page);
