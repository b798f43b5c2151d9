#include "tap/tap_controller.h"

#include "board/plates/plate_controller.h"
#include "engine/system/clock.h"
#include "tap/slingshot.h"
#include "tap/special_tap.h"
#include "tap/tap_composer.h"
#include "tap/tap_stone.h"

TapController::TapController(Settings s)
    : autoTapBuff(s.baseAutoTapDamageMultiplier),
      settings(std::move(s)),
      tapDamageKit{NumberValueMag(TapComposer::GetTapDamage(0)), ValueMag(settings.baseTapCritChance),
                   ValueMag(settings.baseTapCritDamage)} {}

void TapController::Awake() {
  specialTap = node.Get<SpecialTap>();
  tapStonePooler.Init(*settings.tapInstanceRoot, settings.tapStonePrefab);
  tapBuffs.BuffModified.Add(Bind(*this, &TapController::OnTapBuffModified));
  MirrorBonus(TapDamageBonus, CardBuffType::Attack);
  MirrorBonus(TapCritDamageBonus, CardBuffType::CritDamage);
  MirrorBonus(TapCritChanceBonus, CardBuffType::CritChance);
}

void TapController::MirrorBonus(BonusPack& pack, CardBuffType type) {
  const int buffId = AddTapBuff(type, pack.AdditiveBonus());
  pack.OnModified.Add([this, &pack, type, buffId] { ModifyTapBuff(type, buffId, pack.AdditiveBonus()); });
}

void TapController::Init(PlateController& target, PlateController& player) {
  targetPlateController = target;
  specialTap->Init(player);
}

PlateController* TapController::GetTarget() const {
  return settings.overridePlateController ? settings.overridePlateController.Get() : targetPlateController.Get();
}

bool TapController::HasTarget() const { return GetTarget() && !GetTarget()->IsEmpty(); }

// Measured from body to body: who taps a face means its owner, not the one who stands behind.
Plate* TapController::ClosestTarget(Vec2 tapped) const {
  const Plate& any = GetTarget()->GetPlate(0);
  const Vec2 feet = tapped + any.Position() - TapStone::BodyOn(any);
  return GetTarget()->GetClosestOccupiedPlate(feet, true);
}

void TapController::Detect(const std::vector<Vec2>& newTouches) {
  if (!GetTarget() || (preTapCheck && !preTapCheck())) return;
  for (const Vec2 place : newTouches) NormalTap(place);
  OnPlayerTap.Raise();
}

void TapController::NormalTap(Vec2 target) {
  if (!tapEnabled || !CountTap()) return;
  // An empty board rolls as well.
  specialTap->GenerateRandomTriggerForNormal(target, tapDamageKit);
  if (!HasTarget()) return;
  if (Plate* plate = ClosestTarget(target)) Throw(GetTapStone(), tapDamageKit, target, *plate);
}

void TapController::AutoTap(Vec2 target) {
  if (!tapEnabled || !HasTarget()) return;
  const DamageKit kit = AutoDamageKit();
  Plate* plate = ClosestTarget(target);
  specialTap->GenerateRandomTriggerForNormal(target, kit);
  if (plate) Throw(GetTapStone(), kit, target, *plate);
}

// The first tap beyond the limit opens a new second, once the last one has passed.
bool TapController::CountTap() {
  if (currentTapCountPerSecond >= settings.maxTapCount) {
    const double now = Clock::Get().Monotonic();
    if (now < refreshMaxTapTime) return false;
    refreshMaxTapTime = now + 1;
    currentTapCountPerSecond = 0;
  }
  ++currentTapCountPerSecond;
  return true;
}

TapStone& TapController::GetTapStone() { return *tapStonePooler.GetDuvaObject<TapStone>(); }

void TapController::Throw(TapStone& stone, const DamageKit& kit, Vec2 tapped, Plate& plate) const {
  stone.damageInfo = DamageComposer::GetDamage(kit, true);
  stone.Travel(tapped, plate);
  if (settings.slingshot) settings.slingshot->Sling(tapped);
}

void TapController::SetTapLevel(int level) {
  tapDamageKit.attack.SetValue(TapComposer::GetTapDamage(level));
  TapStatsModified.Raise();
}

int TapController::AddTapBuff(CardBuffType type, double value, BonusType bonusType) {
  return tapBuffs.AddBuff(type, value, bonusType);
}

void TapController::OnTapBuffModified(CardBuffType type) {
  const double bonus = tapBuffs.GetAdditiveBonus(type) / 100;
  if (type == CardBuffType::Attack) tapDamageKit.attack.SetAdditiveBonus(Number(bonus));
  if (type == CardBuffType::CritChance) tapDamageKit.critChance.SetAdditiveBonus(bonus);
  if (type == CardBuffType::CritDamage) tapDamageKit.critDamage.SetAdditiveBonus(bonus);
  TapStatsModified.Raise();
}

// Bonuses on critical hits are for those who tap themselves.
DamageKit TapController::AutoDamageKit() const {
  return {NumberValueMag(CurrentTapDamage() * autoTapBuff.TotalGainAddictive()),
          ValueMag(tapDamageKit.critChance.Value()), ValueMag(tapDamageKit.critDamage.Value())};
}
