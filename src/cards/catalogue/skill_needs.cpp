#include "cards/catalogue/skill_needs.h"

#include <algorithm>
#include <iterator>

namespace {

using enum CardId;

constexpr SkillNeeds AllNeeds[] = {
    {FrdFisherman, 3, 3},
    {FrdGardener, 4, 3},
    {FrdGrabDriver, 4, 4},
    {FrdChef, 4, 3},
    {FrdNerd, 2, 2},
    {FrdMonk, 6, 2},
    {FrdNurse, 4, 4},
    {FrdPrincess, 1, 1},
    {FrdEngineer, 3, 3},
    {FrdToothpicker, 1, 1},
    {FrdLouSai, 4, 3},
    {FrdRoadblocker, 3, 3},
    {FrdRichman, 3, 2},
    {FrdStudentGirl, 4, 3},
    {FrdScoutBoy, 5, 4},
    {FrdTaekwando, 3, 1},
    {FrdPrefectGuy, 4, 4},
    {FrdHeadmaster, 4, 3},
    {FrdBusDriver, 3, 3},
    {FrdLalaZai, 5, 1},
    {MsiaBoss, 4, 1},
    {MsiaIban, 5, 4},
    {MsiaMusangKing, 6, 4},
    {MsiaKerisGor, 9, 3},
    {MsiaPuppetZai, 1, 1},
    {MsiaHangTiger, 4, 4},
    {MsiaSirRojak, 3, 3},
    {MsiaABCSupport, 4, 3},
    {MsiaWarlock, 6, 4},
    {HawaiiDrumFlamer, 4, 3},
    {HawaiiFlamemon, 5, 3},
    {HawaiiOilmon, 3, 2},
    {HawaiiRaindancer, 6, 2},
    {HawaiiSurfmon, 5, 2},
    {HawaiiLono, 5, 3},
    {HawaiiPele, 9, 2},
    {HawaiiPeleTransformed, 11, 0},
    {HawaiiAenjinear, 5, 4},
    {EggyPtah, 3, 2},
    {EggyTarvubis, 5, 2},
    {EggyIset, 6, 3},
    {EggyTefnut, 7, 1},
    {EggyMinato, 3, 3},
    {EggyOsiris, 10, 3},
    {EggyShap, 3, 3},
    {EggyThoth, 7, 3},
    {EggyScarabQueen, 4, 3},
    {EggyScarabAssassin, 3, 1},
    {SeabieAnglerPuff, 5, 4},
    {SeabieKraggo, 6, 3},
    {SeabieMobidus, 5, 3},
    {SeabieSnipper, 5, 2},
    {SeabieMermei, 11, 4},
    {SeabieDavyBones, 5, 2},
    {SeabieSeaQueen, 4, 2},
    {SeabieZoziga, 4, 3},
    {SeabieDavyBonesGhost, 5, 2},
    {SeabieSwordfish, 4, 3},
    {SeabieSeahorse, 4, 2},
    {SeabieScuba, 2, 2},
};

}  // namespace

const SkillNeeds* NeedsOf(CardId id) {
  const auto needs = std::ranges::find(AllNeeds, id, &SkillNeeds::card);
  return needs == std::end(AllNeeds) ? nullptr : needs;
}
