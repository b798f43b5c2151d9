#pragma once

#include <functional>
#include <vector>

#include "board/stats/buffs.h"
#include "board/stats/stats.h"
#include "core/util/object_pool.h"
#include "tap/special_tap_buff.h"

class Plate;
class PlateController;
class Slingshot;
class SpecialTap;
class TapStone;

// The player's own attack: each tap throws a stone at the nearest enemy. Its strength grows with the share level and
// with what research, artifacts, boosts and badges add.
class TapController : public Component {
 public:
  struct Settings {
    int maxTapCount = 12;           // A second, by hand.
    float baseTapCritChance = 5;    // Percent. Bonuses multiply it.
    float baseTapCritDamage = 100;  // Percent on top of the hit.
    double baseAutoTapDamageMultiplier = 1;
    Ref<PlateController> overridePlateController{};  // Taps go there instead of at the enemies.
    Ref<Node> tapInstanceRoot{};                     // Holds the stones.
    Node::Builder tapStonePrefab{};
    Ref<Slingshot> slingshot{};
  };
  explicit TapController(Settings s);
  void Awake() override;
  void Init(PlateController& target, PlateController& player);

  // --- Taps
  // The screen was touched at these places. Call it at most once a frame.
  void Detect(const std::vector<Vec2>& newTouches);
  void TapHere(Vec2 target, bool autoTap) {
    if (autoTap) {
      AutoTap(target);
    } else {
      NormalTap(target);
    }
  }
  void NormalTap(Vec2 target);
  void AutoTap(Vec2 target);  // Neither limited nor counted.
  bool IsTapEnabled() const { return tapEnabled; }
  void SetTapEnable(bool active) { tapEnabled = active; }
  std::function<bool()> preTapCheck;  // Set by the mode: false refuses the tap.

  // --- Strength
  void SetTapLevel(int level);
  int AddTapBuff(CardBuffType type, double value, BonusType bonusType = BonusType::Other);  // Percent.
  void RemoveTapBuff(CardBuffType type, int id) { tapBuffs.RemoveBuff(type, id); }
  void ModifyTapBuff(CardBuffType type, int id, double value) { tapBuffs.ModifyBuff(type, id, value); }
  const DamageKit& TapDamageKit() const { return tapDamageKit; }
  DamageKit AutoDamageKit() const;
  const Number& CurrentTapDamage() const { return tapDamageKit.attack.CurrentValue(); }
  float CurrentTapCritChance() const { return tapDamageKit.critChance.CurrentValue(); }
  float CurrentTapCritDamage() const { return tapDamageKit.critDamage.CurrentValue(); }

  BonusPack TapDamageBonus, TapCritDamageBonus, TapCritChanceBonus;  // Percent.
  SpecialTapBuff autoTapBuff;

  // --- For the special taps
  SpecialTap& Special() const { return *specialTap; }
  PlateController* GetTarget() const;  // None before Init.
  bool HasTarget() const;
  Plate* ClosestTarget(Vec2 tapped) const;
  TapStone& GetTapStone();  // An idle one, or a new one.
  void Throw(TapStone& stone, const DamageKit& kit, Vec2 tapped, Plate& plate) const;

  Event<> OnPlayerTap;  // Once for all fingers that come down together.
  Event<> TapStatsModified;

 private:
  void MirrorBonus(BonusPack& pack, CardBuffType type);
  void OnTapBuffModified(CardBuffType type);
  bool CountTap();

  Settings settings;
  bool tapEnabled = true;
  int currentTapCountPerSecond = 0;
  double refreshMaxTapTime = 0;  // Until then, taps beyond the limit are dropped.
  Ref<PlateController> targetPlateController;
  Ref<SpecialTap> specialTap;
  DamageKit tapDamageKit;
  BuffPack tapBuffs;
  ObjectPoolController tapStonePooler;
};
