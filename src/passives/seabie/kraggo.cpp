#include <algorithm>

#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Gives his health to the hurt. With little left he digs in instead: nothing reaches him there, he heals and comes out
// with whirlpools under the enemies. From level 1 on, the others get twice what he gives and there are more whirlpools;
// at level 2 he heals twice as much below ground.
class CardPass_050001_Kraggo final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"seconds below ground", "digs in at health %", "gives % of health", "whirlpools",
                       "heal % of health per second", "more whirlpools"},
            .points = {"dig_threshold", "gives_health", "seconds"},
            .connects = {HealthArrives, Surfaces, HealthLeaves}};
  }

  void OnPassiveConnect(int id) override {
    if (id == HealthLeaves) GiveHealth();
    if (id == HealthArrives) HealOthers();
    if (id == Surfaces) Emerge();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 1 ? skill::Text(format, MoreWhirlpools()) : format;
  }

 private:
  enum Move { Giving = 1, Digging, Rising };  // The numbers of his clips.
  enum Connect { HealthArrives = 1, Surfaces = 4, HealthLeaves };

  float DigDuration() const { return Value(0) + GetUpgradedSkillValue(2); }
  float DigThreshold() const { return Percent(1) + GetUpgradedSkillValue(0) / 100; }
  float SelfDamage() const { return Percent(2) + GetUpgradedSkillValue(1) / 100; }
  int WhirlpoolCount() const { return static_cast<int>(Value(3)); }
  float HealPerSecond() const { return Percent(4); }
  int MoreWhirlpools() const { return static_cast<int>(Value(5)); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DigDuration(), DigThreshold() * 100, SelfDamage() * 100, WhirlpoolCount(),
                       HealPerSecond() * 100);
  }

  bool DoPassive() override {
    if (std::ranges::none_of(Friends().GetPlatesExcept({card->CurrentPlate()->Id()}, true), skill::IsHurt))
      return false;
    return card->HealthPercent() > DigThreshold() ? StartPassive(Giving) : DigIn();
  }

  void GiveHealth() {
    given = std::min(card->Stats().health.MaxValue() * SelfDamage(), skill::SpareHealth(*card));
    SkillSource(*card).Hit(*card->CurrentPlate(), {given});
  }

  void HealOthers() {
    const Number amount = PassiveLevel() > 0 ? given * 2 : given;
    for (Plate* plate : Friends().GetOccupiedPlates()) {
      if (plate->Target() != card) skill::HealSilently(*plate, amount);
    }
  }

  bool DigIn() {
    card->SetIsReady(false);
    skill::After(DigDuration(), {card->CurrentPlate()}, [self = Ref(*this)](Plate&) {
      if (self && self->card) self->StartPassive(Rising);
    });
    return StartPassive(Digging);
  }

  void Emerge() {
    const float factor = PassiveLevel() > 1 ? 2.f : 1.f;
    skill::HealSilently(*card->CurrentPlate(),
                        card->Stats().health.MaxValue() * (HealPerSecond() * DigDuration() * factor));
    const SkillSource source(*card);
    const int count = PassiveLevel() > 0 ? WhirlpoolCount() + MoreWhirlpools() : WhirlpoolCount();
    whirlpool::Open(source, Enemies().GetSomePlate(count), source.Attack());
    card->SetIsReady(true);
  }

  Number given;  // On its way to the others.
};

}  // namespace

std::unique_ptr<CardPassive> MakeKraggo() { return std::make_unique<CardPass_050001_Kraggo>(); }
