// Artifacts that count once for each stage of the run, or for each artifact that is owned.

#include <algorithm>

#include "artifacts/artifact_composer.h"
#include "artifacts/artifact_controller.h"
#include "artifacts/effects/artifact_constants.h"
#include "artifacts/effects/pack_bonus.h"
#include "modes/battle/gameplay_pve.h"
#include "records/ids/endless_constants.h"

namespace {

using enum Pack;

// Multiplies the level's value by the stage reached, counted from one. At stage index 2 the count
// is 3, so a level value of 0.5 puts 1.5 in the pack.
class StageBonus : public PackBonus {
 public:
  using PackBonus::PackBonus;

 private:
  // Called at the end of Attach, once the packs are joined. Without a PVE mode there is no index
  // to follow, and Count stays at its value for index 0.
  void Follow() override {
    mode = controller->GetGameController<GameplayPVE>();
    if (mode) RecalOn(*mode, mode->IndexChanged);
  }
  int Count() const override { return EndlessConstants::StageIndex(mode ? mode->Index() : 0) + 1; }

  Ref<GameplayPVE> mode;
};

// Multiplies the level's value by the number of artifacts owned: with 4 of them and a level value
// of 0.5 the bonus is 2.
class CollectionBonus : public PackBonus {
 public:
  using PackBonus::PackBonus;

 private:
  // An event that leaves both level and count as they were costs little, as PackBonus::RecalBonus
  // stops at the equal value.
  void Follow() override { RecalOn(*controller, controller->ArtifactModified); }
  int Count() const override { return controller->ArtifactsCount(); }
};

struct ArtEff_000025_AddTapDamageByStageId final : StageBonus {
  ArtEff_000025_AddTapDamageByStageId() : StageBonus(cost::Linear(3), {TapDamage}) {}
};

struct ArtEff_000026_AddSkorHPByStageId final : StageBonus {
  ArtEff_000026_AddSkorHPByStageId() : StageBonus(cost::Linear(5), {CardHealth}) {}
};

struct ArtEff_000037_AddBrainGainByStageId final : StageBonus {
  ArtEff_000037_AddBrainGainByStageId() : StageBonus(cost::Linear(5), {Brains}) {}
};

struct ArtEff_000027_AddSkorHPByArtifactOwned final : CollectionBonus {
  ArtEff_000027_AddSkorHPByArtifactOwned() : CollectionBonus(cost::Linear(3), {CardHealth}) {}
};

struct ArtEff_000036_AddBrainGainByArtifactOwned final : CollectionBonus {
  ArtEff_000036_AddBrainGainByArtifactOwned() : CollectionBonus(cost::Linear(3), {Brains}) {}
};

struct ArtEff_000203_AddTapDamageForEachArtifact final : CollectionBonus {
  ArtEff_000203_AddTapDamageForEachArtifact() : CollectionBonus(cost::Linear(3), {TapDamage}) {}
};

// Narrows the count to one faction, but still listens to the whole collection through the
// inherited Follow.
struct ArtEff_004005_HawaiiAddTapDmgForEachHawaiiArtifact final : CollectionBonus {
  ArtEff_004005_HawaiiAddTapDmgForEachHawaiiArtifact() : CollectionBonus(cost::Linear(2), {TapDamage}) {}
  int Count() const override {
    const auto isOwned = [this](ArtifactId other) { return controller->HasArtifact(other); };
    // Goes through the faction's list, so owned artifacts of other factions don't count: 6 owned
    // with 2 of them on the list give 2, and none on it gives a bonus of 0.
    return static_cast<int>(std::ranges::count_if(ArtifactComposer::GetFactionArtifacts(CardFaction::Hawaii), isOwned));
  }
};

}  // namespace

// A new id needs its case here: without one the result is nullptr, the same as for an id of
// another group.
std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeProgressBonus(ArtifactId id) {
  switch (id) {
    case ArtifactId::AddTapDamageByStageId:
      return std::make_unique<ArtEff_000025_AddTapDamageByStageId>();
    case ArtifactId::AddSkorHPByStageId:
      return std::make_unique<ArtEff_000026_AddSkorHPByStageId>();
    case ArtifactId::AddBrainGainByStageId:
      return std::make_unique<ArtEff_000037_AddBrainGainByStageId>();
    case ArtifactId::AddSkorHPByArtifactOwned:
      return std::make_unique<ArtEff_000027_AddSkorHPByArtifactOwned>();
    case ArtifactId::AddBrainGainByArtifactOwned:
      return std::make_unique<ArtEff_000036_AddBrainGainByArtifactOwned>();
    case ArtifactId::AddTapDamageForEachArtifact:
      return std::make_unique<ArtEff_000203_AddTapDamageForEachArtifact>();
    case ArtifactId::HawaiiAddTapDmgForEachHawaiiArtifact:
      return std::make_unique<ArtEff_004005_HawaiiAddTapDmgForEachHawaiiArtifact>();
    default:
      return nullptr;
  }
}
