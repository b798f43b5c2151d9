#include "board/card_passive.h"
#include "passives/frd/frd.h"
#include "passives/msia/msia.h"

std::unique_ptr<CardPassive> CardPassiveConstants::EnumToClass(CardId id) {
  switch (id) {
    case CardId::FrdFisherman:
      return MakeFisherman();
    case CardId::FrdGardener:
      return MakeGardener();
    case CardId::FrdGrabDriver:
      return MakeGrabDriver();
    case CardId::FrdChef:
      return MakeChef();
    case CardId::FrdNerd:
      return MakeNerd();
    case CardId::FrdMonk:
      return MakeMonk();
    case CardId::FrdNurse:
      return MakeNurse();
    case CardId::FrdPrincess:
      return MakePrincess();
    case CardId::FrdEngineer:
      return MakeEngineer();
    case CardId::FrdToothpicker:
      return MakeToothpicker();
    case CardId::FrdLouSai:
      return MakeLouSai();
    case CardId::FrdRoadblocker:
      return MakeRoadblocker();
    case CardId::FrdRichman:
      return MakeRichman();
    case CardId::FrdStudentGirl:
      return MakeStudentGirl();
    case CardId::FrdScoutBoy:
      return MakeScoutBoy();
    case CardId::FrdTaekwando:
      return MakeTaekwando();
    case CardId::FrdPrefectGuy:
      return MakePrefectGuy();
    case CardId::FrdHeadmaster:
      return MakeHeadmaster();
    case CardId::FrdBusDriver:
      return MakeBusDriver();
    case CardId::FrdLalaZai:
      return MakeLalaZai();
    case CardId::MsiaBoss:
      return MakeSkorly();
    case CardId::MsiaIban:
      return MakeIban();
    case CardId::MsiaMusangKing:
      return MakeMusangKing();
    case CardId::MsiaKerisGor:
      return MakeKerisGor();
    case CardId::MsiaPuppetZai:
      return MakePuppetZai();
    case CardId::MsiaHangTiger:
      return MakeHangTiger();
    case CardId::MsiaSirRojak:
      return MakeSirRojak();
    case CardId::MsiaABCSupport:
      return MakeABCSupport();
    case CardId::MsiaWarlock:
      return MakeWarlock();
    default:
      return nullptr;
  }
}
