#include "artifacts/artifact_workshop.h"

#include "artifacts/artifact_composer.h"
#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_factory.h"
#include "data/player.h"
#include "online/analytics/analytix_manager.h"

namespace ArtifactWorkshop {
namespace {

constexpr int GemsPerCraftedArtifact = 15;

int CraftedCount() { return ArtifactComposer::GetActualCraftCount(Artifacts().ArtifactsList()); }

bool PayIdeas(int price) { return Player().AddToIdea(-price) == AdditionOperationResult::Success; }

// It is drawn before anything is paid: there may be none left, or the table may have no row for it.
ArtifactId Buy(ArtifactId drawn, int price, ArtifactId givenBack = ArtifactId::Undefined) {
  if (!ArtifactFactory::Instance().GetArtifactEffect(drawn) || !PayIdeas(price)) return ArtifactId::Undefined;
  Artifacts().RemoveArtifact(givenBack);
  Artifacts().AddArtifact(drawn, 1);
  return drawn;
}

}  // namespace

int CraftPrice() { return ArtifactComposer::GetActualCraftCost(Artifacts().ArtifactsList()); }

int RerollPrice() { return ArtifactComposer::GetCraftCost(CraftedCount() - 1); }

int UpgradePrice(ArtifactId id) {
  return CanUpgrade(id) ? static_cast<int>(Artifacts().GetArtifactUpgradeCost(id)) : 0;
}

int SalvagePrice() { return CraftedCount() * GemsPerCraftedArtifact; }

int SalvageRefund(ArtifactId id) { return static_cast<int>(Artifacts().GetUpgradesRefund(id)) + RerollPrice(); }

bool HasCraftsLeft() { return CraftedCount() < ArtifactComposer::TotalCraftableArtifactsCount(); }

bool CanUpgrade(ArtifactId id) {
  return Artifacts().HasArtifact(id) && !Artifacts().IsMaxLevel(id) && ArtifactComposer::IsUpgradableArtifact(id);
}

bool CanSalvage(ArtifactId id) { return Artifacts().HasArtifact(id) && !ArtifactComposer::IsUniqueArtifact(id); }

// Without any craft left, it would pay for the same artifact again.
bool CanReroll(ArtifactId crafted) {
  return HasCraftsLeft() && CanSalvage(crafted) && Artifacts().GetArtifactLevel(crafted) == 1;
}

bool CanPayCraft() { return HasCraftsLeft() && Player().Data().idea >= CraftPrice(); }

bool CanPayUpgrade(ArtifactId id) { return CanUpgrade(id) && Player().Data().idea >= UpgradePrice(id); }

ArtifactId Craft(ArtifactId wanted) {
  const bool isGranted = wanted != ArtifactId::Undefined && !Artifacts().HasArtifact(wanted);
  return Buy(isGranted ? wanted : ArtifactComposer::CraftNewArtifact(Artifacts().ArtifactsList()), CraftPrice());
}

ArtifactId Reroll(ArtifactId crafted) {
  if (!CanReroll(crafted)) return ArtifactId::Undefined;
  AnalytixManager::LogArtifactReroll(crafted);
  ArtifactComposer::Ids others = Artifacts().ArtifactsList();
  std::erase(others, crafted);
  return Buy(ArtifactComposer::CraftNewArtifact(others), RerollPrice(), crafted);
}

bool Upgrade(ArtifactId id) {
  if (!CanUpgrade(id) || !PayIdeas(UpgradePrice(id))) return false;
  Artifacts().ModifyArtifact(id, Artifacts().GetArtifactLevel(id) + 1);
  Artifacts().OnArtifactUpgraded();
  return true;
}

bool Salvage(ArtifactId id) {
  if (!CanSalvage(id) || Player().AddToGem(-SalvagePrice()) != AdditionOperationResult::Success) return false;
  AnalytixManager::LogArtifactSell(id);
  const int refund = SalvageRefund(id);  // Without the artifact it would be that of another craft.
  Artifacts().RemoveArtifact(id);
  (void)Player().AddToIdea(refund);  // Adding is never refused.
  return true;
}

}  // namespace ArtifactWorkshop
