#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Camps in the back line of the enemies, which loses attack and health for some time. From level 1 on, he and the cards
// beside him gain attack meanwhile.
class CardPass_000014_JohnnyScout final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"attack down %", "damage % of attack per tick", "seconds per tick", "seconds", "attack %"},
            .points = {"attack_down", "damage_per_tick", "seconds", "attack"},
            .connects = {1, 2}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) DamageEnemyBackline();
    if (id == 2 && PassiveLevel() > 0) EncourageNeighbours();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, AttackBuff());
  }

 private:
  float AttackDebuff() const { return Value(0) + GetUpgradedSkillValue(0); }
  float DamageShare() const { return Percent(1) + GetUpgradedSkillValue(1) / 100; }  // A tick.
  float TickTime() const { return Value(2); }
  float Duration() const { return Value(3) + GetUpgradedSkillValue(2); }
  float AttackBuff() const { return Value(4) + GetUpgradedSkillValue(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, skill::Whole(DamageShare() * 100 / TickTime()), AttackDebuff(), Duration());
  }

  bool DoPassive() override {
    return !PlateController::TrimToReadyOnly(Enemies().BacklinePlates()).empty() && StartPassive();
  }

  void DamageEnemyBackline() {
    effects::Shake();
    const Plates& backline = Enemies().BacklinePlates();
    skill::DebuffPlates(backline, Duration(), {{CardBuffType::Attack, AttackDebuff()}});
    skill::DamageOverTime(SkillSource(*card), backline, {DamageShare(), TickTime(), Duration()},
                          GameplayEffectType::ScoutBoyDoTEffect);
  }

  void EncourageNeighbours() {
    effects::ShakeSlightly();
    Plate* own = card->CurrentPlate();
    Plates camp{own, own->upPlate, own->downPlate, own->frontPlate, own->backPlate};
    std::erase(camp, nullptr);
    skill::BuffPlates(camp, Duration(), {{CardBuffType::Attack, AttackBuff()}});
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeScoutBoy() { return std::make_unique<CardPass_000014_JohnnyScout>(); }
