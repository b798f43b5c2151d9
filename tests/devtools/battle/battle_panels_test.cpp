/*
 * Drives the developer panels of the endless mode and checks that their buttons act on the real
 * battle. Each test opens one panel, presses its buttons, lets time run so that cards, enemies or
 * shakes can follow, and reads the result from the game's own controllers, the log or the player's
 * data. Many steps depend on what the steps before them left, such as which plates are taken or
 * how many cards are held.
 */
#include "artifacts/artifact_controller.h"
#include "board/card/card.h"
#include "board/plates/plate.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "board/sides/player_deck.h"
#include "core/animated/incrementing_text.h"
#include "devtools/battle/artifact_test.h"
#include "engine/base/format.h"
#include "engine/motion/camera_shake.h"
#include "modes/badges/boss_badge_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/hud/auto_ui.h"
#include "records/ids/card_ids.h"
#include "support/dev_panel.h"
#include "tap/auto_tap.h"

using testing::AllOf, testing::ElementsAre, testing::HasSubstr, testing::Not, testing::StartsWith;

namespace {

class BattlePanel : public DevPanel {
 protected:
  static EndlessGameplay& Mode() { return dynamic_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }
  static HandController& Hand() { return *Mode().Parts().hand; }
  static PlateController& Enemies() { return Mode().GetEnemyPlateController(); }
  static int Standing(const PlateController& side) { return static_cast<int>(side.GetOccupiedPlates().size()); }
  static int SwitchedOnInAutoPlay() {
    return static_cast<int>(std::ranges::count_if(Mode().autoUI->Panel().GetAllInChildren<Toggle>(), &Toggle::IsOn));
  }
  static void ClearEnemies() { Mode().Parts().enemy->ResetSpawner(); }
};

TEST_F(BattlePanel, TheRunIsStartedHeldHitAndSpedUp) {
  Open("run");
  Press("Hit the front for 100");  // Nobody is there yet.
  Press("Start the run");
  Run(4);
  ASSERT_GT(Standing(Enemies()), 0);

  Press("Cards act");
  EXPECT_FALSE(Hand().CardIsActionReady());
  std::vector<Number> hits;
  // Listens only from here, after the press that met nobody. The cards are stopped above, as a hit
  // of theirs would add to a list that must be exactly one 100.
  Enemies().PlateDamaged.Add([&](Plate&, DamageInfo& hit, Plate*) { hits.push_back(hit.value); });
  Press("Hit the front for 100");
  EXPECT_EQ(hits, std::vector<Number>{100});

  Press("slider");  // In its middle.
  EXPECT_NEAR(Hand().GetTimeDeltaTime(1), 2.125f, 0.1f);

  PressWith("Add badge", ToInt(BossBadgeId::Ptah));
  EXPECT_TRUE(BossBadgeController::Instance()->HasBossBadge(BossBadgeId::Ptah));
  Fill("Add badge number", "99");
  EXPECT_THAT(LoggedBy("Add badge"), ElementsAre("There is no badge 99."));
  Fill("Add badge number", "x");
  EXPECT_THAT(LoggedBy("Add badge"), ElementsAre("\"x\" is not a number."));

  EXPECT_THAT(
      LoggedBy("Log the formulas"),
      ElementsAre(StartsWith("Stats Factor: "), StartsWith("Boss Attack Multiplier: "),
                  StartsWith("Boss Attack Multiplier * StatsFactor: "), StartsWith("Boss Health Multiplier: ")));
  Press("Random number");
  EXPECT_THAT(std::stoi(Desk().GetInChildren<IncrementingText>()->node.Get<Label>()->Text()),
              AllOf(testing::Ge(422), testing::Le(4219)));
}

TEST_F(BattlePanel, EnemiesComeAloneAndInWavesWhileThereIsRoom) {
  Open("enemies");
  Press("Spawn an enemy");
  Press("Spawn a dummy");
  Run(1);
  // The enemy and the dummy are both this card, hence two.
  EXPECT_EQ(Enemies().GetPlatesWithCard(CardId::NeuPizzaBoy).size(), 2u);
  PressWith("Dummy of card", ToInt(CardId::EggyShap));
  ASSERT_TRUE(Enemies().GetPlateWithCard(CardId::EggyShap));
  EXPECT_GT(Enemies().GetPlateWithCard(CardId::EggyShap)->Target()->Stats().health.Value(), Number(2e9));
  // 12345 belongs to no card, so neither press may put anything on a plate: the two above and
  // EggyShap make 3.
  PressWith("Dummy of card", 12345);
  PressWith("Wave of boss", 12345);
  EXPECT_EQ(Standing(Enemies()), 3);

  while (!Enemies().IsFull()) Press("Spawn a dummy");
  for (const char* button : {"Spawn a dummy", "Spawn a wave"})
    EXPECT_THAT(LoggedBy(button), ElementsAre("No plate is empty."));

  ClearEnemies();
  Press("Spawn a wave");
  Run(5);
  EXPECT_GE(Enemies().GetPlatesWithCard(CardId::FrdFisherman).size(), 4u);

  // The side is cleared for each boss, so that he finds room and one left from an earlier round
  // cannot pass for him.
  for (const int boss : {10003, 10008, 10011, 40000, 40002, 40004, 40005, 50003, 70000, 70003, 70004}) {
    ClearEnemies();
    PressWith("Wave of boss", boss);
    Run(5);
    EXPECT_TRUE(Enemies().GetPlateWithCard(static_cast<CardId>(boss))) << boss;
  }

  Press("1000,500");
  Run(2);
  const Node& loose = *Desk().FindChild("loose card");
  EXPECT_LT((loose.WorldPosition() - Vec2{1000, 500}).Length(), 1);
  EXPECT_TRUE(loose.FindChild("thumbnail")->IsShown());
}

TEST_F(BattlePanel, ThePlayersSideIsPlayedAndHisGiftsAreReal) {
  // Set so that the logged record can be searched for it below; the record must leave it out.
  Player().Data().recoveryCode = "SECRET-CODE";
  Open("player");
  Run(3);
  Press("Load a sample run");
  EXPECT_EQ(Mode().Index(), 10);
  EXPECT_EQ(Mode().CurrentShareLevel(), 12);
  EXPECT_EQ(Standing(Hand().PlateController()), 2);
  Run(2);
  const int held = Hand().CardsInHandCount();
  Press("Draw a card");
  Run(1);
  EXPECT_EQ(Hand().CardsInHandCount(), held + 1);
  // Brains in plenty, so that the next press does not fail for want of them.
  Mode().AddBrains(Number(1e12));
  Press("Play any card");
  Run(1);
  EXPECT_EQ(Hand().CardsInHandCount(), held);
  Press("Flip auto deploy");
  Run(10);
  // At least three cards must have gone: with 5 held, 2 or fewer may remain.
  EXPECT_LT(Hand().CardsInHandCount(), held - 2);
  int draws = 0;
  Hand().NormalDrawFromDeck.Add([&] { ++draws; });
  Press("Auto draw");
  // The wait comes from the draw limit itself, so the test follows if that time is changed.
  Run(Mode().Parts().drawLimit->AdditionTime());
  EXPECT_GT(draws, 0);
  EXPECT_EQ(SwitchedOnInAutoPlay(), 5);

  EXPECT_THAT(LoggedBy("Log the record"), ElementsAre(AllOf(HasSubstr("\"cardList\""), Not(HasSubstr("SECRET")))));
  EXPECT_THAT(LoggedBy("Roll a percentage"), ElementsAre(testing::MatchesRegex("[0-9]{1,2}(\\.[0-9]+)?")));

  // A copy, not a reference: the gifts change the player's data, and the sums below need the old
  // numbers.
  PlayerRuntimeData before = Player().Data();
  for (const char* gift : {"Gift an artifact", "Gift cards", "Gift gems", "Gift ideas"}) {
    Press(gift);
    Press(Key::Escape);
  }
  // The gifts must have been stored by now, as what is only in memory is lost here.
  game.RestartAfterPowerCut();
  EXPECT_GE(ArtifactController::Instance()->GetArtifactLevel(ArtifactId::AddSkorDamageAtBackline), 42);
  EXPECT_EQ(Player().Data().cardsDict[CardId::EggyShap], before.cardsDict[CardId::EggyShap] + 422);
  EXPECT_EQ(Player().Data().gem, before.gem + 4220);
  EXPECT_EQ(Player().Data().idea, before.idea + 422);
}

TEST_F(BattlePanel, AutoTapGoesOnAndOff) {
  Open("taps");
  for (const bool isOn : {true, false}) {
    Press("Auto tap");
    EXPECT_EQ(Mode().Parts().autoTap->IsOn(), isOn);
    // The bool counts as a number here: 1 switch is on after the first press, 0 after the second.
    EXPECT_EQ(SwitchedOnInAutoPlay(), isOn);
  }
}

TEST_F(BattlePanel, TheBigShakeIsTheStrongerOne) {
  Open("camera");
  // Clicks and then steps the frames one by one, because the shift comes and goes: the widest of
  // 120 frames is what tells the shakes apart.
  const auto widestShift = [](const char* button) {
    Input::Get().ClickAt(robot::Reach(button));
    float widest = 0;
    for (int frame = 0; frame < 120; ++frame) {
      App::Get().Step();
      for (const CameraShake* camera : World::Get().SceneRoot().GetAllInChildren<CameraShake>())
        widest = std::max(widest, camera->node.position.Length());
    }
    return widest;
  };
  const float usual = widestShift("Shake");
  // Without this, a usual shake that does nothing would still let the next line pass.
  EXPECT_GT(usual, 0);
  EXPECT_GT(widestShift("Big shake"), usual);
}

TEST_F(BattlePanel, AnArtifactIsGivenAndRaisedAndTheListFollows) {
  ArtifactController& artifacts = *ArtifactController::Instance();
  // The player may have it already; the levels 1 and 2 below count from nothing.
  artifacts.RemoveArtifact(ArtifactId::AddTapDamage);
  Open("artifacts");
  for (const int level : {1, 2}) {
    PressWith("Add a level to", ToInt(ArtifactId::AddTapDamage));
    EXPECT_EQ(artifacts.GetArtifactLevel(ArtifactId::AddTapDamage), level);
    EXPECT_TRUE(Sees(Format("*AddTapDamage: {0}*", level)));
  }
  PressWith("Add a level to", 12345);
  auto& list = Desk().Get<devtools::ArtifactTest>()->list;
  // Emptied by hand, so only a refresh that really refills it can match the count.
  list.clear();
  Press("Refresh the list");
  EXPECT_EQ(static_cast<int>(list.size()), artifacts.ArtifactsCount());
}

}  // namespace
