#pragma once

class EndlessGameplay;
class HandController;

// Points at the hand until a new player has put a first card on the board.
void AddFirstCardHint(HandController& hand, EndlessGameplay& mode);
