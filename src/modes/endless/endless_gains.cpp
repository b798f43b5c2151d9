// What the endless run pays: brains for every kill, tickets and ideas for bosses, and the prestige at its end.

#include <algorithm>

#include "board/card/card.h"
#include "board/drops/brains.h"
#include "board/drops/brains_composer.h"
#include "board/drops/card_drop_controller.h"
#include "board/effects/floating_texts.h"
#include "board/effects/gameplay_effects.h"
#include "board/sides/enemy_controller.h"
#include "cards/catalogue/card_identity.h"
#include "core/constants/game_constant_data.h"
#include "core/shell/audio_manager.h"
#include "data/player.h"
#include "engine/base/random.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/endless/repeat_previous_wave_ui.h"
#include "online/analytics/analytix_manager.h"
#include "records/ids/endless_constants.h"

namespace {

constexpr int FirstTicketIndex = 155;
constexpr int BossTicketChance = 50;  // Percent.
constexpr double BossBrainsBaseMultiplier = 50;
constexpr int KillsBeforeNextTry = 100;  // In some two minutes.

// All percentages of a gain compound.
double Factor(const BonusPack& bonus, const BuffMag& buff) {
  // A bonus of 50 and a buff of 20 give 1.5 * 1.2 = 1.8, not 1.7.
  return (1 + bonus.AdditiveBonus() / 100) * (1 + buff.AdditiveBonus() / 100);
}

}  // namespace

// Ties the run's gains to the events that change them. The handlers store totals that the kills
// read later, so this belongs before the bonuses are applied.
void EndlessGameplay::InitializeBonus() {
  Parts().brains->Collector().CollectedBulk.Add(Bind(*this, &EndlessGameplay::OnBrainsCollected));
  // Bonus and buff share a handler, because either of them alone puts the bosses' multiplier in
  // force.
  const auto onBossGainModified = Bind(*this, &EndlessGameplay::OnSkorBossBrainsGainBonusModified);
  SkorBossBrainsGainBonus.OnModified.Add(onBossGainModified);
  SkorBossBrainsGainBuff.BuffModified.Add(onBossGainModified);
  BrainRequiredLevelUpBonus.OnModified.Add(Bind(*this, &EndlessGameplay::OnBrainRequiredLevelUpModified));
  BossIdeaDropChance.OnModified.Add(Bind(*this, &EndlessGameplay::OnBossIdeaDropChanceModified));
  ExtraBrainsChance.OnModified.Add(Bind(*this, &EndlessGameplay::OnExtraBrainsChanceModified));
  currentReward.RewardValueChanged.Add(Bind(*this, &EndlessGameplay::OnRewardValueChanged));
}

// A salvaged artifact takes the bosses' multiplier with it.
void EndlessGameplay::OnSkorBossBrainsGainBonusModified() {
  isBossGainInForce =
      !SkorBossBrainsGainBonus.GetAdditiveInGroup().empty() || !SkorBossBrainsGainBuff.GetAdditiveInGroup().empty();
}

void EndlessGameplay::OnBossIdeaDropChanceModified() {
  // The new total replaces the old one and loses its fraction: 12.9 becomes 12.
  endless.bossIdeaDropChance = static_cast<int>(BossIdeaDropChance.AdditiveBonus());
}

void EndlessGameplay::OnExtraBrainsChanceModified() {
  endless.extraBrainsChance = static_cast<int>(ExtraBrainsChance.AdditiveBonus());
}

double EndlessGameplay::GetTotalBrainsGainAdditive() const { return Factor(SkorBrainsGainBonus, SkorBrainsGainBuff); }

// Without a boss bonus or buff, a boss pays like any other enemy. With one, its percentages are
// added to the base multiplier and do not multiply it: a bonus of 20 gives 50 + 1.2 - 1 = 50.2.
// The general gain then multiplies the result.
double EndlessGameplay::GetTotalBossBrainsGainAdditive() const {
  const double boss =
      isBossGainInForce ? BossBrainsBaseMultiplier + Factor(SkorBossBrainsGainBonus, SkorBossBrainsGainBuff) - 1 : 1;
  return boss * GetTotalBrainsGainAdditive();
}

Number EndlessGameplay::GetBrainTargetValue(int level) const {
  const double factor = 1 + BrainRequiredLevelUpBonus.AdditiveBonus() / 100;
  // A negative bonus lowers the target, -30 to 0.7 of it. The minimum keeps the factor from
  // sinking further, however many bonuses add up.
  return GameplayPVE::GetBrainTargetValue(level) * std::max(factor, GameConstantData::MinimumBrainsTargetDouble);
}

// Estimates whether a boss that was lost to would fall at the next try. It counts the levels
// gained since the loss, and those that the brains in hand and the gain of 100 more kills would
// buy. With 40 percent left, 0.6 of the boss was beaten, so the levels must multiply strength by
// at least 1 / 0.6, about 1.67.
bool EndlessGameplay::LevelsWillSoonBeat(int percentLeft, int levelAtLoss) const {
  const Number gain = BrainsComposer::GetBrainsValue(index) * GetTotalBrainsGainAdditive() * KillsBeforeNextTry;
  const int levels = CurrentShareLevel() - levelAtLoss + LevelsFor(GetCurrentBrainsCount() + gain).jumpIndex;
  // At least one percent counts as beaten. With zero, no number of levels could ever be enough.
  const double beaten = std::max(1, 100 - percentLeft) / 100.0;
  return beaten * CardStatsComposer::LevelFactor(1 + levels) >= 1;
}

// --- Kills

void EndlessGameplay::OnEnemyDied(Card& card, bool forceKill) {
  GameplayPVE::OnEnemyDied(card, forceKill);
  // A forced kill pays nothing and does not clear the boss wave. `OnBossWaveEnded` stops the clock
  // in that case.
  if (forceKill) return;
  const Vec2 place = card.CurrentPlate()->Position();
  if (brainDropActive) DropBrains(place, CardIdentity::IsBoss(card.Id()));
  if (CheckIsBossWave() && Enemy().CurrentWave()->IsOver()) ClearBossWave(place);
}

// Spawns the brains without crediting them; that happens in `OnBrainsCollected`.
void EndlessGameplay::DropBrains(Vec2 place, bool isBoss) {
  const double gain = isBoss ? GetTotalBossBrainsGainAdditive() : GetTotalBrainsGainAdditive();
  Number value = BrainsComposer::GetBrainsValue(index) * gain;
  if (Random::Game().Percent(endless.extraBrainsChance)) {
    value = value * GameConstantData::ExtraBrainsMultiplier;
    effects::ShowText(GameplayUIEffectType::ExtraBrainsText, place);
  }
  Parts().brains->SpawnBulk(place, value, isBoss ? SpawnPattern::ScatterFew : SpawnPattern::OneBrain);
}

void EndlessGameplay::OnBrainsCollected(const Number& count) {
  AddBrains(count);
  AudioManager::PlayAudio({AudioId::SFX_CollectBrains, AudioId::SFX_CollectBrains_Var_2,
                           AudioId::SFX_CollectBrains_Var_3, AudioId::SFX_CollectBrains_Var_4});
  BrainsCollected.Raise();
}

// --- Bosses

void EndlessGameplay::ClearBossWave(Vec2 place) {
  // Ask once for each boss: `IsTicketAvailable` rolls the chance itself, and a second call would
  // roll again.
  if (IsTicketAvailable()) GiveTickets(place);
  repeatWaveUI->EndThis();
  // After this the wave no longer counts as a boss wave, so `OnBossWaveEnded` finds nothing left
  // to do.
  LeaveBossWave();
  if (Random::Game().Percent(endless.bossIdeaDropChance)) GiveBonusIdeas(place);
  BossWaveCleared.Raise(Enemy().CurrentWave()->bossBadgeId);
}

// For bosses beyond half of the best stage ever.
bool EndlessGameplay::IsTicketAvailable() const {
  const int bestStage = Player().Data().careerStatsData.highestEndlessStage;
  // The half is rounded down: with a best stage of 61, bosses from stage 31 on qualify. The roll
  // comes last and is made for bosses that qualify.
  return index >= FirstTicketIndex && bestStage / 2 < EndlessConstants::StageIndex(index) &&
         Random::Game().Percent(BossTicketChance);
}

int EndlessGameplay::TicketDropCount() const {
  const int stagesBeyond = EndlessConstants::StageIndex(index) - EndlessConstants::ticketMilestoneIncreaseMin;
  // One ticket below the milestone and two from it on. Each further
  // `ticketMilestoneRequireForIncrease` stages add one more.
  return stagesBeyond < 0 ? 1 : stagesBeyond / EndlessConstants::ticketMilestoneRequireForIncrease + 2;
}

void EndlessGameplay::GiveTickets(Vec2 place) {
  // Credited at once, so without a `cardDropController` just the visible drop is missing.
  Player().AddToBossTicket(TicketDropCount());
  if (cardDropController) cardDropController->DoDrop(place, DropType::BossTicket);
}

// As many as one more stage is worth at a prestige.
void EndlessGameplay::GiveBonusIdeas(Vec2 place) {
  // The prestige's ideas for that many stages, with the extra from the current reward on top.
  const auto worth = [this](int stages) {
    const int ideas = PrestigeRewardComposer::GetRewardCountByStageCompleted(stages);
    return ideas + currentReward.ExtraOf(ideas);
  };
  // If 20 stages are worth 100 ideas and 21 are worth 104, the boss gives 4. Where the next stage
  // adds nothing, there is no text either.
  const int ideas = worth(stageId + 1) - worth(stageId);
  if (ideas <= 0) return;
  Player().AddToIdea(ideas);
  effects::ShowText(GameplayUIEffectType::BonusIdeaText, place, Saying<AdditionText>(ideas));
}

// --- Prestige

bool EndlessGameplay::BeginPrestige() {
  // The first call clears the run's data and answers true. While the flag stays set, further calls
  // change nothing and answer false, so a prestige cannot be begun twice.
  if (std::exchange(hasPrestiged, true)) return false;
  ClearEndlessData();
  return true;
}

void EndlessGameplay::OnPrestigeActivated() {
  // Raised first, while the battle has not been stopped and the screen has not changed.
  PrestigeActivated.Raise();
  StopGameplayPVE();
  AnalytixManager::LogPrestigeIndex(Index());
  SwitchToDeckScreen();
}
