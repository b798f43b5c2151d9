#include "artifacts/artifact_controller.h"

#include <algorithm>

#include "artifacts/artifact_factory.h"
#include "cards/rewards/reward.h"
#include "core/shell/app_debug.h"
#include "data/player.h"
#include "modes/battle/gameplay_pve.h"

namespace {

// May hold artifacts that this version of the game does not know. They are kept, and have no effect.
OrderedMap<ArtifactId, int>& OwnedLevels() { return Player().Data().artifactsDict; }

}  // namespace

void ArtifactController::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  GameplayPVE::TakesArtifacts.Add(Bind(*this, &ArtifactController::OnBattleBegins));
  AddArtifactHook() = Bind(*this, &ArtifactController::AddArtifact);
  ArtifactModified.Add(Bind(*this, &ArtifactController::UpdateDamageBonus));
  Player().NotifyOnPlayerDataLoaded(Bind(*this, &ArtifactController::Load));
}

void ArtifactController::NotifyOnDataLoaded(Callback<> handler) {
  if (initialized) return handler();
  ArtifactDataLoaded.AddOnce(std::move(handler));
}

void ArtifactController::Load() {
  CreateEffects();
  initialized = true;
  OnArtifactModified();
  Player().RuntimeArtifactDictChanged.Add(Bind(*this, &ArtifactController::OnRecordReplaced));
  ArtifactDataLoaded.Raise();
}

void ArtifactController::OnRecordReplaced() {
  for (const ArtifactId id : artifactsList) Find(id)->Remove();
  artifactsDict.clear();
  artifactsList.clear();
  CreateEffects();
  SetLevelCap(currentLevelCap);
  ApplyArtifacts();
  OnArtifactModified();
}

void ArtifactController::CreateEffects() {
  for (const auto& [id, level] : OwnedLevels()) CreateEffect(id, level);
}

ArtifactEffect* ArtifactController::CreateEffect(ArtifactId id, int level) {
  std::unique_ptr<ArtifactEffect> effect = ArtifactFactory::Instance().GetArtifactEffect(*this, id, level);
  if (!effect) return nullptr;
  artifactsList.push_back(id);
  return (artifactsDict[id] = std::move(effect)).get();
}

// --- Battles

void ArtifactController::OnBattleBegins(GameplayPVE& mode) {
  InitController(mode.Controllers());
  SetLevelCap(mode.Scene().artifactsLevelCap);
  ApplyArtifacts();
  UpdateDamageBonus();
}

void ArtifactController::SetLevelCap(int cap) {
  currentLevelCap = cap;
  for (const ArtifactId id : artifactsList) Find(id)->SetLevelCap(cap);
}

void ArtifactController::ApplyArtifacts() {
  for (const ArtifactId id : artifactsList) Find(id)->Apply();
}

void ArtifactController::UpdateDamageBonus() {
  if (auto* mode = GetGameController<GameplayPVE>()) mode->SetArtifactBonus(BonusDamageByCount());
}

// --- Owning

bool ArtifactController::AddArtifact(ArtifactId id, int level) {
  if (HasArtifact(id)) return ModifyArtifact(id, level);
  ArtifactEffect* effect = CreateEffect(id, std::min(level, ArtifactFactory::Instance().GetArtifactMaxLevel(id)));
  if (!effect) return false;
  effect->SetLevelCap(currentLevelCap);
  effect->Apply();
  OwnedLevels()[id] = effect->Level();
  OnArtifactModified();
  NewArtifactAcquired.Raise(id);
  return true;
}

bool ArtifactController::ModifyArtifact(ArtifactId id, int level) {
  ArtifactEffect* effect = Find(id);
  if (!effect) return false;
  const bool hasChanged = effect->SetLevel(level);
  if (hasChanged) OwnedLevels()[id] = level;
  OnArtifactModified();
  return hasChanged;
}

bool ArtifactController::RemoveArtifact(ArtifactId id) {
  if (!HasArtifact(id)) return false;
  Find(id)->Remove();
  artifactsDict.erase(id);
  std::erase(artifactsList, id);
  OwnedLevels().Erase(id);
  OnArtifactModified();
  ArtifactRemoved.Raise(id);
  return true;
}

// --- Questions

ArtifactEffect* ArtifactController::Find(ArtifactId id) const {
  const auto found = artifactsDict.find(id);
  return found == artifactsDict.end() ? nullptr : found->second.get();
}

ArtifactEffect* ArtifactController::GetArtifact(ArtifactId id) const {
  if (!HasArtifact(id)) AppDebug::LogError("ArtifactsDict does not have " + ToName(id));
  return Find(id);
}

int ArtifactController::GetArtifactLevel(ArtifactId id) const { return HasArtifact(id) ? Find(id)->Level() : 0; }

bool ArtifactController::IsMaxLevel(ArtifactId id) const { return HasArtifact(id) && Find(id)->IsMaxed(); }

int ArtifactController::TotalArtifactsLevel() const {
  int total = 0;
  for (const auto& [id, level] : OwnedLevels()) total += level;
  return total;
}

int ArtifactController::ArtifactsCount() const { return static_cast<int>(OwnedLevels().size()); }

double ArtifactController::BonusDamageByCount() const {
  return ArtifactFactory::Instance().BonusDamagePerLevel() * TotalArtifactsLevel();
}

std::vector<ArtifactData> ArtifactController::GetCurrentData() const {
  std::vector<ArtifactData> data;
  for (const ArtifactId id : artifactsList) data.push_back({id, Find(id)->Level(), Find(id)->maxLevel});
  return data;
}

double ArtifactController::GetArtifactUpgradeCost(ArtifactId id) const {
  const ArtifactEffect* effect = Find(id);
  return effect ? effect->GetUpgradeCost(0, effect->Level()) : 0;
}

double ArtifactController::GetArtifactCummulativeCost(ArtifactId id) const {
  const ArtifactEffect* effect = Find(id);
  return effect ? effect->GetCumulativeCost(0, effect->Level() - 1) : 0;
}

double ArtifactController::GetUpgradesRefund(ArtifactId id) const {
  const ArtifactEffect* effect = Find(id);
  return effect ? std::clamp(GetArtifactCummulativeCost(id), 0.0, effect->GetPaidCost(effect->Level())) : 0;
}
