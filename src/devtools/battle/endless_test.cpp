/*
 * Gives the run's controls, one blow at the front, boss badges and the wave formulas to the
 * developer's buttons. The methods do not depend on each other; they pass their values to the
 * referenced components or to shared controllers, and log what was refused or worked out.
 */
#include "devtools/battle/endless_test.h"

#include "board/plates/plate.h"
#include "board/plates/plate_controller.h"
#include "core/animated/incrementing_text.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "modes/badges/boss_badge_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/waves/generic_wave_composer.h"

namespace devtools {

void EndlessTest::SetTextRandom() { incText->SetText(Random::Game().Int(422, 4220)); }

void EndlessTest::AttackMostFront() {
  // The plate found below is used without a check, so there must be a ready one.
  if (!plateController->AnyReady()) return;
  DamageInfo hit{.value = 100, .type = DamageType::Normal};
  plateController->GetAnyPlateSinceFront()->Damage(hit, DamageVariety::NormalAttack, nullptr);
}

void EndlessTest::StartGame() { endless->StartGame(); }

void EndlessTest::SetActionReady(int active) { endless->SetActionReady(active == 1); }

void EndlessTest::SetGameplaySpeed(float value) { endless->SetGameplaySpeed(value); }

void EndlessTest::AddBossBadge(int value) {
  const auto id = static_cast<BossBadgeId>(value);
  // The number is typed by hand: HasName stops values outside the enum, and Undefined is refused
  // on its own.
  if (!HasName(id) || id == BossBadgeId::Undefined) return LogInfo(Format("There is no badge {0}.", value));
  BossBadgeController::Instance()->AddBossBadge(id, 1, DateTime::Now());
}

void EndlessTest::GetCurrentStageFormulaResult() {
  const int index = endless->Index();
  const double factor = GenericWaveComposer::GetStatsFactor(index);
  const double attack = GenericWaveComposer::GetBossAttackMultiplier(index);
  LogInfo(Format("Stats Factor: {0}", factor));
  LogInfo(Format("Boss Attack Multiplier: {0}", attack));
  LogInfo(Format("Boss Attack Multiplier * StatsFactor: {0}", attack * factor));
  // The boss's health builds on his attack: with an attack of 2, a factor of 3 and a health
  // multiplier of 4, this line logs 24.
  LogInfo(Format("Boss Health Multiplier: {0}", attack * factor * GenericWaveComposer::GetBossHealthMultiplier(index)));
}

}  // namespace devtools
