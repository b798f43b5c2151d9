#pragma once

#include <memory>

class CardPassive;

// The skills of Laut, each in the file of its name.
std::unique_ptr<CardPassive> MakeSkorly();
std::unique_ptr<CardPassive> MakeIban();
std::unique_ptr<CardPassive> MakeMusangKing();
std::unique_ptr<CardPassive> MakeKerisGor();
std::unique_ptr<CardPassive> MakePuppetZai();
std::unique_ptr<CardPassive> MakeHangTiger();
std::unique_ptr<CardPassive> MakeSirRojak();
std::unique_ptr<CardPassive> MakeABCSupport();
std::unique_ptr<CardPassive> MakeWarlock();
