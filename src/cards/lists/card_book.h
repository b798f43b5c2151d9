#pragma once

#include <vector>

#include "records/ids/card_kinds.h"

// All cards as a book: faction after faction, each from a new page on. `NoCard` is an empty place.
std::vector<CardId> ArrangeCardBook(int cardsPerPage);
