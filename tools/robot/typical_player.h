#pragma once

#include <string>
#include <vector>

#include "records/ids/card_kinds.h"

// Players for whoever wants to look at the game without playing up to there. Make the player and his run before a scene
// is entered.
namespace robot {

// Turns the new player into one who has cleared so many stages, with what such a player usually has. Lessons are done.
void BecomeTypicalPlayer(int bestStage);

// Of the cards that he owns: five friends, and neutrals up to this size.
std::vector<CardId> BestDeck(size_t size);
// Reads "FrdChef,FrdNurse,NeuPizzaBoy". Throws std::runtime_error for a name that no card has.
std::vector<CardId> ReadDeck(const std::string& names);
// Makes this the first deck, its cards at the level of the one that led it before.
void TakeUpDeck(const std::vector<CardId>& deck);

// All that the card has left, spread over its options.
void PlaceSkillPoints(CardId id);

// Saves a run at the first wave of this stage, with a full board and a share level that can hold it.
void SaveTypicalRun(int stage);

}  // namespace robot
