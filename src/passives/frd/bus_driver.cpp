#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Heals himself and everybody behind him, and gives them health for some time. From level 1 on, the neighbourhood gets
// twice as much.
class CardPass_000018_BusDriver final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"heal % of health", "health %", "seconds"}, .points = {"heal_percent", "health", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    Plate* own = card->CurrentPlate();
    Plates bus = own->backPlatesEX;
    bus.insert(bus.begin(), own);
    for (Plate* plate : PlateController::TrimToReadyOnly(bus)) {
      skill::HealSilently(*plate, plate->Target()->Stats().health.MaxValue() * (HealShare() * ClassOf(*plate)));
    }
    for (Plate* plate : bus) {
      skill::BuffPlates({plate}, Duration(), {{CardBuffType::Health, HealthBuff() * ClassOf(*plate)}});
    }
  }

 private:
  float HealShare() const { return Percent(0) + GetUpgradedSkillValue(0) / 100; }
  float HealthBuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealShare() * 100, HealthBuff(), Duration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  // The factor for who stands there: first class gets twice as much.
  float ClassOf(const Plate& plate) const {
    const bool isFirst =
        PassiveLevel() > 0 && plate.IsReady() && plate.Target()->Faction() == CardFaction::Neighbourhood;
    return isFirst ? 2 : 1;
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeBusDriver() { return std::make_unique<CardPass_000018_BusDriver>(); }
