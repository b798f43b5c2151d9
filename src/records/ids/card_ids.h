#pragma once

#include "records/ids/card_kinds.h"

// Every card. Players' records keep names and numbers, so neither ever changes.
NAMED_ENUM(CardId, FrdFisherman = 0, FrdGardener, FrdGrabDriver, FrdChef, FrdNerd, FrdMonk, FrdNurse, FrdPrincess,
           FrdEngineer, FrdToothpicker, FrdLouSai, FrdRoadblocker, FrdRichman, FrdStudentGirl, FrdScoutBoy,
           FrdTaekwando, FrdPrefectGuy, FrdHeadmaster, FrdBusDriver, FrdLalaZai,
           // Neutral
           NeuPizzaBoy = 5000,
           // Laut
           MsiaSlipperAuntie = 10000, MsiaNasiLemakTosser, MsiaTehTariker, MsiaBoss, MsiaAngpauBoy, MsiaCongkakGirl,
           MsiaDurianBoy, MsiaIban, MsiaMusangKing, MsiaKerisGor, MsiaPuppetZai, MsiaHangTiger, MsiaSirRojak,
           MsiaABCSupport, MsiaWarlock,
           // Idols
           IdolSinger = 11000, IdolDancer, IdolSuperstar, IdolBoss,
           // Hawaii
           HawaiiDrumFlamer = 40000, HawaiiFlamemon, HawaiiOilmon, HawaiiRaindancer, HawaiiSurfmon, HawaiiLono,
           HawaiiPele, HawaiiPeleTransformed, HawaiiAenjinear,
           // Hawaii, further cards
           HawaiiFiredancer = 45000, HawaiiFirebreather, HawaiiSurfboi, HawaiiMaskTank, HawaiiNenekDancer, HawaiiBrakid,
           HawaiiNoobSurfboi, HawaiiPizzaBoi, HawaiiAenjinearCatapult, HawaiiAenjinearCannon, HawaiiAenjinearShield,
           // Seabie
           SeabieAnglerPuff = 50000, SeabieKraggo, SeabieMobidus, SeabieSnipper, SeabieMermei, SeabieDavyBones,
           SeabieSeaQueen, SeabieZoziga, SeabieDavyBonesGhost, SeabieSwordfish, SeabieSeahorse, SeabieScuba,
           // Seabie, further cards
           SeabieNasiAqua = 55000, SeabieFishman, SeabieDeadCriminal, SeabieCagedBoi, SeabiePizzaBoi, SeabiePirateDude,
           SeabiePirateZai, SeabieWaterExplorer, SeabieFakeMermaid,
           // Eggy
           EggyPtah = 70000, EggyTarvubis, EggyIset, EggyTefnut, EggyMinato, EggyOsiris, EggyShap, EggyThoth,
           EggyScarabQueen, EggyScarabAssassin,
           // Eggy, further cards
           EggyPillar = 75000, EggyMummyLvOne, EggyMummyLvTwo, EggyMummyLvThree, EggyWaterSeeker, EggyLittleExplorer,
           EggyEggyBoi, EggyTombClimber, EggyHeadTosser, EggyEggyBoxer, EggyScarabRange, EggyScarabMelee,
           // Special forms of friends
           SSFisherman = 100000, SSGrabDriver, SSGardener, SSChef, SSNerd,
           // One above the last card that can be collected; the SS cards lie above it.
           Count = 75012,
           // No card: an empty slot, or "the next card of the deck" in a draw.
           Undefined = 2147483647)
static_assert(CardId::Undefined == NoCard);
