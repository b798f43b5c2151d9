#include "endless_cards/screen/active_card_skill_panel.h"
#include "engine/base/log.h"
#include "engine/widgets/button.h"
#include "support/no_milestones.h"
#include "support/run_with_cards.h"

namespace {

using namespace std::chrono_literals;
using Ids = std::vector<PokerCardsId>;

class RunCards : public RunWithCards {
 protected:
  void Begin(int bestIndex, int level) {
    Player().SetMaxEndlessIndex(bestIndex);
    Enter();
    Mode().StartGame();
    Mode().SetHandLevel(level, true);
    Run(0.1f);
  }

  void BeginWithSkills() {
    Begin(1350, 10);
    Take({XIStrength, XVIIStar});
    Cards().AssignSkill(0, XIStrength);
    Cards().AssignSkill(1, XVIIStar);
  }

  static Ids Skills() { return Cards().GetRawData().currentSkills; }
  static bool Rests(int slot) { return Cards().activeCardSkillPanel->IsOnCooldown(slot); }
  static bool IsStronger() { return Own().GetPlate(0).plateBuffs.GetAdditiveBonus(CardBuffType::Attack) > 0; }

  const NoMilestones noMilestones{};
};

TEST_F(RunCards, OpenWithTheBestStage) {
  Begin(599, 5);
  EXPECT_FALSE(Sees("Run cards"));
  Player().SetMaxEndlessIndex(600);
  Press("Run cards");
  Begin(1349, 5);
  Press("Run cards");
  EXPECT_FALSE(Sees("Arcana"));
  EXPECT_EQ(Cards().Offers().size(), 3u);
  Begin(1350, 5);
  Press("Run cards");
  EXPECT_TRUE(Sees("Arcana"));
  EXPECT_TRUE(PokerCardsConstant::IsArcanum(Cards().Offers().at(3)));
}

TEST_F(RunCards, LevelsGivePicksAndAPickTakesThePressedCard) {
  const int levelsAPick = SO_PokerCardsStaticData::Instance().playerLevelPerSelect;
  Begin(600, 2 * levelsAPick - 1);
  Press("Run cards");
  EXPECT_TRUE(Sees("1 left"));
  const Ids offers = Cards().Offers();
  Press(Key::Escape);
  Press("Run cards");
  EXPECT_EQ(Cards().Offers(), offers);
  Press("offer #2");
  EXPECT_EQ(Cards().GetRawData().currentCards, Ids{offers[1]});
  const Ids next = Cards().Offers();
  EXPECT_NE(next, offers);
  Press("offer #1");
  EXPECT_TRUE(Sees(Format("Your next pick comes at level {0}", 2 * levelsAPick)));
  EXPECT_EQ(Cards().Offers(), next);
  Mode().SetHandLevel(4 * levelsAPick, true);
  EXPECT_TRUE(Sees("3 left"));
}

TEST_F(RunCards, ADoubleClickTakesOneCard) {
  Begin(600, 20);
  Press("Run cards");
  robot::DoubleClick("offer #2");
  EXPECT_EQ(Cards().GetRawData().currentCards.size(), 1u);
}

TEST_F(RunCards, WithEveryCardOwnedNothingIsOffered) {
  Begin(600, 400);
  for (const PokerCardsId id : PokerCardsConstant::SuitCards()) Take({id});
  Press("Run cards");
  EXPECT_TRUE(Sees("RunCards/nothing_left"));
  EXPECT_EQ(Cards().CardSelectsLeft(), 0) << "its number would call him back for good";
  Press("Suits");
  Press("HeartFive");
  EXPECT_TRUE(Sees("Five of Hearts"));
}

TEST_F(RunCards, ACardSitsInOneSlotAndStaysThereWhileItRests) {
  BeginWithSkills();
  Press("empty slot");
  Press("XIXSun");
  EXPECT_TRUE(Sees("RunCards/not_owned"));
  Press("XIStrength");
  EXPECT_EQ(Skills(), (Ids{Undefined, XVIIStar, XIStrength}));

  Cards().activeCardSkillPanel->TriggerSkill(2);
  for (const auto& [slot, card] : {std::pair{"slot #1", "XIStrength"}, {"slot #3", "XVIIStar"}}) {
    Run(2);
    Press(slot);
    Press(card);
    EXPECT_TRUE(Sees("Still cooling down"));
    EXPECT_EQ(Skills(), (Ids{Undefined, XVIIStar, XIStrength}));
    Press("Cancel");
  }
}

TEST_F(RunCards, ACastRestsForADay) {
  BeginWithSkills();
  Press("Strength");
  EXPECT_TRUE(IsStronger());
  EXPECT_FALSE(Cards().activeCardSkillPanel->slots[1].skillButton->IsInteractable()) << "for a second";
  Run(static_cast<float>(Says(XIStrength, 1)) + 1);
  Press("Strength");
  EXPECT_TRUE(Sees("Ready again in 23:59:*"));
  game.MoveClock(23h + 30min);
  Run(1);
  Press("Strength");
  EXPECT_TRUE(Sees("Ready again in 29:*"));
  EXPECT_FALSE(IsStronger());
  game.MoveClock(30min);
  Run(1);
  Press("Strength");
  EXPECT_TRUE(IsStronger());
}

TEST_F(RunCards, TheShortRestDoesNotWakeASlotThatWasEmptied) {
  BeginWithSkills();
  ActiveCardSkillPanel& panel = *Cards().activeCardSkillPanel;
  panel.TriggerSkill(0);
  Cards().AssignSkill(2, XVIIStar);
  Run(1.2f);
  EXPECT_FALSE(panel.slots[1].skillButton->IsInteractable());
  EXPECT_TRUE(panel.slots[2].skillButton->IsInteractable());
}

TEST_F(RunCards, AllComesBackWithTheSavedRun) {
  BeginWithSkills();
  Take({HeartFive, ClubTwo});
  Press("Strength");
  Press("Run cards");
  const std::string saved = Cards().GetRawData().ToJson();
  EXPECT_TRUE(saved.starts_with(R"({"currentCards":[31,15,65,71],"currentPicks":[)")) << saved;
  EXPECT_TRUE(saved.ends_with(R"({"id":"daily_login","time":"0","value":"0","extraSaveString":""}]})")) << saved;

  game.Restart(SceneId::Endless, 2h);
  EXPECT_EQ(Cards().GetRawData().ToJson(), saved);
  EXPECT_NEAR(Own().globalBuffs.GetAdditiveInGroup(CardBuffType::Attack)[BonusType::EndlessCard],
              1 + Says(HeartFive, 0) / 100, 0.001);
  EXPECT_FALSE(IsStronger()) << "a cast is not saved";
  EXPECT_FALSE(Rests(1));
  Cards().activeCardSkillPanel->TriggerSkill(0);
  Run(0.2f);
  EXPECT_TRUE(Sees("Ready again in 21:59:*"));

  game.Restart(SceneId::Endless, 22h);
  Cards().activeCardSkillPanel->TriggerSkill(0);
  EXPECT_TRUE(IsStronger());
}

TEST_F(RunCards, APrestigeClearsThem) {
  BeginWithSkills();
  Press("Strength");
  Press("Run cards");
  Mode().SaveCurrentProgress();
  ASSERT_TRUE(Mode().BeginPrestige());
  Mode().OnPrestigeActivated();
  game.Restart(SceneId::Endless);
  EXPECT_EQ(Cards().GetRawData().ToJson(), PokerCardsRawData{.currentSkills = Ids(3)}.ToJson());
}

TEST_F(RunCards, WhatASavedRunCannotHoldIsLoggedAndSkipped) {
  const struct {
    const char *name, *json;
    Ids cards, offers, skills;
    size_t warnings;
  } cases[] = {
      {"unknown ids",
       R"({"currentCards":[31,53,-4,71,31],"currentPicks":[99,2],"currentSkills":[900,71]})",
       {HeartFive, XVIIStar},
       {DiamondTwo},
       {Undefined, XVIIStar, Undefined},
       4},
      {"skills that are not owned, no arcana or beyond the slots",
       R"({"currentCards":[31,71],"currentSkills":[65,31,0,71]})",
       {HeartFive, XVIIStar},
       {},
       Ids(3),
       3},
      {"one card in two slots",
       R"({"currentCards":[71],"currentSkills":[71,71]})",
       {XVIIStar},
       {},
       {Undefined, XVIIStar, Undefined},
       0},
      {"a broken stamp",
       R"({"currentCards":[71],"currentSkills":[71],"currentSkillDtavString":[{"time":"x"}]})",
       {XVIIStar},
       {},
       {XVIIStar, Undefined, Undefined},
       1},
      {"no record at all", R"({"currentCards":"x"})", {}, {}, Ids(3), 1},
  };
  Begin(1350, 10);
  Mode().SaveCurrentProgress();
  SavedEndlessRun run = *LoadEndlessData();
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    run.game.features[RunFeature::PokerCards] = c.json;
    SaveEndlessData(run.board, run.game);
    size_t warnings = 0;
    SetLogListener([&](LogLevel level, const std::string&) { warnings += level == LogLevel::Warning; });
    Enter();
    SetLogListener({});
    const PokerCardsRawData restored = Cards().GetRawData();
    EXPECT_TRUE(Mode().IsStarted());
    EXPECT_EQ(restored.currentCards, c.cards);
    EXPECT_EQ(restored.currentPicks, c.offers);
    EXPECT_EQ(restored.currentSkills, c.skills);
    EXPECT_EQ(warnings, c.warnings);
  }
}

}  // namespace
