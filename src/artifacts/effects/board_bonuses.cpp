// Artifacts that count cards on the player's board, or act only while a condition holds there.

#include "artifacts/artifact_controller.h"
#include "artifacts/effects/artifact_constants.h"
#include "artifacts/effects/board_counts.h"
#include "artifacts/effects/pack_bonus.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"

namespace {

using enum Pack;
using namespace board_counts;

class BoardBonus : public PackBonus {
 public:
  using Counter = std::function<int(const PlateController&)>;  // A condition counts once or not at all.
  enum Recount { WhenCardsComeOrGo, WhenACardComes };

  BoardBonus(CostLine costs, std::vector<Pack> packs, Counter count, Recount when = WhenCardsComeOrGo)
      : PackBonus(std::move(costs), std::move(packs)), counter(std::move(count)), recount(when) {}

 protected:
  void Follow() override {
    const auto* hand = controller->GetGameController<HandController>();
    side = hand ? &hand->PlateController() : nullptr;
    if (!side) return;
    if (recount == WhenACardComes) return RecalOn(*side, side->CardReadyEnteredPlate);
    RecalOn(*side, side->PlatesModified);
  }
  int Count() const override { return side ? counter(*side) : 0; }

 private:
  Counter counter;
  Recount recount;
  Ref<PlateController> side;
};

// --- Counts

struct ArtEff_000202_AddTapDamageForEachFriend final : BoardBonus {
  ArtEff_000202_AddTapDamageForEachFriend() : BoardBonus(cost::Linear(), {TapDamage}, Friends) {}
};

struct ArtEff_000204_OverhelmTapDamage final : BoardBonus {
  ArtEff_000204_OverhelmTapDamage() : BoardBonus(cost::Linear(), {TapDamage}, Occupied) {}
  void Follow() override {
    BoardBonus::Follow();
    const auto* enemy = controller->GetGameController<EnemyController>();
    enemySide = enemy ? &enemy->PlateController() : nullptr;
    if (enemySide) RecalOn(*enemySide, enemySide->PlatesModified);
  }
  int Count() const override { return enemySide ? std::max(BoardBonus::Count() - Occupied(*enemySide), 0) : 0; }

  Ref<PlateController> enemySide;
};

struct ArtEff_001000_LautAddTapDamageByCount final : BoardBonus {
  ArtEff_001000_LautAddTapDamageByCount() : BoardBonus(cost::Linear(), {TapDamage}, LautCards) {}
};

struct ArtEff_004004_HawaiiBoostTapByCount final : BoardBonus {
  ArtEff_004004_HawaiiBoostTapByCount() : BoardBonus(cost::Linear(), {TapDamage, TapCritDamage}, HawaiiCards) {}
};

struct ArtEff_005002_SeabieAddBrainGainByNeutralCount final : BoardBonus {
  ArtEff_005002_SeabieAddBrainGainByNeutralCount() : BoardBonus(cost::Linear(), {Brains}, SeabieNeutrals) {}
};

struct ArtEff_005003_SeabieAddTapDamageByEachWaterAquatic final : BoardBonus {
  ArtEff_005003_SeabieAddTapDamageByEachWaterAquatic() : BoardBonus(cost::Linear(), {TapDamage}, WaterOrAquaticCards) {}
};

struct ArtEff_005006_SeabieAddTapCriticalByAquaticFriend final : BoardBonus {
  ArtEff_005006_SeabieAddTapCriticalByAquaticFriend() : BoardBonus(cost::Linear(2), {TapCritDamage}, AquaticFriends) {}
};

struct ArtEff_007004_EggyAddTapDamageForEachMummy final : BoardBonus {
  ArtEff_007004_EggyAddTapDamageForEachMummy() : BoardBonus(cost::Linear(), {TapDamage}, EggyMummies) {}
};

// --- Conditions

struct ArtEff_000032_AddSkorHPIfMoreThan final : BoardBonus {
  ArtEff_000032_AddSkorHPIfMoreThan() : BoardBonus(cost::Linear(4), {CardHealth}, HasFiveCards) {}
};

struct ArtEff_000033_AddSkorDamageIfMoreThan final : BoardBonus {
  ArtEff_000033_AddSkorDamageIfMoreThan() : BoardBonus(cost::Linear(4), {CardDamage}, HasFiveCards) {}
};

struct ArtEff_000034_AddSkorHPIf4DiffFactionFren final : BoardBonus {
  ArtEff_000034_AddSkorHPIf4DiffFactionFren()
      : BoardBonus(cost::Linear(4), {CardHealth}, HasFriendsOfFourFactions, WhenACardComes) {}
};

struct ArtEff_000035_AddSkorDamageIf4DiffFactionFren final : BoardBonus {
  ArtEff_000035_AddSkorDamageIf4DiffFactionFren()
      : BoardBonus(cost::Linear(4), {CardDamage}, HasFriendsOfFourFactions, WhenACardComes) {}
};

struct ArtEff_000047_AddHealthIf3SameFactionFriend final : BoardBonus {
  ArtEff_000047_AddHealthIf3SameFactionFriend()
      : BoardBonus(cost::Linear(4), {CardHealth}, HasThreeFriendsOfAFaction, WhenACardComes) {}
};

struct ArtEff_000048_AddAttackIf3SameFactionFriend final : BoardBonus {
  ArtEff_000048_AddAttackIf3SameFactionFriend()
      : BoardBonus(cost::Linear(4), {CardDamage}, HasThreeFriendsOfAFaction, WhenACardComes) {}
};

struct ArtEff_005005_SeabieAddAttackAllWaterAquatic final : BoardBonus {
  ArtEff_005005_SeabieAddAttackAllWaterAquatic() : BoardBonus(cost::Linear(), {CardDamage}, HasOnlySeabieOrWater) {}
};

}  // namespace

std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeBoardBonus(ArtifactId id) {
  switch (id) {
    case ArtifactId::AddTapDamageForEachFriend:
      return std::make_unique<ArtEff_000202_AddTapDamageForEachFriend>();
    case ArtifactId::OverhelmTapDamage:
      return std::make_unique<ArtEff_000204_OverhelmTapDamage>();
    case ArtifactId::LautAddTapDamageByCount:
      return std::make_unique<ArtEff_001000_LautAddTapDamageByCount>();
    case ArtifactId::HawaiiAddTapDmgAndCritDmgForSkorvinCount:
      return std::make_unique<ArtEff_004004_HawaiiBoostTapByCount>();
    case ArtifactId::SeabieAddBrainGainByNeutralCount:
      return std::make_unique<ArtEff_005002_SeabieAddBrainGainByNeutralCount>();
    case ArtifactId::SeabieAddTapDamageByEachWaterAquatic:
      return std::make_unique<ArtEff_005003_SeabieAddTapDamageByEachWaterAquatic>();
    case ArtifactId::SeabieAddTapCriticalByAquaticFriend:
      return std::make_unique<ArtEff_005006_SeabieAddTapCriticalByAquaticFriend>();
    case ArtifactId::EggyAddTapDamageForEachMummy:
      return std::make_unique<ArtEff_007004_EggyAddTapDamageForEachMummy>();
    case ArtifactId::AddSkorHPIfMoreThan:
      return std::make_unique<ArtEff_000032_AddSkorHPIfMoreThan>();
    case ArtifactId::AddSkorDamageIfMoreThan:
      return std::make_unique<ArtEff_000033_AddSkorDamageIfMoreThan>();
    case ArtifactId::AddSkorHPIf4DiffFactionFren:
      return std::make_unique<ArtEff_000034_AddSkorHPIf4DiffFactionFren>();
    case ArtifactId::AddSkorDamageIf4DiffFactionFren:
      return std::make_unique<ArtEff_000035_AddSkorDamageIf4DiffFactionFren>();
    case ArtifactId::AddHealthIf3SameFactionFriend:
      return std::make_unique<ArtEff_000047_AddHealthIf3SameFactionFriend>();
    case ArtifactId::AddAttackIf3SameFactionFriend:
      return std::make_unique<ArtEff_000048_AddAttackIf3SameFactionFriend>();
    case ArtifactId::SeabieAddAttackAllWaterAquatic:
      return std::make_unique<ArtEff_005005_SeabieAddAttackAllWaterAquatic>();
    default:
      return nullptr;
  }
}
