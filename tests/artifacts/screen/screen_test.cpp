#include "artifacts/artifact_composer.h"
#include "artifacts/artifact_factory.h"
#include "artifacts/artifact_workshop.h"
#include "artifacts/screen/artifact_details.h"
#include "artifacts/screen/artifact_ui.h"
#include "artifacts/screen/gain_artifact_popup_ui.h"
#include "engine/base/format.h"
#include "robot/script.h"
#include "support/whole_game.h"

namespace {

using enum ArtifactId;

// The same page in the hub and in the run.
class ArtifactScreen : public WholeGame, public testing::WithParamInterface<std::string_view> {
 protected:
  void Open(int ideas, int gems = 0) {
    robot::BecomeTypicalPlayer(0);
    Player().AddToIdea(ideas);
    Player().AddToGem(gems);
    game.Enter(GetParam());
    Press("Artifacts");
    Run(1);
  }
  ArtifactUI& Page() { return *app.world.SceneRoot().GetInChildren<ArtifactUI>(); }
  static double Step(ArtifactId id) { return ArtifactFactory::Instance().GetValues(id)->at(0); }
  static int Ideas() { return Player().Data().idea; }
};

TEST_P(ArtifactScreen, CraftsRerollsUpgradesAndSalvages) {
  Open(10, 20);
  Page().AddOverrideArtifactId(AddTapCritDamage);
  Press("Craft");
  Page().gainArtifactPopup->OnConfirmClicked();
  Press(Key::Escape);
  EXPECT_TRUE(Page().isCrafting && Page().node.IsShown()) << "while they hammer";
  Run(2);
  EXPECT_TRUE(Sees(Format("Your own taps deal +{0}% crit damage.", Step(AddTapCritDamage))));
  Press("Reroll");
  EXPECT_FALSE(Artifacts().HasArtifact(AddTapCritDamage)) << "a starter comes instead";
  Press("Keep it");
  Page().gainArtifactPopup->OnReroll();
  EXPECT_EQ(Artifacts().ArtifactsCount(), 1) << "too late, while the dialog fades";
  EXPECT_EQ(Ideas(), 8);

  Press("artifact #1");
  const int price = static_cast<int>(Artifacts().GetArtifactUpgradeCost(Artifacts().ArtifactsList().at(0)));
  Press("Upgrade");
  EXPECT_TRUE(Sees("Total level 2"));
  EXPECT_EQ(Ideas(), 8 - price);
  Press("gems near Take apart");
  Press("No");
  EXPECT_EQ(Artifacts().ArtifactsCount(), 1);
  Press("gems near Take apart");
  Press("Yes");
  EXPECT_EQ(Ideas(), 9);
  EXPECT_EQ(Player().Data().gem, 5);
  EXPECT_TRUE(Sees("Craft your first artifact*"));

  Press(Key::Escape);
  Run(1);
  EXPECT_FALSE(Page().node.IsShown());
}

TEST_P(ArtifactScreen, SpaceKeepsTheArtifactOnceItHasBeenSeen) {
  Open(10);
  Press("Craft");
  while (!Page().gainArtifactPopup->whenCrafted->IsShown()) Run(0.05f);
  Press(Key::Space);
  EXPECT_TRUE(Page().isCrafting) << "that key was meant to hurry the hammering";
  Run(1);
  Press(Key::Space);
  EXPECT_FALSE(Page().isCrafting);
  EXPECT_EQ(Ideas(), 9);
}

TEST_P(ArtifactScreen, TellsWhatIsMissing) {
  Artifacts().AddArtifact(AddTapDamage, 3);
  Open(1);
  Press("artifact #1");
  EXPECT_TRUE(Sees(Format("Taps deal +{0}% (+{1}%) damage.", 3 * Step(AddTapDamage), Step(AddTapDamage))));
  for (const auto& [button, text] : {std::pair{"Craft", "Insufficient Idea*"},
                                     {"Upgrade", "Insufficient Idea*"},
                                     {"gems near Take apart", "Insufficient Gem*"}}) {
    Press(button);
    Run(0.5f);
    EXPECT_TRUE(Sees(text)) << button;
    Press("OK");
  }
  EXPECT_EQ(Artifacts().TotalArtifactsLevel(), 3);

  Run(1);
  Press(Key::Escape);
  EXPECT_TRUE(Sees("Click an artifact*")) << "the back key closes the details first";
}

TEST_P(ArtifactScreen, AHeldUpgradeGoesOnUntilTheIdeasRunOut) {
  Artifacts().AddArtifact(AddTapDamage, 1);
  Open(1 + 2 + 3 + 4);
  Press("artifact #1");
  robot::Play(game, "down Upgrade; wait 3");
  EXPECT_EQ(Artifacts().GetArtifactLevel(AddTapDamage), 5);
  EXPECT_FALSE(Sees("Insufficient Idea*")) << "he has seen them go";

  robot::Play(game, "release Upgrade; down Upgrade; wait 1");
  EXPECT_TRUE(Sees("Insufficient Idea*"));
  Player().AddToIdea(100);
  Run(1);
  EXPECT_EQ(Ideas(), 100) << "nothing is bought behind the note";
}

TEST_P(ArtifactScreen, ARerollThatCannotBePaidKeepsTheArtifact) {
  Open(1);
  Press("Craft");
  Run(2);
  EXPECT_FALSE(Sees("Reroll"));
  Page().gainArtifactPopup->OnReroll();
  EXPECT_EQ(Artifacts().ArtifactsCount(), 1);
  EXPECT_FALSE(Page().isCrafting);
  Press(Key::Escape);
  Run(1);
  EXPECT_FALSE(Page().node.IsShown());
}

TEST_P(ArtifactScreen, TheLastOneIsNotRerolledIntoItself) {
  ArtifactComposer::Ids others = ArtifactComposer::CraftableArtifacts();
  others.pop_back();
  for (const ArtifactId id : others) Artifacts().AddArtifact(id, 1);
  Open(1'000'000);
  Press("Craft");
  const int left = Ideas();
  Run(2);
  EXPECT_FALSE(Sees("Reroll"));
  Page().gainArtifactPopup->OnReroll();
  EXPECT_EQ(Ideas(), left);
}

TEST_P(ArtifactScreen, ThePageOfTheLastArtifactGoesWithIt) {
  Open(0, 1000);
  for (size_t i = 0; i <= Page().artifactItemList.size(); ++i) {
    Artifacts().AddArtifact(ArtifactComposer::AllArtifacts()[i], 1);
  }
  Press("arrow-right");
  EXPECT_TRUE(Sees("Page 2 / 2"));
  Press("artifact #1");
  Press("gems near Take apart");
  Press("Yes");
  EXPECT_TRUE(Sees("Page 1 / 1"));
  EXPECT_FALSE(Page().artifactDetails->root->IsShown());
}

TEST_P(ArtifactScreen, OpensOnThePageOfAnUpgradeThatCanBePaid) {
  for (const ArtifactId id : ArtifactComposer::AllArtifacts()) Artifacts().AddArtifact(id, 50);
  constexpr ArtifactId Cheap = AddSkorDamageIfNoHandCount;
  Artifacts().AddArtifact(Cheap, 1);
  Open(ArtifactWorkshop::UpgradePrice(Cheap));
  EXPECT_TRUE(Page().GetAritfactItemUI(Cheap));
  EXPECT_FALSE(Sees("Page 1 / *"));
}

TEST_P(ArtifactScreen, WhatAMilestoneGivesBehindADialogIsNotTakenBackByIt) {
  Open(100, 1000);
  Page().AddOverrideArtifactId(AddAllBrainsGain);
  Press("Craft");
  Run(2);
  EXPECT_TRUE(Sees("Reroll"));
  Artifacts().AddArtifact(AddAllBrainsGain, 12);
  EXPECT_FALSE(Sees("Reroll"));
  Page().gainArtifactPopup->OnReroll();
  EXPECT_EQ(Artifacts().GetArtifactLevel(AddAllBrainsGain), 12);

  Run(1);
  Press("artifact #1");
  Press("gems near Take apart");
  Artifacts().AddArtifact(AddAllBrainsGain, 20);
  Press("Yes");
  EXPECT_TRUE(Artifacts().HasArtifact(AddAllBrainsGain)) << "asks again, with what it is worth now";
  Press("Yes");
  EXPECT_FALSE(Artifacts().HasArtifact(AddAllBrainsGain));
}

INSTANTIATE_TEST_SUITE_P(In, ArtifactScreen, testing::Values(SceneId::Deck, SceneId::Endless),
                         [](const auto& info) { return std::string(info.param); });

}  // namespace
