// The suit cards: each gives the run a bonus for as long as it lasts. The four cards of a rank share their class.

#include <algorithm>

#include "board/sides/player_deck.h"
#include "core/constants/game_constant_data.h"
#include "endless_cards/effects/families.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"
#include "tap/auto_tap.h"

namespace {

constexpr BonusType Source = BonusType::EndlessCard;

enum class Rank { Ace, Two, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Jack, Queen, King, Count };

Rank RankOf(PokerCardsId id) {
  return static_cast<Rank>((ToInt(id) - ToInt(PokerCardsId::DiamondAce)) % static_cast<int>(Rank::Count));
}

// Registers its one number somewhere in the run, and keeps how to take it back.
class SuitCard : public PokerCardsRuntime {
 public:
  SuitCard() : PokerCardsRuntime(1) {}

  void Remove() final {
    // At the end of the scene the run may have gone first, and with it all that was registered.
    const auto steps = std::exchange(takeBack, {});
    if (!endlessGameplay) return;
    for (const auto& step : steps) step();
  }

 protected:
  static constexpr size_t AdditionValueIndex = 0;

  double Amount() const { return Value(AdditionValueIndex); }
  const GameplayPVE::Board& Parts() const { return endlessGameplay->Parts(); }

  void AddTo(AdditiveBuffMag& sum) {
    takeBack.push_back([&sum, id = sum.AddBuff(Amount(), Source)] { sum.RemoveBonus(id); });
  }
  void AddTo(BuffMag& product) {
    takeBack.push_back([&product, id = product.AddBuff(Amount(), Source)] { product.RemoveBuff(id); });
  }
  void AddTo(BonusPack& pack) {
    const int id = pack.AddBonus(std::make_shared<SimpleBonus>(Amount(), Source));
    takeBack.push_back([&pack, id] { pack.RemoveBonus(id); });
  }
  void BuffTaps(CardBuffType type) {
    TapController& tap = *Parts().tap;
    takeBack.push_back([&tap, type, id = tap.AddTapBuff(type, Amount(), Source)] { tap.RemoveTapBuff(type, id); });
  }
  int BuffCards(CardBuffType type, double percent) {
    const int id = OwnSide().AddGlobalBuff(type, percent, Source);
    takeBack.push_back([&side = OwnSide(), type, id] { side.RemoveGlobalBuff(type, id); });
    return id;
  }

 private:
  std::vector<std::function<void()>> takeBack;
};

class PokCNum_000000_AddHealth final : public SuitCard {
  void ApplyThis() override { BuffCards(CardBuffType::Health, Amount()); }
};

class PokCNum_000001_AddDamage final : public SuitCard {
  void ApplyThis() override { BuffCards(CardBuffType::Attack, Amount()); }
  double GetValue() const override { return Amount(); }
};

class PokCNum_000002_AddBrains final : public SuitCard {
  void ApplyThis() override { AddTo(endlessGameplay->SkorBrainsGainBuff); }
};

class PokCNum_000003_TapDamage final : public SuitCard {
  void ApplyThis() override { BuffTaps(CardBuffType::Attack); }
};

template <CardBuffType Type>
class BuffOfTapsAndCards : public SuitCard {
  void ApplyThis() override {
    BuffTaps(Type);
    BuffCards(Type, Amount());
  }
};
class PokCNum_000004_CritDamage final : public BuffOfTapsAndCards<CardBuffType::CritDamage> {};
class PokCNum_000005_CritChance final : public BuffOfTapsAndCards<CardBuffType::CritChance> {};

class PokCNum_000006_AutoTapCount final : public SuitCard {
  void ApplyThis() override { AddTo(Parts().autoTap->autoTapCountBonus); }
};

// Its number is seconds.
class PokCNum_000007_ReduceDeckRefreshSpeed final : public SuitCard {
  void ApplyThis() override { AddTo(Parts().drawLimit->pendingSpeedBonus); }
};

// A buff that depends on which suit cards are owned, this one among them.
template <CardBuffType Type>
class SetBonus : public SuitCard {
 protected:
  int CountOwned(Rank rank) const {
    return static_cast<int>(
        std::ranges::count(ui->PassiveRuntimes(), rank, [](const auto& owned) { return RankOf(owned.first); }));
  }

 private:
  virtual double GetBonusValue() const = 0;
  void ApplyThis() override { id = BuffCards(Type, GetBonusValue()); }
  void RuntimesModified() override { OwnSide().ModifyGlobalBuff(Type, id, GetBonusValue()); }

  int id = NoBuff;
};

class PokCNum_000008_AddDamageWhenFullK final : public SetBonus<CardBuffType::Attack> {
  static constexpr int Kings = 4;
  double GetBonusValue() const override { return CountOwned(Rank::King) == Kings ? Amount() : 0; }
};

class PokCNum_000009_AddHealthForEveryOtherCard final : public SetBonus<CardBuffType::Health> {
  double GetBonusValue() const override {
    return Amount() * (static_cast<int>(ui->PassiveRuntimes().size()) - CountOwned(Rank::Queen));
  }
};

class PokCNum_000010_IdeaDropByBoss final : public SuitCard {
  void ApplyThis() override { AddTo(endlessGameplay->BossIdeaDropChance); }
};

class PokCNum_000011_ExtraBrainsChance final : public SuitCard {
  void ApplyThis() override { AddTo(endlessGameplay->ExtraBrainsChance); }
  std::string GetDesc(const std::string& descFormat) const override {
    return Format(descFormat, Amount(), GameConstantData::ExtraBrainsMultiplier);
  }
};

class PokCNum_000012_GrantImmuneWhenCardPlayed final : public SuitCard {
  void ApplyThis() override { AddTo(Parts().hand->GrantImmuneTime); }
};

}  // namespace

std::unique_ptr<PokerCardsRuntime> MakeSuitCard(PokerCardsId id) {
  if (!PokerCardsConstant::IsSuitCard(id)) return nullptr;
  if (id == PokerCardsId::DiamondKing) return std::make_unique<PokCNum_000008_AddDamageWhenFullK>();
  switch (RankOf(id)) {
    case Rank::Ace:
      return std::make_unique<PokCNum_000012_GrantImmuneWhenCardPlayed>();
    case Rank::Two:
      return std::make_unique<PokCNum_000010_IdeaDropByBoss>();
    case Rank::Three:
      return std::make_unique<PokCNum_000002_AddBrains>();
    case Rank::Four:
      return std::make_unique<PokCNum_000000_AddHealth>();
    case Rank::Five:
      return std::make_unique<PokCNum_000001_AddDamage>();
    case Rank::Six:
      return std::make_unique<PokCNum_000003_TapDamage>();
    case Rank::Seven:
      return std::make_unique<PokCNum_000005_CritChance>();
    case Rank::Eight:
      return std::make_unique<PokCNum_000004_CritDamage>();
    case Rank::Nine:
      return std::make_unique<PokCNum_000006_AutoTapCount>();
    case Rank::Ten:
      return std::make_unique<PokCNum_000011_ExtraBrainsChance>();
    case Rank::Jack:
      return std::make_unique<PokCNum_000007_ReduceDeckRefreshSpeed>();
    case Rank::Queen:
      return std::make_unique<PokCNum_000009_AddHealthForEveryOtherCard>();
    default:
      return std::make_unique<PokerCardsRuntime>();  // The other Kings only complete the set.
  }
}
