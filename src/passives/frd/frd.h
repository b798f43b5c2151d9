#pragma once

#include <memory>

class CardPassive;

// The skills of the neighbourhood, each in the file of its name.
std::unique_ptr<CardPassive> MakeFisherman();
std::unique_ptr<CardPassive> MakeGardener();
std::unique_ptr<CardPassive> MakeGrabDriver();
std::unique_ptr<CardPassive> MakeChef();
std::unique_ptr<CardPassive> MakeNerd();
std::unique_ptr<CardPassive> MakeMonk();
std::unique_ptr<CardPassive> MakeNurse();
std::unique_ptr<CardPassive> MakePrincess();
std::unique_ptr<CardPassive> MakeEngineer();
std::unique_ptr<CardPassive> MakeToothpicker();
std::unique_ptr<CardPassive> MakeLouSai();
std::unique_ptr<CardPassive> MakeRoadblocker();
std::unique_ptr<CardPassive> MakeRichman();
std::unique_ptr<CardPassive> MakeStudentGirl();
std::unique_ptr<CardPassive> MakeScoutBoy();
std::unique_ptr<CardPassive> MakeTaekwando();
std::unique_ptr<CardPassive> MakePrefectGuy();
std::unique_ptr<CardPassive> MakeHeadmaster();
std::unique_ptr<CardPassive> MakeBusDriver();
std::unique_ptr<CardPassive> MakeLalaZai();
