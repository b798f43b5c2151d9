#include <algorithm>

#include "core/shell/audio_manager.h"
#include "engine/base/random.h"
#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"
#include "records/ids/card_ids.h"

namespace {

// Calls ghosts of himself while there is room, then opens a whirlpool under an enemy. A ghost can do the same, bursts
// when it dies, and may leave him a charge; all of them go with him. From level 1 on, every ghost makes whirlpool and
// bursts stronger; at level 2 the bursts are critical.
class CardPass_050005_DavyBones final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "ghosts", "ghost health %", "damage % of attack per ghost",
                       "survives deadly hits"},
            .points = {"damage_factor", "ghost_factor"}};
  }

  void OnPassiveConnect(int) override {
    if (!Friends().IsFull()) return CallGhosts();
    const SkillSource source(*card);
    whirlpool::Open(source, Enemies().GetSomePlate(1), source.Attack() * Strength());
  }

  void BoardRestored() override {
    if (card->Id() != CardId::SeabieDavyBonesGhost) return;
    skill::GiveImmortality(*card->CurrentPlate(), ImmortalityCharge());
    const Plates own = Friends().GetOccupiedPlates();
    const auto davy = std::ranges::find(own, CardId::SeabieDavyBones, &Plate::CardId);
    Join(davy == own.end() ? *this : static_cast<CardPass_050005_DavyBones&>(*(*davy)->Target()->Passive()));
  }

  void CardKilled() override {
    const SkillSource source(*card);
    CardPassive::CardKilled();
    if (isGhost) return Burst(source);
    if (!ghostCount) return;
    for (const Plate* plate : Friends().GetPlatesWithCard(CardId::SeabieDavyBonesGhost)) {
      // The burst of one may have cost another.
      if (Card* ghost = plate->Target()) ghost->KillThis(true);
    }
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override { return Describe(format); }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  int GhostFillCount() const { return static_cast<int>(Value(1)); }
  float GhostHealth() const { return Percent(2); }
  float DamagePerGhost() const { return Percent(3) + GetUpgradedSkillValue(1); }
  int ImmortalityCharge() const { return static_cast<int>(Value(4)); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), GhostFillCount(), GhostHealth() * 100, DamagePerGhost(),
                       ImmortalityCharge());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  // Of the attack.
  float Strength() const {
    const bool doGhostsCount = ghostCount && PassiveLevel() > 0;
    return DamageMultiplier() + (doGhostsCount ? DamagePerGhost() * static_cast<float>(*ghostCount) : 0);
  }

  void CallGhosts() {
    for (int i = 0; i < GhostFillCount(); ++i) {
      const Plate* plate = Friends().GetAnyEmptyPlate();
      if (!plate) break;
      effects::Show(GameplayEffectType::DavyBonesSummon, *plate);
      const Card* ghost = skill::Summon(*card, CardId::SeabieDavyBonesGhost, *plate,
                                        {.health = GhostHealth(), .passiveLevel = PassiveLevel()});
      if (!ghost) break;
      skill::GiveImmortality(*plate, ImmortalityCharge());
      static_cast<CardPass_050005_DavyBones*>(ghost->Passive())->Join(*this);
    }
    AudioManager::PlayAudio(AudioId::SFX_EggyKing_Skill);
  }

  void Join(CardPass_050005_DavyBones& caller) {
    if (!caller.ghostCount) {
      caller.captain = caller;
      caller.ghostCount = std::make_shared<int>(0);
    }
    isGhost = true;
    captain = caller.captain;
    ghostCount = caller.ghostCount;
    ++*ghostCount;
  }

  void Burst(const SkillSource& source) {
    const DamageInfo hit = PassiveLevel() > 1 ? source.Critical(Strength()) : source.Plain(Strength());
    for (Plate* plate : Enemies().ActivePlates()) source.Hit(*plate, hit);
    --*ghostCount;
    effects::Show(GameplayEffectType::DavyBonesExplosion, *source.From());
    if (captain && captain->card && Random::Game().Int(0, 2) == 1) skill::GiveCharge(*captain->card);
  }

  bool isGhost = false;
  Ref<CardPass_050005_DavyBones> captain;  // Who called the first of them.
  std::shared_ptr<int> ghostCount;         // Of the captain's ghosts and theirs, who all share it.
};

}  // namespace

std::unique_ptr<CardPassive> MakeDavyBones() { return std::make_unique<CardPass_050005_DavyBones>(); }
