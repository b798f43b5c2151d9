// Arcana that heal or hit again and again for some seconds.

#include "board/plates/game_queue.h"
#include "core/shell/audio_manager.h"
#include "endless_cards/effects/arcanum.h"
#include "endless_cards/effects/families.h"
#include "modes/endless/endless_gameplay.h"
#include "tap/tap_controller.h"

namespace {

struct Rhythm {
  float interval;
  float seconds;

  double ShareOfOneTick() const { return interval / std::max(seconds, interval); }
};

class PeriodicArcanum : public Arcanum {
 protected:
  using Arcanum::Arcanum;

  static void OnEveryPlate(const Plates& plates, Rhythm rhythm, skill::PlateAction act) {
    GameQueue::Instance()->AddEntry(
        {.targets = plates, .duration = rhythm.seconds, .tick = rhythm.interval, .TickCallback = std::move(act)});
  }

  static void OnEveryCard(const PlateController& side, Rhythm rhythm, skill::PlateAction act) {
    OnEveryPlate(side.ActivePlates(), rhythm, [act = std::move(act)](Plate& plate) {
      if (plate.IsReady()) act(plate);
    });
  }

  void HealOwnCards(Rhythm rhythm, double shareOfMaxHealth, GameplayEffectType effect) const {
    OnEveryCard(OwnSide(), rhythm, [=](Plate& plate) {
      if (skill::IsHurt(&plate)) plate.Target()->AddHealth(MaxHealthAt(plate) * shareOfMaxHealth);
      effects::Show(effect, plate);
    });
  }

  // Each time another enemy, if there is one.
  void StrikeAtRandom(Rhythm rhythm, const DamageInfo& hit, GameplayEffectType impact, bool shakes) const {
    OnEveryPlate({&EnemySide().GetPlate(0)}, rhythm, [=](const Plate& carrier) {
      Plate* victim = carrier.PlateController().GetAnyOccupiedPlate(true);
      if (!victim) return;
      Hit(*victim, hit);
      effects::Show(impact, *victim);
      AudioManager::PlayAudio(AudioId::SFX_Arcanum_Strike);
      if (shakes) effects::ShakeSlightly();
    });
  }

  // What strikes are measured by: the player's card with the best attack, or his tap when he has none.
  const DamageKit& StrikeBase() const {
    const Card* best =
        Greatest(OwnSide(), [](const CardGameStats& stats) -> const Number& { return stats.Attack().CurrentValue(); });
    const bool hasAttack = best && !best->Stats().Attack().CurrentValue().IsZero();
    return hasAttack ? best->Stats().damageKit : endlessGameplay->Parts().tap->TapDamageKit();
  }
  Number StrikeDamage(size_t percentIndex) const { return StrikeBase().attack.CurrentValue() * ShareAt(percentIndex); }
};

// Its first number is no percentage: 1 is all of a card's health.
class PokCNum_001003_Empress final : public PeriodicArcanum {
  enum { TotalValueIndex, TotalDurationIndex, Count };
  static constexpr float HealInterval = 0.1f;

 public:
  PokCNum_001003_Empress() : PeriodicArcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_EmpressStart, OwnSide().Center());
    effects::ShakeSlightly();
    const Rhythm rhythm{HealInterval, SecondsAt(TotalDurationIndex)};
    HealOwnCards(rhythm, Value(TotalValueIndex) * rhythm.ShareOfOneTick(), RegenHealIset);
  }
};

// Enemies hit themselves: whatever weakens their blows weakens these.
class PokCNum_001006_Lovers final : public PeriodicArcanum {
  enum { TotalValueIndex, TotalDurationIndex, Count };
  static constexpr float DamageInterval = 0.9f;

 public:
  PokCNum_001006_Lovers() : PeriodicArcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_LoversStart, EnemySide().Center());
    effects::ShakeSlightly();
    OnEveryCard(EnemySide(), {DamageInterval, SecondsAt(TotalDurationIndex)}, [this](Plate& plate) {
      const float critDamage = plate.Target()->Stats().damageKit.critDamage.CurrentValue();
      DamageInfo hit{DamageComposer::ApplyCrit(AttackAt(plate) * ShareAt(TotalValueIndex), critDamage),
                     DamageType::Critical};
      plate.Damage(hit, DamageVariety::NormalAttack, &plate);
      effects::Show(MermeiLoveBubbleExplosion, plate);
    });
  }
};

class PokCNum_001016_Tower final : public PeriodicArcanum {
  enum { TotalValueIndex, TotalDurationIndex, Count };
  static constexpr float DamageInterval = 0.1f;

 public:
  PokCNum_001016_Tower() : PeriodicArcanum(Count) {}

  void ApplyThis() override {
    const Rhythm rhythm{DamageInterval, SecondsAt(TotalDurationIndex)};
    effects::Show(PKA_TowerStart, EnemySide().Center());
    effects::Shake();
    for (const Plate* plate : EnemySide().ActivePlates()) ShowFor(GroundSplash, plate->Position(), rhythm.seconds);
    OnEveryCard(EnemySide(), rhythm, [share = ShareAt(TotalValueIndex) * rhythm.ShareOfOneTick()](Plate& plate) {
      Hit(plate, {MaxHealthAt(plate) * share});
      effects::Show(WarlockDamageOverTimeEffect, plate);
    });
  }
};

// Three that differ only in how their strikes fall.
class StrikingArcanum : public PeriodicArcanum {
 public:
  StrikingArcanum() : PeriodicArcanum(Count) {}

 protected:
  enum { TotalValueIndex, DamageIntervalIndex, TotalDurationIndex, Count };

  Rhythm Strikes() const { return {SecondsAt(DamageIntervalIndex), SecondsAt(TotalDurationIndex)}; }
};

class PokCNum_001017_Star final : public StrikingArcanum {
  void ApplyThis() override { StrikeAtRandom(Strikes(), {StrikeDamage(TotalValueIndex)}, PKA_StarImpact, false); }
};

class PokCNum_001019_Sun final : public StrikingArcanum {
  void ApplyThis() override {
    effects::Shake();
    ShowFor(PKA_SunStart, EnemySide().Center(), Strikes().seconds);
    OnEveryPlate(EnemySide().ActivePlates(), Strikes(), [plain = StrikeDamage(TotalValueIndex)](Plate& plate) {
      if (plate.IsReady()) Burn(plate, plain);
      effects::Show(BigFireImpact, plate);
      if (plate.Id() == 0) AudioManager::PlayAudio(AudioId::SFX_Arcanum_Strike);
    });
  }

  static void Burn(Plate& plate, const Number& plain) {
    const float heat = skill::OilFactor(plate, {GameTagId::Oily, GameTagId::BigOil});
    Hit(plate, {plain * heat}, DamageVariety::Skill);
    effects::Show(heat > 1 ? BurnedOilyEffect : BurnedEffect, plate);
  }
};

class PokCNum_001020_Judgement final : public StrikingArcanum {
  void ApplyThis() override {
    const Number damage =
        DamageComposer::ApplyCrit(StrikeDamage(TotalValueIndex), StrikeBase().critDamage.CurrentValue());
    StrikeAtRandom(Strikes(), {damage, DamageType::Critical}, PKA_JudgementImpact, true);
  }
};

class PokCNum_001018_Moon final : public PeriodicArcanum {
  enum { DamageIntervalIndex, HealPercentageIndex, TotalValueIndex, TotalDurationIndex, Count };

 public:
  PokCNum_001018_Moon() : PeriodicArcanum(Count) {}

  void ApplyThis() override {
    const Rhythm rhythm{SecondsAt(DamageIntervalIndex), SecondsAt(TotalDurationIndex)};
    HealOwnCards(rhythm, ShareAt(HealPercentageIndex), Heal);
    StrikeAtRandom(rhythm, {StrikeDamage(TotalValueIndex)}, PKA_MoonImpact, true);
  }
};

}  // namespace

std::unique_ptr<PokerCardsRuntime> MakePeriodicArcanum(PokerCardsId id) {
  switch (id) {
    case PokerCardsId::IIIEmpress:
      return std::make_unique<PokCNum_001003_Empress>();
    case PokerCardsId::VILovers:
      return std::make_unique<PokCNum_001006_Lovers>();
    case PokerCardsId::XVITower:
      return std::make_unique<PokCNum_001016_Tower>();
    case PokerCardsId::XVIIStar:
      return std::make_unique<PokCNum_001017_Star>();
    case PokerCardsId::XVIIIMoon:
      return std::make_unique<PokCNum_001018_Moon>();
    case PokerCardsId::XIXSun:
      return std::make_unique<PokCNum_001019_Sun>();
    case PokerCardsId::XXJudgement:
      return std::make_unique<PokCNum_001020_Judgement>();
    default:
      return nullptr;
  }
}
