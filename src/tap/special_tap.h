#pragma once

#include <optional>

#include "board/stats/stats.h"
#include "core/util/object_pool.h"
#include "tap/special_tap_buff.h"

class PlateController;
class TapController;
class TapStone;

enum class TapType { NormalTap, AutoTap, HeroicTap, DoubleTap, BurstTap, MultiTap };

// Before any research. Without it no special tap ever comes.
namespace SpecialTapConstant {
constexpr double baseDoubleTapDamageMultiplier = 2, baseDoubleTapTriggerSpecialChance = 2;
constexpr double baseBurstTapDamageMultiplier = 0.5, baseBurstTapTriggerSpecialChance = 0.5;
constexpr double baseMultiTapDamageMultiplier = 1;
constexpr double baseHeroicTapDamageMultiplier = 0.5;
}  // namespace SpecialTapConstant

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
  // The roll that comes with each stone of a double tap or a burst. It answers its own kind when it brings nothing.
  TapType GenerateRandomTriggerForDouble(Vec2 target, const DamageKit& kit);
  TapType GenerateRandomTriggerForBurst(Vec2 target, const DamageKit& kit);
  void DoubleTap(Vec2 target, const DamageKit& kit);
  void BurstTap(Vec2 target, const DamageKit& kit);
  void MultiTap(Vec2 target, const DamageKit& kit);
  void HeroicTap(const DamageKit& kit);

  SpecialTapBuff doubleTapBuff{SpecialTapConstant::baseDoubleTapDamageMultiplier};
  SpecialTapBuff burstTapBuff{SpecialTapConstant::baseBurstTapDamageMultiplier};
  SpecialTapBuff multiTapBuff{SpecialTapConstant::baseMultiTapDamageMultiplier};
  SpecialTapBuff heroicTapBuff{SpecialTapConstant::baseHeroicTapDamageMultiplier};
  // How much likelier the stones of a double tap and of a burst bring a special tap than an ordinary one does.
  AddictiveBonusPack doubleTapTriggerSpecialChanceBonus, burstTapTriggerSpecialChanceBonus;

 private:
  std::optional<TapType> RollForStone(Vec2 target, const DamageKit& kit, double baseChance, double bonus);
  // Tries the last two kinds, with chances that follow on `passed`.
  std::optional<TapType> RollMultiOrHeroic(float roll, float passed, double chanceFactor, Vec2 target,
                                           const DamageKit& kit);
  TapStone& GetDoubleTapStone();
  TapStone& GetBurstTapStone();
  TapStone& GetMultiTapStone();
  TapStone& GetHeroicTapStone();
  bool CanTap() const;
  DamageKit MakeKit(const Number& attack, float critChanceFactor) const;
  Routine IEDoubleTap(Vec2 target, DamageKit kit);
  Routine IEBurstTap(Vec2 target, DamageKit kit);

  Settings settings;
  Ref<TapController> tapController;
  Ref<PlateController> playerPlateController;
  ObjectPoolController doubleTapStonePooler, burstTapStonePooler, multiTapStonePooler, heroicTapStonePooler;
};
