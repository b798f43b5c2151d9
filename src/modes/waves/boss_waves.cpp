#include "modes/waves/boss_waves.h"

#include <stdexcept>

#include "board/plates/plate_controller.h"
#include "engine/base/random.h"
#include "modes/waves/enemy_tree.h"
#include "modes/waves/generic_wave_composer.h"

namespace {

using enum CardId;

// The words in which the recipes below are written.
class Recipe {
 public:
  Recipe(const PlateController& grid, int world, int waveIndex) : plates(grid), worldId(world), index(waveIndex) {}

  void Add(CardId id, const Plate& plate) { AddWithStatsOf(id, id, plate); }
  void AddWithStatsOf(CardId id, CardId statsOf, const Plate& plate) {
    const int level = GenericWaveComposer::GetLevelIndex(index);
    enemies.push_back({id, plate.Id(), GenericWaveComposer::MakeStats(statsOf, level)});
  }
  void AddWorldEnemies(const Plates& places) {
    for (const Plate* plate : places) Add(Random::Game().Pick(EnemyTree::Normal(worldId)), *plate);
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

void Skorly(Recipe& wave) {
  wave.AddWorldEnemies(wave.Front());
  wave.Add(MsiaBoss, wave.AnyOfColumn(1));
  wave.Add(MsiaSirRojak, wave.AnyOfColumn(0));
}

void IbanNMusangKing(Recipe& wave) {
  Plates back = wave.Back();
  const Plate& throne = Recipe::AnyOf(back);
  const Plate& guard = Recipe::AnyOf(wave.Front());
  std::erase(back, &throne);
  wave.AddWorldEnemies(back);
  wave.AddWithStatsOf(MsiaMusangKing, MsiaBoss, throne);
  wave.Add(MsiaIban, guard);
}

void HangTigerPuppetZai(Recipe& wave) {
  wave.Add(MsiaPuppetZai, Recipe::AnyOf(wave.MiddleOfFront()));
  wave.Add(MsiaABCSupport, wave.AnyOfColumn(1));
  wave.Add(MsiaHangTiger, wave.AnyOfColumn(0));
}

void BaddumpAhiiKala(Recipe& wave) {
  const Plates middle = wave.Column(1);
  wave.Add(HawaiiOilmon, wave.AnyOfColumn(0));
  wave.Add(HawaiiFlamemon, *middle.at(0));
  if (middle.size() > 1) wave.Add(HawaiiDrumFlamer, *middle[1]);
}

void KalaAhii(Recipe& wave) {
  wave.Add(HawaiiOilmon, wave.AnyOfColumn(0));
  wave.Add(HawaiiFlamemon, wave.AnyOfColumn(1));
  wave.AddWorldEnemies(wave.Front());
}

void SurfmonRainne(Recipe& wave) {
  wave.Add(HawaiiRaindancer, wave.AnyOfColumn(0));
  wave.Add(HawaiiSurfmon, Recipe::AnyOf(wave.MiddleOfFront()));
  wave.AddWorldEnemies(wave.Column(1));
}

void HondoBaddump(Recipe& wave) {
  wave.Add(HawaiiLono, Recipe::AnyOf(wave.Front()));
  wave.AddWorldEnemies(wave.Column(1));
  wave.Add(HawaiiDrumFlamer, wave.AnyOfColumn(0));
}

void MobidusKraggoSnipper(Recipe& wave) {
  wave.Add(SeabieSnipper, wave.AnyOfColumn(0));
  wave.Add(SeabieKraggo, wave.AnyOfColumn(1));
  wave.Add(SeabieMobidus, wave.AnyOfColumn(2));
}

void AnglerSnipperMermei(Recipe& wave) {
  wave.Add(SeabieMermei, wave.AnyOfColumn(0));
  wave.Add(SeabieSnipper, wave.AnyOfColumn(1));
  wave.Add(SeabieAnglerPuff, Recipe::AnyOf(wave.MiddleOfFront()));
}

void MobidusDavyBones(Recipe& wave) {
  wave.Add(SeabieDavyBones, wave.AnyOfColumn(0));
  wave.Add(SeabieMobidus, Recipe::AnyOf(wave.MiddleOfFront()));
}

void AnglerScubaMermei(Recipe& wave) {
  wave.Add(SeabieMermei, wave.AnyOfColumn(0));
  wave.Add(SeabieScuba, wave.AnyOfColumn(1));
  wave.Add(SeabieAnglerPuff, Recipe::AnyOf(wave.MiddleOfFront()));
}

void PtahIsetThoth(Recipe& wave) {
  wave.AddWorldEnemies(wave.Front());
  wave.Add(EggyPtah, wave.AnyOfColumn(0));
  Plates middle = wave.Column(1);
  const Plate& besideThoth = Recipe::AnyOf(middle);
  wave.Add(EggyIset, besideThoth);
  std::erase(middle, &besideThoth);
  wave.Add(EggyThoth, Recipe::AnyOf(middle));
}

void MinatoIset(Recipe& wave) {
  wave.Add(EggyIset, wave.AnyOfColumn(0));
  wave.Add(EggyMinato, wave.AnyOfColumn(1));
}

void TefnutThothPtah(Recipe& wave) {
  const Plates& front = wave.Front();
  wave.Add(EggyTefnut, Random::Game().Int(0, 2) == 1 ? *front.back() : *front.front());
  wave.AddWorldEnemies({front.at(1), front.at(2)});
  wave.Add(EggyPtah, wave.AnyOfColumn(0));
  wave.Add(EggyThoth, wave.AnyOfColumn(1));
}

struct BossRow {
  CardId boss;
  BossBadgeId badge;
  void (*compose)(Recipe&);
};
constexpr BossRow Bosses[] = {
    {MsiaBoss, BossBadgeId::Skorly, Skorly},
    {MsiaMusangKing, BossBadgeId::MusangKing, IbanNMusangKing},
    {MsiaHangTiger, BossBadgeId::HangTiger, HangTigerPuppetZai},
    {HawaiiDrumFlamer, BossBadgeId::Baddump, BaddumpAhiiKala},
    {HawaiiOilmon, BossBadgeId::Oilmon, KalaAhii},
    {HawaiiSurfmon, BossBadgeId::Surfmon, SurfmonRainne},
    {HawaiiLono, BossBadgeId::Lono, HondoBaddump},
    {SeabieSnipper, BossBadgeId::Snipper, MobidusKraggoSnipper},
    {SeabieAnglerPuff, BossBadgeId::AnglerPuff, AnglerSnipperMermei},
    {SeabieDavyBones, BossBadgeId::DavyBones, MobidusDavyBones},
    {SeabieScuba, BossBadgeId::Scuba, AnglerScubaMermei},
    {EggyPtah, BossBadgeId::Ptah, PtahIsetThoth},
    {EggyMinato, BossBadgeId::Minato, MinatoIset},
    {EggyTefnut, BossBadgeId::Tefnut, TefnutThothPtah},
};

}  // namespace

BossWave ComposeBossWave(CardId boss, const PlateController& plates, int worldId, int index) {
  for (const BossRow& row : Bosses) {
    if (row.boss != boss) continue;
    Recipe wave(plates, worldId, index);
    row.compose(wave);
    return {row.badge, std::move(wave.enemies)};
  }
  throw std::logic_error(ToName(boss) + " leads no boss wave");
}
