// The challenges that a scripted player takes on: those that are meant for the stage that he has reached.

#include "balance_report/errands.h"
#include "balance_report/play_time.h"
#include "balance_report/scripted_hands.h"
#include "core/constants/game_constant_data.h"
#include "data/player.h"
#include "engine/base/random.h"
#include "modes/challenges/boss_challenge.h"
#include "modes/challenges/bosses/challenge_selection.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/challenges/draft/draft_challenge.h"
#include "modes/challenges/draft/draft_rules.h"
#include "modes/challenges/heroes/heroes_chapters.h"
#include "modes/tap_challenge/tap_challenge.h"
#include "records/ids/endless_constants.h"
#include "research/challenges/custom_tap_challenge.h"
#include "research/tap_challenge_upgrade_controller.h"

namespace errands {

namespace {

constexpr int BossFightsInASitting = 3, TicketsKept = 15;
constexpr int TapChallengeStage = 350;
constexpr float SettingOutSeconds = 10;

using Challenge = SO_CustomWaveData;

int BestStage() { return EndlessConstants::StageIndex(Player().Data().maxEndlessIndex); }
bool IsWithinReach(const Challenge& challenge) {
  return Player().Data().maxEndlessIndex >= GameConstantData::BossChallengeMinIndex &&
         challenge.meantForStage <= BestStage();
}

// The one that has been asked for.
void FightAndComeBack(PlayTime& time, float settingOutSeconds) {
  time.AwaitScene();
  auto& mode = static_cast<ScriptedChallenge&>(*GameplayPVE::Instance());
  ScriptedHands hands({});
  ScriptedHands::Draft(mode, Random::Game());
  for (const double start = time.Seconds() + settingOutSeconds; !mode.HasEnded(); time.Step()) {
    if (time.Seconds() >= start) mode.StartBossChallenge();
    hands.Act(mode, PlayTime::StepSeconds);
  }
  mode.ChallengeDone();
  time.AwaitScene();
  time.Settle();
}

// The first that he has not won yet, or else the hardest.
const Challenge* NextBoss() {
  const Challenge* hardest = nullptr;
  for (const CustomWavePair& boss : CustomWaveFactory::Instance().Pairs()) {
    if (boss.unlockEndlessIndex > Player().Data().maxEndlessIndex) continue;
    for (const Challenge& challenge : boss.data) {
      if (!IsWithinReach(challenge) || challenge.cost > Player().Data().bossTicket) break;
      if (!Player().IsChallengeCleared(challenge.id)) return &challenge;
      if (!hardest || challenge.meantForStage > hardest->meantForStage) hardest = &challenge;
    }
  }
  return hardest;
}

}  // namespace

void FightHeroes(PlayTime& time) {
  for (const HeroesChallengeChapterData& chapter : HeroesChapters::All()) {
    for (const Challenge& challenge : chapter.challenges) {
      if (Player().IsChallengeCleared(challenge.id)) continue;
      if (!IsWithinReach(challenge)) return;
      GoToBossChallenge(challenge);
      FightAndComeBack(time, SettingOutSeconds);
      if (!Player().IsChallengeCleared(challenge.id)) return;
    }
  }
}

void FightBosses(PlayTime& time) {
  for (int fight = 0; fight < BossFightsInASitting; ++fight) {
    const Challenge* boss = NextBoss();
    if (!boss || !PayForChallenge(*boss)) return;
    GoToBossChallenge(*boss);
    FightAndComeBack(time, SettingOutSeconds);
  }
}

void FightDraft(PlayTime& time) {
  const std::optional<Challenge>& draft = DraftRules::Instance().challenge;
  if (!draft || !IsWithinReach(*draft) || Player().Data().bossTicket < TicketsKept + draft->cost) return;
  if (!PayForChallenge(*draft)) return;
  GoToDraftChallenge(*draft);
  FightAndComeBack(time, SettingOutSeconds);
}

void PlayTapChallenges(PlayTime& time) {
  while (BestStage() >= TapChallengeStage && Research().SpendTryCount()) {
    const Challenge* last = nullptr;
    for (const auto& [requirement, challenge] : TapChallenges()) {
      if (Research().AreMet(requirement)) last = &challenge;
    }
    GoToTapChallenge(*last);
    FightAndComeBack(time, 0);
    BuyResearch();
  }
}

}  // namespace errands
