#include <cmath>

#include "board/card/card_touch.h"
#include "board/drops/brains_composer.h"
#include "board/plates/game_tag_effects.h"
#include "board/sides/player_deck.h"
#include "core/shell/audio_manager.h"
#include "looks/effect.h"
#include "looks/figure.h"
#include "looks/floating_text.h"
#include "passives/skill_steps.h"
#include "records/ids/card_ids.h"
#include "support/test_battle.h"

namespace {

using Ids = std::vector<int>;

Ids IdsOf(const Plates& plates) {
  Ids ids;
  for (const Plate* plate : plates) ids.push_back(plate->Id());
  return ids;
}

TEST(PlateGrid, NumbersAndLinksTheStandardLayout) {
  TestBattle battle;
  const PlateController& grid = battle.Own();
  EXPECT_EQ(grid.ActivePlateCount(), 8);
  EXPECT_EQ(IdsOf(grid.FrontlinePlates()), (Ids{0, 3, 6, 7}));
  EXPECT_EQ(IdsOf(grid.BacklinePlates()), (Ids{1, 4, 2, 5}));
  EXPECT_EQ(IdsOf(grid.GetCrossPlates(grid.GetPlate(3))), (Ids{3, 0, 6, 7, 2, 1}));
  EXPECT_EQ(grid.GetPlate(2, 0)->Id(), 0);
  EXPECT_EQ(grid.GetPlate(0, 0), nullptr);
  // The front of both sides is in the middle.
  EXPECT_NEAR(grid.GetPlate(0).Position().x, 560, 1);
  EXPECT_NEAR(battle.Enemies().GetPlate(0).Position().x, 720, 1);
}

TEST(Plate, DoublesCriticalHitsInTheVoidAndWeakensItsOwn) {
  const struct {
    const char* name;
    DamageType type;
    bool isVoid;
    float sourceFactor;
    double dealt;
  } cases[] = {
      {"an ordinary hit", DamageType::Normal, true, 1, 100},
      {"a critical one", DamageType::Critical, true, 1, 200},
      {"a critical one elsewhere", DamageType::Critical, false, 1, 100},
      {"from a plate that strikes for nothing", DamageType::Normal, false, 0, 0},
      {"both", DamageType::Critical, true, 0.5f, 100},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    TestBattle battle;
    battle.PutEnemy(CardId::MsiaSlipperAuntie, 3);
    Plate& plate = battle.Enemies().GetPlate(3);
    if (c.isVoid) plate.AddPlateTag(GameTagId::Void);
    battle.Own().GetPlate(0).SetPlateDamageFactor(c.sourceFactor);
    DamageInfo hit{Number(100), c.type};
    plate.Damage(hit, DamageVariety::Skill, &battle.Own().GetPlate(0));
    EXPECT_EQ(hit.value, Number(c.dealt));
  }
}

TEST(Aura, EndsWithItsCardAndNotWithTheNextOne) {
  TestBattle battle;
  const Plate& reached = battle.Own().GetPlate(5);
  const auto attack = [&] { return reached.plateBuffs.GetAdditiveBonus(CardBuffType::Attack); };
  Card& chef = battle.PutOwn(CardId::FrdChef, 4);  // Strengthens the one in front.
  EXPECT_NEAR(attack(), CardFactory::Instance().GetBuffGig(CardId::FrdChef).buffs.at(0).value, 1e-9);
  chef.KillThis(true);
  EXPECT_EQ(attack(), 0);
  // The same object, now a card without an aura. It must not take away what others have given.
  Card& next = battle.PutOwn(CardId::NeuPizzaBoy, 0);
  ASSERT_EQ(&next, &chef);
  EXPECT_EQ(attack(), 0);
  battle.Own().GetPlate(5).AddBuff(CardBuffType::Attack, 30);
  next.KillThis(true);
  EXPECT_NEAR(attack(), 30, 1e-9);
}

TEST(Card, CardsStrikeUntilOneSideIsGone) {
  TestBattle battle;
  battle.PutOwn(CardId::NeuPizzaBoy, 3);
  Card& enemy = battle.PutEnemy(CardId::MsiaSlipperAuntie, 3, 0.1f);
  const UseRef<Card> alive = enemy;
  battle.Run(30);
  EXPECT_FALSE(alive);
  EXPECT_TRUE(battle.Enemies().IsEmpty());
}

struct Hit {
  const char* name;
  Number damage;
  DamageType type = DamageType::Normal;
  float immuneSeconds = 0;
  bool isKilled = false;
  Number reported{};  // As dealt.
  Number lost{};      // Of its health.
  DamageType shown = DamageType::Normal;
};

TEST(Card, AHitIsReportedAsDealtAndAsLost) {
  const Hit hits[] = {
      {.name = "part of its health", .damage = 10, .reported = 10, .lost = 10},
      {.name = "all of it", .damage = 100, .isKilled = true, .reported = 100, .lost = 100},
      {.name = "more than it has", .damage = 250, .isKilled = true, .reported = 250, .lost = 100},
      {.name = "an immune card", .damage = 1000, .immuneSeconds = 5, .shown = DamageType::ImmuneBlocked},
      {.name = "a small tick on an immune card",
       .damage = 1000,
       .type = DamageType::Minimal,
       .immuneSeconds = 5,
       .shown = DamageType::Minimal},
  };
  for (const Hit& hit : hits) {
    SCOPED_TRACE(hit.name);
    TestBattle battle;
    Card& card = battle.PutEnemy(CardId::MsiaSlipperAuntie, 3);
    card.Stats().health = NumberValueMag(Number(100));
    if (hit.immuneSeconds > 0) card.SetImmunity(hit.immuneSeconds);
    DamagedInfo dealt, lost;
    card.DamagedTrueValue.Add([&](const DamagedInfo& info) { dealt = info; });
    card.Damaged.Add([&](const DamagedInfo& info) { lost = info; });
    DamageInfo damage{hit.damage, hit.type};
    EXPECT_EQ(battle.Enemies().GetPlate(3).Damage(damage, DamageVariety::Skill, nullptr), hit.isKilled);
    EXPECT_EQ(dealt.value, hit.reported);
    EXPECT_EQ(lost.value, hit.lost);
    EXPECT_EQ(dealt.type, hit.shown);
    EXPECT_EQ(battle.Enemies().GetPlate(3).IsEmpty(), hit.isKilled);
  }
}

TEST(Card, ACardThatDiesInTheAnswerToItsBlowDiesOnce) {
  TestBattle battle;
  Card& card = battle.PutEnemy(CardId::MsiaSlipperAuntie, 3);
  int deaths = 0;
  card.Killed.Add([&](Card&, bool) { ++deaths; });
  card.BeforeDamaged.Add([&](DamagedInfo&) { card.KillThis(false); });
  DamageInfo damage{Number(100000), DamageType::Normal};
  EXPECT_FALSE(battle.Enemies().GetPlate(3).Damage(damage, DamageVariety::Skill, nullptr));
  EXPECT_EQ(deaths, 1);
}

TEST(Card, WhatIsSeenAndHeardOfItsEndLeavesTheGamesLuckAlone) {
  TestBattle battle;
  battle.app.world.KeptRoot().AddChild().Add<AudioManager>();
  Card& card = battle.PutEnemy(CardId::NeuPizzaBoy, 3);
  Random::Game().Seed(7);
  card.KillThis(false);
  EXPECT_EQ(Random::Game().Int(0, 1'000'000), Random(7).Int(0, 1'000'000));
}

TEST(Card, EachChargeOutlivesADeadlyBlow) {
  TestBattle battle;
  Card& card = battle.PutEnemy(CardId::MsiaSlipperAuntie, 3);
  Plate& plate = battle.Enemies().GetPlate(3);
  skill::GiveImmortality(plate, 2);
  const auto strike = [&] {
    DamageInfo deadly{Number(1e12)};
    return plate.Damage(deadly, DamageVariety::Skill, nullptr);
  };
  for (const int left : {1, 0}) {
    EXPECT_FALSE(strike());
    EXPECT_EQ(card.Stats().health.CurrentValue(), Number(1));
    EXPECT_EQ(card.ImmortalCharge(), left);
  }
  EXPECT_TRUE(strike());
}

TEST(Card, WhoHasNextToNothingLeftCanStillBeHit) {
  const std::pair<const char*, void (*)(Card&)> payments[] = {
      {"more than it has", [](Card& card) { card.AddHealth(Number(-1e12)); }},
      {"restored without any", [](Card& card) { card.SetHealthPercent(0); }},
      {"strengthened with the last of a very large health",
       [](Card& card) {
         card.Stats().health.SetValue(Number(1e30));
         card.SetHealth(1);
         card.CurrentPlate()->AddBuff(CardBuffType::Health, 50);
       }},
  };
  for (const auto& [name, pay] : payments) {
    SCOPED_TRACE(name);
    TestBattle battle;
    Card& card = battle.PutEnemy(CardId::MsiaSlipperAuntie, 3);
    pay(card);
    EXPECT_EQ(card.Stats().health.CurrentValue(), Number(1));
    DamageInfo hit{Number(1)};
    EXPECT_TRUE(battle.Enemies().GetPlate(3).Damage(hit, DamageVariety::Skill, nullptr));
  }
}

TEST(Card, WhoeverIsTakenAwayOnItsWayInNeverArrives) {
  TestBattle battle;
  Card* card = battle.Hand().CreateCardToBoard({CardId::NeuPizzaBoy, 1, 2, 1}, 1, 1, 0);
  battle.Run(0.1f);
  card->KillThis(true);
  battle.Hand().ForceDraw({CardId::FrdChef});
  battle.Run(2);
  ASSERT_EQ(battle.Hand().Hand().at(0), card);
  EXPECT_TRUE(card->IsCardForm());
  EXPECT_FALSE(card->IsReady());
  EXPECT_TRUE(battle.Own().IsEmpty());
}

TEST(Card, WhoeverFollowsABossThatNeverMadeItsEntranceIsSeen) {
  TestBattle battle;
  const auto isSeen = [](const Card& card) { return card.node.GetInChildren<Figure>()->node.alpha > 0; };
  Card& boss = *battle.Enemy().CreateCardToBoard({CardId::HawaiiPele, 1, 2, 1}, 1, 1, 0);
  for (int frame = 0; frame < 120 && isSeen(boss); ++frame) battle.app.Step();
  ASSERT_FALSE(isSeen(boss));
  boss.KillThis(true);
  Card& next = battle.PutEnemy(CardId::NeuPizzaBoy, 3);
  ASSERT_EQ(&next, &boss);
  EXPECT_TRUE(isSeen(next));
}

TEST(Card, AGiantIsNoLargerAnywhereAmongThePlayersCards) {
  TestBattle battle;
  const auto height = [](const Card& card) { return card.node.GetInChildren<Figure>()->ChinHeight(); };
  const float underTheTimer = height(battle.PutOwn(CardId::SeabieZoziga, 0));
  EXPECT_EQ(height(battle.PutOwn(CardId::SeabieZoziga, 3)), underTheTimer);
}

TEST(DamageText, IsThePlainNumberOnEitherSide) {
  for (const bool isOwn : {true, false}) {
    TestBattle battle;
    Card& card = isOwn ? battle.PutOwn(CardId::NeuPizzaBoy, 3) : battle.PutEnemy(CardId::NeuPizzaBoy, 3);
    DamageInfo hit{Number(7), DamageType::Critical};
    card.CurrentPlate()->Damage(hit, DamageVariety::Skill, nullptr);
    EXPECT_EQ(battle.battle->field.FindChild("texts")->GetInChildren<FloatingText>()->Text(), "7");
  }
}

TEST(Board, LeavesOutWhatCannotStandThere) {
  TestBattle battle;
  const std::pair<const char*, PlateData> cases[] = {
      {"an unknown card", {static_cast<CardId>(7777), 1, 2, 1}},
      {"a gap of the board", {CardId::NeuPizzaBoy, 0, 0, 1}},
      {"beyond the board", {CardId::NeuPizzaBoy, 9, 9, 1}},
      {"before the board", {CardId::NeuPizzaBoy, -1, -1, 1}},
  };
  for (const auto& [name, data] : cases) EXPECT_FALSE(battle.Hand().CreateCardToBoard(data, 1, 1, 0)) << name;
  EXPECT_TRUE(battle.Own().IsEmpty());
}

TEST(Card, BuffsOfPlateAndSideCompoundAndKeepTheShareOfHealth) {
  TestBattle battle;
  Card& card = battle.PutOwn(CardId::NeuPizzaBoy, 3, 0.5f);
  const Number base = card.Stats().health.Value();
  battle.Own().GetPlate(3).AddBuff(CardBuffType::Health, 50);
  battle.Own().AddGlobalBuff(CardBuffType::Health, 100);
  EXPECT_NEAR((card.Stats().health.MaxValue() / base).ToDouble(), 3, 1e-6);
  EXPECT_NEAR(card.HealthPercent(), 0.5, 1e-6);
  battle.Own().GetPlate(3).AddBuff(CardBuffType::Attack, -95);
  EXPECT_NEAR((card.Stats().Attack().CurrentValue() / card.Stats().Attack().Value()).ToDouble(), 0.1, 1e-6);

  const float attackTime = card.Stats().attackTime.Value();
  battle.Own().GetPlate(3).AddBuff(CardBuffType::AttackSpeed, 100);
  EXPECT_FLOAT_EQ(card.Stats().attackTime.CurrentValue(), attackTime / 2);
  battle.Own().GetPlate(3).AddBuff(CardBuffType::AttackSpeed, -100);
  EXPECT_FLOAT_EQ(card.Stats().attackTime.CurrentValue(), attackTime * 10) << "slow, but not for ever";
  card.Stats().damageKit.critChance = ValueMag(50);
  const int luck = battle.Own().GetPlate(3).AddBuff(CardBuffType::CritChance, 80);
  EXPECT_EQ(card.Stats().damageKit.critChance.CurrentValue(), 75);
  battle.Own().GetPlate(3).RemoveBuff(CardBuffType::CritChance, luck);
  EXPECT_FLOAT_EQ(card.Stats().damageKit.critChance.CurrentValue(), 50) << "no luck is lost by having had more";
}

TEST(BonusPack, CountsWhatIsInForce) {
  BonusPack compound;
  AddictiveBonusPack sum;
  SimpleBonus first(50, BonusType::Artifact), second(50, BonusType::Artifact);
  for (BonusPack* pack : {&compound, static_cast<BonusPack*>(&sum)}) {
    EXPECT_EQ(pack->AddBonus(first), 0);
    EXPECT_EQ(pack->AddBonus(second), 1);
  }
  EXPECT_DOUBLE_EQ(compound.AdditiveBonus(), 125);
  EXPECT_DOUBLE_EQ(sum.AdditiveBonus(), 100);
  first.SetBonus(100);
  compound.ModifyBonus(0, first);
  EXPECT_DOUBLE_EQ(compound.AdditiveBonus(), 200);
  compound.RemoveBonus(0);
  compound.ModifyBonus(0, first);
  EXPECT_DOUBLE_EQ(compound.AdditiveBonus(), 50) << "what has ended does not come back";
}

TEST(Hand, AFriendStandsOnceAndANeutralStacksOntoItself) {
  struct Case {
    const char* name;
    CardId card;
    CardId onPlate;    // Of plate 3.
    CardId elsewhere;  // On plate 6.
    bool isStackingOff;
    bool isAllowed;
  };
  constexpr CardId None = NoCard;
  const Case cases[] = {
      {"a friend on an empty plate", CardId::FrdChef, None, None, false, true},
      {"a friend that stands elsewhere", CardId::FrdChef, None, CardId::FrdChef, false, false},
      {"a friend onto its copy", CardId::FrdChef, CardId::FrdChef, None, false, true},
      {"a friend onto another", CardId::FrdChef, CardId::FrdNurse, None, false, false},
      {"a neutral beside its copy", CardId::NeuPizzaBoy, None, CardId::NeuPizzaBoy, false, true},
      {"a neutral onto its copy", CardId::NeuPizzaBoy, CardId::NeuPizzaBoy, None, false, true},
      {"a neutral onto another card", CardId::NeuPizzaBoy, CardId::FrdChef, None, false, false},
      {"stacking is off", CardId::NeuPizzaBoy, CardId::NeuPizzaBoy, None, true, false},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    TestBattle battle;
    if (c.onPlate != None) battle.PutOwn(c.onPlate, 3);
    if (c.elsewhere != None) battle.PutOwn(c.elsewhere, 6);
    battle.Hand().SetDisabledStack(c.isStackingOff);
    battle.Hand().ForceDraw(std::vector<CardId>{c.card});
    battle.Run(1);
    Card& card = *battle.Hand().Hand().at(0);
    EXPECT_EQ(battle.Hand().CanPlace(card, battle.Own().GetPlate(3)), c.isAllowed);
    battle.Hand().PlaceCardOnPlate(card, battle.Own().GetPlate(3));
    EXPECT_EQ(battle.Hand().HandIsEmpty(), c.isAllowed);
    battle.Run(1);
    EXPECT_EQ(battle.Own().GetPlate(3).IsReady(), c.onPlate != None || c.isAllowed);
  }
}

TEST(Hand, ANeutralThatIsStackedHeals) {
  TestBattle battle;
  Card& onBoard = battle.PutOwn(CardId::NeuPizzaBoy, 3, 0.3f);
  battle.Hand().ForceDraw(std::vector<CardId>{CardId::NeuPizzaBoy});
  battle.Run(1);
  battle.Hand().PlaceCardOnPlate(*battle.Hand().Hand().at(0), battle.Own().GetPlate(3));
  battle.Run(1.5f);
  EXPECT_NEAR(onBoard.HealthPercent(), 0.6, 1e-5);
}

TEST(Hand, ACardThatPlaysItselfLeavesThePlayersHand) {
  TestBattle battle;
  battle.Hand().ForceDraw({CardId::NeuPizzaBoy});
  battle.Run(1);
  Card& card = *battle.Hand().Hand().at(0);
  auto& touch = *card.node.GetInChildren<CardTouchHandler>();
  touch.OnBeginDrag({.place = {640, 600}, .start = {640, 640}});
  ASSERT_TRUE(card.isDragging);
  ASSERT_TRUE(battle.Hand().DeployCardRandomly(CardType::Neutral, DeployType::DeployOnly));
  touch.OnDrag({.place = {20, 20}, .start = {640, 640}});
  touch.OnEndDrag({.place = {20, 20}, .start = {640, 640}});
  battle.Run(2);
  const Plate& plate = *battle.Own().GetPlateWithCard(CardId::NeuPizzaBoy);
  EXPECT_TRUE(plate.IsReady());
  EXPECT_NEAR((card.node.WorldPosition() - plate.Position()).Length(), 0, 0.1);
}

TEST(DrawLimit, ChargesComeBackWithTime) {
  TestBattle battle;
  auto& limit = battle.battle->field.Add<DrawLimit>(
      DrawLimit::Settings{.hand = battle.Hand(), .baseAdditionTime = 18, .baseAdditionMax = 5});
  const auto countAfter = [&](float seconds) {
    battle.Run(seconds);
    return limit.CurrentCount();
  };
  limit.SetCounting(true);
  EXPECT_EQ(countAfter(limit.AdditionTime() - 0.5f), 0);
  EXPECT_EQ(countAfter(1), 1);
  SimpleBonus muchFaster(1000, BonusType::Artifact);
  limit.pendingSpeedBonus.AddBonus(muchFaster);
  EXPECT_EQ(countAfter(0.15f), 3) << "ten a second at most";
  EXPECT_EQ(countAfter(2), 5);

  limit.IncreaseMaxDeckPendingDraw(1);
  limit.SetCounting(false);
  limit.IncreaseOnePendingCountIfNotMaxed(3);
  limit.IncreaseOnePendingCountIfNotMaxed(3);
  EXPECT_EQ(limit.CurrentCount(), 8);
  limit.SetCurrentCount(0);
  limit.IncreasePendingToFull();
  EXPECT_EQ(limit.CurrentCount(), 6);
}

TEST(Brains, RiseInStepsAndLateLevelsAreCheaper) {
  const std::pair<int, double> values[] = {{0, 1.4}, {24, 1.4}, {25, 1.56}, {50, 2.344}};
  for (const auto& [index, brains] : values) {
    EXPECT_NEAR(BrainsComposer::GetBrainsValue(index).ToDouble(), brains, 1e-6) << index;
  }
  const Number leap = BrainsComposer::GetBrainsValue(5000) / BrainsComposer::GetBrainsValue(4999);
  EXPECT_NEAR(leap.ToDouble(), 15, 1e-6);
  const std::pair<int, double> discounts[] = {{1, 1}, {100, 1}, {101, 0.99}, {195, 0.05}, {300, 0.05}};
  for (const auto& [level, discount] : discounts) {
    const double price = BrainsComposer::GetTargetValue(level).ToDouble();
    EXPECT_NEAR(price / (2 * std::pow(1.39422, level)), discount, 1e-6) << level;
  }
}

std::shared_ptr<WaveData> MakeWave(const std::vector<int>& plates) {
  const CardStats& stats = *CardFactory::Instance().GetBaseStats(CardId::MsiaSlipperAuntie);
  std::vector<EnemyInWaveData> enemies;
  for (const int plate : plates) {
    enemies.push_back({CardId::MsiaSlipperAuntie, plate,
                       std::make_shared<CardGameStats>(CardStatsComposer::CreateGameStats(1, stats))});
  }
  return std::make_shared<WaveData>(0, std::move(enemies));
}

TEST(EnemyController, EveryEnemyOfAWaveFindsAPlace) {
  TestBattle battle;
  for (int plate = 0; plate < battle.Enemies().ActivePlateCount(); ++plate) {
    battle.PutEnemy(CardId::MsiaDurianBoy, plate);  // Left over.
  }
  battle.Enemy().fetchWaveData = [] { return MakeWave({3}); };
  battle.Enemy().StartGame();
  battle.Run(2);
  EXPECT_FALSE(battle.Enemy().WaveReady());
  battle.Enemies().GetPlate(6).Target()->KillThis(true);
  battle.Run(2);
  EXPECT_EQ(battle.Enemies().GetPlate(6).CardId(), CardId::MsiaSlipperAuntie);
  EXPECT_EQ(battle.Enemies().GetPlate(3).CardId(), CardId::MsiaDurianBoy);
  EXPECT_EQ(battle.Enemy().CurrentWave()->enemiesLeft, 1) << "the death of the other one does not count";
}

TEST(EnemyController, AWaveEndsOnceAndTheNextFollows) {
  TestBattle battle;
  int waves = 0, ends = 0;
  battle.Enemy().fetchWaveData = [&] { return ++waves, MakeWave({0, 3}); };
  battle.Enemy().WaveEnded.Add([&] { ++ends; });
  battle.Enemy().StartGame();
  battle.Run(3);
  EXPECT_TRUE(battle.Enemy().WaveReady());
  // A card that takes the place of another leaves the count as it was.
  battle.PutEnemy(CardId::MsiaDurianBoy, 3);
  EXPECT_EQ(battle.Enemy().CurrentWave()->enemiesLeft, 2);
  for (const int plate : {0, 3}) battle.Enemies().GetPlate(plate).Target()->KillThis(false);
  EXPECT_EQ(ends, 1);
  battle.Run(1.5f);
  EXPECT_EQ(waves, 2);
}

TEST(GameQueue, TicksKeepTheirPaceAtAnySpeedButComeOnceAFrameAtMost) {
  const struct {
    float speed, seconds, tick;
    int ticks;
  } cases[] = {{1, 7, 0.25f, 28}, {3, 7, 0.25f, 28}, {2, 1, 0.1f, 10}, {1, 1, 0.4f, 2}, {3, 1.02f, 0.03f, 21}};
  // The last one ticks in each of its 21 frames, but only once.
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.tick << " s at speed " << c.speed);
    TestBattle battle;
    int ticks = 0, ticksAtTheEnd = 0;
    GameQueue::Instance()->SetUpdateSpeed(c.speed);
    GameQueue::Instance()->AddEntry({.targets = {&battle.Own().GetPlate(0)},
                                     .duration = c.seconds,
                                     .RemoveCallback = [&](Plate&) { ticksAtTheEnd = ticks; },
                                     .tick = c.tick,
                                     .TickCallback = [&](Plate&) { ++ticks; }});
    battle.Run(c.seconds / c.speed - 0.1f);
    EXPECT_EQ(ticksAtTheEnd, 0);
    battle.Run(0.2f);
    EXPECT_EQ(ticksAtTheEnd, c.ticks);
  }
}

TEST(GameTagEffects, TheirPicturesGoWithThemAtAnySpeed) {
  constexpr float Seconds = 6;
  for (const auto& [atFirst, then] : {std::pair{1.f, 1.f}, {1.f, 3.f}, {3.f, 1.f}}) {
    SCOPED_TRACE(Format("{0} times as fast, then {1}", atFirst, then));
    TestBattle battle;
    const auto shown = [&] {
      const auto all = battle.Own().node.Parent()->GetAllInChildren<Effect>();
      return std::ranges::count_if(all, [](const Effect* effect) { return effect->node.IsShown(); });
    };
    GameQueue::Instance()->SetUpdateSpeed(atFirst);
    GameTagEffects::ApplyOil(Seconds, {&battle.Enemies().GetPlate(0)});
    battle.Run(1);
    GameQueue::Instance()->SetUpdateSpeed(then);
    battle.Run((Seconds - atFirst) / then - 0.1f);
    EXPECT_EQ(shown(), 1);
    battle.Run(0.2f);
    EXPECT_EQ(shown(), 0);
  }
}

}  // namespace
