#pragma once

#include <memory>

class CardPassive;

// The skills of the desert kingdom, each in the file of its name.
std::unique_ptr<CardPassive> MakePtah();
std::unique_ptr<CardPassive> MakeTarvubis();
std::unique_ptr<CardPassive> MakeIset();
std::unique_ptr<CardPassive> MakeTefnut();
std::unique_ptr<CardPassive> MakeMinato();
std::unique_ptr<CardPassive> MakeOsiris();
std::unique_ptr<CardPassive> MakeShap();
std::unique_ptr<CardPassive> MakeThoth();
std::unique_ptr<CardPassive> MakeScarabQueen();
std::unique_ptr<CardPassive> MakeScarabAssassin();
