/*
 * Keeps a live effect for each researched node and carries them from battle to battle. The record
 * holds the levels, and the effects and their list are rebuilt from it at the start and whenever
 * it is replaced. When a battle begins, its controllers are registered and the effects are applied
 * to them. A purchase goes through the effect first and reaches the record only if the effect took
 * the level.
 */
#include "research/tap_challenge_upgrade_controller.h"

#include <algorithm>

#include "core/shell/app_debug.h"
#include "data/player.h"
#include "modes/battle/gameplay_pve.h"
#include "research/tap_challenge_upgrade_factory.h"

namespace {

OrderedMap<TapChallengeUpgradeType, int>& Levels() { return Player().Data().tcuDict; }
const TapChallengeUpgradeFactory& Factory() { return TapChallengeUpgradeFactory::Instance(); }

}  // namespace

void TapChallengeUpgradeController::Awake() {
  // A second instance stops here, before it can subscribe or start another clock.
  if (!BecomeInstance(*this)) return;
  Player().RuntimeDataReplaced.Add(Bind(*this, &TapChallengeUpgradeController::OnRecordReplaced));
  GameplayPVE::TakesResearch.Add(Bind(*this, &TapChallengeUpgradeController::OnBattleBegins));
  LoadFromPlayerData();
  LoadTries();
  StartRoutine(UpdateRoutine());
}

void TapChallengeUpgradeController::LoadFromPlayerData() {
  // Effects must detach before they are destroyed. Some listen to events of the battle, and those
  // bindings would otherwise point at dead objects.
  for (const auto& [type, effect] : upgradeEffectDict) effect->Remove();
  upgradeEffectDict.clear();
  upgradeList.clear();
  const bool lacksRoot = !Levels().Has(Type::SlingshotResearch);
  // Entered before the loop, so that the root gets its effect like any other node. The change is
  // announced only after all effects stand.
  if (lacksRoot) Levels()[Type::SlingshotResearch] = 1;
  for (const auto& [type, level] : Levels()) AddToDict(type, level);
  if (lacksRoot) OnUpgradeModified();
  LoadCompleted.Raise();
}

void TapChallengeUpgradeController::OnRecordReplaced() {
  LoadFromPlayerData();
  LoadTries();
  OnUpgradeModified();
  TriesCountChanged.Raise(triesHold);
}

bool TapChallengeUpgradeController::AddToDict(Type type, int level) {
  std::unique_ptr<TapChallengeUpgradeEffect> effect =
      Factory().GetTapChallengeUpgradeEffect(gameControllers, type, level);
  // The level stays in the record even when no effect can be made, so loading skips the node and
  // does not erase it.
  if (!effect) {
    AppDebug::LogWarning("The research tree has no node " + ToName(type) + ": it has no effect");
    return false;
  }
  // The cap comes before Apply, so that a node gained under a cap is never applied without it.
  effect->SetLevelCap(currentLevelCap);
  effect->Apply();
  upgradeEffectDict[type] = std::move(effect);
  upgradeList.push_back(type);
  return true;
}

// --- The battle

void TapChallengeUpgradeController::OnBattleBegins(GameplayPVE& mode) {
  // The order matters: effects look for their targets among the registered controllers, and the
  // cap must be known before they are applied.
  InitController(mode.Controllers());
  SetLevelCap(mode.Scene().tapUpgradeLevelCap);
  ApplyUpgrades();
}

void TapChallengeUpgradeController::InitController(std::vector<Ref<Component>> battleControllers) {
  gameControllers.Register(std::move(battleControllers));
}

void TapChallengeUpgradeController::SetLevelCap(int levelCap) {
  // Remembered for effects that are made later, since AddToDict reads it.
  currentLevelCap = levelCap;
  for (const auto& [type, effect] : upgradeEffectDict) effect->SetLevelCap(levelCap);
}

void TapChallengeUpgradeController::ApplyUpgrades() {
  for (const auto& [type, effect] : upgradeEffectDict) effect->Apply();
}

// --- Levels

bool TapChallengeUpgradeController::CanBuy(Type type) const {
  return !IsMaxed(type) && IsAvailable(type) && GetTapChallengeUpgradeCost(type) <= Player().Data().stone;
}

bool TapChallengeUpgradeController::Buy(Type type) {
  if (!CanBuy(type)) return false;
  // CanBuy has already checked the price against the stones held. The cast drops any fraction.
  Player().AddToStone(-static_cast<int>(GetTapChallengeUpgradeCost(type)));
  return UpUpgrade(type, 1);
}

// Hands over to ModifyUpgrade for a node that is already owned, and ModifyUpgrade comes here for
// one that is not. They cannot call each other endlessly, as they act on opposite answers of
// EffectOf.
bool TapChallengeUpgradeController::UnlockUpgrade(Type type, int level) {
  if (EffectOf(type)) return ModifyUpgrade(type, level);
  if (!AddToDict(type, level)) return false;
  Levels()[type] = level;
  OnUpgradeModified();
  NewUpgradeUnlocked.Raise(type);
  return true;
}

bool TapChallengeUpgradeController::ModifyUpgrade(Type type, int level) {
  TapChallengeUpgradeEffect* effect = EffectOf(type);
  if (!effect) return UnlockUpgrade(type, level);
  // When the effect refuses the level, the record stays as it was and nothing is announced.
  if (!effect->SetLevel(level)) return false;
  Levels()[type] = level;
  OnUpgradeModified();
  return true;
}

TapChallengeUpgradeEffect* TapChallengeUpgradeController::EffectOf(Type type) const {
  const auto found = upgradeEffectDict.find(type);
  return found == upgradeEffectDict.end() ? nullptr : found->second.get();
}

// Read from the record, with 0 for a node not yet researched.
int TapChallengeUpgradeController::GetUpgradeLevel(Type type) const {
  const int* level = Levels().Find(type);
  return level ? *level : 0;
}

// A node without an effect counts as not maxed, so it can still be bought.
bool TapChallengeUpgradeController::IsMaxed(Type type) const {
  const TapChallengeUpgradeEffect* effect = EffectOf(type);
  return effect && effect->IsMaxed();
}

// A node unknown to the factory is not available, while one with an empty list of requirements is
// available at once.
bool TapChallengeUpgradeController::IsAvailable(Type type) const {
  const TapChallengeUpgradeRequirements* requirements = Factory().GetTapChallengeUpgradeRequirements(type);
  return requirements && AreMet(*requirements);
}

bool TapChallengeUpgradeController::IsMet(const TapChallengeUpgradeRequirement& requirement) const {
  const int* level = Levels().Find(requirement.upgradeType);
  return level && *level >= requirement.minLevel;
}

bool TapChallengeUpgradeController::AreMet(const TapChallengeUpgradeRequirements& requirements) const {
  return std::ranges::all_of(requirements, [this](const auto& requirement) { return IsMet(requirement); });
}

double TapChallengeUpgradeController::GetTapChallengeUpgradeCost(Type id) const {
  // Prices the next level: a node at level 3 asks for the price of level 4, and a new one for that
  // of level 1.
  return Factory().GetTapChallengeUpgradeCurrentCost(id, GetUpgradeLevel(id) + 1);
}

double TapChallengeUpgradeController::GetTapChallengeUpgradeCummulativeCost(Type id) const {
  const TapChallengeUpgradeEffect* effect = EffectOf(id);
  // Uses the level the effect holds, and gives 0 for a node without one.
  return effect ? effect->GetCumulativeCost(0, effect->Level()) : 0;
}

double TapChallengeUpgradeController::GetTapChallengeUpgradeBonus(Type type) const {
  const TapChallengeUpgradeEffect* effect = EffectOf(type);
  return effect ? effect->GetBonusValue(effect->Level()) : 0;
}
