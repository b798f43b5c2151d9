// Artifacts that act when one of the player's cards is stacked, or starts its skill.

#include <cmath>

#include "artifacts/artifact_controller.h"
#include "artifacts/effects/artifact_constants.h"
#include "artifacts/effects/board_counts.h"
#include "board/card/card.h"
#include "board/plates/game_tag_effects.h"
#include "board/sides/player_deck.h"
#include "cards/catalogue/card_attributes.h"
#include "engine/base/random.h"
#include "modes/battle/gameplay_pve.h"
#include "passives/skill_steps.h"

namespace {

using namespace board_counts;

// Listens to one event of the hand and calls React for the cards that pass the test. Subclasses
// choose the event and the test in their constructors and supply the action.
class CardReaction : public ArtifactEffect {
 public:
  using Occasion = Event<Card&> HandController::*;

  CardReaction(CostLine costs, Occasion when, CardKind kind)
      : ArtifactEffect(std::move(costs)), occasion(when), triggers(kind) {}

 protected:
  void Attach() override {
    hand = controller->GetGameController<HandController>();
    // The dereference binds tighter than the member access, so this reads the event that occasion
    // points to inside this hand. Without a hand nothing is listened to and React is not called.
    if (hand) Listen(*hand, *hand.*occasion, Bind(*this, &CardReaction::OnOccasion));
  }
  virtual void React(Card& card) = 0;
  // The value is cut to a whole number and must be above the roll. At 25.9 the winning rolls are 0
  // to 24 from a lowest of 0, but only 1 to 24 from a lowest of 1.
  bool RollFrom(int lowest) const { return Random::Game().Int(lowest, lowest + 100) < static_cast<int>(GetValue()); }

  Ref<HandController> hand;

 private:
  void OnOccasion(Card& card) {
    if (triggers(card.Id())) React(card);
  }

  // Points to a member of HandController, not to an event of a certain hand, so it can be set
  // before the hand is known.
  Occasion occasion;
  CardKind triggers;
};

// Remembers the last card: a level that is gained during the battle acts for it once more.
class RepeatingReaction : public CardReaction {
 public:
  using CardReaction::CardReaction;

  void RecalBonus() override {
    CardReaction::RecalBonus();
    // Nothing happens before the first card or at level 0. The roll comes last, so it is made only
    // when there is a card to act for. Each call that gets this far can act, so RecalBonus is not
    // a mere refresh for these effects.
    if (currentCard && CurrentLevel() > 0 && IsLucky()) Act(*currentCard);
  }

 private:
  // The card is stored first because RecalBonus acts for the stored one. React itself does not
  // call Act, which would make the effect happen twice.
  void React(Card& card) override {
    currentCard = card;
    RecalBonus();
  }
  virtual bool IsLucky() const { return true; }
  virtual void Act(Card& card) = 0;

  // Empty until a first card has triggered the effect, then replaced by each later one.
  UseRef<Card> currentCard;
};

// Its roll begins at 1, so the true chance is a point below its value.
class ChanceReaction : public RepeatingReaction {
 public:
  using RepeatingReaction::RepeatingReaction;
  // A value of 25.9 is cut to 25 and shown as 24, matching the winning rolls 1 to 24. The lower
  // bound keeps a value below 1 from being shown as -1.
  double GetShownValue(int atLevel) const override { return std::max(std::trunc(GetBonusValue(atLevel)) - 1, 0.0); }

 private:
  bool IsLucky() const override { return RollFrom(1); }
};

// Its chance counts in whole percents.
class WholeChanceReaction : public CardReaction {
 public:
  using CardReaction::CardReaction;
  double GetShownValue(int atLevel) const override { return std::trunc(GetBonusValue(atLevel)); }

 protected:
  // Not called by any base class: each subclass has to ask for the roll in its own React. No card
  // is remembered either, so a gained level does not repeat the action.
  bool IsLucky() const { return RollFrom(0); }
};

// Stacking a card and starting its skill are the two occasions used below.
constexpr CardReaction::Occasion OnStack = &HandController::CardStacked;
constexpr CardReaction::Occasion OnSkill = &HandController::CardPassiveStarted;

bool IsAnyCard(CardId) { return true; }
bool IsHawaiiFire(CardId id) { return IsOf<CardFaction::Hawaii>(id) && CardAttributes::IsSkorWithFire(id); }
bool IsDrySeabieNeutral(CardId id) { return IsSeabieNeutral(id) && !CardAttributes::IsSkorWithWater(id); }

// After the text of the stack itself.
void ShowNext(GameplayUIEffectType text, const Card& card) {
  // The text is copied into the step because the step outlives this call. The plate is the one the
  // card is on now, and its position is read when the step runs.
  skill::After(GameplayEffects::QueueInterval, {card.CurrentPlate()},
               [text](Plate& plate) { effects::ShowText(text, plate.Position()); });
}

void GiveExtraCharge(Card& card) {
  card.AddPassive(1);
  ShowNext(GameplayUIEffectType::StackedText, card);
}

// An empty plate and an occupied one, as far as there are any.
Plates PickTwoEnemyPlates(const Card& card) {
  // Taken without a check, so the card must have an opposing side when this is called.
  const PlateController& enemies = *card.getOppositionPlateController();
  // Either search may find nothing and give null. Those are erased, so the result holds two, one
  // or no plates and callers can use each entry as it is.
  Plates targets = {enemies.GetAnyEmptyPlate(), enemies.GetAnyOccupiedPlate(false)};
  std::erase(targets, nullptr);
  return targets;
}

struct ArtEff_000049_DoubleSkill final : ChanceReaction {
  ArtEff_000049_DoubleSkill() : ChanceReaction(cost::Cubic(15), OnStack, IsAnyCard) {}
  void Act(Card& card) override { GiveExtraCharge(card); }
};

struct ArtEff_001001_LautAutoDamageAll final : RepeatingReaction {
  ArtEff_001001_LautAutoDamageAll() : RepeatingReaction(cost::PowersOfTen(), OnSkill, IsOf<CardFaction::Laut>) {}
  void Act(Card& card) override {
    // The value is a percentage: an attack of 200 at a value of 50 gives 100. It is worked out
    // once, before the first hit, so the plates are all hit with the same amount.
    const Number damage = card.Stats().Attack().CurrentValue() * (GetValue() / 100);
    for (Plate* plate : card.getOppositionPlateController()->ActivePlates()) {
      // A new DamageInfo for each plate keeps whatever one hit may leave in it from reaching the
      // next.
      DamageInfo hit{damage};
      plate->Damage(hit, DamageVariety::Others, nullptr);
      effects::Show(GameplayEffectType::WaterSplash, *plate);
    }
  }
};

struct ArtEff_001002_LautAdditionalPassive final : ChanceReaction {
  ArtEff_001002_LautAdditionalPassive()
      : ChanceReaction(cost::FactionPowersOfTwo(), OnStack, IsOf<CardFaction::Laut>) {}
  void Act(Card& card) override { GiveExtraCharge(card); }
};

struct ArtEff_004007_HawaiiSpawnOilWhenStackFireHawaii final : ChanceReaction {
  ArtEff_004007_HawaiiSpawnOilWhenStackFireHawaii()
      : ChanceReaction(cost::FactionPowersOfTwo(), OnStack, IsHawaiiFire) {}
  void Act(Card& card) override {
    constexpr float OilDuration = 14;
    GameTagEffects::ApplyOil(OilDuration, PickTwoEnemyPlates(card));
  }
};

struct ArtEff_005000_SeabieSpawnWhirlpoolStackSeabie final : ChanceReaction {
  ArtEff_005000_SeabieSpawnWhirlpoolStackSeabie()
      : ChanceReaction(cost::FactionPowersOfTwo(), OnSkill, IsOf<CardFaction::Seabie>) {}
  void Act(Card& card) override {
    constexpr float WhirlpoolDuration = 10;
    // The attack is read as the whirlpool is made, from the card that started its skill.
    GameTagEffects::ApplyWhirlpool(PickTwoEnemyPlates(card), DamageVariety::Others, card.CurrentPlate(),
                                   card.Stats().Attack().CurrentValue(), WhirlpoolDuration);
  }
};

struct ArtEff_005001_SeabieNonWaterNeutralStackDrawCard final : WholeChanceReaction {
  ArtEff_005001_SeabieNonWaterNeutralStackDrawCard()
      : WholeChanceReaction(cost::Linear(20), OnStack, IsDrySeabieNeutral) {}
  void React(Card& card) override {
    const auto* mode = controller->GetGameController<GameplayPVE>();
    // Drawing needs a PVE mode that has a draw limit; elsewhere the artifact does nothing. The
    // roll comes first and is made even then.
    if (!IsLucky() || !mode || !mode->Parts().drawLimit) return;
    mode->Parts().drawLimit->IncreaseOnePendingCountIfNotMaxed(1);
    ShowNext(GameplayUIEffectType::PendingDrawText, card);
  }
};

struct ArtEff_005004_SeabieWaterAquaticAdditionalPassive final : WholeChanceReaction {
  ArtEff_005004_SeabieWaterAquaticAdditionalPassive()
      : WholeChanceReaction(cost::FactionPowersOfTwo(), OnStack, CardAttributes::IsAquatic) {}
  // The stacked card only sets this off. The charge goes to a random friend that is water or
  // aquatic, which may be another card.
  void React(Card&) override {
    // The hand needs no check here, since React is reached only through an event of that hand. The
    // list is held by value so that it can be thinned out below.
    Plates friends = hand->PlateController().GetPlatesWithType(CardType::Friend);
    std::erase_if(friends, [](const Plate* plate) { return !IsWaterOrAquatic(plate->CardId()); });
    // The list must not be empty when a friend is picked from it, so that is tested before the
    // pick.
    if (IsLucky() && !friends.empty()) GiveExtraCharge(*Random::Game().Pick(friends)->Target());
  }
};

}  // namespace

// Ids of other families give null. An effect that has no case here cannot be made through this
// method.
std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeCardReaction(ArtifactId id) {
  switch (id) {
    case ArtifactId::DoubleSkill:
      return std::make_unique<ArtEff_000049_DoubleSkill>();
    case ArtifactId::LautAutoDamageAll:
      return std::make_unique<ArtEff_001001_LautAutoDamageAll>();
    case ArtifactId::LautAdditionalPassive:
      return std::make_unique<ArtEff_001002_LautAdditionalPassive>();
    case ArtifactId::HawaiiSpawnOilWhenStackFireHawaii:
      return std::make_unique<ArtEff_004007_HawaiiSpawnOilWhenStackFireHawaii>();
    case ArtifactId::SeabieSpawnWhirlpoolStackSeabie:
      return std::make_unique<ArtEff_005000_SeabieSpawnWhirlpoolStackSeabie>();
    case ArtifactId::SeabieNonWaterNeutralStackDrawCard:
      return std::make_unique<ArtEff_005001_SeabieNonWaterNeutralStackDrawCard>();
    case ArtifactId::SeabieWaterAquaticAdditionalPassive:
      return std::make_unique<ArtEff_005004_SeabieWaterAquaticAdditionalPassive>();
    default:
      return nullptr;
  }
}
