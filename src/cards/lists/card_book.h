#pragma once

#include <vector>

#include "records/ids/card_ids.h"

// All cards as a book: faction after faction, each from a new page on. `Undefined` is an empty place.
std::vector<CardId> ArrangeCardBook(int cardsPerPage);
