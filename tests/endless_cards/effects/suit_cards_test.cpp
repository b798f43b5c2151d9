#include "board/sides/player_deck.h"
#include "engine/tables/table.h"
#include "support/run_with_cards.h"
#include "tap/auto_tap.h"

namespace {

class SuitCards : public RunWithCards {
 protected:
  using Numbers = std::map<std::string, double>;

  // All that a suit card can change, as the battle has it.
  Numbers Measure(const Card& card) {
    const DamageKit &kit = card.Stats().damageKit, &tap = Mode().Parts().tap->TapDamageKit();
    return {{"health", SkillBattle::MaxHealthOf(card)},
            {"attack", SkillBattle::AttackOf(card)},
            {"crit chance", kit.critChance.CurrentValue()},
            {"crit damage", kit.critDamage.CurrentValue()},
            {"tap", tap.attack.CurrentValue().ToDouble()},
            {"tap crit chance", tap.critChance.CurrentValue()},
            {"tap crit damage", tap.critDamage.CurrentValue()},
            {"brains", Mode().GetTotalBrainsGainAdditive()},
            {"immune seconds", Hand().GrantImmuneTime.AdditiveBonus()},
            {"idea chance", Mode().BossIdeaDropChance.AdditiveBonus()},
            {"extra brains chance", Mode().ExtraBrainsChance.AdditiveBonus()},
            {"auto taps", Mode().Parts().autoTap->TapsPerSecond()},
            {"draw seconds", Mode().Parts().drawLimit->pendingSpeedBonus.AdditiveBonus()}};
  }

  void ExpectNumbers(const Card& card, const Numbers& expected) {
    for (const auto& [name, value] : Measure(card)) EXPECT_NEAR(value, expected.at(name), 0.001) << name;
  }
};

TEST_F(SuitCards, EachChangesWhatItsTextSaysAndGivesItBack) {
  const struct {
    std::vector<std::string> byPercent, bySum;
  } ranks[] = {{{}, {"immune seconds"}},
               {{}, {"idea chance"}},
               {{"brains"}, {}},
               {{"health"}, {}},
               {{"attack"}, {}},
               {{"tap"}, {}},
               {{"crit chance", "tap crit chance"}, {}},
               {{"crit damage", "tap crit damage"}, {}},
               {{}, {"auto taps"}},
               {{}, {"extra brains chance"}},
               {{}, {"draw seconds"}},
               {},   // A Queen and
               {}};  // a King do nothing alone.
  Card& card = AddOwn(3);
  card.Stats().damageKit.critChance = ValueMag(10);
  const Numbers before = Measure(card);
  for (size_t i = 0; const PokerCardsId id : PokerCardsConstant::SuitCards()) {
    SCOPED_TRACE(ToName(id));
    const auto& rank = ranks[i++ % std::size(ranks)];
    Numbers expected = before;
    for (const std::string& name : rank.byPercent) expected[name] *= 1 + Says(id, 0) / 100;
    for (const std::string& name : rank.bySum) expected[name] += Says(id, 0);
    Take({id, id});
    ExpectNumbers(card, expected);
    Cards().SetWithRawData({});
    ExpectNumbers(card, before);
  }
}

TEST_F(SuitCards, QueensAndTheKingOfDiamondsFollowTheOwnedCards) {
  const Card& card = AddOwn(3);
  const double spade = Says(SpadeQueen, 0) / 100, club = Says(ClubQueen, 0) / 100;
  Take({SpadeQueen, XVIIStar});
  EXPECT_NEAR(SkillBattle::MaxHealthOf(card), 1000, 0.01) << "arcana do not count";
  Take({DiamondKing, ClubKing, HeartKing});
  EXPECT_NEAR(SkillBattle::MaxHealthOf(card), 1000 * (1 + 3 * spade), 0.01);
  EXPECT_NEAR(SkillBattle::AttackOf(card), 100, 0.01) << "a King is missing";
  Take({ClubQueen, SpadeKing});
  EXPECT_NEAR(SkillBattle::MaxHealthOf(card), 1000 * (1 + 4 * spade) * (1 + 4 * club), 0.01);
  EXPECT_NEAR(SkillBattle::AttackOf(card), 100 + Says(DiamondKing, 0), 0.01);
}

TEST_F(SuitCards, TheFivesTellTheirFactorAsTheBoardHasIt) {
  const Card& card = AddOwn(3);
  EXPECT_EQ(Cards().GetDamageBonusFromCards(), 1);
  Take({DiamondFive, HeartFive, HeartFour});
  EXPECT_GT(Cards().GetDamageBonusFromCards(), 1);
  EXPECT_NEAR(100 * Cards().GetDamageBonusFromCards(), SkillBattle::AttackOf(card), 0.01);
}

TEST_F(SuitCards, EveryCardHasItsRowAndItsTexts) {
  const TableComplaints complaints;
  const SO_PokerCardsStaticData table(ReadAsOneRow("modes/endless_cards.json")[0]);
  EXPECT_EQ(complaints.lines, std::vector<std::string>{});
  for (const auto* kind : {&PokerCardsConstant::SuitCards(), &PokerCardsConstant::Arcana()}) {
    for (const PokerCardsId id : *kind) {
      const std::string texts = table.GetData(id).Name() + table.GetData(id).Description();
      EXPECT_EQ(texts.find_first_of("/{"), std::string::npos) << texts;
    }
  }
  for (const PokerCardsId none : {Undefined, NumberFinal, MajorFinal}) {
    EXPECT_ANY_THROW(table.GetData(none));
    EXPECT_ANY_THROW(PokerCardsConstant::EnumToClass(none));
  }
}

TEST_F(SuitCards, ARowThatIsTooShortIsNamed) {
  const TableComplaints complaints;
  const Table file = ParseTable(R"([{"playerLevelPerSelect": 5, "cardSelectMaxCount": 3, "skillSelectMaxCount": 3,
      "cards": [{"id": "XVIIIMoon", "flower": "Major", "name": "Moon", "description": "Moon",
                 "sound": "SFX_Heal", "values": [1, 10, 600]}]}])",
                                "cards.json");
  const SO_PokerCardsStaticData table(file[0]);
  EXPECT_NE(complaints.lines.at(0).find("needs 4 numbers"), std::string::npos) << complaints.lines[0];
  EXPECT_NO_THROW(table.GetData(HeartFive)) << "a card without a row can still be offered";
}

}  // namespace
