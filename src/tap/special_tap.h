#pragma once

#include "board/stats/stats.h"
#include "core/util/object_pool.h"
#include "tap/special_tap_buff.h"

class PlateController;
class TapController;

enum class TapType { NormalTap, HeroicTap, DoubleTap, BurstTap, MultiTap };

// Every tap may bring a special one along: two strong stones, a burst of ten, one for every enemy, or one from each own
// card. Each stone of the first two may bring one of the last two. Lies on the object of the TapController.
class SpecialTap : public Component {
 public:
  struct Settings {
    Ref<Node> tapInstanceRoot;
    Node::Builder doubleTapStonePrefab, burstTapStonePrefab, multiTapStonePrefab, heroicTapStonePrefab;
  };
  explicit SpecialTap(Settings s) : settings(std::move(s)) {}
  void Awake() override;
  void Init(PlateController& player);

  // The roll that comes with a tap of this strength.
  TapType GenerateRandomTriggerForNormal(Vec2 target, const DamageKit& kit);
  void DoubleTap(Vec2 target, const DamageKit& kit);
  void BurstTap(Vec2 target, const DamageKit& kit);
  void MultiTap(Vec2 target, const DamageKit& kit);
  void HeroicTap(const DamageKit& kit);

  static constexpr double DoubleMultiplier = 2, BurstMultiplier = 0.5, MultiMultiplier = 1, HeroicMultiplier = 0.5;
  SpecialTapBuff doubleTapBuff{DoubleMultiplier}, burstTapBuff{BurstMultiplier}, multiTapBuff{MultiMultiplier},
      heroicTapBuff{HeroicMultiplier};
  // How much likelier the stones of a double tap and of a burst bring a special tap than an ordinary one does.
  AddictiveBonusPack doubleTapTriggerSpecialChanceBonus, burstTapTriggerSpecialChanceBonus;

 private:
  // The roll that comes with each stone of a double tap or a burst.
  TapType GenerateRandomTriggerForDouble(Vec2 target, const DamageKit& kit);
  TapType GenerateRandomTriggerForBurst(Vec2 target, const DamageKit& kit);
  TapType RollForStone(Vec2 target, const DamageKit& kit, double baseChance, double bonus);
  // Tries the last two kinds, with chances that follow on `passed`.
  TapType RollMultiOrHeroic(float roll, float passed, double chanceFactor, Vec2 target, const DamageKit& kit);
  bool CanTap() const;
  DamageKit MakeKit(const Number& attack, float critChanceFactor) const;
  Routine IEDoubleTap(Vec2 target, DamageKit kit);
  Routine IEBurstTap(Vec2 target, DamageKit kit);

  Settings settings;
  Ref<TapController> tapController;
  Ref<PlateController> playerPlateController;
  ObjectPoolController doubleTapStonePooler, burstTapStonePooler, multiTapStonePooler, heroicTapStonePooler;
};
