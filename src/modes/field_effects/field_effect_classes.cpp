#include <map>
#include <stdexcept>

#include "board/card/card.h"
#include "board/effects/gameplay_effects.h"
#include "board/plates/plate_controller.h"
#include "engine/base/format.h"
#include "modes/field_effects/field_effect.h"
#include "passives/skill_steps.h"

namespace {

void Strike(Plate& plate, const Number& value) {
  DamageInfo hit{value};
  plate.Damage(hit, DamageVariety::Others, nullptr);
}

// Strikes a card of the other side with a share of all that its own side can muster.
class FE_000000_RandomThunder final : public FieldEffect {
 public:
  using FieldEffect::FieldEffect;

  void Proc() override {
    Plate* target = OtherPlates().GetAnyOccupiedPlate(true);
    if (target) Strike(*target, SideAttack() * DamagePercentage() / 100);
    if (!target) target = OtherPlates().GetAnyEmptyPlate();
    if (target) effects::Show(GameplayEffectType::GenericThunderStrikeEffect, *target);
  }
  std::string GetShortDescription(const std::string& format) const override {
    return Format(format, DamagePercentage());
  }

 private:
  double DamagePercentage() const { return Value(0) * Level(); }
  Number SideAttack() const {
    Number sum;
    for (const Plate* plate : MyPlates().ActivePlates()) {
      if (plate->IsReady()) sum += plate->Target()->Stats().Attack().CurrentValue();
    }
    return sum;
  }
};

// The skills of its side have its level, also those of cards that come later.
class FE_000001_SetPassiveLevel final : public FieldEffect {
 public:
  using FieldEffect::FieldEffect;

  void Apply() override {
    MyPlates().CardReadyEnteredPlate.Add(Bind(*this, &FE_000001_SetPassiveLevel::CardEnteredPlate));
    FieldEffect::Apply();
  }
  void RecalBonus() override { Proc(); }
  void Proc() override {
    for (Plate* plate : MyPlates().ActivePlates()) CardEnteredPlate(*plate);
  }
  void Remove() override {
    MyPlates().CardReadyEnteredPlate.Remove(Bind(*this, &FE_000001_SetPassiveLevel::CardEnteredPlate));
  }
  std::string GetShortDescription(const std::string& format) const override { return Format(format, Level()); }

 private:
  void CardEnteredPlate(Plate& plate) {
    if (plate.IsReady()) plate.Target()->SetPassiveLevel(Level());
  }
};

// Hands out skill charges, the more often the higher its level.
class FE_000002_AutoGiveSkillCharge final : public FieldEffect {
 public:
  using FieldEffect::FieldEffect;

  double SecondsSavedPerLevel() const override { return Value(0); }
  void Proc() override {
    const Plate* plate = MyPlates().GetAnyOccupiedPlate(true);
    if (!plate) return;
    plate->Target()->AddPassive(1);
    effects::Show(GameplayEffectType::StackPlate, plate->Position());
    effects::ShowText(GameplayUIEffectType::StackedText, plate->Position());
  }
  std::string GetShortDescription(const std::string& format) const override { return Format(format, ActivationTime()); }
};

// The other side begins the wave hurt.
class FE_000003_InitialHealthDeduct final : public FieldEffect {
 public:
  using FieldEffect::FieldEffect;

  void FirstProc() override { Proc(); }
  void Proc() override {
    for (Plate* plate : OtherPlates().GetOccupiedPlates()) {
      if (const Card* card = plate->Target()) Strike(*plate, card->Stats().health.CurrentValue() * Percent() / 100);
      effects::Show(GameplayEffectType::NormalGameDebuff, plate->Position());
    }
  }
  std::string GetShortDescription(const std::string& format) const override { return Format(format, Percent()); }

 private:
  int Percent() const { return static_cast<int>(Value(0)) * Level(); }
};

// Weakens the plates of the other side, and so whoever stands there now or later.
class AttackCut : public FieldEffect {
 public:
  using FieldEffect::FieldEffect;

  void Apply() override {
    for (Plate* plate : OtherPlates().ActivePlates()) plateDebuffDict[plate->Id()] = plate->AddBuff(Stat, 0);
  }
  void Remove() override {
    for (const auto& [plateId, debuff] : std::exchange(plateDebuffDict, {})) {
      OtherPlates().GetPlate(plateId).RemoveBuff(Stat, debuff);
    }
  }

 protected:
  void CutBy(int percent) const {
    for (const auto& [plateId, debuff] : plateDebuffDict) {
      Plate& plate = OtherPlates().GetPlate(plateId);
      plate.ModifyBuff(Stat, debuff, -percent);
      skill::ShowDebuff(plate, Stat);
    }
  }

 private:
  static constexpr CardBuffType Stat = CardBuffType::Attack;
  std::map<int, int> plateDebuffDict;
};

// Step by step. The level shortens the wait; the steps stay the same.
class FE_000004_ReduceAttackOvertime final : public AttackCut {
 public:
  using AttackCut::AttackCut;

  double SecondsSavedPerLevel() const override { return Value(1); }
  void Proc() override {
    if (procCount < MaxProcCount()) CutBy(Step() * ++procCount);
  }
  std::string GetShortDescription(const std::string& format) const override {
    return Format(format, MaxProcCount(), ActivationTime(), Step());
  }

 private:
  int MaxProcCount() const { return static_cast<int>(Value(0)); }
  int Step() const { return static_cast<int>(Value(2)); }

  int procCount = 0;
};

// Only the front line of the other side does any harm.
class FE_000005_StopBacklineAttack final : public FieldEffect {
 public:
  using FieldEffect::FieldEffect;

  void FirstProc() override { Proc(); }
  void Proc() override { SetFactor(0); }
  void Remove() override { SetFactor(1); }

 private:
  void SetFactor(float factor) const {
    for (Plate* plate : OtherPlates().BacklinePlates()) plate->SetPlateDamageFactor(factor);
  }
};

// All at once.
class FE_000006_ReduceAttack final : public AttackCut {
 public:
  using AttackCut::AttackCut;

  void FirstProc() override { Proc(); }
  void Proc() override { CutBy(Percent()); }
  std::string GetShortDescription(const std::string& format) const override { return Format(format, Percent()); }

 private:
  int Percent() const { return static_cast<int>(Value(0)) * Level(); }
};

}  // namespace

std::unique_ptr<FieldEffect> FieldEffectConstants::EnumToClass(FieldEffectId id, int level) {
  using enum FieldEffectId;
  switch (id) {
    case RandomThunder:
      return std::make_unique<FE_000000_RandomThunder>(level);
    case SetPassiveLevel:
      return std::make_unique<FE_000001_SetPassiveLevel>(level);
    case AutoGiveSkillCharge:
      return std::make_unique<FE_000002_AutoGiveSkillCharge>(level);
    case InitialHealthDeduct:
      return std::make_unique<FE_000003_InitialHealthDeduct>(level);
    case ReduceAttackOvertime:
      return std::make_unique<FE_000004_ReduceAttackOvertime>(level);
    case StopBacklineAttack:
      return std::make_unique<FE_000005_StopBacklineAttack>(level);
    case ReduceAttack:
      return std::make_unique<FE_000006_ReduceAttack>(level);
    default:
      throw std::logic_error("Field effect not implemented: " + ToName(id));
  }
}

size_t FieldEffectConstants::ValueCount(FieldEffectId id) {
  using enum FieldEffectId;
  if (id == SetPassiveLevel || id == StopBacklineAttack) return 0;
  return id == ReduceAttackOvertime ? 3 : 1;
}
