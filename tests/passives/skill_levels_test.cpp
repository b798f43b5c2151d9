// Every level of every skill, in battles that give each of them its chance.
#include "board/plates/game_tag_effects.h"
#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

using enum CardId;

struct Situation {
  int casterPlate;
  float casterHealth;
  std::vector<CardId> mates;  // On the first free plates, all hurt.
  float enemyHealth;          // In thousands.
  int casts = 6;
};

const Situation Situations[] = {
    {3, 0.55f, {MsiaPuppetZai, HawaiiFlamemon, SeabieAnglerPuff, NeuPizzaBoy, FrdEngineer}, 100},
    {1, 0.1f, {FrdEngineer, FrdEngineer}, 0.01f},
    {3, 1, {EggyScarabMelee, FrdEngineer, FrdEngineer, FrdEngineer, FrdEngineer, FrdEngineer, FrdEngineer}, 0.01f},
    {3, 1, {MsiaPuppetZai, MsiaPuppetZai, MsiaPuppetZai}, 2, 30},
};

// All that can be told about the two sides, in numbers.
using Course = std::vector<double>;

void Note(const PlateController& side, Course& course) {
  for (const Plate* plate : side.ActivePlates()) {
    for (const GameTagId tag : {GameTagId::Oily, GameTagId::BigOil, GameTagId::Void, GameTagId::Whirlpool}) {
      course.push_back(plate->HasTag(tag));
    }
    const Card* card = plate->Target();
    if (!card) continue;
    const CardGameStats& stats = card->Stats();
    course.insert(course.end(), {SkillBattle::HealthOf(*card), SkillBattle::MaxHealthOf(*card),
                                 SkillBattle::AttackOf(*card), stats.attackTime.CurrentValue(),
                                 stats.damageKit.critChance.CurrentValue(), stats.damageKit.critDamage.CurrentValue()});
    course.push_back(card->IsImmune());
    course.push_back(card->ImmortalCharge());
    course.push_back(card->Passive() && card->Passive()->HasPassivesLeft());
  }
}

// Three enemies on oil, one of them in a whirlpool, and a blow on each card of the own side.
void Provoke(SkillBattle& battle, float enemyHealth) {
  for (const int id : {2, 3, 6}) {
    Plate& plate = battle.Enemies().GetPlate(id);
    if (!plate.IsEmpty()) continue;
    battle.AddEnemy(id).Stats().health = NumberValueMag(Number(1000 * enemyHealth));
    GameTagEffects::ApplyOil(60, {&plate});
    if (id == 2) GameTagEffects::ApplyWhirlpool({&plate}, DamageVariety::Skill, nullptr, Number(0), 60);
  }
  for (Plate* plate : battle.Own().ActivePlates()) {
    DamageInfo blow{Number(10)};
    plate->Damage(blow, DamageVariety::NormalAttack, &battle.Enemies().GetPlate(3));
  }
}

Course Play(CardId id, int level, const Situation& situation) {
  SkillBattle battle;
  Card& caster = battle.AddOwn(id, situation.casterPlate, situation.casterHealth);
  caster.SetPassiveLevel(level);
  caster.Stats().damageKit.critChance = ValueMag(50);
  for (const CardId mate : situation.mates) battle.AddOwn(mate, battle.Own().GetEmptyPlates().front()->Id(), 0.2f);
  const Plate& own = *caster.CurrentPlate();
  Course course;
  const auto watch = [&](int looks) {
    for (int look = 0; look < looks; ++look) {
      battle.Run(0.35f);
      Note(battle.Own(), course);
      Note(battle.Enemies(), course);
    }
  };
  for (int cast = 0; cast < situation.casts; ++cast) {
    Provoke(battle, situation.enemyHealth);
    if (Card* card = own.Target()) card->AddPassive(1);
    watch(8);
  }
  if (Card* card = own.Target()) card->KillThis(false);
  watch(16);
  return course;
}

// An extra that begins a level too early or too late leaves one of the levels without anything new.
TEST(SkillLevels, EachBringsSomethingNew) {
  ASSERT_EQ(Play(FrdRichman, 1, Situations[0]), Play(FrdRichman, 1, Situations[0])) << "chance alone changes nothing";
  for (const CardDataPair& row : CardFactory::Instance().CardDataPairDict()) {
    for (const CardUpgradeData& step : row.stats.upgrade.data) {
      if (step.type != CardUpgradeType::PassiveLevel) continue;
      const int level = static_cast<int>(step.value);
      const auto differs = [&](const Situation& s) { return Play(row.key, level - 1, s) != Play(row.key, level, s); };
      EXPECT_TRUE(std::ranges::any_of(Situations, differs)) << ToName(row.key) << " at level " << level;
    }
  }
}

}  // namespace
