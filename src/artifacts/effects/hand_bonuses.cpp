// Artifacts that count cards in the hand, or act only while it is empty.

#include "artifacts/artifact_controller.h"
#include "artifacts/effects/artifact_constants.h"
#include "artifacts/effects/pack_bonus.h"
#include "board/sides/hand_controller.h"

namespace {

using enum Pack;

// A pack bonus whose count comes from the cards in the hand. It is calculated anew whenever the
// hand reports a change, and subclasses only choose costs, packs and a counter.
class HandBonus : public PackBonus {
 public:
  using Counter = int (*)(const HandController&);

  HandBonus(CostLine costs, std::vector<Pack> packs, Counter count)
      : PackBonus(std::move(costs), std::move(packs)), counter(count) {}

 private:
  void Follow() override {
    // The hand is looked up when the bonus starts to follow the game. If there is none, nothing is
    // listened to and Count stays at 0.
    hand = controller->GetGameController<HandController>();
    if (hand) RecalOn(*hand, hand->HandModified);
  }
  // The bonus grows with this number: a level value of 20 with three counted cards gives 60, and
  // with none it gives nothing.
  int Count() const override { return hand ? counter(*hand) : 0; }

  // A plain function that is handed the hand on each count, so it keeps no state of its own.
  Counter counter;
  Ref<HandController> hand;
};

// Makes a yes or no into a count: the level value applies once while the hand is empty and not at
// all otherwise.
int OnceIfEmpty(const HandController& hand) { return hand.HandIsEmpty() ? 1 : 0; }

// The faction is a template argument so that each instance fits the Counter pointer, which has no
// room for a second parameter.
template <CardFaction Faction>
int CardsOf(const HandController& hand) {
  return static_cast<int>(hand.GetSelectedFactionOfCardFromHand(Faction).size());
}

struct ArtEff_000040_AddSkorDamageIfNoHandCount final : HandBonus {
  ArtEff_000040_AddSkorDamageIfNoHandCount() : HandBonus(cost::Linear(2), {CardDamage}, OnceIfEmpty) {}
};

struct ArtEff_000041_AddSkorHPIfNoHandCount final : HandBonus {
  ArtEff_000041_AddSkorHPIfNoHandCount() : HandBonus(cost::Linear(2), {CardHealth}, OnceIfEmpty) {}
};

struct ArtEff_001003_LautAddSkorHpByHandCount final : HandBonus {
  ArtEff_001003_LautAddSkorHpByHandCount() : HandBonus(cost::Linear(), {CardHealth}, CardsOf<CardFaction::Laut>) {}
};

struct ArtEff_001004_LautAddSkorDamageByHandCount final : HandBonus {
  ArtEff_001004_LautAddSkorDamageByHandCount() : HandBonus(cost::Linear(), {CardDamage}, CardsOf<CardFaction::Laut>) {}
};

struct ArtEff_001005_LautAddTapDamageByHandCount final : HandBonus {
  ArtEff_001005_LautAddTapDamageByHandCount() : HandBonus(cost::Linear(), {TapDamage}, CardsOf<CardFaction::Laut>) {}
};

struct ArtEff_007005_EggyAddTapCriticalDamageForEggyHand final : HandBonus {
  ArtEff_007005_EggyAddTapCriticalDamageForEggyHand()
      : HandBonus(cost::Linear(), {TapCritDamage}, CardsOf<CardFaction::Eggy>) {}
};

}  // namespace

// Ids that belong to no hand bonus give null.
std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeHandBonus(ArtifactId id) {
  switch (id) {
    case ArtifactId::AddSkorDamageIfNoHandCount:
      return std::make_unique<ArtEff_000040_AddSkorDamageIfNoHandCount>();
    case ArtifactId::AddSkorHPIfNoHandCount:
      return std::make_unique<ArtEff_000041_AddSkorHPIfNoHandCount>();
    case ArtifactId::LautAddSkorHpByHandCount:
      return std::make_unique<ArtEff_001003_LautAddSkorHpByHandCount>();
    case ArtifactId::LautAddSkorDamageByHandCount:
      return std::make_unique<ArtEff_001004_LautAddSkorDamageByHandCount>();
    case ArtifactId::LautAddTapDamageByHandCount:
      return std::make_unique<ArtEff_001005_LautAddTapDamageByHandCount>();
    case ArtifactId::EggyAddTapCriticalDamageForEggyHand:
      return std::make_unique<ArtEff_007005_EggyAddTapCriticalDamageForEggyHand>();
    default:
      return nullptr;
  }
}
