#include <algorithm>

#include "cards/catalogue/card_identity.h"
#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Heals the neutrals of her side. From level 1 on, she heals everybody there, friends by half as much.
class CardPass_000007_Princess final : public CardPassive {
 public:
  SkillFields Fields() const override { return {.values = {"heal % of health"}, .points = {"heal_percent"}}; }

  void OnPassiveConnect(int) override {
    for (Plate* plate : Crowd()) {
      const Card& waved = *plate->Target();
      const float share = CardIdentity::IsFriend(waved.Id()) ? HealShare() / 2 : HealShare();
      skill::HealSilently(*plate, waved.Stats().health.MaxValue() * share);
      AudioManager::PlayAudio(AudioId::SFX_Princess_Skill);
    }
  }

 private:
  float HealShare() const { return Percent(0) + GetUpgradedSkillValue(0) / 100; }

  std::string Describe(const std::string& format) const override { return skill::Text(format, HealShare() * 100); }

  bool DoPassive() override { return std::ranges::any_of(Crowd(), skill::IsHurt) && StartPassive(); }

  Plates Crowd() const {
    return PlateController::TrimToReadyOnly(PassiveLevel() > 0 ? Friends().GetOccupiedPlates()
                                                               : Friends().GetPlatesWithType(CardType::Neutral));
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakePrincess() { return std::make_unique<CardPass_000007_Princess>(); }
