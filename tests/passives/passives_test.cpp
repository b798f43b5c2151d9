/*
 * Checks what the passive skills have in common: when they start, how charges are spent, what
 * remains when cards die in the middle of a skill, and whether texts and clips fit the code. The
 * closing tests take single skills, those of the fisherman, the gardener and the driver. Card
 * objects are used again for newcomers on a plate, so several tests kill a card at an awkward
 * moment and look at its successor. Tests about tables keep a TableComplaints object alive while
 * they work and read the collected lines afterwards.
 */
#include <gmock/gmock.h>

#include "board/card/card_maker.h"
#include "board/card/card_skill_texts.h"
#include "board/card/skill_clips.h"
#include "core/texts/wx_localization.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

// The GrabDriver's skill comes every 12 seconds.
TEST(CardPassive, StartsByItsTimeAndChance) {
  // The first cast falls between 1.6 and 2 seconds and the next one 12 seconds later, so 13
  // seconds still show one cast and 16 show two.
  const struct {
    const char* name;
    float chance;
    float seconds;
    int casts;
  } cases[] = {
      {"it has to wait", 100, 1.6f, 0},
      {"but most of the first wait has passed already", 100, 2, 1},
      {"then it takes its full time", 100, 13, 1},
      {"and comes again", 100, 16, 2},
      {"never without a chance", 0, 30, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    int casts = 0;
    // Added before the card is placed, so that no start can be missed.
    battle.Hand().CardPassiveStarted.Add([&](Card&) { ++casts; });
    battle.AddOwn(CardId::FrdGrabDriver, 0).Stats().passiveChance = ValueMag(c.chance);
    battle.Run(c.seconds);
    EXPECT_EQ(casts, c.casts);
  }
}

// Quick and slow strikers, and one with several clips.
TEST(CardPassive, ComesAsOftenAsItsTextSays) {
  for (const CardId id : {CardId::FrdToothpicker, CardId::FrdNerd, CardId::MsiaKerisGor}) {
    SCOPED_TRACE(ToName(id));
    TestBattle battle;
    std::vector<double> casts;
    battle.Hand().CardPassiveStarted.Add([&](Card&) { casts.push_back(battle.app.world.Now()); });
    // Immunity for longer than the 200 seconds of the run keeps both cards alive, so the casts go
    // on to the end.
    battle.PutOwn(id, 0).SetImmunity(1000);
    battle.PutEnemy(CardId::NeuPizzaBoy, 0).SetImmunity(1000);
    battle.Run(200);
    // The average below divides by the number of gaps, one less than the casts, and needs enough
    // of them to mean something.
    ASSERT_GT(casts.size(), 5u);
    const std::string text = CardSkillTexts::DescribePeriod(id);
    // Takes the first number of the text; stod stops by itself at the first character that does
    // not belong to it.
    const double promised = std::stod(text.substr(text.find_first_of("0123456789")));
    // Six casts within 60 seconds, for example, are five gaps of 12 seconds.
    EXPECT_NEAR((casts.back() - casts.front()) / static_cast<double>(casts.size() - 1), promised, 0.8) << text;
  }
}

TEST(CardPassive, ChargesFireOneByOneAndWaitForSomethingToDo) {
  SkillBattle battle;
  int casts = 0;
  battle.Hand().CardPassiveStarted.Add([&](Card&) { ++casts; });
  Card& fisherman = battle.AddOwn(CardId::FrdFisherman, 0);
  // The count must stop at zero. If it fell to -1, the two charges added next would leave only
  // one.
  fisherman.AddPassive(-1);  // None to take.
  fisherman.AddPassive(2);
  battle.Run(5);
  EXPECT_EQ(casts, 0);
  Card& friendly = battle.AddOwn(CardId::NeuPizzaBoy, 3);
  // The friend is hurt anew each time, as the heal fills it up. The third round finds no charge
  // left, so the count stays at 2.
  for (int cast = 1; cast <= 3; ++cast) {
    friendly.SetHealthPercent(0.9f);
    battle.Run(2);
    EXPECT_EQ(casts, std::min(cast, 2));
  }
}

TEST(CardPassive, ABuffThatEndsLeavesTheNextCardAlone) {
  SkillBattle battle;
  Card& fisherman = battle.AddOwn(CardId::FrdFisherman, 0);
  fisherman.SetPassiveLevel(1);
  Card& hurt = battle.AddOwn(CardId::NeuPizzaBoy, 3, 0.1f);
  battle.Cast(fisherman);
  EXPECT_GT(SkillBattle::MaxHealthOf(hurt), 1000);
  hurt.KillThis(true);
  Card& next = battle.AddOwn(CardId::NeuPizzaBoy, 3);
  // The buff of the dead card is still running on the clock. When it ends it must take nothing
  // from the newcomer, whose 1000 health and 50 percent make exactly 1500.
  battle.Own().GetPlate(3).AddTargetBuff(CardBuffType::Health, 50);
  battle.Run(10);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(next), 1500, 1e-6);
}

// Gives its card away in the middle of its work.
class Quitter final : public CardPassive {
 public:
  Quitter(SkillBattle& battle, bool& isGone) : battle(battle), isGone(isGone) {
    InitData(CardFactory::Instance().GetBaseStats(CardId::FrdFisherman)->passive);
  }
  ~Quitter() override { isGone = true; }

  void OnPassiveConnect(int) override {
    // Kept before the kill, to compare it with the address of the successor.
    const Card* own = card;
    card->KillThis(true);
    EXPECT_EQ(&battle.AddOwn(CardId::FrdFisherman, 0), own);
    // Still inside the call: the successor has moved in, yet this object must not have been
    // destroyed.
    EXPECT_FALSE(isGone);
  }

 private:
  bool DoPassive() override { return StartPassive(); }
  std::string Describe(const std::string& format) const override { return format; }

  SkillBattle& battle;
  bool& isGone;
};

TEST(CardPassive, EndsItsWorkWhenItsCardIsTakenForAnother) {
  SkillBattle battle;
  bool isGone = false;
  Card& card = battle.AddOwn(CardId::FrdFisherman, 0);
  // Replaces the fisherman's own passive, so that the connect below reaches the Quitter through
  // the card, as it would in a game.
  card.InitPassive(std::make_unique<Quitter>(battle, isGone));
  card.OnPassiveConnect(1);
  EXPECT_TRUE(isGone);
}

// Both sides cast whatever there is, at any level, while cards come and go around them.
TEST(CardPassive, LeavesNothingBehindWhoeverDiesMeanwhile) {
  SkillBattle battle;
  const TableComplaints complaints;
  Random& random = Random::Game();
  CardPlayerController* const sides[] = {&battle.Hand(), &battle.Enemy()};
  const std::vector<CardDataPair>& cards = CardFactory::Instance().CardDataPairDict();
  // Fills an empty plate with a random card, or picks a fate for a card that is ready. Fates 0 and
  // 1 kill it in the two ways of KillThis and return at once; 2 and 3 lower its health and, like
  // the rest, still add a charge.
  const auto changeSomething = [&](CardPlayerController& side, const Plate& plate) {
    if (plate.IsEmpty()) {
      side.CreateCardToBoard({random.Pick(cards).key, plate.RowId(), plate.ColumnId(), 1}, 1, 1, random.Int(0, 4));
    } else if (plate.IsReady()) {
      Card& card = *plate.Target();
      const int fate = random.Int(0, 10);
      if (fate < 2) return card.KillThis(fate == 0);
      if (fate < 4) card.SetHealthPercent(fate == 2 ? 0.01f : 0.3f);
      card.AddPassive(1);
    }
  };
  for (int round = 0; round < 300; ++round) {
    for (CardPlayerController* side : sides) {
      for (const Plate* plate : side->PlateController().ActivePlates()) changeSomething(*side, *plate);
    }
    // Uneven steps let the next changes fall into the middle of running skills.
    battle.Run(random.Float(0.1f, 0.7f));
  }

  EXPECT_EQ(complaints.lines, std::vector<std::string>()) << "no skill reads beyond its row";
  // Creating is stopped on both sides before the first card is killed, so that no death can bring
  // a new card to either of them.
  for (CardPlayerController* side : sides) side->stopCreating = true;
  for (CardPlayerController* side : sides) {
    for (const Plate* plate : side->PlateController().GetOccupiedPlates()) {
      // Asked again for each plate, because an earlier kill may have emptied it meanwhile.
      if (Card* card = plate->Target()) card->KillThis(true);
    }
  }
  // Gives all buffs and tags the time to run out. Whatever is still on a plate then was added but
  // not taken back.
  battle.Run(30);
  for (CardPlayerController* side : sides) {
    for (const Plate* plate : side->PlateController().ActivePlates()) {
      for (int type = 0; type < ToInt(CardBuffType::Count); ++type) {
        EXPECT_NEAR(plate->plateBuffs.GetAdditiveBonus(static_cast<CardBuffType>(type)), 0, 1e-6);
        EXPECT_NEAR(plate->targetBuffs.GetAdditiveBonus(static_cast<CardBuffType>(type)), 0, 1e-6);
      }
      for (const GameTagId tag : {GameTagId::Oily, GameTagId::BigOil, GameTagId::Void, GameTagId::Whirlpool}) {
        EXPECT_FALSE(plate->HasTag(tag));
      }
    }
  }
}

// A text with a number that nobody fills in would show its braces.
TEST(CardPassive, EveryTextHasItsNumbers) {
  const TableComplaints complaints;
  for (const CardDataPair& row : CardFactory::Instance().CardDataPairDict()) {
    // Made without a battle, as the texts need only the card's data. Some cards have no passive
    // and are skipped.
    const auto passive = CardMaker::MakePassive(row.key);
    if (!passive) continue;
    SCOPED_TRACE(row.info.lkCharName);
    EXPECT_EQ(passive->GetPassiveDescription().find('{'), std::string::npos);
    for (const CardUpgradeData& step : row.stats.upgrade.data) {
      // Only these steps carry a text about the passive, and their value is the level that it
      // describes.
      if (step.type != CardUpgradeType::PassiveLevel) continue;
      const std::string& format = WxLocalization::GetValue("UpgradePassiveDesc/" + step.lkDescription);
      const std::string text = passive->GetPassiveUpgradeDescription(format, static_cast<int>(step.value));
      EXPECT_EQ(text.find('{'), std::string::npos) << text;
    }
  }
  EXPECT_EQ(complaints.lines, std::vector<std::string>()) << "no text reads beyond its row";
}

TEST(SkillClips, SendWhatTheSkillsWaitFor) {
  const TableComplaints complaints;
  CheckSkillClips();
  EXPECT_THAT(complaints.lines, testing::IsEmpty());

  // Builds a small clip set with two connects, the first always 1 and the second chosen by the
  // caller.
  const auto clips = [](const std::string& id) {
    return ClipSet::Parse(
        R"({"char_pass": {"tracks": [], "events": [{"at": 1, "id": 1}, {"at": 2, "id": )" + id + "}]}}", "clips");
  };
  // Three checks bring only two complaints: the gardener's skill does take 1 and 3, so the middle
  // one stays silent. An empty set lacks the row altogether.
  CheckSkillClips(CardId::FrdFisherman, clips("3"));
  CheckSkillClips(CardId::FrdGardener, clips("3"));
  CheckSkillClips(CardId::FrdGardener, ClipSet("clips"));
  EXPECT_THAT(
      complaints.lines,
      testing::ElementsAre(R"(clips/skills.json, 0: "connects" of FrdFisherman hold 1, 3, but its skill takes 1, 2)",
                           "clips/skills.json: has no row 1 for the skill of FrdGardener"));
}

TEST(Fisherman, HealsTheMostHurtCard) {
  const struct {
    const char* name;
    std::vector<float> health;
    int healed;
  } cases[] = {
      {"the lowest share of health wins", {0.5f, 0.2f, 1}, 1},
      {"a tie goes to the first plate", {0.25f, 0.25f, 1}, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& fisherman = battle.AddOwn(CardId::FrdFisherman, 7);
    std::vector<Card*> cards;
    for (size_t i = 0; i < c.health.size(); ++i) {
      cards.push_back(&battle.AddOwn(CardId::NeuPizzaBoy, static_cast<int>(i), c.health[i]));
    }
    battle.Cast(fisherman);
    for (size_t i = 0; i < cards.size(); ++i) {
      // The healed cards end at 900 and 950, below their maximum, so the full 700 can be seen.
      const double healed = static_cast<int>(i) == c.healed ? 700 : 0;
      EXPECT_NEAR(SkillBattle::HealthOf(*cards[i]), c.health[i] * 1000 + healed, 0.1);
    }
  }
}

TEST(Fisherman, SkillPointsCountAtOnce) {
  SkillBattle battle;
  Card& fisherman = battle.AddOwn(CardId::FrdFisherman, 7);
  Card& hurt = battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.1f);
  // The points are given to a passive that is already in play, and the next cast must heal 740
  // instead of 700.
  fisherman.Passive()->InitUpgradePointCurrent(CardUpgradePointsRuntime({0, 0, -1}));
  battle.Cast(fisherman);
  EXPECT_NEAR(SkillBattle::HealthOf(hurt), 100 + 740, 0.1);
}

// The wave runs from plate 3 to plate 1 and then back. The extra is 40 percent on the way there
// and 50 percent on the way back, and the card with half its health takes the plain 90 both times.
TEST(Gardener, TheWaveRunsFromFrontToBack) {
  SkillBattle battle;
  Card& gardener = battle.AddOwn(CardId::FrdGardener, 0);
  gardener.SetPassiveLevel(2);
  // One row: back, middle and front. The last one is too weak for the extra damage.
  for (const int plate : {1, 2, 3}) battle.AddEnemy(plate, plate == 3 ? 0.5f : 1);
  battle.Cast(gardener, 4);
  using Hits = std::vector<SkillBattle::Hit>;
  EXPECT_EQ(battle.hits, (Hits{{3, 90}, {2, 90 * 1.4}, {1, 90 * 1.4}, {1, 90 * 1.5}, {2, 90 * 1.5}, {3, 90}}));
}

// The raise has to come before the blow: 200 attack and 15 percent more are 230, which is what the
// enemy loses. The new charge goes to the other card and not to the driver himself, and the raise
// is gone nine seconds later.
TEST(GrabDriver, DrivesTheWholeSideOn) {
  SkillBattle battle;
  Card& driver = battle.AddOwn(CardId::FrdGrabDriver, 0);
  Card& neutral = battle.AddOwn(CardId::NeuPizzaBoy, 1);
  Card& other = battle.AddOwn(CardId::FrdFisherman, 2);
  Card& enemy = battle.AddEnemy(3);
  driver.SetPassiveLevel(2);
  driver.Passive()->InitUpgradePointCurrent(CardUpgradePointsRuntime(std::vector<int>(75, 3)));  // A sure charge.
  other.Stats().damageKit.attack = NumberValueMag(Number(200));
  battle.Cast(driver, 0.35f);
  EXPECT_NEAR(SkillBattle::AttackOf(neutral), 115, 0.1);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 230, 0.1);
  EXPECT_TRUE(other.Passive()->HasPassivesLeft());
  EXPECT_FALSE(driver.Passive()->HasPassivesLeft());
  battle.Run(9);
  EXPECT_NEAR(SkillBattle::AttackOf(neutral), 100, 0.1);
}

}  // namespace
