// Arcana that change a whole side for some seconds. Buffs lie on the plates, so they also reach who comes meanwhile.

#include "board/plates/game_queue.h"
#include "endless_cards/effects/arcanum.h"
#include "endless_cards/effects/families.h"
#include "modes/endless/endless_gameplay.h"

namespace {

void BuffSide(const PlateController& side, float seconds, const std::vector<CardBuffType>& types, double percent) {
  skill::Buffs buffs;
  for (const CardBuffType type : types) buffs.push_back({type, percent});
  skill::BuffPlates(side.ActivePlates(), seconds, buffs, [=](const Plate& plate) {
    if (percent < 0) {
      skill::ShowDebuffs(plate, types);
    } else {
      skill::ShowBuffs(plate, types);
    }
  });
}

class PokCNum_001005_Hierophant final : public Arcanum {
  enum { TotalDurationIndex, TotalValueIndex, StartDelayIndex, Count };

 public:
  PokCNum_001005_Hierophant() : Arcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_HierophantStart, OwnSide().Center());
    effects::ShakeSlightly();
    After(SecondsAt(StartDelayIndex), [this] {
      BuffSide(OwnSide(), SecondsAt(TotalDurationIndex), {CardBuffType::Health}, Value(TotalValueIndex));
    });
  }
};

class PokCNum_001007_Chariot final : public Arcanum {
  enum { TotalValueIndex, TotalDurationIndex, StartDelayIndex, Count };

 public:
  PokCNum_001007_Chariot() : Arcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_ChariotStart, OwnSide().Center());
    effects::ShakeSlightly();
    After(SecondsAt(StartDelayIndex), [this] {
      BuffSide(OwnSide(), SecondsAt(TotalDurationIndex), {CardBuffType::AttackSpeed, CardBuffType::CritChance},
               Value(TotalValueIndex));
    });
  }
};

// The enemies' attacks and skills deal nothing.
class PokCNum_001008_Justice final : public Arcanum {
  enum { TotalDurationIndex, Count };

 public:
  PokCNum_001008_Justice() : Arcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_JusticeStart, EnemySide().Center());
    effects::ShakeSlightly();
    GameQueue::Instance()->AddLasting(EnemySide().ActivePlates(), SecondsAt(TotalDurationIndex), [](Plate& plate) {
      plate.SetPlateDamageFactor(0);
      skill::ShowDebuff(plate, CardBuffType::Attack);
      return [&plate] { plate.SetPlateDamageFactor(1); };
    });
  }
};

class PokCNum_001010_Fortune final : public Arcanum {
  enum { TotalValueIndex, TotalDurationIndex, Count };

 public:
  PokCNum_001010_Fortune() : Arcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_FortuneStart, OwnSide().Center());
    BonusPack& gain = endlessGameplay->SkorBrainsGainBonus;
    const int id = gain.AddBonus(std::make_shared<SimpleBonus>(Value(TotalValueIndex), BonusType::EndlessCard));
    After(SecondsAt(TotalDurationIndex), [&gain, id] { gain.RemoveBonus(id); });
  }
};

class PokCNum_001011_Strength final : public Arcanum {
  enum { TotalValueIndex, TotalDurationIndex, Count };

 public:
  PokCNum_001011_Strength() : Arcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_StrengthStart, OwnSide().Center());
    BuffSide(OwnSide(), SecondsAt(TotalDurationIndex), {CardBuffType::Attack}, Value(TotalValueIndex));
  }
};

class PokCNum_001012_HangedMan final : public Arcanum {
  enum { TotalValueIndex, TotalDurationIndex, Count };

 public:
  PokCNum_001012_HangedMan() : Arcanum(Count) {}

  void ApplyThis() override {
    BuffSide(EnemySide(), SecondsAt(TotalDurationIndex), {CardBuffType::Health, CardBuffType::Attack},
             -Value(TotalValueIndex));
    for (const Plate* plate : EnemySide().ActivePlates()) effects::Show(PKA_HangedManStart, *plate);
  }
};

// Immunity for a while, and charges against deadly hits that stay.
class PokCNum_001014_Temperance final : public Arcanum {
  enum { TotalDurationIndex, TotalValueIndex, Count };

 public:
  PokCNum_001014_Temperance() : Arcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_TemperanceStart, OwnSide().Center());
    effects::ShakeSlightly();
    effects::GrantImmunity(OwnSide().GetOccupiedPlates(), SecondsAt(TotalDurationIndex));
    for (const Plate* plate : ReadyPlates(OwnSide())) {
      // So many in all, also for a card that had more.
      const CardEffectIndex* held = plate->Target()->CardEffect().GetEffectIndex(LonoImmoChargeEffect);
      skill::GiveImmortality(*plate, static_cast<int>(Value(TotalValueIndex)) - (held ? held->Index() : 0));
    }
  }
};

class PokCNum_001021_World final : public Arcanum {
  enum { TotalValueIndex, TotalDurationIndex, ChargeDelayIndex, Count };

 public:
  PokCNum_001021_World() : Arcanum(Count) {}

  void ApplyThis() override {
    effects::Show(PKA_WorldStart, OwnSide().Center());
    effects::ShakeHard(2);
    After(SecondsAt(ChargeDelayIndex), [this] {
      BuffSide(OwnSide(), SecondsAt(TotalDurationIndex), {CardBuffType::Attack}, Value(TotalValueIndex));
      effects::GrantImmunity(ReadyPlates(OwnSide()), SecondsAt(TotalDurationIndex));
    });
  }
};

}  // namespace

std::unique_ptr<PokerCardsRuntime> MakeTimedArcanum(PokerCardsId id) {
  switch (id) {
    case PokerCardsId::VHierophant:
      return std::make_unique<PokCNum_001005_Hierophant>();
    case PokerCardsId::VIIChariot:
      return std::make_unique<PokCNum_001007_Chariot>();
    case PokerCardsId::VIIIJustice:
      return std::make_unique<PokCNum_001008_Justice>();
    case PokerCardsId::XFortune:
      return std::make_unique<PokCNum_001010_Fortune>();
    case PokerCardsId::XIStrength:
      return std::make_unique<PokCNum_001011_Strength>();
    case PokerCardsId::XIIHangedMan:
      return std::make_unique<PokCNum_001012_HangedMan>();
    case PokerCardsId::XIVTemperance:
      return std::make_unique<PokCNum_001014_Temperance>();
    case PokerCardsId::XXIWorld:
      return std::make_unique<PokCNum_001021_World>();
    default:
      return nullptr;
  }
}
