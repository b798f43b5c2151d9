// Artifacts that buff the cards of one kind, from when they are ready until they leave.

#include "artifacts/artifact_controller.h"
#include "artifacts/effects/artifact_constants.h"
#include "artifacts/effects/board_counts.h"
#include "artifacts/effects/plate_buffs.h"
#include "board/card/card.h"
#include "board/sides/enemy_controller.h"
#include "cards/catalogue/card_attributes.h"

namespace {

using enum CardBuffType;
using namespace board_counts;
using namespace CardAttributes;

// Covers the plates whose card passes the test, first those already on the board, then others as
// they become ready, and uncovers them on removal. Subclasses change who is buffed through the
// test or Buffs, and how much through ValueOf.
class CardBuff : public PlateBuffs {
 public:
  CardBuff(CostLine costs, std::vector<CardBuffType> types, CardKind buffed)
      : PlateBuffs(std::move(costs), std::move(types)), isBuffed(buffed) {}

 protected:
  // Virtual because the stored test sees only a card id. A subclass that needs the card itself
  // overrides this and can still call the base for the id test.
  virtual bool Buffs(const Card& card) const { return isBuffed(card.Id()); }

  // Cards that became ready before the artifact was attached will not be announced to it, so their
  // plates are covered by hand before listening starts.
  void AttachTo(PlateController& own) override {
    for (Plate* plate : own.ActivePlates()) {
      if (plate->IsReady() && Buffs(*plate->Target())) Cover(*plate);
    }
    Listen(own, own.CardReadyEnteredPlate, Bind(*this, &CardBuff::OnCardReady));
    Listen(own, own.CardRemoved, Bind(*this, &CardBuff::OnCardRemoved));
  }

 private:
  // Writes even when this card is not buffed itself, since its arrival can change what the others
  // get: a ready mummy raises the bonus that EggyAddNonMummyDamageForEachMummy gives to cards that
  // are no mummies.
  void OnCardReady(Plate& plate) {
    if (!plate.IsEmpty() && Buffs(*plate.Target())) Cover(plate);
    WriteAll();
  }
  // Does not ask Buffs, so Uncover is also called for plates that were never covered. The write is
  // needed because a value can depend on which cards are left.
  void OnCardRemoved(Plate& plate) {
    Uncover(plate);
    WriteAll();
  }

  // A plain function pointer, so a test must be a free function or a lambda without captures.
  CardKind isBuffed;
};

// Also looks at the enemies, whenever one of them is ready or leaves.
class RivalBuff : public CardBuff {
 public:
  using CardBuff::CardBuff;

  void RecalBonus() override {
    // Both flags are set before the base call because ValueOf in the subclasses reads them.
    // Without an enemy side both are false. Occupied includes enemies still arriving, so one ready
    // and one arriving make two, while the next flag looks at ready ones only.
    facesOneEnemy = enemySide && Occupied(*enemySide) == 1;
    facesZhuangBi = enemySide && Ready(*enemySide, IsOf<CardRarity::ZhuangBi>) > 0;
    CardBuff::RecalBonus();
  }

 protected:
  bool facesOneEnemy = false;
  bool facesZhuangBi = false;

 private:
  void AttachTo(PlateController& own) override {
    CardBuff::AttachTo(own);
    // There may be no enemy controller; enemySide is then null and the flags stay false. Otherwise
    // each change of the enemy plates asks for a new calculation, which refreshes the flags.
    const auto* enemy = controller->GetGameController<EnemyController>();
    enemySide = enemy ? &enemy->PlateController() : nullptr;
    if (enemySide) RecalOn(*enemySide, enemySide->PlatesModified);
  }

  Ref<PlateController> enemySide;
};

// Twice as strong while no water is near.
class FireBuff : public CardBuff {
 public:
  explicit FireBuff(CardBuffType type) : CardBuff(cost::Linear(), {type}, IsSkorWithFire) {}

 private:
  // Only ready water cards count: a level value of 30 gives 30 with one or more of them and 60
  // with none.
  double ValueOf(CardBuffType) const override { return LevelValue() * (Ready(*side, IsSkorWithWater) > 0 ? 1 : 2); }
};

bool IsEpicFriend(CardId id) { return IsOf<CardRarity::Epic>(id) && CardIdentity::IsFriend(id); }
bool IsNoMummy(CardId id) { return !IsMummy(id); }

// --- By rarity

struct ArtEff_000042_AddEpicSkorDamagaHP final : CardBuff {
  ArtEff_000042_AddEpicSkorDamagaHP() : CardBuff(cost::Linear(), {Attack, Health}, IsOf<CardRarity::Epic>) {}
  // Three ready Epic friends triple the value: 10 becomes 30, while with two it stays 10. The
  // friends only decide the factor; Epic cards that are no friends are buffed too.
  double ValueOf(CardBuffType) const override { return LevelValue() * (Ready(*side, IsEpicFriend) >= 3 ? 3 : 1); }
};

struct ArtEff_000043_AddLegendarySkorHPEachNeutral final : CardBuff {
  ArtEff_000043_AddLegendarySkorHPEachNeutral()
      : CardBuff(cost::Linear(), {Attack, Health}, IsOf<CardRarity::Legendary>) {}
  // The whole condition before the question mark is taken together: Health gets the level value at
  // once, Attack only while the side is full.
  double ValueOf(CardBuffType type) const override { return type == Health || side->IsFull() ? LevelValue() : 0; }
};

struct ArtEff_000044_AddZhuangBiSkorDamagaIfOnlyOne final : RivalBuff {
  ArtEff_000044_AddZhuangBiSkorDamagaIfOnlyOne()
      : RivalBuff(cost::Linear(), {Attack, Health}, IsOf<CardRarity::ZhuangBi>) {}
  double ValueOf(CardBuffType type) const override {
    // Alone means one covered plate on this side and no ready ZhuangBi card among the enemies.
    // Attack gets the level value either way, Health only when the card is alone.
    const bool isTheOnlyOne = CoveredCount() == 1 && !facesZhuangBi;
    return type == Attack || isTheOnlyOne ? LevelValue() : 0;
  }
};

// --- By attribute

struct ArtEff_000045_AddAssassinDamageDoubleAtt final : RivalBuff {
  ArtEff_000045_AddAssassinDamageDoubleAtt() : RivalBuff(cost::Linear(), {Attack}, IsAssassin) {}
  // With one enemy plate occupied a level value of 40 becomes 80; with none, or with two, it stays
  // 40.
  double ValueOf(CardBuffType) const override { return LevelValue() * (facesOneEnemy ? 2 : 1); }
};

struct ArtEff_000046_AddAssassinDamageCritChance final : RivalBuff {
  ArtEff_000046_AddAssassinDamageCritChance() : RivalBuff(cost::Linear(), {CritDamage, CritChance}, IsAssassin) {}
  double ValueOf(CardBuffType type) const override {
    // This value is fixed and does not grow with the level, so the level has to be checked apart:
    // at level 0 the chance stays 0 even against a single enemy.
    constexpr double CritChanceValue = 100;
    if (type == CritDamage) return LevelValue();
    return facesOneEnemy && CurrentLevel() > 0 ? CritChanceValue : 0;
  }
};

struct ArtEff_004000_HawaiiAddFireHealthIfNoWater final : FireBuff {
  ArtEff_004000_HawaiiAddFireHealthIfNoWater() : FireBuff(Health) {}
};

struct ArtEff_004001_HawaiiAddFireAttackIfNoWater final : FireBuff {
  ArtEff_004001_HawaiiAddFireAttackIfNoWater() : FireBuff(Attack) {}
};

struct ArtEff_004002_HawaiiAddWaterHealth final : CardBuff {
  // Has no ValueOf of its own, so the inherited one applies and no other card on the board is
  // asked about here.
  ArtEff_004002_HawaiiAddWaterHealth() : CardBuff(cost::Linear(), {Health}, IsSkorWithWater) {}
};

struct ArtEff_004003_HawaiiAddWaterAttack final : CardBuff {
  ArtEff_004003_HawaiiAddWaterAttack() : CardBuff(cost::Linear(), {Attack}, IsSkorWithWater) {}
};

struct ArtEff_007000_EggyAddMummyHealth final : CardBuff {
  ArtEff_007000_EggyAddMummyHealth() : CardBuff(cost::Linear(), {Health}, IsMummy) {}
};

struct ArtEff_007001_EggyAddMummyAttack final : CardBuff {
  ArtEff_007001_EggyAddMummyAttack() : CardBuff(cost::Linear(), {Attack}, IsMummy) {}
};

struct ArtEff_007002_EggyAddNonMummyDamageForEachMummy final : CardBuff {
  ArtEff_007002_EggyAddNonMummyDamageForEachMummy() : CardBuff(cost::Linear(), {Attack}, IsNoMummy) {}
  // A level value of 5 with three ready mummies gives 15; with none the covered cards get 0.
  double ValueOf(CardBuffType) const override { return LevelValue() * Ready(*side, IsMummy); }
};

struct ArtEff_007003_EggyAddNonMummyEggyStatIfNoMummy final : CardBuff {
  ArtEff_007003_EggyAddNonMummyEggyStatIfNoMummy() : CardBuff(cost::Linear(), {Attack, Health}, IsNoMummy) {}
  // Both conditions must hold: the card is Eggy and no mummy. Being virtual, this decides in
  // AttachTo as well as in OnCardReady.
  bool Buffs(const Card& card) const override { return card.Faction() == CardFaction::Eggy && CardBuff::Buffs(card); }
  // A ready Eggy mummy does not uncover anything. The value just becomes 0, and the level value
  // comes back with the first calculation after the mummy is gone.
  double ValueOf(CardBuffType) const override { return HasEggyMummy(*side) ? 0 : LevelValue(); }
};

struct ArtEff_007006_EggyAddSummonAttackHealth final : CardBuff {
  ArtEff_007006_EggyAddSummonAttackHealth() : CardBuff(cost::Linear(2), {Attack, Health}, IsSummons) {}
};

}  // namespace

// An id outside this family gives null, so the caller has to check. A new card buff needs its own
// case here besides its struct.
std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeCardBuff(ArtifactId id) {
  switch (id) {
    case ArtifactId::AddEpicSkorDamagaHP:
      return std::make_unique<ArtEff_000042_AddEpicSkorDamagaHP>();
    case ArtifactId::AddLegendarySkorHPEachNeutral:
      return std::make_unique<ArtEff_000043_AddLegendarySkorHPEachNeutral>();
    case ArtifactId::AddZhuangBiSkorDamagaIfOnlyOne:
      return std::make_unique<ArtEff_000044_AddZhuangBiSkorDamagaIfOnlyOne>();
    case ArtifactId::AddAssassinDamageDoubleAtt:
      return std::make_unique<ArtEff_000045_AddAssassinDamageDoubleAtt>();
    case ArtifactId::AddAssassinDamageCritChance:
      return std::make_unique<ArtEff_000046_AddAssassinDamageCritChance>();
    case ArtifactId::HawaiiAddFireHealthIfNoWater:
      return std::make_unique<ArtEff_004000_HawaiiAddFireHealthIfNoWater>();
    case ArtifactId::HawaiiAddFireAttackIfNoWater:
      return std::make_unique<ArtEff_004001_HawaiiAddFireAttackIfNoWater>();
    case ArtifactId::HawaiiAddWaterHealth:
      return std::make_unique<ArtEff_004002_HawaiiAddWaterHealth>();
    case ArtifactId::HawaiiAddWaterAttack:
      return std::make_unique<ArtEff_004003_HawaiiAddWaterAttack>();
    case ArtifactId::EggyAddMummyHealth:
      return std::make_unique<ArtEff_007000_EggyAddMummyHealth>();
    case ArtifactId::EggyAddMummyAttack:
      return std::make_unique<ArtEff_007001_EggyAddMummyAttack>();
    case ArtifactId::EggyAddNonMummyDamageForEachMummy:
      return std::make_unique<ArtEff_007002_EggyAddNonMummyDamageForEachMummy>();
    case ArtifactId::EggyAddNonMummyEggyStatIfNoMummy:
      return std::make_unique<ArtEff_007003_EggyAddNonMummyEggyStatIfNoMummy>();
    case ArtifactId::EggyAddSummonAttackHealth:
      return std::make_unique<ArtEff_007006_EggyAddSummonAttackHealth>();
    default:
      return nullptr;
  }
}
