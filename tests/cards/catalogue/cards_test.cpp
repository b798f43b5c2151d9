/*
 * Checks the card data from the raw tables up to what is computed from them. Tables are parsed
 * into rows and read into card records, and whatever is wrong with a row is collected as a
 * complaint while the reading goes on with a substitute. The factory holds the records of the real
 * tables, and the identity sets, attributes and texts are compared with them card by card. The
 * last tests cover upgrade levels, their costs and the dealing of a deck, mostly with small inputs
 * whose results can be worked out by hand.
 */
#include <gmock/gmock.h>

#include <limits>
#include <set>

#include "cards/catalogue/card_attributes.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "cards/catalogue/card_info_stats.h"
#include "cards/catalogue/card_tables.h"
#include "cards/catalogue/card_texts.h"
#include "cards/decks/deck_composer.h"
#include "cards/upgrades/card_upgrade_composer.h"
#include "engine/base/log.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"
#include "records/ids/card_links.h"

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

TEST(CardTables, AreWhole) {
  // Has to exist before the tables are read, as it gathers the complaints that come up during its
  // lifetime.
  const TableComplaints complaints;
  // As many cards as rows, so no row of the real table was dropped or merged with another.
  EXPECT_THAT(CardFactory::Load().CardDataPairDict(), SizeIs(ReadTable("cards/stats.json").size()));
  EXPECT_THAT(complaints.lines, IsEmpty());
}

// Feeds in one small set of tables with many mistakes at once. Every mistake must be named by
// table, row and field, and the reader must still return the cards that can be used.
TEST(CardTables, NameAWrongRow) {
  const char* steps = R"([{"name": "Slow", "steps": [{"Attack": 10}, {"PassiveLevel": 1}, {"Luck": 3}]}])";
  const char* chef = R"({"card": "FrdChef", "faction": "Neighbourhood", "rarity": "Rare", "role": "DPS",
                         "gender": "Male", "health": 1, "attack": 1, "attackTime": 1, "critChance": 0,
                         "critDamage": 0, "steps": "Slow"})";
  // The chef stands here twice to make a duplicate. The cook is an unknown name, and the nerd
  // lacks most fields, has no health and points to level steps that do not exist.
  const std::string stats = std::string("[") + chef + "," + chef + R"(, {"card": "FrdCook"},
      {"card": "FrdNerd", "health": 0, "steps": "Fast"}])";
  const char* skills = R"([{"card": "FrdChef", "chance": 100, "seconds": 0, "levels": 0,
                            "values": {"damage": 1}, "points": {"damage": 1, "health": 1, "seconds": 1}},
                           {"card": "NeuPizzaBoy", "chance": 1, "seconds": 1, "levels": 0, "values": {},
                            "points": {}}])";

  const TableComplaints complaints;
  const std::vector<CardDataPair> cards = ReadCards(
      ParseTable(stats, "stats", "card"), ParseTable(skills, "skills", "card"), ParseTable(steps, "steps", "name"));
  // Looks for these lines among others, since the nerd's remaining gaps and the cards without a
  // row bring complaints of their own.
  for (const char* expected : {
           R"(stats, FrdCook: "card" is "FrdCook", which is no known name)",
           R"(stats, FrdChef: "card" has two rows, using the first)",
           R"(stats, FrdNerd: "role" is missing, using "")",
           R"(stats, FrdNerd: "health" is 0, which is too small, using 1)",
           R"(stats, FrdNerd: "steps" is no row of the level steps, using none)",
           R"(stats, FrdNerd: "card" has no row in the skills table)",
           R"(stats: no row for HawaiiPele)",
           R"(skills, FrdChef: "seconds" is 0, which is too small, using 0.01)",
           R"(skills, NeuPizzaBoy: "card" is a card without a skill)",
           R"(steps, Slow, steps, row 3: "Luck" is no known name, left out)",
       }) {
    EXPECT_THAT(complaints.lines, Contains(expected));
  }
  // The second chef and the unknown cook fall away, which leaves the chef and the nerd. The nerd
  // stays although nearly all of its values had to be replaced.
  ASSERT_THAT(cards, SizeIs(2)) << "a wrong row does not take the others with it";
  // Of the three steps of "Slow", "Luck" is unknown and left out, and the PassiveLevel step goes
  // because the skill row has "levels": 0. The Attack step remains.
  EXPECT_THAT(cards[0].stats.upgrade.data, SizeIs(1)) << "the chef of this table has no skill level";
}

// Counted by their place in the file, a moved number would become another one.
TEST(CardTables, ASkillFindsItsNumbersByTheirNames) {
  const std::string start = R"([{"card": "FrdFisherman", "chance": 100, "seconds": 7, "levels": 1, )";
  // Puts the given numbers into an otherwise fixed skill row and returns the stats of that one
  // card. The stats row holds just the name, so this reading also brings complaints that do not
  // matter here.
  const auto read = [&](const std::string& numbers) {
    const Table none = ParseTable("[{}]", "none");
    const Table stats = ParseTable(R"([{"card": "FrdFisherman"}])", "stats", "card");
    return ReadCards(stats, ParseTable(start + numbers + "}]", "skills", "card"), none).at(0).stats;
  };
  TableComplaints complaints;
  const CardStats moved = read(R"("values": {"seconds": 6, "health %": 20, "heal % of attack": 700},
                                  "points": {"seconds": 0.5, "heal_factor": 0.25, "health": 1})");
  // The table gives seconds, health and heal in this order, yet the result is 700, 20, 6, which is
  // the order the skill's code counts in. The upgrade points are sorted the same way: "seconds"
  // comes first in the table and ends up at index 2.
  EXPECT_THAT(moved.passive.values, ElementsAre(700, 20, 6));
  EXPECT_EQ(moved.upgradePoint.upgradePoints.at(2).lkPassiveDescription, "seconds");
  EXPECT_EQ(moved.upgradePoint.upgradePoints.at(2).value, 0.5f);

  // Drops the complaints of the first reading, so that the lines found below can come only from
  // the second.
  complaints.lines.clear();
  // One misspelt key has to give two complaints: the field that is missing and therefore 0, and
  // the key that nobody reads. Either alone would make the typing error harder to find.
  read(R"("values": {"second": 6, "health %": 20, "heal % of attack": 700},
          "points": {"heal_factor": 0.25, "health": 1, "seconds": 0.5})");
  EXPECT_THAT(complaints.lines, Contains(R"(skills, FrdFisherman, values: "seconds" is missing, using 0)"));
  EXPECT_THAT(complaints.lines, Contains(R"(skills, FrdFisherman, values: "second" is no field that anything reads)"));
}

// A skill's text may name only numbers that the skill fills in; the skills' own tests see to that.
TEST(CardTables, HoldExactlyTheCardsThatAPlayerCanHave) {
  for (const auto& [number, name] : EnumNames(CardId{})) {
    const auto id = static_cast<CardId>(number);
    // Comparing both answers checks both directions: a known card without a rarity fails, and so
    // does an unknown one that has a rarity.
    EXPECT_EQ(IsKnown(id), CardFactory::Instance().GetRarity(id) != CardRarity::Undefined) << name;
  }
}

TEST(CardTexts, NothingIsUnsaid) {
  const Table names = ReadTable("texts/en/cards.json");
  const Table skills = ReadTable("texts/en/card_skills.json");
  // A text counts as present only if the section exists, holds the term and the text is not empty.
  const auto has = [](const Table& table, const char* section, const std::string& term) {
    const auto row = std::ranges::find(table, section, &TableRow::Name);
    return row != table.end() && row->Has(term) && !row->Text(term).empty();
  };
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    SCOPED_TRACE(ToName(card.key));
    EXPECT_TRUE(has(names, "CharName", card.info.lkCharName));
    EXPECT_TRUE(has(names, "CharLine", card.info.lkCharName));
    EXPECT_TRUE(has(names, "FactionName", ToName(card.faction)));
    const std::string& skill = card.stats.passive.lkPassiveDescription;
    // An equality and not just a demand: friends must have a skill text, and a card that is no
    // friend must not have one.
    EXPECT_EQ(has(skills, "CardPassiveDesc", skill), CardIdentity::IsFriend(card.key));
    for (const CardUpgradePointData& point : card.stats.upgradePoint.upgradePoints)
      EXPECT_TRUE(has(skills, "UpgradePointDesc", point.lkPassiveDescription)) << point.lkPassiveDescription;
    // Steps that raise the skill need a text of their own. The other kinds of step must have none.
    for (const CardUpgradeData& step : card.stats.upgrade.data)
      EXPECT_EQ(has(skills, "UpgradePassiveDesc", step.lkDescription), step.type == CardUpgradeType::PassiveLevel);
  }
}

// A number is coloured together with its sign, its decimals and a following % or x. The full stop
// after "2x" stays plain although the one within "1.5" belongs to the number, the 4 of "G4"
// follows a letter and does not count, and a lone plus is no number.
TEST(CardTexts, NumbersStandOut) {
  const auto yellow = [](const std::string& text) { return "<color=#FFE100>" + text + "</color>"; };
  const struct {
    std::string plain;
    std::string coloured;
  } cases[] = {
      {"gains +20% for 1.5 seconds.", "gains " + yellow("+20%") + " for " + yellow("1.5") + " seconds."},
      {"hits for 2x. 3", "hits for " + yellow("2x") + ". " + yellow("3")},
      {"a full-time job, G4 and 7", "a full-time job, G4 and " + yellow("7")},
      {"+", "+"},
      {"", ""},
  };
  for (const auto& c : cases) EXPECT_EQ(CardTexts::HighlightNumbers(c.plain), c.coloured);
}

// At level 4 the step of level 4 counts as reached and is yellow, while that of level 8 is still
// grey. The describing function gets the skill level, 1 and then 2, and not the level of the card.
// A neutral card has no skill steps and gives an empty text.
TEST(CardTexts, SkillStepsAreYellowOnceReached) {
  const auto describe = [](const std::string&, int skillLevel) { return "skill " + std::to_string(skillLevel); };
  EXPECT_EQ(CardTexts::GetCardPassiveText(CardId::FrdGardener, 4, describe),
            "<color=#FFE100>Level 4: skill 1</color>\n\n<color=#B7ABC2>Level 8: skill 2</color>\n\n");
  EXPECT_EQ(CardTexts::GetCardPassiveText(CardId::NeuPizzaBoy, 4, describe), "");
}

TEST(CardIdentity, SetsPoolsAndAttributesAgree) {
  using Types = std::set<CardType>;
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    SCOPED_TRACE(ToName(card.key));
    // Two flags that must differ: a card is either friend or neutral, and it is either in the
    // normal pool or undropable, not both and not neither.
    EXPECT_NE(CardIdentity::IsFriend(card.key), CardIdentity::IsNeutral(card.key));
    EXPECT_NE(CardIdentity::NormalCardPool().contains(card.key), CardIdentity::IsUndropable(card.key));
  }
  EXPECT_EQ(CardIdentity::GetType(CardId::MsiaKerisGor),
            (Types{CardType::Friend, CardType::Boss, CardType::Undropable}));
  EXPECT_EQ(CardIdentity::GetType(CardId::EggyPillar), (Types{CardType::Neutral, CardType::Undropable}));
  EXPECT_EQ(CardIdentity::GetType(CardId::SeabieDavyBones), Types{CardType::Friend}) << "leads waves, is no boss";
  // A card that the tables do not hold still gets an answer, a set with the one type Undefined.
  EXPECT_EQ(CardIdentity::GetType(CardId::IdolSinger), Types{CardType::Undefined});

  // The daily reward and the draft draw from each of these.
  EXPECT_EQ(CardIdentity::CommonCardPool().size() + CardIdentity::RareCardPool().size() +
                CardIdentity::EpicCardPool().size() + CardIdentity::LegendaryCardPool().size(),
            CardIdentity::GetNormalPool().size());
  EXPECT_GE(CardIdentity::EpicCardPool().size(), 3u);

  using enum CardAttribute;
  // ElementsAre compares the order too, so the attributes must come back in this sequence.
  EXPECT_THAT(CardAttributes::GetAttributesOf(CardId::EggyMummyLvTwo), ElementsAre(Mummy, Pizza, Summons));
  EXPECT_THAT(CardAttributes::GetAttributesOf(CardId::SeabieKraggo), ElementsAre(Water, Aquatic, Food));
  for (const CardAttribute attribute : {Mummy, Pizza, Fire, Water, Aquatic, Assassin, Food, Summons})
    EXPECT_THAT(CardAttributes::GetSet(attribute), testing::Not(IsEmpty())) << ToName(attribute);
}

TEST(CardFactory, AnswersForCardsThatItDoesNotKnow) {
  std::vector<std::string> log;
  // The listener writes into the local log. It has to be taken off again before the test ends, or
  // later log lines would go to a vector that is gone.
  SetLogListener([&](LogLevel, const std::string& line) { log.push_back(line); });
  const CardFactory& factory = CardFactory::Instance();
  EXPECT_EQ(factory.GetFaction(CardId::IdolSinger), CardFaction::Undefined);
  EXPECT_EQ(factory.GetBaseStats(CardId::SSChef), nullptr);
  EXPECT_EQ(factory.GetRarity(CardId::IdolSinger), CardRarity::Undefined);
  EXPECT_FALSE(factory.IsRarityOrHigher(CardId::IdolSinger, CardRarity::Common));
  EXPECT_EQ(CardFactory::GetFactionVisual(CardFaction::Undefined).logo, "");
  EXPECT_EQ(CardFactory::GetCardback(static_cast<CardbackId>(7)), "");
  SetLogListener({});
  // Six questions but four warnings: the two about rarity answer without a word. The lines must
  // match in number and order, and a cardback that has no name is given by its number.
  EXPECT_THAT(
      log, ElementsAre("Warning: GetFaction id IdolSinger not found.", "Warning: GetStats id SSChef not found.",
                       "Warning: GetFactionFrame not found for Undefined", "Warning: Cardback data not found for 7"));
}

// Until the second world opens, packs and rewards have nothing but the neighbourhood to give.
TEST(CardFactory, TheNeighbourhoodAloneFillsAPack) {
  const CardFactory& factory = CardFactory::Instance();
  std::set<CardRarity> rarities;
  // The set sorts the rarities and keeps one of each, so the order of the cards does not matter
  // below. An Undefined among them would make the comparison fail.
  for (const CardId id : factory.FactionData(CardFaction::Neighbourhood)) rarities.insert(factory.GetRarity(id));
  EXPECT_THAT(rarities, ElementsAre(CardRarity::Common, CardRarity::Rare, CardRarity::Epic, CardRarity::Legendary));
  EXPECT_EQ(factory.CardDataPairDict().front().key, CardId::NeuPizzaBoy)
      << "the first deck lesson finds the chef behind it";
}

// The first step counts from level 2, the next from level 3 and so on. Level 4 thus has both
// attack steps, 10 + 15 = 25%, which makes 125 out of 100; multiplied one after the other they
// would make 126.5.
TEST(CardInfoStats, UpgradesAddUpBeforeTheyMultiply) {
  CardStats stats;
  stats.baseHealth = 200;
  stats.baseAttack = 100;
  stats.baseAttackTime = 2.5f;
  stats.upgrade.data = {{CardUpgradeType::Attack, 10, {}},
                        {CardUpgradeType::PassiveLevel, 1, {}},
                        {CardUpgradeType::Attack, 15, {}},
                        {CardUpgradeType::AttackSpeed, 25, {}}};
  const CardInfoStats first(stats, 1);
  EXPECT_FALSE(first.AttackDiff());

  const CardInfoStats fourth(stats, 4);
  EXPECT_DOUBLE_EQ(fourth.attack.value, 125);
  EXPECT_FALSE(fourth.AttackTimeDiff()) << "the fourth step waits for level 5";

  // A level far beyond the steps simply has all of them. Attack speed divides the time: 2.5 / 1.25
  // = 2.
  const CardInfoStats last(stats, 99);
  EXPECT_FLOAT_EQ(last.attackTime.value, 2.0f);
  EXPECT_FALSE(last.HealthDiff());
}

TEST(CardUpgradeComposer, CopiesAloneAllowALevel) {
  // The rows stand on both sides of a threshold: 11 copies give level 1 and 12 give level 2, 23
  // still give 2 and 24 give 3. Without copies the level is 0.
  const struct { int copies, level; } cases[] = {{0, 0}, {11, 1}, {12, 2}, {23, 2}, {24, 3}};
  for (const auto& c : cases)
    EXPECT_EQ(CardUpgradeComposer::CardUpgradeLevel(CardRarity::Common, c.copies), c.level) << c.copies;
}

TEST(CardUpgradeComposer, CostsRiseWithTheLevel) {
  using namespace CardUpgradeComposer;
  EXPECT_EQ(GetLevelCost(CardRarity::Epic, 3), 12);
  EXPECT_EQ(GetUpgradeCost(CardRarity::Epic, 3), 120);
  EXPECT_GT(GetBaseOwn(CardRarity::ZhuangBi), GetBaseOwn(CardRarity::Legendary));
  // An unknown rarity must not cost 0, which would make the upgrade free.
  EXPECT_EQ(GetUpgradeCost(CardRarity::Undefined, 1), std::numeric_limits<int>::max()) << "can never be paid";
}

TEST(DeckComposer, DealsFriendsOnceAndOthersTwiceInEachPass) {
  // Declared before the composer, because the composer keeps a function that refers to it and so
  // must be destroyed first.
  Deck other = {CardId::FrdNerd};
  DeckComposer composer;
  composer.Init({CardId::FrdChef, CardId::NeuPizzaBoy});
  const auto draw = [&](int count) {
    std::vector<CardId> cards;
    while (count-- > 0) cards.push_back(composer.GetNextCard());
    return cards;
  };
  using testing::UnorderedElementsAre;
  // A friend once and a neutral twice make a pass of three cards. The order within a pass is left
  // open, so the test repeats it and compares without order.
  for (int pass = 0; pass < 20; ++pass)
    EXPECT_THAT(draw(3), UnorderedElementsAre(CardId::FrdChef, CardId::NeuPizzaBoy, CardId::NeuPizzaBoy));

  // Stops one card short of a full pass and then changes the deck. The third card must still come
  // from the old pass.
  std::vector<CardId> pass = draw(2);
  composer.Init([&] { return other; });
  pass.push_back(composer.GetNextCard());
  EXPECT_THAT(pass, UnorderedElementsAre(CardId::FrdChef, CardId::NeuPizzaBoy, CardId::NeuPizzaBoy))
      << "another deck waits for the next pass";
  // The function from Init is asked again when a new pass begins, and that has not happened yet.
  // The card added here is therefore dealt in the next pass.
  other.push_back(CardId::FrdMonk);
  EXPECT_THAT(draw(2), UnorderedElementsAre(CardId::FrdNerd, CardId::FrdMonk)) << "an edited deck counts at once";
}
