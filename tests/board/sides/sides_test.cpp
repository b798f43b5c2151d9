#include "board/card/card_upgrade_resolver.h"
#include "board/effects/gameplay_effects.h"
#include "board/sides/auto_play.h"
#include "board/sides/player_deck.h"
#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

using enum CardId;

std::shared_ptr<WaveData> WaveOfTargets(const std::vector<int>& plateIds) {
  std::vector<EnemyInWaveData> enemies;
  for (const int id : plateIds) {
    enemies.push_back({NeuPizzaBoy, id, std::make_shared<CardGameStats>(CardGameStats::TapChallengeTarget())});
  }
  return std::make_shared<WaveData>(0, std::move(enemies));
}

TEST(ResetSpawner, LeavesThePlayersSideAsNew) {
  TestBattle battle;
  HandController& hand = battle.Hand();
  const auto& cards = CardFactory::Instance().CardDataPairDict();
  const auto withAura = std::ranges::find_if(cards, [](const auto& card) { return !card.stats.buff.buffs.empty(); });
  const Plates reached = battle.PutOwn(withAura->key, 2).BuffHandler().AffectedPlates();
  ASSERT_FALSE(reached.empty());
  hand.ForceDraw(2);
  battle.Run(1);
  hand.Hand().front()->SelectThis();
  ASSERT_TRUE(hand.IsSelectingCard());
  hand.ResetSpawner();
  EXPECT_FALSE(hand.IsSelectingCard());
  hand.ForceDraw(3);  // One is in the air, two are still to come.
  hand.ResetSpawner();
  battle.Run(1);

  EXPECT_TRUE(hand.HandIsEmpty());
  EXPECT_TRUE(battle.Own().IsEmpty());
  EXPECT_EQ(reached.front()->plateBuffs.GetAdditiveBonus(withAura->stats.buff.buffs.front().type), 0);
  hand.ForceDraw(2);
  battle.Run(1);
  ASSERT_EQ(hand.CardsInHandCount(), 2);
  EXPECT_NE(hand.Hand()[0], hand.Hand()[1]);
  EXPECT_TRUE(hand.DeployCardRandomly(CardType::Undefined, DeployType::DeployOnly));
}

TEST(ResetSpawner, KillsNobodyAndTheNextEnemyDiesOnce) {
  TestBattle battle;
  EnemyController& enemy = battle.Enemy();
  int deaths = 0;
  enemy.CardKilled.Add([&](Card&, bool) { ++deaths; });
  enemy.fetchWaveData = [] { return WaveOfTargets({0, 3}); };
  enemy.StartGame();
  battle.Run(2);
  enemy.ResetSpawner();
  EXPECT_TRUE(battle.Enemies().IsEmpty());
  EXPECT_EQ(deaths, 0);

  enemy.NewWave();
  battle.Run(2);
  battle.Enemies().GetPlate(0).Target()->KillThis(false);
  EXPECT_EQ(deaths, 1);
  EXPECT_EQ(enemy.EnemyLeft(), 1);
}

TEST(Hand, ASummonedCardKeepsItsStrengthAtTheNextShareLevel) {
  TestBattle battle;
  const Card& scarab = *battle.Hand().CreateCardToBoard({EggyScarabMelee, 1, 2}, 1, 2, 0);
  battle.Hand().SetAllShareLevel(3);
  const double growth = CardStatsComposer::LevelFactor(3);
  EXPECT_NEAR(SkillBattle::AttackOf(scarab), 2 * TestCards::Attack * growth, 0.01);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(scarab), 2 * TestCards::Health * growth, 0.01);
}

TEST(Hand, PlaysOnWhileDeckAndChargesAreHidden) {
  TestBattle battle;
  HandController& hand = battle.Hand();
  hand.SetPlayerDeckState(false);
  hand.refHandWorldCanvas->Hide();
  EXPECT_TRUE(battle.battle->drawLimit.node.IsShown());
  battle.battle->drawLimit.node.Hide();
  hand.ForceDraw({FrdChef, EggyPtah, FrdNerd});
  battle.Run(1.5f);
  EXPECT_EQ(hand.GetSelectedFactionOfCardFromHand(CardFaction::Neighbourhood),
            (std::vector{hand.Hand().at(0), hand.Hand().at(2)}));
  EXPECT_TRUE(hand.Hand().front()->node.IsShown());

  hand.node.Add<AutoDeploy>(hand).ToggleAutoDeployAll();
  battle.Run(4);
  EXPECT_TRUE(hand.HandIsEmpty());
}

TEST(Hand, AHeldCardStaysChosenAndQuickPlayRunsOut) {
  TestBattle battle;
  HandController& hand = battle.Hand();
  hand.ForceDraw(2);
  battle.Run(1);
  Card& card = *hand.Hand().front();
  card.SelectThis();
  card.SetDisabledSelect(true);
  card.SelectThis();  // Would put it back.
  EXPECT_TRUE(hand.IsSelectingCard());

  hand.StartQuickPlay(card);
  battle.Run(0.2f);
  EXPECT_TRUE(hand.QuickPlayAvailable(card));
  EXPECT_FALSE(hand.QuickPlayAvailable(*hand.Hand().back()));
  battle.Run(0.3f);
  EXPECT_FALSE(hand.QuickPlayAvailable(card));
}

TEST(Hand, IsStuckWhileItIsFullAndNoPlateTakesItsCards) {
  TestBattle battle;
  HandController& hand = battle.Hand();
  hand.ForceDraw(std::vector(static_cast<size_t>(hand.MaxCardsInHand()), FrdChef));
  while (!hand.HandIsFull()) battle.Run(0.01f);
  EXPECT_FALSE(hand.HandIsStuck()) << "the last card is still on its way";
  for (const Plate* plate : battle.Own().ActivePlates()) battle.PutOwn(FrdNerd, plate->Id());
  EXPECT_TRUE(hand.HandIsStuck());
  battle.Own().ActivePlates().front()->Target()->KillThis(true);
  EXPECT_FALSE(hand.HandIsStuck());
}

TEST(AutoDeploy, SendsOneCardAPassAndNeutralsFirst) {
  TestBattle battle;
  HandController& hand = battle.Hand();
  battle.PutOwn(FrdChef, 1);
  hand.ForceDraw({FrdChef, NeuPizzaBoy});
  battle.Run(1);
  hand.node.Add<AutoDeploy>(hand).ToggleAutoDeployAll();
  battle.Run(1.5f);
  ASSERT_EQ(hand.CardsInHandCount(), 1);
  EXPECT_EQ(hand.Hand().front()->Id(), FrdChef);
  battle.Run(2);
  EXPECT_TRUE(hand.HandIsEmpty());
  EXPECT_EQ(battle.Own().GetOccupiedPlates().size(), 2) << "the second chef is stacked";
}

TEST(Hand, ALargeFanIsNoWiderOrLowerThanItsRoom) {
  TestBattle battle;
  battle.Hand().ForceDraw(12);
  battle.Run(4);
  ASSERT_EQ(battle.Hand().CardsInHandCount(), 12);
  for (const Card* card : battle.Hand().Hand()) {
    EXPECT_LT(std::abs(card->node.position.x), 260);
    EXPECT_LT(card->node.WorldPosition().y, CanvasSize.y - 50) << "its name would be off the screen";
  }
}

TEST(Card, TheFallenFlyOffOverTheirOwnEdge) {
  TestBattle battle;
  Card &own = battle.PutOwn(NeuPizzaBoy, 3), &enemy = battle.PutEnemy(NeuPizzaBoy, 3);
  own.KillThis(false);
  enemy.KillThis(false);
  battle.Run(1);
  EXPECT_LT(own.node.WorldPosition().x, 0);
  EXPECT_GT(enemy.node.WorldPosition().x, CanvasSize.x);
  EXPECT_FALSE(own.IsActive() || enemy.IsActive());
}

TEST(CardUpgradeSteps, ServeAnEnemyAndCanBeTakenBack) {
  SkillBattle battle;
  Card& card = battle.AddEnemy(3, 1, FrdFisherman);
  Plate& plate = *card.CurrentPlate();
  CardUpgradeResolver::Steps steps = CardUpgradeResolver::StepsOf(plate);
  CardUpgradeResolver::SetLevel(steps, 99);
  EXPECT_EQ(card.MyPassiveLevel(), 1);
  EXPECT_GT(SkillBattle::AttackOf(card), 100);
  EXPECT_NEAR(plate.targetBuffs.GetAdditiveInGroup(CardBuffType::Attack).at(BonusType::CardUpgrade) * 100,
              SkillBattle::AttackOf(card), 1e-3);
  CardUpgradeResolver::SetLevel(steps, 1);
  EXPECT_EQ(card.MyPassiveLevel(), 0);
  EXPECT_NEAR(SkillBattle::AttackOf(card), 100, 1e-3);
}

TEST(Plate, WhatIsBoundToItsCardLeavesWithIt) {
  SkillBattle battle;
  Card& card = battle.AddOwn(NeuPizzaBoy, 3);
  Plate& plate = *card.CurrentPlate();
  plate.AddTargetTag(GameTagId::Void);
  plate.AddPlateTag(GameTagId::Oily);
  plate.ModifyTargetBuff(CardBuffType::Attack, plate.AddTargetBuff(CardBuffType::Attack, 10), 50);
  EXPECT_NEAR(SkillBattle::AttackOf(card), 150, 1e-6);
  EXPECT_TRUE(plate.HasTag(GameTagId::Void));
  card.KillThis(true);
  EXPECT_FALSE(plate.HasTag(GameTagId::Void));
  EXPECT_TRUE(plate.HasTag(GameTagId::Oily));
}

TEST(Effects, AShieldThatNobodyTakesAwayEndsByItself) {
  TestBattle battle;
  const UseRef<PoolObject> shield =
      GameplayEffects::Instance()->DoEffect(GameplayEffectType::EngineerShielded, battle.Own().GetPlate(3));
  battle.Run(5);
  EXPECT_FALSE(shield);
}

TEST(BonusPack, KeepsWhatItIsGivenAndTellsTheSources) {
  BonusPack compounding;
  AddictiveBonusPack summing;
  for (BonusPack* pack : std::initializer_list<BonusPack*>{&compounding, &summing}) {
    pack->AddBonus(std::make_shared<SimpleBonus>(50, BonusType::Artifact));
    pack->AddBonus(std::make_shared<SimpleBonus>(100, BonusType::Artifact));
    pack->AddBonus(std::make_shared<SimpleBonus>(-50, BonusType::Buff));
  }
  EXPECT_EQ(compounding.GetAdditiveInGroup(), (BonusGroups{{BonusType::Buff, 0.5}, {BonusType::Artifact, 3}}));
  EXPECT_EQ(summing.GetAdditiveInGroup(), (BonusGroups{{BonusType::Buff, -50}, {BonusType::Artifact, 150}}));
  EXPECT_EQ(compounding.AdditiveBonus(), 50);
}

}  // namespace
