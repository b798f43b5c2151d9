#pragma once

#include "scenes/endless/endless_scene.h"

class PokerCardsUI;

// The endless cards: their opener, their sheet and the skill slots of the battle.
void AddRunCards(const EndlessScene& scene);

// The pieces of it. Each page fills the right block of the sheet.
void BuildOffersPage(Node& page, PokerCardsUI& cards);
void BuildSuitsPage(Node& page, PokerCardsUI& cards);
void BuildArcanaPage(Node& page, PokerCardsUI& cards);
void BuildSkillPanel(Node& scene, const Node& above, PokerCardsUI& cards);
