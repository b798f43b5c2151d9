#include "engine/input/input.h"
#include "engine/system/clock.h"
#include "records/ids/card_ids.h"
#include "scenes/board/slingshot.h"
#include "support/test_battle.h"
#include "tap/quick_tap_invoke.h"
#include "tap/special_tap.h"
#include "tap/tap_composer.h"
#include "tap/tap_stone.h"

namespace {

// A battle with the slingshot. Every enemy can take any number of stones, and they are counted.
class TapBattle : public TestBattle {
 public:
  TapBattle() {
    Clock::Get().StopAt({});
    parts.emplace(BuildSlingshot(app.world.SceneRoot(), *battle));
    Tap().Init(Enemies(), Own());
    Tap().SetTapLevel(1);
    Enemies().PlateDamaged.Add([this](Plate& plate, DamageInfo& hit, Plate*) { hits.push_back({plate.Id(), hit}); });
    Run(0.1f);
  }
  ~TapBattle() { Clock::Get().Release(); }

  TapController& Tap() { return parts->tap; }
  SpecialTap& Special() { return Tap().Special(); }

  Card& PutTarget(int plate) {
    Card& card = PutEnemy(CardId::MsiaSlipperAuntie, plate);
    card.Stats().health = NumberValueMag(Number(1e100));
    return card;
  }

  // The plates hit within half a second, in order.
  std::vector<int> HitPlates() {
    Run(0.6f);
    std::vector<int> plates;
    for (const auto& [plate, hit] : hits) plates.push_back(plate);
    return plates;
  }
  size_t CountHits() { return HitPlates().size(); }

  std::optional<TapParts> parts;
  std::vector<std::pair<int, DamageInfo>> hits;
};

constexpr Vec2 InFront{700, 300};

TEST(Tap, GrowsInJumpsWithTheLevel) {
  const struct {
    int level;
    double damage;
  } cases[] = {{0, 99},    {1, 100},    {9, 108},      {10, 144},         {24, 270},
               {25, 2074}, {49, 11914}, {50, 1200074}, {100, 32000000074}};
  for (const auto& c : cases) EXPECT_EQ(TapComposer::GetTapDamage(c.level), Number(c.damage)) << c.level;
}

TEST(Tap, AStoneHitsWhomThePlayerTouches) {
  TapBattle battle;
  battle.PutTarget(0);
  battle.PutTarget(3);
  int taps = 0;
  battle.Tap().OnPlayerTap.Add([&] { ++taps; });
  // The face of the lower one is nearer to the feet of the upper one.
  Input::Get().ClickAt(battle.Enemies().GetPlate(3).Position() - Vec2{0, 80});
  EXPECT_EQ(battle.HitPlates(), (std::vector<int>{3}));
  EXPECT_EQ(battle.hits[0].second.value, Number(100));
  // Two fingers throw two stones, but are one touch.
  Input::Get().PressAt(InFront, 0);
  Input::Get().PressAt(InFront, 1);
  EXPECT_EQ(battle.CountHits(), 3u);
  EXPECT_EQ(taps, 2);

  battle.Tap().preTapCheck = [] { return false; };
  Input::Get().PressAt(InFront, 2);
  EXPECT_EQ(battle.CountHits(), 3u);
  EXPECT_EQ(taps, 2);
}

TEST(Tap, TheSlingshotComesToTheTapAndGoesBack) {
  TapBattle battle;
  battle.PutTarget(3);
  const Node& fork = *battle.parts->slingshot.Children().front();
  const Vec2 atRest = fork.WorldPosition();
  battle.Tap().NormalTap(InFront);
  const auto& stone = *battle.app.world.SceneRoot().GetInChildren<TapStone>();
  EXPECT_LT((fork.WorldPosition() - InFront).Length(), 0.01f);
  EXPECT_LT((stone.node.WorldPosition() - InFront).Length(), 0.01f);
  battle.Run(2);
  EXPECT_LT((fork.WorldPosition() - atRest).Length(), 0.01f);
}

TEST(Tap, AStoneThatComesTooLateIsSpent) {
  TapBattle battle;
  Card& target = battle.PutTarget(3);
  battle.PutTarget(0);
  battle.Tap().NormalTap(battle.Enemies().GetPlate(3).Position());
  target.KillThis(true);
  EXPECT_EQ(battle.CountHits(), 0u);
}

TEST(Tap, TapsByHandAreLimited) {
  TapBattle battle;
  battle.PutTarget(3);
  const auto tap = [&](int times) {
    for (int i = 0; i < times; ++i) battle.Tap().NormalTap(InFront);
    const size_t count = battle.CountHits();
    battle.hits.clear();
    return count;
  };
  EXPECT_EQ(tap(12), 12u);
  // The first one beyond the limit opens a new second.
  EXPECT_EQ(tap(20), 12u);
  EXPECT_EQ(tap(1), 0u);
  Clock::Get().Advance(1);
  EXPECT_EQ(tap(1), 1u);
  for (int i = 0; i < 50; ++i) battle.Tap().AutoTap(InFront);
  EXPECT_EQ(battle.CountHits(), 50u);
  battle.Tap().SetTapEnable(false);
  battle.Tap().AutoTap(InFront);
  EXPECT_EQ(battle.CountHits(), 50u);
}

TEST(Tap, BonusesCompoundAndAutomaticTapsCritAsBefore) {
  TapBattle battle;
  int changes = 0;
  battle.Tap().TapStatsModified.Add([&] { ++changes; });
  battle.Tap().AddTapBuff(CardBuffType::Attack, 10);
  SimpleBonus twenty(20, BonusType::Artifact), chance(100, BonusType::Artifact), gain(50, BonusType::Artifact);
  battle.Tap().TapDamageBonus.AddBonus(twenty);
  battle.Tap().TapCritChanceBonus.AddBonus(chance);
  EXPECT_EQ(changes, 3);
  EXPECT_NEAR(battle.Tap().CurrentTapDamage().ToDouble(), 132, 1e-6);
  EXPECT_FLOAT_EQ(battle.Tap().CurrentTapCritChance(), 10);
  // They stay with the next level.
  battle.Tap().SetTapLevel(10);
  EXPECT_NEAR(battle.Tap().CurrentTapDamage().ToDouble(), 144 * 1.32, 1e-6);

  battle.Tap().autoTapBuff.damageGainBonus.AddBonus(gain);
  const DamageKit automatic = battle.Tap().AutoDamageKit();
  EXPECT_NEAR(automatic.attack.CurrentValue().ToDouble(), 144 * 1.32 * 1.5, 1e-6);
  EXPECT_FLOAT_EQ(automatic.critChance.CurrentValue(), 5);
}

TEST(SpecialTap, EachKindThrowsItsOwnStones) {
  const struct {
    const char* name;
    SpecialTapBuff SpecialTap::*buff;
    size_t enemies;
    TapType type;
    size_t stones;
    double damage;  // Of each.
  } cases[] = {
      {"two strong ones", &SpecialTap::doubleTapBuff, 2, TapType::DoubleTap, 2, 200},
      {"ten weak ones", &SpecialTap::burstTapBuff, 2, TapType::BurstTap, 10, 50},
      {"one for each enemy", &SpecialTap::multiTapBuff, 3, TapType::MultiTap, 3, 100},
      {"one from each friend", &SpecialTap::heroicTapBuff, 2, TapType::HeroicTap, 2, 120},
      {"for a single enemy it is a heroic one", &SpecialTap::multiTapBuff, 1, TapType::HeroicTap, 2, 120},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    TapBattle battle;
    for (int plate = 0; plate < 2; ++plate) {
      battle.PutOwn(CardId::NeuPizzaBoy, plate).Stats().damageKit.attack = NumberValueMag(Number(40));
    }
    battle.Hand().SetCardActionReady(false);
    for (size_t plate = 0; plate < c.enemies; ++plate) battle.PutTarget(static_cast<int>(plate));
    battle.hits.clear();
    SimpleBonus always(1e9, BonusType::Artifact), never(-100, BonusType::Artifact);
    (battle.Special().*c.buff).triggerChanceBonus.AddBonus(always);
    battle.Tap().TapCritChanceBonus.AddBonus(never);
    EXPECT_EQ(battle.Special().GenerateRandomTriggerForNormal(InFront, battle.Tap().TapDamageKit()), c.type);
    battle.Run(1);
    EXPECT_EQ(battle.hits.size(), c.stones);
    for (const auto& [plate, hit] : battle.hits) EXPECT_NEAR(hit.value.ToDouble(), c.damage, 1e-6);
  }
}

// Chances of 100 for either kind, doubled, of a roll that goes to 500.
TEST(SpecialTap, TheStonesOfADoubleTapBringOthersMoreOftenWithLuck) {
  TapBattle battle;
  battle.PutOwn(CardId::NeuPizzaBoy, 0);
  battle.PutTarget(0);
  battle.PutTarget(3);
  battle.Tap().SetTapEnable(false);  // Only the rolls count here.
  SimpleBonus multi(100, BonusType::Artifact), heroic(100, BonusType::Artifact), luck(1, BonusType::Artifact);
  battle.Special().multiTapBuff.triggerChanceBonus.AddBonus(multi);
  battle.Special().heroicTapBuff.triggerChanceBonus.AddBonus(heroic);
  const auto share = [&](TapType type) {
    int count = 0;
    for (int i = 0; i < 4000; ++i) {
      count += battle.Special().GenerateRandomTriggerForDouble(InFront, battle.Tap().TapDamageKit()) == type;
    }
    return count / 4000.0;
  };
  EXPECT_NEAR(share(TapType::MultiTap), 0.4, 0.04);
  EXPECT_NEAR(share(TapType::HeroicTap), 0.4, 0.04);
  EXPECT_NEAR(share(TapType::DoubleTap), 0.2, 0.04);
  battle.Special().doubleTapTriggerSpecialChanceBonus.AddBonus(luck);
  EXPECT_NEAR(share(TapType::MultiTap), 0.6, 0.04);
}

TEST(SpecialTap, WithoutResearchThereIsNone) {
  TapBattle battle;
  battle.PutOwn(CardId::NeuPizzaBoy, 0);
  battle.PutTarget(0);
  battle.PutTarget(3);
  for (int i = 0; i < 2000; ++i) {
    ASSERT_EQ(battle.Special().GenerateRandomTriggerForNormal(InFront, battle.Tap().TapDamageKit()),
              TapType::NormalTap);
  }
}

TEST(AutoTap, KeepsItsRate) {
  TapBattle battle;
  battle.PutTarget(3);
  AutoTap& automatic = battle.parts->autoTap;
  SimpleBonus more(3, BonusType::Artifact);
  automatic.autoTapCountBonus.AddBonus(more);  // Four a second now.
  const auto hitsAfter = [&](float seconds) {
    battle.hits.clear();
    battle.Run(seconds);
    return battle.hits.size();
  };
  EXPECT_EQ(hitsAfter(1), 0u);
  automatic.SetAutoTap(true);
  EXPECT_EQ(hitsAfter(0.24f), 0u);
  EXPECT_NEAR(static_cast<double>(hitsAfter(5)), 20, 1);
  automatic.SetAutoTap(false);
  battle.Run(0.5f);
  EXPECT_EQ(hitsAfter(1), 0u);
  automatic.ToggleAutoTap();
  EXPECT_GT(hitsAfter(1), 0u);
  automatic.ToggleAutoTap();
  battle.Run(0.5f);
  EXPECT_EQ(hitsAfter(1), 0u);
}

TEST(QuickTap, NeedsTwoPressesInQuickSuccession) {
  const struct {
    std::vector<float> pauses;  // Before each press after the first one.
    int fired;
  } cases[] = {{{0.3f}, 1}, {{0.5f}, 0}, {{0.5f, 0.1f}, 1}, {{0.1f, 0.1f}, 1}, {{0.1f, 0.1f, 0.1f}, 2}};
  for (const auto& c : cases) {
    App app({.hasWindow = false, .preferences = {}});
    QuickTapInvoke& element = app.world.SceneRoot().Add<QuickTapInvoke>();
    int fired = 0;
    element.OnQuickTap.Add([&] { ++fired; });
    element.OnPointerDown({});
    for (const float pause : c.pauses) {
      for (float t = 0; t < pause; t += 1 / 60.f) app.Step();
      element.OnPointerDown({});
    }
    EXPECT_EQ(fired, c.fired);
  }
}

}  // namespace
