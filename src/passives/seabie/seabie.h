#pragma once

#include <memory>

class CardPassive;

// The skills of the deep sea, each in the file of its name.
std::unique_ptr<CardPassive> MakeAnglerPuff();
std::unique_ptr<CardPassive> MakeKraggo();
std::unique_ptr<CardPassive> MakeMobidus();
std::unique_ptr<CardPassive> MakeSnipper();
std::unique_ptr<CardPassive> MakeMermei();
std::unique_ptr<CardPassive> MakeDavyBones();
std::unique_ptr<CardPassive> MakeSeaQueen();
std::unique_ptr<CardPassive> MakeZoziga();
std::unique_ptr<CardPassive> MakeSwordfish();
std::unique_ptr<CardPassive> MakeSeahorse();
std::unique_ptr<CardPassive> MakeScuba();
