/*
 * Checks the tables of the challenges: that the real ones can be read without complaint, and that
 * a faulty row is named and left out. A TableComplaints object gathers the readers' messages while
 * it lives, so each test creates it before the reading it judges. The real tables for bosses,
 * heroes and draft are read into one list and checked for texts and number, while the faulty rows
 * are made from a small fight held as text.
 */
#include <gmock/gmock.h>

#include "cards/catalogue/card_identity.h"
#include "core/texts/wx_localization.h"
#include "engine/tables/table.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/challenges/heroes/heroes_chapters.h"
#include "records/ids/card_ids.h"

namespace {

using testing::Contains;
using testing::HasSubstr;

// The inside of one valid fight, without an id or outer braces, which the tests add. The cases
// below look for pieces of this text, so its spacing and wording must match theirs.
const std::string SoundFight = R"("worldId": 3, "playerLevel": 1, "challengeTime": 9,
    "firstClearRewards": [{"type": "Gem", "count": 1}], "waves": [{"effects": {"RandomThunder": 1},
    "cards": [{"card": "FrdChef", "at": [1, 1]}, {"card": "FrdNerd", "at": [1, 2]}]}])";

TEST(ChallengeTables, EveryFightCanBePlayedAndTellsItsIdea) {
  const TableComplaints complaints;
  const CustomWaveFactory bosses(ReadTable("challenges/bosses.json", "id"));
  std::vector<SO_CustomWaveData> all;
  // A boss can bring several fights, one for each difficulty, and all of them count.
  for (const CustomWavePair& boss : bosses.Pairs()) std::ranges::copy(boss.data, std::back_inserter(all));
  for (const auto& chapter : HeroesChapters::Read(ReadTable("challenges/heroes.json", "chapter"))) {
    std::ranges::copy(chapter.challenges, std::back_inserter(all));
  }
  const Table draft = ReadTable("challenges/draft.json", "id");
  draft[0].Leave({"picks"});
  all.push_back(ReadRewardedChallenge(draft[0]).value());
  EXPECT_THAT(complaints.lines, testing::IsEmpty());
  // As many fights as there are ids. A row left out by a reader would make the list too short.
  EXPECT_EQ(all.size(), EnumNames(ChallengeId{}).size());
  for (const SO_CustomWaveData& challenge : all) {
    EXPECT_TRUE(WxLocalization::Has("ChallengeTitle/" + challenge.lkTitle)) << challenge.lkTitle;
    EXPECT_TRUE(WxLocalization::Has("ChallengeTitle/" + challenge.lkDescription)) << challenge.lkTitle;
  }
}

// Only the balance report reads them, and only after minutes of fights.
TEST(ChallengeTables, TheAnswersNameFightsAndFriendsThatExist) {
  const TableComplaints complaints;
  for (const TableRow& row : ReadTable("challenges/answers.json", "answer")) {
    // An answer that names no fight would never be used, so the list must not be empty.
    EXPECT_THAT(row.Enums<ChallengeId>("challenges"), testing::Not(testing::IsEmpty())) << row.Name();
    for (const CardId id : row.Enums<CardId>("friends")) EXPECT_TRUE(CardIdentity::IsFriend(id)) << ToName(id);
  }
  EXPECT_THAT(complaints.lines, testing::IsEmpty());
}

TEST(ChallengeTables, OneThatCannotBePlayedIsNamedAndLeftOut) {
  const std::string sound = R"([{"id": "BC_Pele_EZ", )" + SoundFight + "}]";
  const struct {
    // Field is the name that the complaint must quote. Moving the second card to [1, 1], for
    // example, puts two cards on one plate, which is blamed on "at".
    std::string right, wrong, field;
  } cases[] = {{R"("waves")", R"("ripples")", "waves"},
               {"[1, 2]", "[1, 1]", "at"},
               {"[1, 2]", "[0, 0]", "at"},
               {R"("at": [1, 2])", R"("at": [1, 2], "upgradeLevel": 0)", "upgradeLevel"},
               {"FrdNerd", "FrdNobody", "card"},
               {R"({"type": "Gem", "count": 1})", "", "firstClearRewards"},
               {R"("count": 1})", R"("count": 1}, {"type": "BookEpic", "count": 1})", "type"},
               {R"("waves")", R"("rewards": [{"chance": 9, "type": "Gem", "count": 1}], "waves")", "type"},
               {R"("worldId": 3)", R"("worldId": 77)", "worldId"},
               {R"("challengeTime": 9)", R"("challengeTime": 0)", "challengeTime"},
               {R"("RandomThunder": 1)", R"("RandomThunder": 9)", "RandomThunder"}};
  // The unchanged text must be accepted first, so that each refusal below comes from its one
  // replacement.
  ASSERT_TRUE(ReadRewardedChallenge(ParseTable(sound, "fights", "id")[0]));
  for (const auto& c : cases) {
    SCOPED_TRACE(c.wrong);
    std::string text = sound;
    // Only the first match is replaced. If the piece is not in the text, find returns npos and
    // replace throws, so a case that no longer fits cannot pass unnoticed.
    text.replace(text.find(c.right), c.right.size(), c.wrong);
    // Made anew for each case, so that a message from an earlier one cannot satisfy the check.
    const TableComplaints complaints;
    EXPECT_FALSE(ReadRewardedChallenge(ParseTable(text, "fights", "id")[0]));
    // One line must name the table, the row and the field together, so that the mistake can be
    // found in the table.
    EXPECT_THAT(complaints.lines, Contains(AllOf(HasSubstr("fights, BC_Pele_EZ"), HasSubstr('"' + c.field + '"'))));
  }
}

TEST(ChallengeTables, ASecondRowOfABossIsNamedAndLeftOut) {
  // The two rows share the boss's id and differ only in their difficulty, so the id alone causes
  // the clash. One boss remains.
  const auto row = [](const std::string& difficulty) {
    return R"({"id": "BC_Pele", "unlockEndlessIndex": 0, "poster": {}, "difficulties": {")" + difficulty + R"(": {)" +
           SoundFight + "}}}";
  };
  const TableComplaints complaints;
  const CustomWaveFactory bosses(ParseTable("[" + row("BC_Pele_EZ") + "," + row("BC_Pele_Hard") + "]", "bosses", "id"));
  EXPECT_EQ(bosses.Pairs().size(), 1u);
  EXPECT_THAT(complaints.lines, Contains(HasSubstr(R"(BC_Pele: "id" stands in two rows)")));
}

}  // namespace
