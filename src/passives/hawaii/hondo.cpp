/*
 * Changes attack and health on a foremost line, for friend and foe by the same path.
 * OnPassiveConnect() picks the lines and Look() does the work, with BuffCards or DebuffCards
 * handed in as the change to make. The numbers are the same for both sides, so the function passed
 * in decides between gain and loss, not a sign. Immortality is added by Smile() alone, after its
 * Look().
 */
#include "board/card/card.h"
#include "engine/base/random.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Frowns at the foremost line of the enemies: it loses attack, and one of them health, too. From level 1 on he also
// smiles at his own, which gains as much; at level 2 it then survives deadly hits.
class CardPass_040005_Hondo final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"attack down %", "health down %", "seconds", "most charges", "charges per cast"},
            .points = {"attack_down", "health_down", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    if (!AnyEnemyReady()) return;
    if (PassiveLevel() > 0) Smile();
    Look(PlateController::TrimToReadyOnly(Enemies().GetForemostLine()), skill::DebuffCards);
    effects::Shake();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, AttackChange(), HealthChange(), Duration(), ShownMostCharges(), ChargesPerCast());
  }

 private:
  float AttackChange() const { return Value(0) + GetUpgradedSkillValue(0); }
  float HealthChange() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2) + GetUpgradedSkillValue(2); }
  float ShownMostCharges() const { return Value(3); }  // For the text: their counter sets the limit.
  int ChargesPerCast() const { return static_cast<int>(Value(4)); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, AttackChange(), HealthChange(), Duration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void Smile() const {
    const Plates line = PlateController::TrimToReadyOnly(Friends().GetForemostLine());
    if (line.empty()) return;
    Look(line, skill::BuffCards);
    if (PassiveLevel() < 2) return;
    for (const Plate* plate : line) {
      // A friend without the charge effect gets a single charge, one that already shows it gets
      // the full number: with 2 charges per cast, 1 at first and 2 the next time.
      const bool isFirst = !plate->Target()->CardEffect().GetEffectIndex(GameplayEffectType::LonoImmoChargeEffect);
      skill::GiveImmortality(*plate, isFirst ? 1 : ChargesPerCast());
    }
  }

  // The line must hold at least one plate, as one is drawn from it unchecked. The upper bound of
  // Int() is left out, so a line of 3 gives an index from 0 to 2.
  void Look(const Plates& line, skill::TimedChange change) const {
    Plate* chosen = line[static_cast<size_t>(Random::Game().Int(0, static_cast<int>(line.size())))];
    change(line, Duration(), {{CardBuffType::Attack, AttackChange()}});
    // Health follows the attack change after a short interval. The numbers are copied into the
    // callback, which therefore does not need this object when it runs.
    skill::After(GameplayEffects::QueueInterval, {chosen},
                 [change, seconds = Duration(), health = HealthChange()](Plate& plate) {
                   change({&plate}, seconds, {{CardBuffType::Health, health}});
                 });
    // The chosen plate has an effect of its own for both losses and must leave the others, or it
    // would show two.
    Plates others = line;
    std::erase(others, chosen);
    effects::ShowOnCards(GameplayEffectType::HondoDebuffAtk, others, Duration());
    effects::ShowOnCards(GameplayEffectType::HondoDebuffAtkHP, {chosen}, Duration());
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeHondo() { return std::make_unique<CardPass_040005_Hondo>(); }
