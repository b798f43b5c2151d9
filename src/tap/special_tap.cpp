#include "tap/special_tap.h"

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "engine/base/random.h"
#include "tap/tap_controller.h"
#include "tap/tap_stone.h"

namespace {

constexpr int BurstCount = 10;
constexpr float SecondsBetweenStones = 0.05f;
constexpr float BurstScatter = 40;

// Never 0: what has no chance never comes.
float Roll(double chances) { return Random::Game().Float(0.1f, static_cast<float>(chances) + 100); }

}  // namespace

void SpecialTap::Awake() {
  tapController = node.Get<TapController>();
  doubleTapStonePooler.Init(*settings.tapInstanceRoot, settings.doubleTapStonePrefab);
  burstTapStonePooler.Init(*settings.tapInstanceRoot, settings.burstTapStonePrefab);
  multiTapStonePooler.Init(*settings.tapInstanceRoot, settings.multiTapStonePrefab);
  heroicTapStonePooler.Init(*settings.tapInstanceRoot, settings.heroicTapStonePrefab);
}

void SpecialTap::Init(PlateController& player) { playerPlateController = player; }

TapType SpecialTap::GenerateRandomTriggerForNormal(Vec2 target, const DamageKit& kit) {
  const double doubleChance = doubleTapBuff.CurrentTriggerChance();
  const double burstChance = burstTapBuff.CurrentTriggerChance();
  const float roll =
      Roll(doubleChance + burstChance + multiTapBuff.CurrentTriggerChance() + heroicTapBuff.CurrentTriggerChance());
  float passed = static_cast<float>(doubleChance);
  if (roll <= passed) {
    DoubleTap(target, kit);
    return TapType::DoubleTap;
  }
  passed += static_cast<float>(burstChance);
  if (roll <= passed) {
    BurstTap(target, kit);
    return TapType::BurstTap;
  }
  return RollMultiOrHeroic(roll, passed, 1, target, kit).value_or(TapType::NormalTap);
}

// Where nobody but one enemy stands, a multi tap becomes a heroic one.
std::optional<TapType> SpecialTap::RollMultiOrHeroic(float roll, float passed, double chanceFactor, Vec2 target,
                                                     const DamageKit& kit) {
  const PlateController* enemies = tapController->GetTarget();
  passed += static_cast<float>(multiTapBuff.CurrentTriggerChance() * chanceFactor);
  if (roll <= passed && enemies && enemies->GetOccupiedPlates().size() > 1) {
    MultiTap(target, kit);
    return TapType::MultiTap;
  }
  passed += static_cast<float>(heroicTapBuff.CurrentTriggerChance() * chanceFactor);
  if (roll <= passed && playerPlateController && playerPlateController->AnyReady()) {
    HeroicTap(kit);
    return TapType::HeroicTap;
  }
  return std::nullopt;
}

TapType SpecialTap::GenerateRandomTriggerForDouble(Vec2 target, const DamageKit& kit) {
  const double bonus = doubleTapTriggerSpecialChanceBonus.AdditiveBonus();
  return RollForStone(target, kit, SpecialTapConstant::baseDoubleTapTriggerSpecialChance, bonus)
      .value_or(TapType::DoubleTap);
}

TapType SpecialTap::GenerateRandomTriggerForBurst(Vec2 target, const DamageKit& kit) {
  const double bonus = burstTapTriggerSpecialChanceBonus.AdditiveBonus();
  return RollForStone(target, kit, SpecialTapConstant::baseBurstTapTriggerSpecialChance, bonus)
      .value_or(TapType::BurstTap);
}

// A bonus raises the chances without widening the range of the roll.
std::optional<TapType> SpecialTap::RollForStone(Vec2 target, const DamageKit& kit, double baseChance, double bonus) {
  const double chances = multiTapBuff.CurrentTriggerChance() + heroicTapBuff.CurrentTriggerChance();
  return RollMultiOrHeroic(Roll(chances * baseChance), 0, baseChance + bonus, target, kit);
}

TapStone& SpecialTap::GetDoubleTapStone() { return *doubleTapStonePooler.GetDuvaObject<TapStone>(); }
TapStone& SpecialTap::GetBurstTapStone() { return *burstTapStonePooler.GetDuvaObject<TapStone>(); }
TapStone& SpecialTap::GetMultiTapStone() { return *multiTapStonePooler.GetDuvaObject<TapStone>(); }
TapStone& SpecialTap::GetHeroicTapStone() { return *heroicTapStonePooler.GetDuvaObject<TapStone>(); }

bool SpecialTap::CanTap() const { return tapController->IsTapEnabled() && tapController->HasTarget(); }

DamageKit SpecialTap::MakeKit(const Number& attack, float critChanceFactor) const {
  return {NumberValueMag(attack), ValueMag(tapController->CurrentTapCritChance() * critChanceFactor),
          ValueMag(tapController->CurrentTapCritDamage())};
}

void SpecialTap::DoubleTap(Vec2 target, const DamageKit& kit) {
  if (CanTap()) StartRoutine(IEDoubleTap(target, kit));
}

void SpecialTap::BurstTap(Vec2 target, const DamageKit& kit) {
  if (CanTap()) StartRoutine(IEBurstTap(target, kit));
}

// The target stays the same for all stones, whoever stands there then.
Routine SpecialTap::IEDoubleTap(Vec2 target, DamageKit kit) {
  const DamageKit doubleKit = MakeKit(kit.attack.CurrentValue() * doubleTapBuff.TotalGainAddictive(), 2);
  Plate* plate = tapController->ClosestTarget(target);
  if (!plate) co_return;
  for (int i = 0; i < 2; ++i) {
    tapController->Throw(GetDoubleTapStone(), doubleKit, target, *plate);
    GenerateRandomTriggerForDouble(target, doubleKit);
    co_await Seconds(SecondsBetweenStones);
  }
}

Routine SpecialTap::IEBurstTap(Vec2 target, DamageKit kit) {
  const DamageKit burstKit = MakeKit(kit.attack.CurrentValue() * burstTapBuff.TotalGainAddictive(), 0.5f);
  Plate* plate = tapController->ClosestTarget(target);
  if (!plate) co_return;
  for (int i = 0; i < BurstCount; ++i) {
    const Vec2 scatter{Random::Game().Float(-BurstScatter, BurstScatter),
                       Random::Game().Float(-BurstScatter, BurstScatter)};
    tapController->Throw(GetBurstTapStone(), burstKit, target + scatter, *plate);
    GenerateRandomTriggerForBurst(target, burstKit);
    co_await Seconds(SecondsBetweenStones);
  }
}

void SpecialTap::MultiTap(Vec2 target, const DamageKit& kit) {
  if (!CanTap()) return;
  const DamageKit multiKit = MakeKit(kit.attack.CurrentValue() * multiTapBuff.TotalGainAddictive(), 1);
  for (Plate* plate : tapController->GetTarget()->GetOccupiedPlates()) {
    tapController->Throw(GetMultiTapStone(), multiKit, target, *plate);
  }
}

void SpecialTap::HeroicTap(const DamageKit& kit) {
  if (!CanTap() || !playerPlateController) return;
  for (const Plate* own : playerPlateController->GetOccupiedPlates()) {
    Plate* enemy = tapController->GetTarget()->GetAnyOccupiedPlate(true);
    if (!enemy) continue;
    const Number share = own->Target()->Stats().Attack().CurrentValue() * heroicTapBuff.TotalGainAddictive();
    TapStone& stone = GetHeroicTapStone();
    stone.damageInfo = DamageComposer::GetDamage(MakeKit(kit.attack.CurrentValue() + share, 0), true);
    stone.Travel(TapStone::BodyOn(*own), *enemy);
  }
}
