// Arcana that act once: at the cast, or after a short delay.

#include "board/effects/floating_texts.h"
#include "board/sides/player_deck.h"
#include "core/shell/audio_manager.h"
#include "endless_cards/effects/arcanum.h"
#include "endless_cards/effects/families.h"
#include "engine/base/random.h"
#include "modes/endless/endless_gameplay.h"

namespace {

// Wipes out one side. Half the time that is the player's own.
class PokCNum_001000_Fool final : public Arcanum {
  enum { ChargeDelayIndex = 1, Count };
  static constexpr int OwnSideChance = 50, TimesMaxHealth = 100;

 public:
  PokCNum_001000_Fool() : Arcanum(Count) {}

  void ApplyThis() override {
    const bool hitsOwnSide = Random::Game().Int(0, 100) < OwnSideChance;
    const PlateController& side = hitsOwnSide ? OwnSide() : EnemySide();
    const Vec2 between = (OwnSide().Center() + EnemySide().Center()) * 0.5f;
    ShowFor(PKA_FoolCharge, between, SecondsAt(ChargeDelayIndex), !hitsOwnSide);
    if (!side.IsEmpty()) After(SecondsAt(ChargeDelayIndex), [&side] { Explode(side); });
  }

  static void Explode(const PlateController& side) {
    effects::Show(PKA_FoolExplosion, side.Center());
    effects::Shake();
    AudioManager::PlayAudio(AudioId::SFX_Arcanum_Blast);
    skill::After(0, side.ActivePlates(), [](Plate& plate) {
      if (plate.IsReady()) Hit(plate, {MaxHealthAt(plate) * TimesMaxHealth});
    });
  }
};

class PokCNum_001001_Magician final : public Arcanum {
  void ApplyThis() override {
    HandController& hand = *endlessGameplay->Parts().hand;
    if (!hand.HandIsFull()) hand.ForceDraw(hand.MaxCardsInHand() - hand.CardsInHandCount());
    endlessGameplay->Parts().drawLimit->IncreasePendingToFull();
    effects::Show(PKA_MagicianStart, hand.refDeck->WorldPosition());
    effects::ShakeSlightly();
  }
};

// Heals the plates that were taken at the cast, whoever stands there by then.
class PokCNum_001002_Priestess final : public Arcanum {
  enum { AdditionValueIndex, HealDelayIndex, Count };

 public:
  PokCNum_001002_Priestess() : Arcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_PriestessStart, OwnSide().Center());
    effects::ShakeSlightly();
    skill::After(SecondsAt(HealDelayIndex), OwnSide().GetOccupiedPlates(), [this](Plate& plate) {
      if (!plate.IsReady()) return;
      skill::HealSilently(plate, MaxHealthAt(plate) * ShareAt(AdditionValueIndex));
      AudioManager::PlayAudio(AudioId::SFX_Princess_Skill);
    });
  }
};

class PokCNum_001004_Emperor final : public Arcanum {
  enum { TotalValueIndex, Count };

 public:
  PokCNum_001004_Emperor() : Arcanum(Count) {}

  void ApplyThis() override {
    const auto charges = static_cast<int>(Value(TotalValueIndex));
    const std::vector texts(static_cast<size_t>(charges),
                            GameplayEffects::UIEffectQueue{GameplayUIEffectType::StackedText, {}});
    for (const Plate* plate : OwnSide().GetPlatesWithType(CardType::Friend)) {
      plate->Target()->AddPassive(charges);
      effects::Show(PKA_EmperorStackEffect, *plate);
      effects::ShowTexts(texts, plate->Position());
    }
  }
};

// Strikes the last enemy with everybody's attack: the enemies' as it is at the cast, the player's as it is at the hit.
class PokCNum_001009_Hermit final : public Arcanum {
  enum { StartDelayIndex, Count };

 public:
  PokCNum_001009_Hermit() : Arcanum(Count) {}

  void ApplyThis() override {
    Plates living = ReadyPlates(EnemySide());
    std::erase_if(living, [](const Plate* plate) { return plate->Target()->Stats().health.CurrentValue() <= 0; });
    if (living.empty()) return;
    effects::Show(PKA_HermitStart, *living.back());
    skill::After(SecondsAt(StartDelayIndex), {living.back()}, [this, theirs = AttackOf(EnemySide())](Plate& target) {
      if (!target.IsReady()) return;
      Hit(target, {theirs + AttackOf(OwnSide())});
      effects::Show(WarlockDamageOverTimeEffect, target);
      effects::ShakeSlightly();
      AudioManager::PlayAudio(AudioId::SFX_Arcanum_Blast);
    });
  }

  static Number AttackOf(const PlateController& side) {
    Number sum;
    for (const Plate* plate : ReadyPlates(side)) sum += AttackAt(*plate);
    return sum;
  }
};

class PokCNum_001013_Death final : public Arcanum {
  enum { TotalValueIndex, Count };
  static constexpr int TimesMaxHealth = 10;

 public:
  PokCNum_001013_Death() : Arcanum(Count) {}

  void ApplyThis() override {
    const auto threshold = static_cast<float>(ShareAt(TotalValueIndex));
    Plates weakened = ReadyPlates(EnemySide());
    std::erase_if(weakened, [=](const Plate* plate) { return plate->Target()->HealthPercent() > threshold; });
    if (weakened.empty()) return;
    Plate& victim = *Random::Game().Pick(weakened);
    Hit(victim, {MaxHealthAt(victim) * TimesMaxHealth, DamageType::Critical});
    effects::Show(PKA_DeathStart, victim);
    effects::Shake();
    AudioManager::PlayAudio(AudioId::SFX_Arcanum_Blast);
  }
};

// The sacrifice is no hit: nothing protects from it, and it leaves at least 1 health.
class PokCNum_001015_Devil final : public Arcanum {
  enum { TotalValueIndex, SacrificeValueIndex, Count };

 public:
  PokCNum_001015_Devil() : Arcanum(Count) {}

  void ApplyThis() override {
    Card* toughest =
        Greatest(OwnSide(), [](const CardGameStats& stats) -> const Number& { return stats.health.MaxValue(); });
    if (!toughest) return;
    const Number maxHealth = toughest->Stats().health.MaxValue();
    Sacrifice(*toughest, maxHealth * ShareAt(SacrificeValueIndex));
    for (Plate* plate : EnemySide().ActivePlates()) Hit(*plate, {maxHealth * ShareAt(TotalValueIndex)});
    effects::Show(PKA_DevilDamageOthers, EnemySide().Center());
    effects::Shake();
    AudioManager::PlayAudio(AudioId::SFX_Arcanum_Blast);
  }

  static void Sacrifice(Card& card, const Number& health) {
    card.AddHealth(health * -1);
    effects::Show(PKA_DevilDamageSelf, *card.CurrentPlate());
    effects::ShowText(GameplayUIEffectType::DamagedText, card.CurrentPlate()->Position(),
                      Saying<DamageText>(health, DamageType::Normal));
  }
};

}  // namespace

std::unique_ptr<PokerCardsRuntime> MakeOneShotArcanum(PokerCardsId id) {
  switch (id) {
    case PokerCardsId::XXIIFool:
      return std::make_unique<PokCNum_001000_Fool>();
    case PokerCardsId::IMagician:
      return std::make_unique<PokCNum_001001_Magician>();
    case PokerCardsId::IIPriestess:
      return std::make_unique<PokCNum_001002_Priestess>();
    case PokerCardsId::IVEmperor:
      return std::make_unique<PokCNum_001004_Emperor>();
    case PokerCardsId::IXHermit:
      return std::make_unique<PokCNum_001009_Hermit>();
    case PokerCardsId::XIIIDeath:
      return std::make_unique<PokCNum_001013_Death>();
    case PokerCardsId::XVDevil:
      return std::make_unique<PokCNum_001015_Devil>();
    default:
      return nullptr;
  }
}
