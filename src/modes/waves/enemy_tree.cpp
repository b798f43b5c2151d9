#include "modes/waves/enemy_tree.h"

#include <map>
#include <stdexcept>
#include <string>

#include "records/ids/card_ids.h"

namespace {

using enum CardId;
using Tree = std::map<int, std::vector<CardId>>;

const std::vector<CardId>& Of(const Tree& tree, int worldId) {
  const auto list = tree.find(worldId);
  if (list == tree.end()) throw std::logic_error("Nobody lives in world " + std::to_string(worldId));
  return list->second;
}

const Tree NormalTree = {
    {0, {MsiaSlipperAuntie, MsiaNasiLemakTosser, MsiaTehTariker, MsiaAngpauBoy, MsiaCongkakGirl, MsiaDurianBoy}},
    {3,
     {HawaiiFiredancer, HawaiiFirebreather, HawaiiSurfboi, HawaiiMaskTank, HawaiiNenekDancer, HawaiiBrakid,
      HawaiiNoobSurfboi, HawaiiPizzaBoi}},
    {4,
     {SeabieNasiAqua, SeabieFishman, SeabieDeadCriminal, SeabieCagedBoi, SeabiePizzaBoi, SeabiePirateDude,
      SeabiePirateZai, SeabieWaterExplorer, SeabieFakeMermaid}},
    {6, {EggyLittleExplorer, EggyWaterSeeker, EggyEggyBoi, EggyTombClimber, EggyHeadTosser, EggyEggyBoxer}},
};

const Tree BossTree = {
    {0, {MsiaBoss, MsiaMusangKing, MsiaHangTiger}},
    {3, {HawaiiDrumFlamer, HawaiiOilmon, HawaiiSurfmon, HawaiiLono}},
    {4, {SeabieSnipper, SeabieAnglerPuff, SeabieDavyBones, SeabieScuba}},
    {6, {EggyPtah, EggyMinato, EggyTefnut}},
};

}  // namespace

bool EnemyTree::IsInhabited(int worldId) { return NormalTree.contains(worldId); }

const std::vector<CardId>& EnemyTree::Normal(int worldId) { return Of(NormalTree, worldId); }

const std::vector<CardId>& EnemyTree::Boss(int worldId) { return Of(BossTree, worldId); }
