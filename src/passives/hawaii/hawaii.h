#pragma once

#include <memory>

class CardPassive;

// The skills of Hawaii, each in the file of its name.
std::unique_ptr<CardPassive> MakeDrumFlamer();
std::unique_ptr<CardPassive> MakeFlamemon();
std::unique_ptr<CardPassive> MakeOilmon();
std::unique_ptr<CardPassive> MakeRaindancer();
std::unique_ptr<CardPassive> MakeSurfmon();
std::unique_ptr<CardPassive> MakeHondo();
std::unique_ptr<CardPassive> MakePele();
std::unique_ptr<CardPassive> MakePeleTransformed();
std::unique_ptr<CardPassive> MakeAenjinear();
