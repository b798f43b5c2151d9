// The branch of the tap challenge. In other battles it does nothing.

#include "board/card/card.h"
#include "board/effects/floating_texts.h"
#include "board/effects/gameplay_effects.h"
#include "board/plates/game_queue.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "modes/tap_challenge/tap_challenge.h"
#include "modes/tap_challenge/tap_challenge_helper.h"
#include "research/effects/families.h"

namespace research {

namespace {

// --- Numbers of the challenge

class ChallengeBonus : public PerLevel {
  // The pack that Attach joins. It is asked for only once a challenge has been found, which is why
  // it can take a reference.
  virtual BonusPack& Pack(TapChallenge& challenge) const = 0;

  void Attach() override {
    if (auto* challenge = Find<TapChallenge>()) entries.Join(*challenge, Pack(*challenge));
  }
  // Twice the sum that PerLevel gives: level 3 yields 3 * 4 = 12 instead of 6.
  double GetCumulativeCost(int, int level) const override { return level * (level + 1.0); }
};

// Has a price but attaches nothing, so owning it changes no number in battle.
class TCU_000200_ChallengeResearch final : public Costing<50> {};

class TCU_000201_ChallengeTime final : public ChallengeBonus {
  BonusPack& Pack(TapChallenge& challenge) const override { return challenge.bossDurationBonus; }
  // Level 30 costs 30 * 27 = 810, and level 31 costs 810 + 500 = 1310.
  double GetUpgradeCost(int, int level) const override { return Kinked(level, 30, 27, 500); }
};

class TCU_000202_ChallengeAddForDummyHp final : public ChallengeBonus {
  // This pack belongs to the enemy side and not to the challenge itself, so it is reached through
  // the parts.
  BonusPack& Pack(TapChallenge& challenge) const override { return challenge.Parts().enemy->SkorHPBonus; }
  double GetUpgradeCost(int, int level) const override { return Kinked(level, 250, 10, 25); }
  // The closed sum of 10, 20, 30 and so on, which are the prices up to level 250: level 3 gives 5
  // * 3 * 4 = 60.
  double GetCumulativeCost(int, int level) const override { return 5.0 * level * (level + 1); }
};

class TCU_000203_ChallengeAddFoeDummyCount final : public ChallengeBonus {
  BonusPack& Pack(TapChallenge& challenge) const override { return challenge.enemyDummyCountBonus; }
  // Level 4 costs 4 * 160 = 640, and level 5 already 640 + 1360 = 2000.
  double GetUpgradeCost(int, int level) const override { return Kinked(level, 4, 160, 1360); }
};

class TCU_000204_ChallengeAddAllyDummyCount final : public ChallengeBonus {
  BonusPack& Pack(TapChallenge& challenge) const override { return challenge.allyDummyCountBonus; }
  // Level 4 costs 600, and level 5 costs 600 + 1150 = 1750.
  double GetUpgradeCost(int, int level) const override { return Kinked(level, 4, 150, 1150); }
};

class TCU_000205_ChallengeAddAllyDummyAttack final : public ChallengeBonus {
  BonusPack& Pack(TapChallenge& challenge) const override { return challenge.Parts().hand->SkorDamageBonus; }
  double GetUpgradeCost(int, int level) const override { return Kinked(level, 100, 1, 25); }
  // Goes past the doubled sum of ChallengeBonus back to the plain one, because the price here
  // rises by 1 a level up to level 100: level 3 gives 1 + 2 + 3 = 6.
  double GetCumulativeCost(int, int level) const override { return PerLevel::GetCumulativeCost(0, level); }
};

// The last dummy of a wave grows and is healed, so there is more to hit.
class TCU_000208_ChallengeLastDummyStanding final : public TapChallengeUpgradeEffect {
  static constexpr size_t CountRequirement = 1;
  static constexpr float FakeDuration = 100;

  double GetBonusValue(int level) const override { return values[0] * level; }
  double GetUpgradeCost(int, int level) const override { return 500.0 * level; }

  // Add and Remove each build their own binding here, so both name the same object and method and
  // the second can find what the first put in.
  auto Listener() { return Bind(*this, &TCU_000208_ChallengeLastDummyStanding::OnCardRemoved); }

  // Keeps the controller it listens to, so that Remove detaches from that very one and need not
  // search again.
  void Attach() override {
    const auto* challenge = Find<TapChallenge>();
    if (!challenge) return;
    dummies = challenge->GetEnemyPlateController();
    dummies->CardRemoved.Add(Listener());
  }

  // Does nothing when Attach found no challenge. Clearing the reference makes a second call
  // harmless as well.
  void Remove() override {
    if (dummies) dummies->CardRemoved.Remove(Listener());
    dummies = nullptr;
  }

  // Runs at each removal but acts only when exactly one plate is still occupied. In a wave of
  // three the second removal sets it off, while the first leaves two and the last leaves none.
  void OnCardRemoved() {
    const Plates left = dummies->GetOccupiedPlates();
    if (left.size() != CountRequirement) return;
    // The value is copied into the callback when it is queued, so the callback does not need this
    // effect afterwards. The undo it returns keeps the id of the buff, to take off just that one,
    // and holds the plate by reference, so the plate must outlive it.
    GameQueue::Instance()->AddLasting(left, FakeDuration, [health = GetValue()](Plate& plate) -> GameQueue::Undo {
      const int buff = plate.AddBuff(CardBuffType::Health, health);
      // Comes after the buff, so that the maximum read for healing already contains the added
      // health.
      HealToFull(plate);
      return [&plate, buff] { plate.RemoveBuff(CardBuffType::Health, buff); };
    });
  }

  // Adds the whole maximum, however little the card has lost, and the floating text names that
  // same amount. The plate must hold a card, since its target is used unchecked.
  static void HealToFull(Plate& plate) {
    const Number full = plate.Target()->Stats().health.MaxValue();
    plate.Target()->AddHealth(full);
    effects::Show(GameplayEffectType::EngineerShielded, plate);
    effects::Show(GameplayEffectType::Heal, plate);
    effects::ShowTexts({{GameplayUIEffectType::NormalGameBuffedText, Saying<BuffedText>(CardBuffType::Health)},
                        {GameplayUIEffectType::HealText, Saying<AdditionText>(full)}},
                       plate.Position());
  }

  // Set only while listening. Null means that there is nothing to detach.
  Ref<PlateController> dummies;
};

// --- Switches

template <int Stones, bool TapChallengeHelper::*Flag>
class Perk : public TapChallengeUpgradeEffect {
  // The flag is a template argument, so one body serves all perks. The level plays no part:
  // attaching alone turns the flag on.
  void Attach() override {
    if (auto* helper = Find<TapChallengeHelper>()) helper->*Flag = true;
  }
  double GetUpgradeCost(int, int) const override { return Stones; }
};

class TCU_000206_ChallengeAutoTapAfterThirtySecond final : public Perk<30'000, &TapChallengeHelper::slowAutoTap> {};
class TCU_000207_ChallengeAutoTapAfterStart final : public Perk<1'000'000, &TapChallengeHelper::quickAutoTap> {};

class TCU_000209_ChallengeLastDitchEffort final : public Perk<25'000, &TapChallengeHelper::ldeUnlock> {
  // The shown number is the constant of the helper and does not come from the node's values, so a
  // change there changes the text too.
  double GetShownValue(int) const override { return TapChallengeHelper::LDEAttackBuff; }
};

class TCU_000210_ChallengeFinalEffort final : public Perk<50'000, &TapChallengeHelper::feUnlock> {
  double GetShownValue(int) const override { return TapChallengeHelper::FEAttackSpeedBuff; }
};

class TCU_000211_ChallengeLastHope final : public Perk<100'000, &TapChallengeHelper::lhUnlock> {
  double GetShownValue(int) const override { return TapChallengeHelper::LHChanceMultiplier; }
};

// Like Perk, but calls a method instead of setting a flag. Target is a parameter because some
// switches sit on the helper and others on the challenge itself.
template <int Stones, class Target, void (Target::*SwitchOn)()>
class Switch : public TapChallengeUpgradeEffect {
  void Attach() override {
    if (auto* target = Find<Target>()) (target->*SwitchOn)();
  }
  double GetUpgradeCost(int, int) const override { return Stones; }
};

class TCU_000212_ChallengeShowCountdownTime final
    : public Switch<999, TapChallengeHelper, &TapChallengeHelper::ShowTapChallengeTimerCountdown> {};
class TCU_000213_ChallengeShowTapPerMinute final
    : public Switch<1000, TapChallengeHelper, &TapChallengeHelper::ShowTapChallengeTPMUi> {};

// Switch fixes only the price of an upgrade. Costing is wrapped around it to make the cumulative
// cost the same fixed number, so a derived class gives its stones once for both.
template <int Stones, void (TapChallenge::*SwitchOn)()>
using RewardFactor = Costing<Stones, Switch<Stones, TapChallenge, SwitchOn>>;

class TCU_000214_ChallengeDoubleStone final : public RewardFactor<100'000, &TapChallenge::EnableDoubleStoneReward> {};
class TCU_000215_ChallengeTripleStone final : public RewardFactor<100'000'000, &TapChallenge::EnableTripleStone> {};

}  // namespace

// Null tells EnumToClass to ask the next branch. A new node of this branch needs its own case
// here, or it ends up without an effect.
EffectPtr MakeChallengeEffect(Type type) {
  switch (type) {
    case Type::ChallengeResearch:
      return std::make_unique<TCU_000200_ChallengeResearch>();
    case Type::ChallengeTime:
      return std::make_unique<TCU_000201_ChallengeTime>();
    case Type::ChallengeAddFoeDummyHp:
      return std::make_unique<TCU_000202_ChallengeAddForDummyHp>();
    case Type::ChallengeAddFoeDummyCount:
      return std::make_unique<TCU_000203_ChallengeAddFoeDummyCount>();
    case Type::ChallengeAddAllyDummyCount:
      return std::make_unique<TCU_000204_ChallengeAddAllyDummyCount>();
    case Type::ChallengeAddAllyDummyAttack:
      return std::make_unique<TCU_000205_ChallengeAddAllyDummyAttack>();
    case Type::ChallengeAutoTapAfterThirtySecond:
      return std::make_unique<TCU_000206_ChallengeAutoTapAfterThirtySecond>();
    case Type::ChallengeAutoTapAfterStart:
      return std::make_unique<TCU_000207_ChallengeAutoTapAfterStart>();
    case Type::ChallengeLastDummyStanding:
      return std::make_unique<TCU_000208_ChallengeLastDummyStanding>();
    case Type::ChallengeLastDitchEffort:
      return std::make_unique<TCU_000209_ChallengeLastDitchEffort>();
    case Type::ChallengeFinalEffort:
      return std::make_unique<TCU_000210_ChallengeFinalEffort>();
    case Type::ChallengeLastHope:
      return std::make_unique<TCU_000211_ChallengeLastHope>();
    case Type::ChallengeShowCountdownTime:
      return std::make_unique<TCU_000212_ChallengeShowCountdownTime>();
    case Type::ChallengeShowTapPerMinute:
      return std::make_unique<TCU_000213_ChallengeShowTapPerMinute>();
    case Type::ChallengeDoubleStone:
      return std::make_unique<TCU_000214_ChallengeDoubleStone>();
    case Type::ChallengeTripleStone:
      return std::make_unique<TCU_000215_ChallengeTripleStone>();
    default:
      return nullptr;
  }
}

}  // namespace research
