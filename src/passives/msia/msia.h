#pragma once

#include <memory>

class CardPassive;

// The skills of Laut, each in the file of its name.
std::unique_ptr<CardPassive> MakeSkorly();
std::unique_ptr<CardPassive> MakeIban();
std::unique_ptr<CardPassive> MakeMusangKing();
