#include <algorithm>

#include "core/shell/audio_manager.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Bites himself, and everybody but the mummies feels the same, friends too; every kill heals him. From level 1 on, his
// friends feel half of it and kills heal twice as much; at level 2 he is back at some health afterwards.
class CardPass_070006_Shap final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"pays % of health", "heal % of health per kill", "rises to health %"},
            .points = {"shared_pain", "heal_percent", "floor"},
            .connects = {1, 2, 3}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) paid = skill::PayHealth(*card, CostShare());
    if (id == 2) SharePain();
    if (id == 3) ShedSkin();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 2 ? skill::Text(format, HealthFloor() * 100) : format;
  }

 private:
  float CostShare() const { return std::clamp(Percent(0) + GetUpgradedSkillValue(0) / 100, 0.1f, 1.f); }
  float HealPerKill() const { return Percent(1) + GetUpgradedSkillValue(1) / 100; }
  float HealthFloor() const { return std::clamp(Percent(2) + GetUpgradedSkillValue(2) / 100, 0.f, 0.9f); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, CostShare() * 100, HealPerKill() * 100);
  }

  bool DoPassive() override {
    if (!AnyEnemyReady()) return false;
    StartPassive();
    AudioManager::PlayAudio(AudioId::SFX_Shap_Skill);
    return true;
  }

  void SharePain() const {
    effects::Shake();
    const SkillSource source(*card);
    const bool isKind = PassiveLevel() > 0;
    int kills = HitSide(source, Friends(), isKind ? paid * 0.5 : paid);
    kills += HitSide(source, Enemies(), paid);
    if (!card || kills == 0) return;
    const float share = HealPerKill() * static_cast<float>(kills) * (isKind ? 2 : 1);
    skill::Heal(*card->CurrentPlate(), card->Stats().health.MaxValue() * share);
  }

  // He is a mummy himself. Returns how many it killed.
  static int HitSide(const SkillSource& source, const PlateController& side, const Number& damage) {
    int kills = 0;
    for (Plate* plate : side.GetPlatesNotAttribute(CardAttribute::Mummy)) kills += source.Hit(*plate, {damage});
    return kills;
  }

  void ShedSkin() const {
    if (PassiveLevel() < 2 || card->HealthPercent() >= HealthFloor()) return;
    card->SetHealthPercent(HealthFloor());
    effects::Show(GameplayEffectType::Heal, *card->CurrentPlate());
    AudioManager::PlayAudio(AudioId::SFX_Heal);
  }

  Number paid;
};

}  // namespace

std::unique_ptr<CardPassive> MakeShap() { return std::make_unique<CardPass_070006_Shap>(); }
