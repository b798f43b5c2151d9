// Rules that run through all sets of skills.
#include <gmock/gmock.h>

#include <regex>

#include "board/card/card_maker.h"
#include "core/texts/wx_localization.h"
#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

using enum CardId;

CardUpgradePointsRuntime PointsOn(size_t line, size_t count) {
  return CardUpgradePointsRuntime(std::vector<int>(count, static_cast<int>(line)));
}

// The skill's text and those of its levels.
std::string TextsOf(CardId id, const CardUpgradePointsRuntime& points) {
  const auto passive = CardMaker::MakePassive(id);
  passive->InitUpgradePointCurrent(points);
  std::string texts = passive->GetPassiveDescription();
  for (const CardUpgradeData& step : CardFactory::Instance().GetBaseStats(id)->upgrade.data) {
    if (step.type != CardUpgradeType::PassiveLevel) continue;
    const std::string& format = WxLocalization::GetValue("UpgradePassiveDesc/" + step.lkDescription);
    texts += " " + passive->GetPassiveUpgradeDescription(format, static_cast<int>(step.value));
  }
  return texts;
}

std::vector<double> NumbersIn(const std::string& texts) {
  // Signs are not matched, so "-20%" gives 20 and a stronger debuff counts as a larger number.
  const std::regex number(R"(\d+(\.\d+)?)");
  std::vector<double> numbers;
  for (std::sregex_iterator found(texts.begin(), texts.end(), number), end; found != end; ++found) {
    numbers.push_back(std::stod(found->str()));
  }
  return numbers;
}

TEST(SkillPoints, EachLineRaisesANumberOfItsOwnAndNoneShowsNoise) {
  const std::regex noise(R"(\.\d{3})");
  for (const CardDataPair& row : CardFactory::Instance().CardDataPairDict()) {
    const size_t lines = row.stats.upgradePoint.upgradePoints.size();
    if (lines == 0 || row.key == SeabieDavyBonesGhost) continue;  // Nobody can give a ghost points.
    SCOPED_TRACE(row.info.lkCharName);
    // Starts with the text without points, so a line that changes nothing fails just like two
    // lines with the same effect.
    std::set<std::string> seen{TextsOf(row.key, {})};
    for (size_t line = 0; line < lines; ++line) {
      const std::string raised = TextsOf(row.key, PointsOn(line, 20));
      EXPECT_TRUE(seen.insert(raised).second) << "line " << line;
      const bool isThreshold = row.key == FrdGardener && line == 2;  // Below it he does less.
      // Vectors compare by their first difference: {12, 5} is above {12, 3}. The texts must
      // therefore keep the order and place of their numbers when points are added.
      EXPECT_EQ(NumbersIn(raised) > NumbersIn(TextsOf(row.key, {})), !isThreshold) << "line " << line << ": " << raised;
      // A few uneven counts, as products of small decimal steps are where float noise such as
      // 0.529999 would show.
      for (const size_t count : {1, 3, 13}) {
        const std::string texts = TextsOf(row.key, PointsOn(line, count));
        EXPECT_FALSE(std::regex_search(texts, noise)) << texts;
      }
    }
  }
}

TEST(SkillTexts, NameTheNumbersOfTheSkill) {
  const TestCards cards;
  // The spaces make it a whole number, so 112% would not pass for 12%.
  EXPECT_THAT(TextsOf(FrdChef, {}), testing::HasSubstr(" 12% "));
  EXPECT_THAT(TextsOf(MsiaMusangKing, PointsOn(2, 13)), testing::HasSubstr(" 0.53x ")) << "not cut short by noise";
}

// Buffs lie in two packs on the plate: one goes with the card that stands there, the other stays
// when it dies. Killing the enemy tells them apart, while the sum of both gives the size of the
// debuff in percent.
TEST(SkillDebuffs, GrowWithTheirLineAndStayWithCardOrPlate) {
  const struct {
    CardId caster;
    int connect;
    size_t line;  // It gets ten points.
    CardBuffType stat;
    double percent;
    bool staysOnThePlate;
  } cases[] = {
      {FrdChef, 1, 1, CardBuffType::Health, -20, false},       {FrdRoadblocker, 1, 0, CardBuffType::Attack, -47, false},
      {FrdHeadmaster, 1, 1, CardBuffType::Attack, -10, false}, {MsiaMusangKing, 1, 1, CardBuffType::Health, -23, true},
      {MsiaKerisGor, 1, 2, CardBuffType::Attack, -29, true},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.caster));
    SkillBattle battle;
    Card& caster = battle.AddOwn(c.caster, 0);
    Card& enemy = battle.AddEnemy(3);
    // Held from before the kill, because the debuff has to be read after the card is gone.
    const Plate& plate = *enemy.CurrentPlate();
    const auto debuff = [&] {
      return plate.plateBuffs.GetAdditiveBonus(c.stat) + plate.targetBuffs.GetAdditiveBonus(c.stat);
    };
    caster.Passive()->InitUpgradePointCurrent(PointsOn(c.line, 10));
    caster.OnPassiveConnect(c.connect);
    EXPECT_NEAR(debuff(), c.percent, 0.01);
    enemy.KillThis(true);
    EXPECT_NEAR(debuff(), c.staysOnThePlate ? c.percent : 0, 0.01);
  }
}

// Treated as factors, two debuffs of -250% would be -1.5 each and multiply to +2.25, a gain.
// Attack must stop at a tenth instead, and attack time at ten times its value, whether both lie in
// one pack or in two.
TEST(SkillDebuffs, TwoBeyondAllOfAStatAreNoGain) {
  for (const bool areInOnePack : {true, false}) {
    SkillBattle battle;
    Card& enemy = battle.AddEnemy(3);
    Plate& plate = *enemy.CurrentPlate();
    // Read before the debuffs, as the base for the comparison.
    const float attackTime = enemy.Stats().attackTime.Value();
    for (const CardBuffType stat : {CardBuffType::Attack, CardBuffType::AttackSpeed}) {
      plate.AddTargetBuff(stat, -250);
      (areInOnePack ? plate.targetBuffs : plate.plateBuffs).AddBuff(stat, -250, BonusType::Skorvin);
    }
    EXPECT_NEAR(SkillBattle::AttackOf(enemy), 10, 0.01);
    EXPECT_NEAR(enemy.Stats().attackTime.CurrentValue(), attackTime * 10, 0.01);
  }
}

// Each case runs one level below and at its level, so immunity that comes too early fails as well
// as one that comes too late.
TEST(SkillLevels, ImmunityBeginsAtItsLevel) {
  const struct {
    CardId caster;
    int level;
  } cases[] = {{FrdRoadblocker, 1}, {FrdHeadmaster, 2}, {HawaiiAenjinear, 2}, {EggyIset, 2}};
  for (const auto& c : cases) {
    for (const int level : {c.level - 1, c.level}) {
      SCOPED_TRACE(ToName(c.caster) + " at level " + std::to_string(level));
      SkillBattle battle;
      Card& caster = battle.AddOwn(c.caster, 2);
      Card& dying = battle.AddOwn(NeuPizzaBoy, battle.Own().FrontlinePlates().front()->Id());
      dying.Stats().health = NumberValueMag(Number(1e50));
      dying.SetHealth(Number(1));  // As a share, nothing at all.
      battle.AddEnemy(battle.Enemies().FrontlinePlates().front()->Id());
      caster.SetPassiveLevel(level);
      caster.OnPassiveConnect(3);
      battle.Run(1.2f);
      const auto isImmune = [](const Plate* plate) { return plate->Target()->IsImmune(); };
      // It does not matter which of the own cards became immune.
      EXPECT_EQ(std::ranges::any_of(battle.Own().GetOccupiedPlates(), isImmune), level == c.level);
    }
  }
}

// Three waves, 72 frames apart, which is 7.2 frames for each of the ten intervals.
TEST(Monk, HisWavesLandTenIntervalsApart) {
  SkillBattle battle;
  Card& monk = battle.AddOwn(FrdMonk, 0);
  battle.AddEnemy(3);
  monk.OnPassiveConnect(1);
  std::vector<int> frames;
  for (int frame = 0; frame < 300; ++frame) {
    battle.app.Step();
    // Notes one hit per frame at most. Two in the same frame would be noted in neighbouring frames
    // and fail the distance below.
    if (battle.hits.size() > frames.size()) frames.push_back(frame);
  }
  ASSERT_EQ(frames.size(), 3u);
  EXPECT_NEAR(frames[1] - frames[0], 72, 1);
  EXPECT_NEAR(frames[2] - frames[1], 72, 1);
}

TEST(Headmaster, WhoGoesWithAnotherIsNoSurvivor) {
  for (const int plate : {0, 7}) {  // Struck before its leader, and after.
    SkillBattle battle;
    Card& headmaster = battle.AddOwn(FrdHeadmaster, 0);
    Card& follower = battle.AddEnemy(plate);
    // The leader has 10 health and dies from the skill, and its death takes the follower along in
    // the middle of the strike. Plates 0 and 7 put the follower on either side of it in the order
    // of hits.
    battle.AddEnemy(3, 0.01f).Killed.AddOnce([&](Card&, bool) { follower.KillThis(true); });
    headmaster.OnPassiveConnect(1);
    // Read from the plate, since the follower is dead. This connect weakens the attack of
    // survivors, so a debuff here would mean it was counted as one.
    EXPECT_EQ(battle.Enemies().GetPlate(plate).targetBuffs.GetAdditiveBonus(CardBuffType::Attack), 0) << plate;
  }
}

// Both cards react to a normal attack by looking at who struck. Without a source plate they must
// still take the blow. Mobidus weakens it, so the test asks for some loss and not for 100.
TEST(Counters, CopeWithABlowFromNowhere) {
  for (const CardId id : {SeabieAnglerPuff, SeabieMobidus}) {
    SkillBattle battle;
    Card& card = battle.AddOwn(id, 0);
    battle.AddEnemy(3);
    card.OnPassiveConnect(1);
    const double before = SkillBattle::HealthOf(card);
    DamageInfo blow{Number(100)};
    card.CurrentPlate()->Damage(blow, DamageVariety::NormalAttack, nullptr);
    EXPECT_LT(SkillBattle::HealthOf(card), before);
  }
}

}  // namespace
