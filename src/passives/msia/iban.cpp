/*
 * Turns the number of mates in the back line into health, attack and healing. CountMates() gives
 * the factor, Singers() those who profit from it, and OnPassiveConnect() joins the two before the
 * wave of WashEnemies(). The count is taken twice, in DoPassive() to decide on the start and again
 * at the connect, since mates may fall in between. Enemies play no part in that decision.
 */
#include "core/shell/audio_manager.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"
#include "records/ids/card_ids.h"

namespace {

// Grows and heals with every mate in the back line, for some time. From level 1 on, a wave also hits all enemies; at
// level 2 his whole front line gets the same as he.
class CardPass_010007_Iban final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"health % per mate", "attack % per mate", "heal % of health per mate", "seconds",
                       "water damage % of attack"},
            .points = {"health", "attack", "heal_percent", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    const auto mates = static_cast<float>(CountMates());
    if (mates == 0) return;
    const Plates singers = Singers();
    // The gain grows evenly with the mates: 10 % health per mate and 3 of them make 30 %.
    const skill::Buffs buffs{{CardBuffType::Health, HealthPerMate() * mates},
                             {CardBuffType::Attack, AttackPerMate() * mates}};
    // The share is fixed for all singers, but what it heals depends on the full health of the one
    // in hand: with a share of 0.15, 150 out of 1000.
    skill::BuffCards(singers, Duration(), buffs, [share = HealPerMate() * mates](Plate& plate) {
      skill::ShowBuffs(plate, {CardBuffType::Health, CardBuffType::Attack});
      skill::HealSilently(plate, plate.Target()->Stats().health.MaxValue() * share);
    });
    effects::ShowOnCards(GameplayEffectType::IbanSelfBuff, singers, Duration());
    if (PassiveLevel() > 0) WashEnemies();
    AudioManager::PlayAudio(AudioId::SFX_Iban_Skill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, WaveDamage() * 100);
  }

 private:
  float HealthPerMate() const { return Value(0) + GetUpgradedSkillValue(0); }
  float AttackPerMate() const { return Value(1) + GetUpgradedSkillValue(1); }
  // The upgrade counts in percent and is divided to fit the share: 2 adds 0.02 per mate.
  float HealPerMate() const { return Percent(2) + GetUpgradedSkillValue(2) / 100; }
  float Duration() const { return Value(3) + GetUpgradedSkillValue(3); }
  float WaveDamage() const { return Percent(4); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealthPerMate(), AttackPerMate(), HealPerMate() * 100, Duration());
  }

  bool DoPassive() override { return CountMates() > 0 && StartPassive(); }

  // Another of his kind is none.
  size_t CountMates() const {
    Plates mates = PlateController::TrimToReadyOnly(Friends().BacklinePlates());
    // This also takes out himself when he stands in the back line, so he cannot be his own mate.
    std::erase_if(mates, [](const Plate* plate) { return plate->CardId() == CardId::MsiaIban; });
    return mates.size();
  }

  Plates Singers() const {
    Plate* own = card->CurrentPlate();
    // Below level 2 he sings alone, wherever he stands.
    if (PassiveLevel() < 2) return {own};
    Plates singers = Friends().FrontlinePlates();
    // He may sing from the back line and would then miss his own buff. Adding him without this
    // test would put him in twice when he stands in front.
    if (!Friends().IsInFrontLine(own->Id())) singers.push_back(own);
    return PlateController::TrimToReadyOnly(singers);
  }

  void WashEnemies() const {
    const SkillSource source(*card);
    // Made once for the whole wave, so the enemies are all dealt the same hit.
    const DamageInfo hit = source.Plain(WaveDamage());
    for (Plate* plate : Enemies().ActivePlates()) {
      source.Hit(*plate, hit);
      effects::Show(GameplayEffectType::WaterSplash, *plate);
    }
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeIban() { return std::make_unique<CardPass_010007_Iban>(); }
