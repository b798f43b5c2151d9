/*
 * Switches between two clips according to the state of the front line. DoPassive picks Build while
 * a front plate is empty and Charge when none is but a pillar stands there; the connect comes back
 * with the same number and runs the matching step. Both steps look at the board again, since it
 * can change between the start and the connect.
 */
#include "board/card/card.h"
#include "core/shell/audio_manager.h"
#include "engine/base/random.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"
#include "records/ids/card_ids.h"

namespace {

// Puts up pillars in the front line, from level 1 on wherever there is room. When it is full he charges: more attack
// and attack speed for himself, the longer the more pillars stand.
class CardPass_070004_Minato final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"attack %", "attack speed %", "seconds per pillar"},
            .points = {"attack", "attack_speed", "seconds"},
            .connects = {Build, Charge}};
  }

  void OnPassiveConnect(int id) override {
    if (id == Build) BuildPillars();
    if (id == Charge) ChargeUp();
  }

 private:
  // Also the number of the clip and of its connect.
  enum { Build = 1, Charge };

  float AttackBuff() const { return Value(0) + GetUpgradedSkillValue(0); }
  float AttackSpeedBuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float SecondsPerPillar() const { return Value(2) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, AttackBuff(), AttackSpeedBuff(), SecondsPerPillar());
  }

  bool DoPassive() override {
    if (!AnyEnemyReady()) return false;
    // Building goes first, so he charges only when no front plate is free.
    if (!FreeFrontPlates().empty()) return StartPassive(Build);
    const auto isPillar = [](const Plate* plate) { return plate->IsReady() && plate->CardId() == CardId::EggyPillar; };
    // A full front line without a ready pillar starts nothing, as the length of the charge depends
    // on the pillars.
    return std::ranges::any_of(Friends().FrontlinePlates(), isPillar) && StartPassive(Charge);
  }

  Plates FreeFrontPlates() const {
    Plates free = Friends().FrontlinePlates();
    // Works on a copy of the front line, so erasing leaves the side itself alone.
    std::erase_if(free, [](const Plate* plate) { return !plate->IsEmpty(); });
    return free;
  }

  void BuildPillars() const {
    Plates sites = FreeFrontPlates();
    // The last gap may have closed since the start, and Pick needs something to choose from.
    if (sites.empty()) return;
    // At level 0 the list shrinks to one random plate; from level 1 on every free one gets a
    // pillar.
    if (PassiveLevel() < 1) sites = Plates{Random::Game().Pick(sites)};
    effects::Shake();
    for (const Plate* plate : sites) skill::Summon(*card, CardId::EggyPillar, *plate);
    AudioManager::PlayAudio(AudioId::SFX_PillarTaur_Skill_1);
  }

  void ChargeUp() const {
    // Counts the pillars on the whole side. Only the time grows with them: 3 seconds per pillar
    // and 2 pillars give 6 seconds of the same buff.
    const size_t pillarCount = Friends().GetPlatesWithCard(CardId::EggyPillar).size();
    if (pillarCount == 0) return;
    skill::BuffCards({card->CurrentPlate()}, SecondsPerPillar() * static_cast<float>(pillarCount),
                     {{CardBuffType::Attack, AttackBuff()}, {CardBuffType::AttackSpeed, AttackSpeedBuff()}});
    AudioManager::PlayAudio(AudioId::SFX_Buff);
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeMinato() { return std::make_unique<CardPass_070004_Minato>(); }
