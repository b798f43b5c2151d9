#pragma once

#include <vector>

#include "cards/catalogue/card_data.h"

class Table;

// Reads the cards in the order of the stats table. A row that is wrong is named; one that cannot be used is left out.
std::vector<CardDataPair> ReadCards(const Table& stats, const Table& skills, const Table& levelSteps);

std::vector<CardPackComposerDataPair> ReadDrawTables(const Table& table);
