#include "board/card_passive.h"
#include "passives/frd/frd.h"

std::unique_ptr<CardPassive> CardPassiveConstants::EnumToClass(CardId id) {
  switch (id) {
    case CardId::FrdFisherman:
      return MakeFisherman();
    case CardId::FrdGardener:
      return MakeGardener();
    case CardId::FrdGrabDriver:
      return MakeGrabDriver();
    default:
      return nullptr;
  }
}
