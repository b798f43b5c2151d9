/*
 * Gives timed immunity, first to the card itself and then, depending on the level, to the ready
 * plates behind it. The cast is held back while the card is still immune.
 */
#include "core/shell/audio_manager.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Makes himself immune, and from level 1 on everybody behind him.
class CardPass_010010_PuppetZai final : public CardPassive {
 public:
  SkillFields Fields() const override { return {.values = {"immune seconds"}, .points = {"immune_seconds_behind"}}; }

  void OnPassiveConnect(int) override {
    card->SetImmunity(ImmuneDuration());
    AudioManager::PlayAudio(AudioId::SFX_PuppetZai_Skill);
    if (PassiveLevel() < 1) return;
    // Plates that aren't ready are dropped first, so the immunity goes to those who stand ready at
    // the connect.
    effects::GrantImmunity(PlateController::TrimToReadyOnly(card->CurrentPlate()->backPlatesEX),
                           ImmuneDurationToAllies());
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, ImmuneDurationToAllies());
  }

 private:
  float ImmuneDuration() const { return Value(0); }
  // Starts from the same base as his own immunity, but the upgrade counts for the others alone:
  // with 4 seconds and an upgrade of 1, he gets 4 and they get 5.
  float ImmuneDurationToAllies() const { return Value(0) + GetUpgradedSkillValue(0); }

  std::string Describe(const std::string& format) const override { return skill::Text(format, ImmuneDuration()); }
  bool DoPassive() override { return !card->IsImmune() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakePuppetZai() { return std::make_unique<CardPass_010010_PuppetZai>(); }
