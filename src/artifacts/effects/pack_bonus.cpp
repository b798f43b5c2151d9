/*
 * Keeps one artifact's value in a list of bonus packs spread over the battle's controllers. Attach
 * looks up the owner of each pack and joins it through entries, then lets a subclass listen for
 * changes of its count. RecalBonus multiplies the level's value by that count and refreshes the
 * joined entries, and Remove takes them out again. A pack whose owner the battle doesn't have is
 * skipped.
 */
#include "artifacts/effects/pack_bonus.h"

#include "artifacts/artifact_controller.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/player_deck.h"
#include "modes/ad_dog/ads_reward.h"
#include "modes/endless/endless_gameplay.h"
#include "tap/auto_tap.h"

void PackBonus::Attach() {
  for (const Pack pack : packs) Join(pack);
  Follow();
}

void PackBonus::RecalBonus() {
  // With a level value of 0.5 and a count of 3 the packs get 1.5.
  const double value = LevelValue() * Count();
  if (value == GetValue()) return;  // A pack has every card of the side worked out anew.
  SetBonus(value);
  entries.Refresh();
}

void PackBonus::Remove() {
  entries.Leave();
  ArtifactEffect::Remove();
}

// Owner is named by the caller and Member is deduced, so a pack that the owner inherits still
// fits, though its pointer has the base class's type.
template <class Owner, class Member>
void PackBonus::Join(Member pack) {
  if (auto* owner = controller->GetGameController<Owner>()) entries.Join(*owner, owner->*pack);
}

void PackBonus::Join(Pack pack) {
  const auto* mode = controller->GetGameController<GameplayPVE>();
  // These two are parts of the mode, so they are reached through it and stay null where there is
  // no such mode.
  AutoTap* autoTap = mode ? mode->Parts().autoTap.Get() : nullptr;
  DrawLimit* drawLimit = mode ? mode->Parts().drawLimit.Get() : nullptr;
  switch (pack) {
    case Pack::TapDamage:
      return Join<TapController>(&TapController::TapDamageBonus);
    case Pack::TapCritDamage:
      return Join<TapController>(&TapController::TapCritDamageBonus);
    case Pack::TapCritChance:
      return Join<TapController>(&TapController::TapCritChanceBonus);
    case Pack::CardDamage:
      return Join<HandController>(&HandController::SkorDamageBonus);
    case Pack::CardHealth:
      return Join<HandController>(&HandController::SkorHPBonus);
    case Pack::CardCritDamage:
      return Join<HandController>(&HandController::SkorCritDamageBonus);
    case Pack::CardCritChance:
      return Join<HandController>(&HandController::SkorCritChanceBonus);
    case Pack::EnemyDamage:
      return Join<EnemyController>(&EnemyController::SkorDamageBonus);
    case Pack::EnemyHealth:
      return Join<EnemyController>(&EnemyController::SkorHPBonus);
    case Pack::BossSeconds:
      return Join<EndlessGameplay>(&EndlessGameplay::bossDurationBonus);
    case Pack::Brains:
      return Join<EndlessGameplay>(&EndlessGameplay::SkorBrainsGainBonus);
    case Pack::BossBrains:
      return Join<EndlessGameplay>(&EndlessGameplay::SkorBossBrainsGainBonus);
    case Pack::AdBrains:
      return Join<AdsReward>(&AdsReward::AdsBrainsGainBonus);
    case Pack::LevelPrice:
      return Join<EndlessGameplay>(&EndlessGameplay::BrainRequiredLevelUpBonus);
    case Pack::AutoTaps:
      if (autoTap) entries.Join(*autoTap, autoTap->autoTapCountBonus);
      return;
    case Pack::RefillSeconds:
      if (drawLimit) entries.Join(*drawLimit, drawLimit->pendingSpeedBonus);
      return;
  }
}
