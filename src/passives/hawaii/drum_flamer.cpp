#include "board/card/card.h"
#include "core/shell/audio_manager.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Drums for his whole side: attack for every friend on it, himself too. From level 1 on, it also gets faster, and its
// foremost line heals.
class CardPass_040000_DrumFlamer final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"attack % per friend", "seconds", "heal % of health", "attack speed %"},
            .points = {"attack", "seconds", "heal_percent"}};
  }

  void OnPassiveConnect(int) override {
    const auto friendCount = static_cast<float>(Friends().GetPlatesWithType(CardType::Friend).size());
    skill::Buffs buffs{{CardBuffType::Attack, AttackPerFriend() * friendCount}};
    if (PassiveLevel() > 0) buffs.push_back({CardBuffType::AttackSpeed, AttackSpeedBuff()});
    skill::BuffPlates(Friends().ActivePlates(), Duration(), buffs);
    AudioManager::PlayAudio(AudioId::SFX_Buff);
    if (PassiveLevel() > 0) HealForemostLine();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, GetPassiveDescription(), AttackPerFriend(), Duration(), HealShare() * 100,
                       AttackSpeedBuff());
  }

 private:
  float AttackPerFriend() const { return Value(0) + GetUpgradedSkillValue(0); }
  float Duration() const { return Value(1) + GetUpgradedSkillValue(1); }
  float HealShare() const { return Percent(2) + GetUpgradedSkillValue(2) / 100; }
  float AttackSpeedBuff() const { return Value(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, AttackPerFriend(), Duration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void HealForemostLine() const {
    for (Plate* plate : PlateController::TrimToReadyOnly(Friends().GetForemostLine())) {
      skill::HealSilently(*plate, plate->Target()->Stats().health.MaxValue() * HealShare());
    }
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeDrumFlamer() { return std::make_unique<CardPass_040000_DrumFlamer>(); }
