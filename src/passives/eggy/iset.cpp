/*
 * Starts a lasting heal on the active plates of her side. DoPassive asks for a friend with the
 * lowest health and does not start without one; the connect then adds the health buff and queues
 * an entry whose callback does the work at each tick. All numbers are fixed when the entry is
 * made, so a later change of level does not reach a heal that is already running.
 */
#include <algorithm>

#include "board/card/card.h"
#include "board/plates/game_queue.h"
#include "cards/catalogue/card_attributes.h"
#include "core/shell/audio_manager.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Heals her whole side for some time, mummies at a rate of their own. From level 1 on, it also has more health
// meanwhile; at level 2, whoever is nearly dead becomes immune.
class CardPass_070002_Iset final : public CardPassive {
 public:
  // The order matters: Value and Percent take an index into values, GetUpgradedSkillValue one into
  // points.
  SkillFields Fields() const override {
    return {.values = {"health %", "heal % of health per tick", "mummy heal % of health per tick", "seconds per tick",
                       "seconds", "immune below health %"},
            .points = {"seconds", "health", "immune_threshold"}};
  }

  void OnPassiveConnect(int) override {
    if (PassiveLevel() > 0) {
      skill::BuffPlates(Friends().ActivePlates(), Duration(), {{CardBuffType::Health, HealthBuff()}});
    }
    GameQueue::Instance()->AddEntry({
        .targets = Friends().ActivePlates(),
        .duration = Duration(),
        .tick = Interval(),
        .TickCallback =
            [heal = HealShare(), mummyHeal = MummyHealShare(), immuneSeconds = 2 * Interval(),
             protects = PassiveLevel() > 1, immuneHealth = ImmuneHealth()](const Plate& plate) {
              // The plates were chosen at the start and may have lost their card by a later tick,
              // so this must come before Target() is dereferenced.
              if (!plate.IsReady()) return;
              Card& healed = *plate.Target();
              // Tested before the heal, so the health from before this tick decides. Immunity
              // lasts two intervals and so reaches past the next tick, which can renew it.
              if (protects && healed.HealthPercent() <= immuneHealth) healed.SetImmunity(immuneSeconds);
              healed.AddHealth(healed.Stats().health.MaxValue() *
                               (CardAttributes::IsMummy(healed.Id()) ? mummyHeal : heal));
              effects::Show(GameplayEffectType::RegenHealIset, plate);
            },
    });
    AudioManager::PlayAudio(AudioId::SFX_Iset_SKill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return skill::Text(format, level == 1 ? HealthBuff() : ImmuneHealth() * 100);
  }

 private:
  float HealthBuff() const { return Value(0) + GetUpgradedSkillValue(1); }
  float HealShare() const { return Percent(1); }  // A tick.
  float MummyHealShare() const { return Percent(2); }
  float Interval() const { return Value(3); }
  float Duration() const { return Value(4) + GetUpgradedSkillValue(0); }
  // Points count in percent: 20% and 5 points give 0.25. The upper limit keeps a card at full
  // health from becoming immune.
  float ImmuneHealth() const { return std::clamp(Percent(5) + GetUpgradedSkillValue(2) / 100, 0.f, 0.9f); }

  std::string Describe(const std::string& format) const override {
    // Healing is shown per second: 6% a tick with a tick every 2 seconds reads as 3.
    return skill::Text(format, HealthBuff(), HealShare() * 100 / Interval(), MummyHealShare() * 100 / Interval(),
                       Interval(), Duration());
  }

  bool DoPassive() override { return Friends().GetPlateWithLowestHealth() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeIset() { return std::make_unique<CardPass_070002_Iset>(); }
