#include "modes/waves/boss_waves.h"

#include <stdexcept>

#include "board/plates/plate_controller.h"
#include "engine/base/random.h"
#include "modes/waves/enemy_tree.h"
#include "modes/waves/generic_wave_composer.h"
#include "records/ids/card_ids.h"

// The words in which the recipes below are written.
class BossWaveComposer {
 public:
  BossWaveComposer(const PlateController& grid, int world, int waveIndex)
      : plates(grid), worldId(world), index(waveIndex) {}

  void AddBossToList(CardId id, const Plate& plate) { AddWithStatsOf(id, id, plate); }
  void AddWithStatsOf(CardId id, CardId statsOf, const Plate& plate) {
    const int level = GenericWaveComposer::GetLevelIndex(index);
    enemies.push_back({id, plate.Id(), GenericWaveComposer::MakeStats(statsOf, level)});
  }
  void AddNeutralsToList(const Plates& places) {
    for (const Plate* plate : places) AddBossToList(Random::Game().Pick(EnemyTree::Normal(worldId)), *plate);
  }

  const Plates& Front() const { return plates.FrontlinePlates(); }
  const Plates& Back() const { return plates.BacklinePlates(); }
  Plates Column(int id) const { return plates.GetPlatesOnCol(id); }
  // Without its ends, as far as others are left.
  Plates MiddleOfFront() const {
    Plates middle = Front();
    if (middle.size() > 1) middle.erase(middle.begin());
    if (middle.size() > 2) middle.pop_back();
    return middle;
  }
  static Plate& AnyOf(const Plates& places) { return *Random::Game().Pick(places); }
  Plate& AnyOfColumn(int id) const { return AnyOf(Column(id)); }

  std::vector<EnemyInWaveData> enemies;

 private:
  const PlateController& plates;
  const int worldId;
  const int index;
};

namespace {

using enum CardId;

void BossWave_Skorly(BossWaveComposer& wave) {
  wave.AddNeutralsToList(wave.Front());
  wave.AddBossToList(MsiaBoss, wave.AnyOfColumn(1));
  wave.AddBossToList(MsiaSirRojak, wave.AnyOfColumn(0));
}

void BossWave_IbanNMusangKing(BossWaveComposer& wave) {
  Plates back = wave.Back();
  const Plate& throne = wave.AnyOf(back);
  const Plate& guard = wave.AnyOf(wave.Front());
  std::erase(back, &throne);
  wave.AddNeutralsToList(back);
  wave.AddWithStatsOf(MsiaMusangKing, MsiaBoss, throne);
  wave.AddBossToList(MsiaIban, guard);
}

void BossWave_HangTigerPuppetZai(BossWaveComposer& wave) {
  wave.AddBossToList(MsiaPuppetZai, wave.AnyOf(wave.MiddleOfFront()));
  wave.AddBossToList(MsiaABCSupport, wave.AnyOfColumn(1));
  wave.AddBossToList(MsiaHangTiger, wave.AnyOfColumn(0));
}

void BossWave_BaddumpAhiiKala(BossWaveComposer& wave) {
  const Plates middle = wave.Column(1);
  wave.AddBossToList(HawaiiOilmon, wave.AnyOfColumn(0));
  wave.AddBossToList(HawaiiFlamemon, *middle.at(0));
  if (middle.size() > 1) wave.AddBossToList(HawaiiDrumFlamer, *middle[1]);
}

void BossWave_KalaAhii(BossWaveComposer& wave) {
  wave.AddBossToList(HawaiiOilmon, wave.AnyOfColumn(0));
  wave.AddBossToList(HawaiiFlamemon, wave.AnyOfColumn(1));
  wave.AddNeutralsToList(wave.Front());
}

void BossWave_SurfmonRainne(BossWaveComposer& wave) {
  wave.AddBossToList(HawaiiRaindancer, wave.AnyOfColumn(0));
  wave.AddBossToList(HawaiiSurfmon, wave.AnyOf(wave.MiddleOfFront()));
  wave.AddNeutralsToList(wave.Column(1));
}

void BossWave_HondoBaddump(BossWaveComposer& wave) {
  wave.AddBossToList(HawaiiLono, wave.AnyOf(wave.Front()));
  wave.AddNeutralsToList(wave.Column(1));
  wave.AddBossToList(HawaiiDrumFlamer, wave.AnyOfColumn(0));
}

void BossWave_MobidusKraggoSnipper(BossWaveComposer& wave) {
  wave.AddBossToList(SeabieSnipper, wave.AnyOfColumn(0));
  wave.AddBossToList(SeabieKraggo, wave.AnyOfColumn(1));
  wave.AddBossToList(SeabieMobidus, wave.AnyOfColumn(2));
}

void BossWave_AnglerSnipperMermei(BossWaveComposer& wave) {
  wave.AddBossToList(SeabieMermei, wave.AnyOfColumn(0));
  wave.AddBossToList(SeabieSnipper, wave.AnyOfColumn(1));
  wave.AddBossToList(SeabieAnglerPuff, wave.AnyOf(wave.MiddleOfFront()));
}

void BossWave_MobidusDavyBones(BossWaveComposer& wave) {
  wave.AddBossToList(SeabieDavyBones, wave.AnyOfColumn(0));
  wave.AddBossToList(SeabieMobidus, wave.AnyOf(wave.MiddleOfFront()));
}

void BossWave_AnglerScubaMermei(BossWaveComposer& wave) {
  wave.AddBossToList(SeabieMermei, wave.AnyOfColumn(0));
  wave.AddBossToList(SeabieScuba, wave.AnyOfColumn(1));
  wave.AddBossToList(SeabieAnglerPuff, wave.AnyOf(wave.MiddleOfFront()));
}

void BossWave_PtahIsetThoth(BossWaveComposer& wave) {
  wave.AddNeutralsToList(wave.Front());
  wave.AddBossToList(EggyPtah, wave.AnyOfColumn(0));
  Plates middle = wave.Column(1);
  const Plate& besideThoth = wave.AnyOf(middle);
  wave.AddBossToList(EggyIset, besideThoth);
  std::erase(middle, &besideThoth);
  wave.AddBossToList(EggyThoth, wave.AnyOf(middle));
}

void BossWave_MinatoIset(BossWaveComposer& wave) {
  wave.AddBossToList(EggyIset, wave.AnyOfColumn(0));
  wave.AddBossToList(EggyMinato, wave.AnyOfColumn(1));
}

void BossWave_TefnutThothPtah(BossWaveComposer& wave) {
  const Plates& front = wave.Front();
  wave.AddBossToList(EggyTefnut, Random::Game().Int(0, 2) == 1 ? *front.back() : *front.front());
  wave.AddNeutralsToList({front.at(1), front.at(2)});
  wave.AddBossToList(EggyPtah, wave.AnyOfColumn(0));
  wave.AddBossToList(EggyThoth, wave.AnyOfColumn(1));
}

constexpr BossRecipe Bosses[] = {
    {MsiaBoss, BossBadgeId::Skorly, BossWave_Skorly},
    {MsiaMusangKing, BossBadgeId::MusangKing, BossWave_IbanNMusangKing},
    {MsiaHangTiger, BossBadgeId::HangTiger, BossWave_HangTigerPuppetZai},
    {HawaiiDrumFlamer, BossBadgeId::Baddump, BossWave_BaddumpAhiiKala},
    {HawaiiOilmon, BossBadgeId::Oilmon, BossWave_KalaAhii},
    {HawaiiSurfmon, BossBadgeId::Surfmon, BossWave_SurfmonRainne},
    {HawaiiLono, BossBadgeId::Lono, BossWave_HondoBaddump},
    {SeabieSnipper, BossBadgeId::Snipper, BossWave_MobidusKraggoSnipper},
    {SeabieAnglerPuff, BossBadgeId::AnglerPuff, BossWave_AnglerSnipperMermei},
    {SeabieDavyBones, BossBadgeId::DavyBones, BossWave_MobidusDavyBones},
    {SeabieScuba, BossBadgeId::Scuba, BossWave_AnglerScubaMermei},
    {EggyPtah, BossBadgeId::Ptah, BossWave_PtahIsetThoth},
    {EggyMinato, BossBadgeId::Minato, BossWave_MinatoIset},
    {EggyTefnut, BossBadgeId::Tefnut, BossWave_TefnutThothPtah},
};

}  // namespace

std::span<const BossRecipe> BossRecipes() { return Bosses; }

BossWave ComposeBossWave(CardId boss, const PlateController& plates, int worldId, int index) {
  for (const BossRecipe& row : Bosses) {
    if (row.boss != boss) continue;
    BossWaveComposer wave(plates, worldId, index);
    row.compose(wave);
    return {row.badge, std::move(wave.enemies)};
  }
  throw std::logic_error(ToName(boss) + " leads no boss wave");
}
