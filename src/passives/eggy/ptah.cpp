#include "cards/catalogue/card_attributes.h"
#include "core/shell/audio_manager.h"
#include "engine/base/random.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"
#include "records/ids/card_ids.h"

namespace {

// Wraps a neutral of his side: some of the health it had hits every enemy, and it rises as a mummy, a mummy as a
// stronger one. With nobody to wrap he raises mummies from the sand, from level 1 on for every free plate; at level 2
// they are stronger.
class CardPass_070000_Ptah final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of its health", "mummies", "mummy strength at level 2"},
            .points = {"health_damage", "mummy_strength"}};
  }

  void OnPassiveConnect(int) override {
    AudioManager::PlayAudio(AudioId::SFX_EggyKing_Skill);
    effects::Shake();
    const Plates candidates = Candidates();
    if (!candidates.empty()) return Wrap(*Random::Game().Pick(candidates));
    const Plates sand = PassiveLevel() > 0 ? Friends().GetEmptyPlates() : Friends().GetSomeEmptyPlate(MummyCount());
    for (const Plate* plate : sand) Raise(CardId::EggyMummyLvOne, *plate);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, MummyStrength());
  }

 private:
  float DamageShare() const { return Percent(0) + GetUpgradedSkillValue(0) / 100; }  // Of the health of who is wrapped.
  int MummyCount() const { return static_cast<int>(Value(1)); }
  float MummyStrength() const { return Value(2) + GetUpgradedSkillValue(1); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageShare() * 100, MummyCount());
  }

  bool DoPassive() override {
    return AnyEnemyReady() && (!Friends().IsFull() || !Candidates().empty()) && StartPassive();
  }

  // Whoever is no mummy yet, else the weakest mummies.
  Plates Candidates() const {
    Plates candidates =
        Friends().GetPlatesWithType(CardType::Neutral, nullptr, &CardAttributes::GetSet(CardAttribute::Mummy));
    for (const CardId mummy : {CardId::EggyMummyLvOne, CardId::EggyMummyLvTwo, CardId::EggyMummyLvThree}) {
      if (candidates.empty()) candidates = Friends().GetPlatesWithCard(mummy);
    }
    return candidates;
  }

  // None after the strongest one.
  static CardId NextForm(CardId wrapped) {
    switch (wrapped) {
      case CardId::EggyMummyLvOne:
        return CardId::EggyMummyLvTwo;
      case CardId::EggyMummyLvTwo:
        return CardId::EggyMummyLvThree;
      case CardId::EggyMummyLvThree:
        return NoCard;
      default:
        return CardId::EggyMummyLvOne;
    }
  }

  void Wrap(const Plate& plate) const {
    const CardId next = NextForm(plate.CardId());
    const SkillSource source(*card);
    const DamageInfo hit{plate.Target()->Stats().health.CurrentValue() * DamageShare()};
    for (Plate* enemy : Enemies().ActivePlates()) {
      source.Hit(*enemy, hit);
      effects::Show(GameplayEffectType::GroundSplash, *enemy);
    }
    if (Card* wrapped = plate.Target()) wrapped->KillThis(true);
    if (!card) return;  // Who was hit may have struck back.
    if (next != NoCard) return Raise(next, plate);
    effects::Show(GameplayEffectType::SummonMummyEffect, plate);
  }

  void Raise(CardId mummy, const Plate& plate) const {
    effects::Show(GameplayEffectType::SummonMummyEffect, plate);
    skill::Summon(*card, mummy, plate, {.strength = PassiveLevel() > 1 ? MummyStrength() : 1.});
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakePtah() { return std::make_unique<CardPass_070000_Ptah>(); }
