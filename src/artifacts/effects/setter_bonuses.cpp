// Artifacts that are the only ones to drive their number.

#include "artifacts/artifact_controller.h"
#include "artifacts/effects/artifact_constants.h"
#include "board/sides/player_deck.h"
#include "modes/endless/endless_gameplay.h"

namespace {

// Hands its value straight to the target instead of joining a pack. Attach keeps the target, a
// recalculation sets the value, and Remove sets 0. A subclass says in Set where the number goes.
template <class Target>
class SetterBonus : public ArtifactEffect {
 public:
  using ArtifactEffect::ArtifactEffect;

  void RecalBonus() override {
    // The base class goes first, so that GetValue below gives the new value.
    ArtifactEffect::RecalBonus();
    if (target) Set(*target, GetValue());
  }
  void Remove() override {
    if (target) Set(*target, 0);
  }

 private:
  // Null when the battle has no such controller; setting and removing then do nothing to it.
  void Attach() override { target = controller->GetGameController<Target>(); }
  virtual void Set(Target& owner, double value) const = 0;

  Ref<Target> target;
};

struct ArtEff_000011_AddMaxCardsInHand final : SetterBonus<HandController> {
  ArtEff_000011_AddMaxCardsInHand() : SetterBonus(cost::PowersOfTen()) {}
  // The level itself is the bonus: 3 at level 3. It is a whole number, so the cast in Set drops
  // nothing.
  double GetBonusValue(int atLevel) const override { return atLevel; }
  void Set(HandController& hand, double value) const override { hand.SetMaxCardBonus(static_cast<int>(value)); }
};

struct ArtEff_000012_AddDeckMaximumPendingDraw final : SetterBonus<GameplayPVE> {
  ArtEff_000012_AddDeckMaximumPendingDraw() : SetterBonus(cost::PowersOfTen()) {}
  double GetBonusValue(int atLevel) const override { return atLevel; }
  void Set(GameplayPVE& mode, double value) const override {
    // A mode without this part has no limit to raise and is left alone.
    if (DrawLimit* limit = mode.Parts().drawLimit.Get()) limit->IncreaseMaxDeckPendingDraw(static_cast<int>(value));
  }
};

struct ArtEff_000018_AddPrestigeReward final : SetterBonus<EndlessGameplay> {
  ArtEff_000018_AddPrestigeReward() : SetterBonus(cost::Prestige()) {}
  // The reward is asked for at each call, not kept, so the value goes to the one that is current
  // then.
  void Set(EndlessGameplay& run, double value) const override { run.CurrentReward().SetExtraPrestigesReward(value); }
};

}  // namespace

std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeSetterBonus(ArtifactId id) {
  switch (id) {
    case ArtifactId::AddCardsMaxInHand:
      return std::make_unique<ArtEff_000011_AddMaxCardsInHand>();
    case ArtifactId::AddDeckMaximumPendingDraw:
      return std::make_unique<ArtEff_000012_AddDeckMaximumPendingDraw>();
    case ArtifactId::AddPrestigeReward:
      return std::make_unique<ArtEff_000018_AddPrestigeReward>();
    default:
      return nullptr;
  }
}
