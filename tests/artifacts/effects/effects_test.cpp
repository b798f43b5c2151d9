/*
 * Checks artifacts against their own texts. A table names, for an artifact and a board, the
 * numbers of the battle that should move and by what multiple of the figure in the text; the
 * numbers it leaves out must stay as they were. The first test takes all numbers without the
 * artifact, then compares them after it is added, in a new battle, under a level cap and after its
 * removal. Measuring disturbs the battle, as it hurts enemies, empties the draws and raises card
 * events, so Measure reads stats before it plays the reactions. The later tests cover what changes
 * while cards, scenes and levels do.
 */
#include <malloc.h>

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_factory.h"
#include "board/card/card.h"
#include "board/plates/game_queue.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/player_deck.h"
#include "engine/base/format.h"
#include "modes/ad_dog/ads_reward.h"
#include "records/ids/card_ids.h"
#include "scenes/battle/battle_scene.h"
#include "scenes/board/battlefield.h"
#include "support/endless_run.h"
#include "tap/tap_controller.h"

namespace {

using enum ArtifactId;
// Two enums that share a name cannot both be opened in one scope. In a scope of its own the second
// one can, and the shared name is ambiguous only where it is used.
inline namespace cards {  // Both have an `Undefined`.
using enum CardId;
}

// The numbers of a battle, by how an artifact's figure changes them.
enum What {
  // In percent. The first four are those of each own card.
  Attack,
  Health,
  CritDamage,
  CritChance,
  // From here on a number belongs to the whole battle and is kept under plate 0, except
  // EnemyAttack and EnemyHealth, which are kept by enemy plate. The order of the names matters:
  // Expect compares them with BossSeconds and Charges to choose between percent and sum, and to
  // pick the tolerance.
  TapDamage,
  TapCritDamage,
  TapCritChance,
  EnemyAttack,
  EnemyHealth,
  Brains,
  AdBrains,
  LevelPrice,
  PrestigeIdeas,
  // By so many.
  BossSeconds,
  RefillSeconds,
  HandLimit,
  SavedDraws,
  // What a boss brings, in percent of the ordinary gain. With `plus` at 4900 and a figure of 10, a
  // plain 100 should become 5010.
  BossBrainsPercent,
  SplashPercent,
  // By so many in a hundred stacks or skills of the first card.
  Charges,
  Oil,
  Whirlpools,
  Refills,
};
using Numbers = std::map<std::pair<What, int>, double>;  // With the plate, where there is one for each.

// One expected change, of `times` * figure + `plus`. With a figure of 20 and `times` at 2, an
// attack of 100 should become 140, while a hand limit, which is not in percent, would grow by 40.
struct Change {
  What what;
  double times = 1;
  std::vector<int> plates{};  // Empty: all.
  double plus = 0;            // What the text says in words.
};

// The card at index i stands on plate i, so the plates in a Change are places in these lists. A
// case that names only its own cards keeps this enemy and this hand.
struct Board {
  Deck own, enemies{NeuPizzaBoy}, hand{MsiaIban, MsiaAngpauBoy, EggyEggyBoi};
};

// An empty `changes` claims that the artifact does nothing on this board, which is how the
// conditions of an artifact are tested from their other side.
struct Case {
  ArtifactId id;
  std::vector<Change> changes;
  // The table's plate numbers rely on this order. The two equal cards stand on plates 4 and 5, for
  // instance, which is why AddSkorDamageBasedOnAmount counts twice there and once elsewhere.
  Board board = {{FrdGrabDriver, SeabieSwordfish, MsiaKerisGor, EggyShap, NeuPizzaBoy, NeuPizzaBoy, SeabieFishman,
                  HawaiiAenjinearShield}};
};

// Together they hold the eight plates of the default board, each once.
const std::vector<int> Front = {0, 3, 6, 7}, Back = {1, 2, 4, 5};
const Board Neighbours{{FrdGrabDriver, FrdNerd, FrdMonk, FrdHeadmaster}};
const Board TwoEnemies{{SeabieSwordfish, MsiaKerisGor}, {MsiaKerisGor, NeuPizzaBoy}};

// All are played in stage 3, with a second artifact of Hawaii.
const Case Cases[] = {
    {TapBoostForNewbie, {{TapDamage}, {TapCritDamage}}},
    {TapEnable, {}},
    {RubbishArtifact, {}},
    {AddSkorHP, {{Health}}},
    {AddSkorDamage, {{Attack}}},
    {AddPrestigeReward, {{PrestigeIdeas}}},
    {AddCardsMaxInHand, {{HandLimit}}},
    {AddDeckMaximumPendingDraw, {{SavedDraws}}},
    {AddDeckRefreshSpeed, {{RefillSeconds, -1}}},
    {AddAdsGold, {{AdBrains}}},
    {AddTapDamage, {{TapDamage}}},
    {AddTapCritDamage, {{TapCritDamage}}},
    {AddTapCritChance, {{TapCritChance}}},
    {AddSkorCritDamage, {{CritDamage}}},
    {AddSkorCritChance, {{CritChance}}},
    {SubtractEnemyHP, {{EnemyHealth, -1}}},
    {SubtractEnemyAttack, {{EnemyAttack, -1}}},
    {AddBossTimer, {{BossSeconds}}},
    {AddAllBrainsGain, {{Brains}, {AdBrains}, {.what = BossBrainsPercent, .plus = 4900}}},
    {AddSkorBrainsGain, {{Brains}}},
    {AddSkorBossBrainsGain, {{.what = BossBrainsPercent, .plus = 4900}}},
    {AddBrainGainSameUpgradeCost, {{Brains}, {.what = BossBrainsPercent, .plus = 4900}}},
    {DecreaseBrainRequiredLvlUp, {{LevelPrice, -1}}},
    {AddTapDamageAndCriticalDamage, {{TapDamage}, {TapCritDamage}}},
    {PizzaBoostAttack, {{Attack}}},
    {PizzaBoostHealth, {{Health}}},
    {PizzaBoostTap, {{TapDamage}}},
    {PizzaBoostLilEvery, {{Attack}, {Health}, {TapDamage}}},

    {AddTapDamageByStageId, {{TapDamage, 3}}},
    {AddSkorHPByStageId, {{Health, 3}}},
    {AddBrainGainByStageId, {{Brains, 3}}},
    {AddSkorHPByArtifactOwned, {{Health, 2}}},
    {AddBrainGainByArtifactOwned, {{Brains, 2}}},
    {AddTapDamageForEachArtifact, {{TapDamage, 2}}},
    {HawaiiAddTapDmgForEachHawaiiArtifact, {{TapDamage, 2}}},

    {AddTapDamageForEachFriend, {{TapDamage, 4}}},
    {OverhelmTapDamage, {{TapDamage, 7}}},
    {OverhelmTapDamage, {}, {{FrdChef}, {FrdChef, FrdChef}}},
    {LautAddTapDamageByCount, {{TapDamage, 2}}, {{MsiaIban, FrdChef, MsiaAngpauBoy}}},
    {HawaiiAddTapDmgAndCritDmgForSkorvinCount, {{TapDamage}, {TapCritDamage}}},
    {SeabieAddBrainGainByNeutralCount, {{Brains}}},
    {SeabieAddTapDamageByEachWaterAquatic, {{TapDamage, 2}}},
    {SeabieAddTapCriticalByAquaticFriend, {{TapCritDamage}}},
    {EggyAddTapDamageForEachMummy, {{TapDamage}}},
    {AddSkorHPIfMoreThan, {{Health}}, {Deck(5, NeuPizzaBoy)}},
    {AddSkorHPIfMoreThan, {}, Neighbours},
    {AddSkorDamageIfMoreThan, {{Attack}}},
    {AddSkorHPIf4DiffFactionFren, {{Health}}},
    {AddSkorHPIf4DiffFactionFren, {}, Neighbours},
    {AddSkorDamageIf4DiffFactionFren, {{Attack}}},
    {AddHealthIf3SameFactionFriend, {{Health}}, Neighbours},
    {AddHealthIf3SameFactionFriend, {}, {{SeabieScuba, SeabieSnipper, SeabieDavyBonesGhost}}},
    {AddAttackIf3SameFactionFriend, {{Attack}}, Neighbours},
    {SeabieAddAttackAllWaterAquatic, {{Attack}}, {{SeabiePirateDude, FrdGardener}}},
    {SeabieAddAttackAllWaterAquatic, {}},

    {AddSkorDamageIfNoHandCount, {{Attack}}, {.own = {FrdChef}, .hand = {}}},
    {AddSkorDamageIfNoHandCount, {}},
    {LautAddSkorHpByHandCount, {{Health, 2}}},
    {LautAddSkorDamageByHandCount, {{Attack, 2}}},
    {LautAddTapDamageByHandCount, {{TapDamage, 2}}},
    {EggyAddTapCriticalDamageForEggyHand, {{TapCritDamage}}},

    {AddSkorHPAtFrontline, {{Health, 1, Front}}},
    {AddSkorDamageAtFrontline, {{Attack, 1, Front}}},
    {AddSkorHPAtBackline, {{Health, 1, Back}}},
    {AddSkorDamageAtBackline, {{Attack, 1, Back}}},
    {AddSkorDamageBasedOnAmount, {{Attack, 2, {4, 5}}, {Attack, 1, {0, 1, 2, 3, 6, 7}}}},
    {LautAddAttackHealthByEachFood, {{Attack, 2}, {Health, 2}}},

    {AddEpicSkorDamagaHP, {{Attack, 1, {0, 3}}, {Health, 1, {0, 3}}}},
    {AddEpicSkorDamagaHP, {{Attack, 3, {0, 1, 2}}, {Health, 3, {0, 1, 2}}}, Neighbours},
    {AddLegendarySkorHPEachNeutral, {{Attack, 1, {1}}, {Health, 1, {1}}}},
    {AddLegendarySkorHPEachNeutral, {{Health, 1, {3}}}, Neighbours},
    {AddZhuangBiSkorDamagaIfOnlyOne, {{Attack, 1, {2}}, {Health, 1, {2}}}},
    {AddZhuangBiSkorDamagaIfOnlyOne, {{Attack, 1, {1}}}, TwoEnemies},
    {AddAssassinDamageDoubleAtt, {{Attack, 2, {1}}}},
    {AddAssassinDamageDoubleAtt, {{Attack, 1, {0}}}, TwoEnemies},
    {AddAssassinDamageCritChance, {{CritDamage, 1, {1}}, {CritChance, 0, {1}, 100}}},
    {AddAssassinDamageCritChance, {{CritDamage, 1, {0}}}, {{SeabieSwordfish}, {}}},
    {HawaiiAddFireHealthIfNoWater, {{Health, 1, {0, 7}}}},
    {HawaiiAddFireAttackIfNoWater, {{Attack, 2, {0}}}, Neighbours},
    {HawaiiAddWaterHealth, {{Health, 1, {1, 6}}}},
    {HawaiiAddWaterAttack, {{Attack, 1, {1, 6}}}},
    {EggyAddMummyHealth, {{Health, 1, {3}}}},
    {EggyAddMummyAttack, {{Attack, 1, {3}}}},
    {EggyAddNonMummyDamageForEachMummy, {{Attack, 2, {0}}}, {{FrdChef, EggyShap, EggyMummyLvOne}}},
    {EggyAddNonMummyEggyStatIfNoMummy, {{Attack, 1, {0}}, {Health, 1, {0}}}, {{EggyMinato, FrdChef}}},
    {EggyAddNonMummyEggyStatIfNoMummy, {}, {{EggyMinato, EggyShap}}},
    {EggyAddSummonAttackHealth, {{Attack, 1, {7}}, {Health, 1, {7}}}},

    {DoubleSkill, {{Charges}}, {{FrdChef}}},
    {LautAdditionalPassive, {{Charges}}, {{MsiaIban}}},
    {LautAdditionalPassive, {}, {{FrdChef}}},
    {LautAutoDamageAll, {{SplashPercent}}, {{MsiaIban}}},
    {HawaiiSpawnOilWhenStackFireHawaii, {{Oil}}, {{HawaiiFlamemon}, {}}},
    {SeabieSpawnWhirlpoolStackSeabie, {{Whirlpools}}, {{SeabieScuba}, {}}},
    {SeabieNonWaterNeutralStackDrawCard, {{Refills}}, {{SeabiePirateDude}}},
    {SeabieNonWaterNeutralStackDrawCard, {}, {{SeabieFishman}}},
    {SeabieWaterAquaticAdditionalPassive, {{Charges}}, {{SeabieSnipper}}},
};

// As the player reads it.
double FigureInText(ArtifactId id, int level) {
  // The offset of "{0}" in the raw text is also where the number begins in the filled one, as long
  // as nothing before it is filled in. "Gain {0}% more" gives 5, and reading "Gain 20% more" from
  // there yields 20, since stod stops at the percent sign. A text without "{0}" makes substr
  // throw, which fails the test.
  const ArtifactFactory& factory = ArtifactFactory::Instance();
  const size_t place = factory.GetArtifactDetail(id)->GetLocalizedDetailsFullText().find("{0}");
  return std::stod(factory.Describe(id, level).substr(place));
}

class ArtifactEffects : public EndlessRun {
 protected:
  static PlateController& Own() { return Mode().GetPlayerPlateController(); }
  static PlateController& Enemies() { return Mode().GetEnemyPlateController(); }
  static DrawLimit& Draws() { return *Mode().Parts().drawLimit; }

  // Cards are created by row and column, so the plate is asked for both, and the tables can speak
  // of plate ids alone.
  static void Put(CardPlayerController& side, CardId id, int plateId) {
    const Plate& plate = side.PlateController().GetPlate(plateId);
    side.CreateCardToBoard({id, plate.RowId(), plate.ColumnId(), 1}, 1, 1, 0);
  }

  // Everybody stands, and nobody acts.
  void SetUpBattle(const Board& board) {
    Enter();
    Hand().ResetSpawner();
    Mode().SetActionReady(false);
    Mode().SetIndex(14);
    for (int plate = 0; const CardId id : board.own) Put(Hand(), id, plate++);
    for (int plate = 0; const CardId id : board.enemies) Put(*Mode().Parts().enemy, id, plate++);
    Hand().ForceDraw(board.hand);
    // Leaves the placed and drawn cards time to settle before anything is measured.
    Run(2.5f);
  }

  // Derives the whole time from one short step: if 0.01 seconds move the progress by 0.002, a
  // refill takes 5 seconds. Counting is on for that step only, and the count is left at zero.
  static double RefillTime() {
    constexpr float Moment = 0.01f;
    Draws().SetCurrentCount(0);
    Draws().SetCounting(true);
    const double before = Draws().Progress();
    Draws().Update(Moment);
    Draws().SetCounting(false);
    return Moment / (Draws().Progress() - before);
  }

  // Raises the stack and skill events of the first card `rolls` times and notes in percent how
  // often something came of it. Plate 0 must hold a card.
  static void MeasureReactions(Numbers& numbers, int rolls) {
    Card& card = *Own().GetPlate(0).Target();
    // The entry is made even when nothing happened, so a reaction that never comes is recorded as
    // 0 and can be compared.
    const auto count = [&](What what, bool hasHappened) { numbers[{what, 0}] += hasHappened * 100.0 / rolls; };
    const auto lies = [](GameTagId tag) {
      return std::ranges::any_of(Enemies().ActivePlates(), [=](const Plate* plate) { return plate->HasTag(tag); });
    };
    for (int roll = 0; roll < rolls; ++roll) {
      // With no draws saved, CanDraw turns true only if this roll's events brought one.
      Draws().SetCurrentCount(0);
      // Full health again, so that damage does not add up over thousands of rolls and kill the
      // enemy.
      if (!Enemies().IsEmpty()) Enemies().GetPlate(0).Target()->SetHealthPercent(1);
      Hand().CardStacked.Raise(card);
      Hand().CardPassiveStarted.Raise(card);
      const bool isCharged = card.Passive() && card.Passive()->HasPassivesLeft();
      count(Charges, isCharged);
      count(Oil, lies(GameTagId::Oily));
      count(Whirlpools, lies(GameTagId::Whirlpool));
      count(Refills, Draws().CanDraw());
      // A charge that stayed would be counted again in the rolls after it.
      if (isCharged) card.Passive()->AddPassive(-1);
      // Moves the queue on by a long step between rolls. Oil or a whirlpool still lying on a plate
      // would count for the next roll too.
      GameQueue::Instance()->Update(20);
    }
  }

  // The damage that a started skill does to the first enemy, in percent of the card's attack: 30
  // lost at an attack of 200 is 15. The enemy is healed first, so only this hit is seen.
  static double Splash() {
    if (Enemies().IsEmpty()) return 0;
    Card &card = *Own().GetPlate(0).Target(), &enemy = *Enemies().GetPlate(0).Target();
    enemy.SetHealthPercent(1);
    Hand().CardPassiveStarted.Raise(card);
    const NumberValueMag& health = enemy.Stats().health;
    return 100 * (health.MaxValue() - health.CurrentValue()).ToDouble() /
           card.Stats().Attack().CurrentValue().ToDouble();
  }

  static Numbers Measure(int rolls) {
    // Without this, attack would also grow by the levels owned, which the texts of the artifacts
    // do not mention.
    Mode().DisableArtifactBonus();  // What any level of any artifact adds.
    const TapController& tap = *Mode().Parts().tap;
    const double brains = Mode().GetTotalBrainsGainAdditive();
    const auto& adBrains = Artifacts().GetGameController<AdsReward>()->AdsBrainsGainBonus;
    Numbers numbers;
    // Two values are measured on top of a base, because a percentage of a bonus of 0 would show
    // nothing. A figure of 50 takes AdBrains from 100 to 150 and PrestigeIdeas from a million to
    // one and a half. The list is evaluated from top to bottom, so RefillTime has emptied the
    // draws before Splash raises its event.
    for (const auto& [what, value] : std::initializer_list<std::pair<What, double>>{
             {TapDamage, tap.CurrentTapDamage().ToDouble()},
             {TapCritDamage, tap.CurrentTapCritDamage()},
             {TapCritChance, tap.CurrentTapCritChance()},
             {Brains, brains},
             {BossBrainsPercent, 100 * Mode().GetTotalBossBrainsGainAdditive() / brains},
             {AdBrains, 100 + adBrains.AdditiveBonus()},
             {LevelPrice, Mode().TargetValue().ToDouble()},
             {PrestigeIdeas, 1e6 + Mode().CurrentReward().ExtraOf(1'000'000)},
             {BossSeconds, Mode().CurrentBossDuration()},
             {RefillSeconds, RefillTime()},
             {HandLimit, Hand().MaxCardsInHand()},
             {SavedDraws, Draws().AdditionMax()},
             {SplashPercent, Splash()}}) {
      numbers[{what, 0}] = value;
    }
    for (const Plate* plate : Own().GetOccupiedPlates()) {
      const CardGameStats& stats = plate->Target()->Stats();
      numbers[{Attack, plate->Id()}] = stats.Attack().CurrentValue().ToDouble();
      numbers[{Health, plate->Id()}] = stats.health.MaxValue().ToDouble();
      numbers[{CritDamage, plate->Id()}] = stats.damageKit.critDamage.CurrentValue();
      numbers[{CritChance, plate->Id()}] = stats.damageKit.critChance.CurrentValue();
    }
    for (const Plate* plate : Enemies().GetOccupiedPlates()) {
      numbers[{EnemyAttack, plate->Id()}] = plate->Target()->Stats().Attack().CurrentValue().ToDouble();
      numbers[{EnemyHealth, plate->Id()}] = plate->Target()->Stats().health.MaxValue().ToDouble();
    }
    // Last, since its events change the battle that the lines above have read.
    MeasureReactions(numbers, rolls);
    return numbers;
  }

  static void Expect(const char* when, const Numbers& plain, const std::vector<Change>& changes, double figure) {
    // Only the first change is looked at, so a case about a chance must name it first.
    const bool isChance = !changes.empty() && changes.front().what >= Charges;
    // A chance needs many rolls to come near its true value. For the rest 50 are enough to show
    // that no reaction appeared: a single hit among 50 already counts as 2 percent, far beyond the
    // tolerance of 0.6.
    const Numbers found = Measure(isChance ? 20000 : 50);
    // Goes through all plain numbers, not just the changed ones, which is what proves that nothing
    // else moved. `expected` is a copy and may be altered.
    for (auto [key, expected] : plain) {
      const auto [what, plate] = key;
      for (const Change& change : changes) {
        if (change.what != what || (!change.plates.empty() && std::ranges::count(change.plates, plate) == 0)) continue;
        const double amount = change.times * figure + change.plus;
        // A level price of 200 with `times` at -1 and a figure of 10 should become 180, while a
        // refill of 5 seconds with a figure of 1 should become 4. Several changes that fit the
        // same number are applied one after the other.
        expected = what < BossSeconds ? expected * (1 + amount / 100) : expected + amount;
      }
      // Chances scatter, and the refill time comes from a tiny step, so both get a fixed margin.
      // The others get one part in ten thousand, which leaves no margin at all where 0 is
      // expected.
      const double tolerance = what >= Charges ? 0.6 : what == RefillSeconds ? 0.01 : 1e-4 * std::abs(expected);
      EXPECT_NEAR(found.at(key), expected, tolerance) << when << ": number " << what << " of plate " << plate;
    }
  }
};

TEST_F(ArtifactEffects, EachChangesWhatItsTextSaysAndNothingElse) {
  // Owned at level 0, it counts for artifacts that count what is owned, which is why their cases
  // say 2, but it must not change a number itself.
  constexpr ArtifactId Second = HawaiiAddWaterHealth;
  constexpr int Cap = 2;
  std::set<ArtifactId> tried;
  for (const Case& c : Cases) {
    SCOPED_TRACE(ToName(c.id));
    tried.insert(c.id);
    SetUpBattle(c.board);
    // Stays the yardstick for the whole case, also after the battle is set up again, because the
    // board is the same.
    const Numbers plain = Measure(50);

    Artifacts().AddArtifact(c.id, 1);
    if (c.id != Second) Artifacts().AddArtifact(Second, 0);
    Expect("crafted during the battle", plain, c.changes, FigureInText(c.id, 1));

    // One level above the cap, so that the cap has something to cut. An artifact whose highest
    // level is lower keeps that level, and the smaller of the two is expected below.
    const int level = std::min(Cap + 1, ArtifactFactory::Instance().GetArtifactMaxLevel(c.id));
    Artifacts().AddArtifact(c.id, level);
    SetUpBattle(c.board);
    Expect("in the next battle", plain, c.changes, FigureInText(c.id, level));
    Artifacts().SetLevelCap(Cap);
    Expect("under a cap", plain, c.changes, FigureInText(c.id, std::min(level, Cap)));

    Artifacts().RemoveArtifact(c.id);
    Artifacts().RemoveArtifact(Second);
    // A card that becomes ready after the removal must not bring the effect back.
    Own().CardReady(Own().GetPlate(0));
    Expect("salvaged", plain, {}, 0);
  }
  // A new artifact without a row in the table fails here.
  for (const ArtifactId id : ArtifactFactory::Instance().ArtifactKeyList()) {
    EXPECT_TRUE(tried.contains(id)) << ToName(id) << " lacks its case";
  }
}

TEST_F(ArtifactEffects, FollowCardsThatLeave) {
  // `timesBefore` and `timesAfter` are multiples of the figure in the text, for the first card,
  // while the last card lives and after it has died.
  const struct {
    const char* name;
    ArtifactId id;
    Deck own;  // The last one dies.
    double timesBefore, timesAfter;
  } cases[] = {
      {"one copy is left", AddSkorDamageBasedOnAmount, {NeuPizzaBoy, NeuPizzaBoy}, 2, 1},
      {"no longer three epics", AddEpicSkorDamagaHP, {FrdNerd, FrdMonk, FrdLouSai}, 3, 1},
      {"the water is gone", HawaiiAddFireAttackIfNoWater, {HawaiiFlamemon, HawaiiSurfboi}, 1, 2},
      {"some water stays", HawaiiAddFireAttackIfNoWater, {HawaiiFlamemon, HawaiiSurfboi, HawaiiSurfboi}, 1, 1},
      {"the mummy is gone", EggyAddNonMummyEggyStatIfNoMummy, {EggyMinato, EggyMummyLvOne}, 0, 1},
      {"four cards are too few", AddSkorDamageIfMoreThan, Deck(5, NeuPizzaBoy), 1, 0},
      {"friends are counted only when a card comes", AddAttackIf3SameFactionFriend, {FrdNerd, FrdMonk, FrdChef}, 1, 1},
  };
  // Artifacts may add to the whole side or to a single plate, so both are multiplied into one
  // value: 50 for the side and 20 for the plate give 1.5 * 120 = 180.
  const auto buffOfFirst = [] {
    const double ofSide = 1 + Hand().SkorDamageBonus.AdditiveBonus() / 100;
    return ofSide * (100 + Own().GetPlate(0).plateBuffs.GetAdditiveBonus(CardBuffType::Attack));
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SetUpBattle({c.own});
    const double plain = buffOfFirst();
    Artifacts().AddArtifact(c.id, 1);
    // Dividing by the plain value leaves only the artifact's share. With a figure of 20, the first
    // case expects 1.4 here and 1.2 after the death.
    EXPECT_NEAR(buffOfFirst() / plain, 1 + c.timesBefore * FigureInText(c.id, 1) / 100, 1e-6);
    Own().GetOccupiedPlates().back()->Target()->KillThis(true);
    const double with = buffOfFirst();
    // The artifact is removed to get a new plain value, as the death itself may have changed the
    // earlier one.
    Artifacts().RemoveArtifact(c.id);
    EXPECT_NEAR(with / buffOfFirst(), 1 + c.timesAfter * FigureInText(c.id, 1) / 100, 1e-6);
  }
}

TEST_F(ArtifactEffects, ACardsBuffDoesNotStayOnItsPlate) {
  Artifacts().AddArtifact(HawaiiAddWaterAttack, 1);
  SetUpBattle({{HawaiiSurfboi}});
  // The newcomer is not of the kind that the artifact strengthens, so a buff left on the plate
  // would show as more than 0.
  Put(Hand(), NeuPizzaBoy, 0);
  Run(2);
  EXPECT_EQ(Own().GetPlate(0).plateBuffs.GetAdditiveBonus(CardBuffType::Attack), 0);
}

TEST_F(ArtifactEffects, ACardOnTheBoardIsOfTheFactionThatItCarries) {
  SetUpBattle({{NeuPizzaBoy}});
  Plate& plate = Own().GetPlate(0);
  // The id stays that of a neutral card and only the carried faction changes, so the artifact must
  // go by the card on the board and not by its id. This comes before the artifact is added, which
  // then finds the new faction.
  plate.Target()->InitIdentity(NeuPizzaBoy, CardFaction::Eggy, plate.Target()->Role());
  Artifacts().AddArtifact(EggyAddNonMummyEggyStatIfNoMummy, 1);
  EXPECT_GT(plate.plateBuffs.GetAdditiveBonus(CardBuffType::Attack), 0);
}

TEST_F(ArtifactEffects, ABattleCapsTheLevelsAndEveryLevelAddsDamage) {
  Artifacts().AddArtifact(AddSkorHP, 30);
  const BattleFields fields{.scene = {.autoCardsAtFirst = 0, .artifactsLevelCap = 20}};
  app.world.ReplaceScene([&](Node& root) { BuildBattle<GameplayPVE>(root, fields); }, {});
  Run(0.1f);
  GameplayPVE& mode = *GameplayPVE::Instance();
  // Level 30 is owned, but the scene caps at 20, so the text's figure for 20 is expected.
  EXPECT_DOUBLE_EQ(mode.Parts().hand->SkorHPBonus.AdditiveBonus(), FigureInText(AddSkorHP, 20));

  Enter();
  Artifacts().AddArtifact(RubbishArtifact, 5);
  Press("Level *");
  Run(1);
  // The 30 levels of the first artifact and the 5 of this one make 35. Even an artifact whose case
  // expects no change adds its levels to the damage.
  EXPECT_TRUE(Sees(Format("+{0}% ATK", 35 * ArtifactFactory::Instance().BonusDamagePerLevel())));
}

TEST_F(ArtifactEffects, AThousandBattlesLeaveNothingBehind) {
  for (const ArtifactId id : ArtifactFactory::Instance().ArtifactKeyList()) Artifacts().AddArtifact(id, 1);
  const auto healthBonusAfter = [&](int battles) {
    for (int i = 0; i < battles; ++i) {
      app.world.ReplaceScene(
          [](Node& scene) {
            const Battlefield field = BuildBattlefield(scene, {.brainsCollector = scene.Add<BulkCollector>()});
            // Each round hands the same artifacts the enemy and hand of a new scene, so whatever
            // stays tied to the old ones would pile up.
            Artifacts().InitController({field.enemy, field.hand});
          },
          {});
      Artifacts().ApplyArtifacts();
    }
    return Artifacts().GetGameController<HandController>()->SkorHPBonus.AdditiveBonus();
  };
  // Twenty battles come first, so that memory taken once and kept is already in the count below.
  const double first = healthBonusAfter(20);
  const size_t bytes = mallinfo2().uordblks;
  // This call plays the thousand battles, so it has to stand between the two memory readings. A
  // bonus applied twice would make the sum differ from the first.
  EXPECT_EQ(healthBonusAfter(1000), first);
  EXPECT_LT(mallinfo2().uordblks, bytes + 50'000) << "one subscription a battle would be more";
}

}  // namespace
