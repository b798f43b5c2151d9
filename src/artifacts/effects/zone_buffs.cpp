// Artifacts whose buffs lie on their plates for the whole battle, whether a card stands there or not.

#include "artifacts/effects/artifact_constants.h"
#include "artifacts/effects/board_counts.h"
#include "artifacts/effects/plate_buffs.h"
#include "records/ids/card_links.h"

namespace {

using enum CardBuffType;

// Covers a set of plates, chosen by a pointer to the PlateController method that lists them. The
// set is read once, on attaching, and the buffs stay at 0 until a recalculation writes them.
class ZoneBuff : public PlateBuffs {
 public:
  using Zone = const Plates& (PlateController::*)() const;

  ZoneBuff(CostLine costs, std::vector<CardBuffType> types, Zone plates)
      : PlateBuffs(std::move(costs), std::move(types)), zone(plates) {}

 protected:
  void AttachTo(PlateController& own) override {
    for (Plate* plate : (own.*zone)()) Cover(*plate);
  }

 private:
  Zone zone;
};

constexpr ZoneBuff::Zone Frontline = &PlateController::FrontlinePlates;
constexpr ZoneBuff::Zone Backline = &PlateController::BacklinePlates;
constexpr ZoneBuff::Zone Everywhere = &PlateController::ActivePlates;

struct ArtEff_000028_AddSkorHPAtFrontline final : ZoneBuff {
  ArtEff_000028_AddSkorHPAtFrontline() : ZoneBuff(cost::Linear(), {Health}, Frontline) {}
};

struct ArtEff_000029_AddSkorDamageAtFrontline final : ZoneBuff {
  ArtEff_000029_AddSkorDamageAtFrontline() : ZoneBuff(cost::Linear(), {Attack}, Frontline) {}
};

struct ArtEff_000030_AddSkorHPAtBackline final : ZoneBuff {
  ArtEff_000030_AddSkorHPAtBackline() : ZoneBuff(cost::Linear(), {Health}, Backline) {}
};

struct ArtEff_000031_AddSkorDamageAtBackline final : ZoneBuff {
  ArtEff_000031_AddSkorDamageAtBackline() : ZoneBuff(cost::Linear(), {Attack}, Backline) {}
};

// Gives a card more attack for each copy of it on the board. The value differs from plate to
// plate, so WriteAll, with its one value per type, doesn't fit. With three copies and a level
// value of 0.2, each of the three plates gets 0.6.
struct ArtEff_000024_AddSkorDamageBasedOnAmount final : ZoneBuff {
  ArtEff_000024_AddSkorDamageBasedOnAmount() : ZoneBuff(cost::Linear(), {Attack}, Everywhere) {}
  void AttachTo(PlateController& own) override {
    ZoneBuff::AttachTo(own);
    Listen(own, own.PlatesModified, Bind(*this, &ArtEff_000024_AddSkorDamageBasedOnAmount::CountCopies));
  }
  void RecalBonus() override {
    if (!side) return;
    // A card with three copies is counted three times here; the later rounds bring equal values,
    // which Write drops.
    for (const Plate* plate : side->GetOccupiedPlates()) CountCopies(plate->CardId());
  }
  void CountCopies(CardId card) {
    // Just the occupied plates are written: an emptied one keeps its last value until a card
    // stands there and is counted. Each must be a plate that AttachTo covered, or Write throws.
    Plates copies = side->GetOccupiedPlates();
    std::erase_if(copies, [&](const Plate* plate) { return !CardLinks::IsSameCard(plate->CardId(), card); });
    for (Plate* plate : copies) Write(*plate, Attack, LevelValue() * static_cast<double>(copies.size()));
  }
};

// A change on the board leads through RecalOn to PlateBuffs::RecalBonus, which writes both types
// to the covered plates. Four food cards at a level value of 0.1 give 0.4 attack and 0.4 health.
struct ArtEff_001006_LautAddAttackHealthByEachFood final : ZoneBuff {
  ArtEff_001006_LautAddAttackHealthByEachFood() : ZoneBuff(cost::Linear(2), {Attack, Health}, Everywhere) {}
  void AttachTo(PlateController& own) override {
    ZoneBuff::AttachTo(own);
    RecalOn(own, own.PlatesModified);
  }
  // Reads the side, which PlateBuffs sets before AttachTo and tests before WriteAll.
  double ValueOf(CardBuffType) const override { return LevelValue() * board_counts::FoodCards(*side); }
};

}  // namespace

std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeZoneBuff(ArtifactId id) {
  switch (id) {
    case ArtifactId::AddSkorHPAtFrontline:
      return std::make_unique<ArtEff_000028_AddSkorHPAtFrontline>();
    case ArtifactId::AddSkorDamageAtFrontline:
      return std::make_unique<ArtEff_000029_AddSkorDamageAtFrontline>();
    case ArtifactId::AddSkorHPAtBackline:
      return std::make_unique<ArtEff_000030_AddSkorHPAtBackline>();
    case ArtifactId::AddSkorDamageAtBackline:
      return std::make_unique<ArtEff_000031_AddSkorDamageAtBackline>();
    case ArtifactId::AddSkorDamageBasedOnAmount:
      return std::make_unique<ArtEff_000024_AddSkorDamageBasedOnAmount>();
    case ArtifactId::LautAddAttackHealthByEachFood:
      return std::make_unique<ArtEff_001006_LautAddAttackHealthByEachFood>();
    default:
      return nullptr;
  }
}
