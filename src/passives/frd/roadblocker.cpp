#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Takes attack from a random enemy for some time. From level 1 on, one of the front line makes his own immune as well.
class CardPass_000011_Roadblocker final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"attack down %", "seconds", "immune seconds"},
            .points = {"attack_down", "seconds", "immune_seconds"}};
  }

  void OnPassiveConnect(int) override {
    Plate* stopped = Enemies().GetAnyOccupiedPlate(true);
    if (!stopped) return;
    skill::DebuffCards({stopped}, Duration(), {{CardBuffType::Attack, AttackDebuff()}});
    if (PassiveLevel() > 0) ProtectFrontline(*stopped);
    AudioManager::PlayAudio(AudioId::SFX_RoadBlocker_Skill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, ImmuneDuration());
  }

 private:
  float AttackDebuff() const { return Value(0) + GetUpgradedSkillValue(0); }
  float Duration() const { return Value(1) + GetUpgradedSkillValue(1); }
  float ImmuneDuration() const { return Value(2) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, AttackDebuff(), Duration());
  }
  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  // With somebody else stopped, those whom he protected last are protected again.
  void ProtectFrontline(const Plate& stopped) {
    if (Friends().IsInFrontLine(stopped.Id())) guarded = PlateController::TrimToReadyOnly(Friends().FrontlinePlates());
    effects::GrantImmunity(PlateController::TrimToReadyOnly(guarded), ImmuneDuration());
  }

  Plates guarded;
};

}  // namespace

std::unique_ptr<CardPassive> MakeRoadblocker() { return std::make_unique<CardPass_000011_Roadblocker>(); }
