#include "modes/hud/boss_entrance.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/effects/gameplay_effects.h"
#include "board/sides/enemy_controller.h"
#include "cards/catalogue/card_texts.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "engine/text/label.h"
#include "looks/figure.h"
#include "modes/waves/boss_waves.h"

namespace {

constexpr float SlideSeconds = 0.25f, HoldSeconds = 1.8f, LeaveSeconds = 0.16f;
constexpr float SlideDistance = 420;

// The one after whom the wave is named, or else the one who lasts longest.
CardId LeaderOf(const WaveData& wave) {
  for (const BossRecipe& recipe : BossRecipes()) {
    if (recipe.badge == wave.bossBadgeId) return recipe.boss;
  }
  const auto health = [](const EnemyInWaveData& planned) { return planned.stats->health.MaxValue(); };
  return std::ranges::max_element(wave.enemies, std::less<>(), health)->id;
}

}  // namespace

BossEntrance::BossEntrance(EnemyController& side, Parts p) : enemy(side), parts(std::move(p)) {}

void BossEntrance::Awake() {
  enemy->BossWaveStarted.Add(Bind(*this, &BossEntrance::OnBossWaveStarted));
  enemy->WavesAbandoned.Add(Bind(*this, &BossEntrance::CallOff));
  enemy->CardKilled.Add(Bind(*this, &BossEntrance::OnKilled));
  enemy->PlateController().CardReadyEnteredPlate.Add(Bind(*this, &BossEntrance::OnLanded));
}

void BossEntrance::OnBossWaveStarted() {
  const WaveData* wave = enemy->CurrentWave();
  if (!wave || wave->enemies.empty()) return;
  leader = LeaderOf(*wave);
  hasLanded = false;
  StopRoutines();
  StartRoutine(Announce());
}

// The banner would lie over the next stage.
void BossEntrance::OnKilled(const Card& card) {
  if (card.Id() != leader || !parts.banner->IsShown()) return;
  StopRoutines();
  StartRoutine(Leave());
}

// An absence has taken the run past him.
void BossEntrance::CallOff() {
  StopRoutines();
  parts.banner->Hide();
  leader = NoCard;
}

Routine BossEntrance::Announce() {
  parts.boss->SetCharacter(ToInt(leader));
  parts.text->SetText(Format(WxLocalization::GetValue("Battle/boss_comes"), CardTexts::GetTranslatedName(leader)));
  parts.banner->Show();
  AudioManager::PlayAudio(AudioId::SFX_GenericSwipe);
  Slide(0, 1, SlideSeconds, Easing::CubicOut);
  co_await Seconds(SlideSeconds + HoldSeconds);
  co_await Leave();
}

Routine BossEntrance::Leave() {
  Slide(parts.banner->scale.y, 0, LeaveSeconds, Easing::CubicIn);
  co_await Seconds(LeaveSeconds);
  parts.banner->Hide();
}

void BossEntrance::Slide(float from, float to, float seconds, Easing easing) {
  const auto step = [this](float openness, float) {
    parts.banner->scale.y = openness;
    parts.content->position.x = (1 - openness) * SlideDistance;
  };
  step(from, 0);
  World::Get().tweens.Start(*this, tweenKey, Tween<float>{from, to, seconds, easing, step});
}

void BossEntrance::OnLanded(Plate& plate) {
  if (plate.CardId() != leader || hasLanded || !GameplayEffects::Instance()) return;
  hasLanded = true;
  effects::Show(GameplayEffectType::BigImpact, plate);
  AudioManager::PlayAudio(AudioId::SFX_Nerd_Skill_Impact);
  GameplayEffects::Instance()->BigShakeCamera();
}
