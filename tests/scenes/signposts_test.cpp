// What lets a player find his way: marks that lead to a reward, locks that say why, and the back key.
#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_workshop.h"
#include "cards/lists/popout_card_info_controller.h"
#include "cards/views/card_attribute_icons_ui.h"
#include "data/player.h"
#include "records/ids/card_ids.h"
#include "robot/script.h"
#include "support/whole_game.h"

namespace {

class Signposts : public WholeGame {
 protected:
  static bool IsMarked(const char* control) {
    const auto isMark = [](const std::string& name) {
      return name == "!" || (name.size() == 1 && std::isdigit(name[0]));
    };
    return std::ranges::any_of(robot::FindControl(control).value().names, isMark);
  }
};

TEST_F(Signposts, EscapeLeavesAnInnerPageOfTheChallengesBeforeItLeavesThem) {
  robot::BecomeTypicalPlayer(300);  // He has more than one boss to choose from.
  game.Enter(SceneId::Deck);
  const struct {
    const char *wayIn, *oneStepBack;
  } cases[] = {
      {"press Keris Gor", "Skill Books"},
      {"press Heroes; press Neighbourhood", "Neighbourhood"},
      {"press Keris Gor; press Heroes; press Neighbourhood", "Neighbourhood"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.wayIn);
    robot::Play(game, std::string("press Bosses; ") + c.wayIn + "; key Escape; wait 1");
    EXPECT_TRUE(robot::FindReadyControl(c.oneStepBack));
    robot::Play(game, "key Escape; wait 1");
    EXPECT_TRUE(robot::FindReadyControl("Missions"));
  }
}

TEST_F(Signposts, AHeroesFightThatLiesAheadSaysWhatOpensIt) {
  robot::BecomeTypicalPlayer(75);
  game.Enter(SceneId::Deck);
  robot::Play(game, "press Bosses; press Heroes; press Neighbourhood");
  EXPECT_FALSE(Sees("Challenges/win_the_one_before"));
  app.input.MoveTo(robot::FindControl("3")->place);
  Run(0.1f);
  EXPECT_TRUE(Sees("Challenges/win_the_one_before"));
  app.input.MoveTo(robot::FindControl("Fight")->place);
  Run(0.1f);
  Press("Fight");
  EXPECT_TRUE(Sees("Generic/g_choose_deck")) << "the open fight's, whatever the pointer has crossed on its way";
}

TEST_F(Signposts, SeveralTagsOfACardAreNamedUnderThePointer) {
  game.Enter(SceneId::Deck);
  PopoutCardInfoController& details = *PopoutCardInfoController::Instance();
  details.Popout(CardId::SeabieKraggo);
  Run(0.5f);
  const char* names = "Water, Aquatic, Food";
  EXPECT_FALSE(Sees(names));
  const Rect tags = details.node.GetInChildren<CardAttributeIconsUI>()->node.WorldBox();
  app.input.MoveTo(tags.Position() + tags.Size() * 0.5f);
  Run(0.1f);
  EXPECT_TRUE(Sees(names));
}

TEST_F(Signposts, TheArrowOfTheFoldedTabsIsMarkedWhileAFreePackWaitsBehindThem) {
  robot::BecomeTypicalPlayer(10);
  Player().Data().idea = 0;  // They mark another tab.
  game.Enter(SceneId::Endless);
  Press("arrow-down");
  EXPECT_TRUE(IsMarked("handle"));
}

TEST_F(Signposts, AnOpenSheetCoversNoSkillSlot) {
  robot::BecomeTypicalPlayer(280);
  robot::SaveTypicalRun(277);
  game.Enter(SceneId::Endless);
  robot::Play(game, "wait 1; press Level *; wait 1");
  const Node& scene = app.world.SceneRoot();
  const Node& sheet = *scene.FindChild("level sheet")->FindChild("root")->Children().front();
  const Rect slot = scene.FindChild("empty slot")->WorldBox();
  EXPECT_LT(slot.y + slot.h, sheet.WorldBox().y);
}

TEST_F(Signposts, MarksLeadFromTheHubToAFullChestUntilItIsOpened) {
  robot::BecomeTypicalPlayer(100);
  robot::SaveTypicalRun(10);
  Player().SetTutorialShownLock(TutorialShownLockId::BattleChestIntro, 0);
  game.Enter(SceneId::Deck);
  Run(1.5f);
  EXPECT_FALSE(IsMarked("Continue")) << "he has not been shown any chest yet";
  Player().SetTutorialShownLock(TutorialShownLockId::BattleChestIntro, 1);
  Run(1.5f);
  for (const char* control : {"Continue", "Prestige"}) {
    EXPECT_TRUE(IsMarked(control)) << control;
    Press(control);
    Run(2);
  }
  robot::Play(game, "press Open; home; wait 1.5");
  EXPECT_FALSE(IsMarked("Continue"));
}

TEST_F(Signposts, MarksLeadToAnArtifactAsLongAsItsUpgradeCanBePaid) {
  for (const int id : {20, 21, 28, 29, 31}) Artifacts().AddArtifact(static_cast<ArtifactId>(id), 1);
  const int price = ArtifactWorkshop::UpgradePrice(ArtifactId::AddSkorDamageAtFrontline);
  ASSERT_LT(price, ArtifactWorkshop::CraftPrice());
  Player().Data().idea = 0;
  game.Enter(SceneId::Deck);
  EXPECT_FALSE(IsMarked("Artifacts"));
  Player().AddToIdea(price);
  EXPECT_TRUE(IsMarked("Artifacts"));
  Press("Artifacts");
  Press("arrow-up");
  Press("Upgrade");
  EXPECT_EQ(Player().Data().idea, 0);
  EXPECT_FALSE(IsMarked("Artifacts"));
  EXPECT_FALSE(robot::FindControl("arrow-up"));

  game.Enter(SceneId::Endless);
  EXPECT_FALSE(IsMarked("Artifacts"));
  Player().AddToIdea(ArtifactWorkshop::CraftPrice());
  EXPECT_TRUE(IsMarked("Artifacts")) << "a milestone pays in mid-run";
}

}  // namespace
