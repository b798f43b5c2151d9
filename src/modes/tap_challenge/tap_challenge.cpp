#include "modes/tap_challenge/tap_challenge.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "cards/decks/deck_screen.h"
#include "cards/home/home_panel.h"
#include "core/dialogs/standard_ui.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "engine/base/random.h"
#include "modes/challenges/challenge_end.h"
#include "modes/hud/auto_ui.h"
#include "modes/hud/progression_ui.h"
#include "modes/tap_challenge/tap_challenge_helper.h"
#include "modes/tap_challenge/tap_challenge_score.h"
#include "records/ids/card_ids.h"
#include "tap/auto_tap.h"

namespace {

constexpr double DamagePerStone = 1000;
constexpr CardId HelperCard = CardId::NeuPizzaBoy;
constexpr float QuickestHelper = -0.1f, SlowestHelper = 0.25f;  // Seconds on its attack time: they fall out of step.

// Also when there are none.
void HandleTapChallengeRewards(const TapChallengeRewards& won, DeckScreen& hub) {
  hub.GiftReward({RewardKind::Stone, won.stoneCount});
}

}  // namespace

void GoToTapChallenge(const SO_CustomWaveData& wave) {
  SceneTransitionController::Instance()->GoToScene(SceneId::TapChallenge, LoadingStyle::Face, &wave);
}

// --- Setting up

void TapChallenge::WireMode() {
  ScriptedChallenge::WireMode();
  Hand().SetDisablePlateBuff(true);
  AddController(*tapChallengeHelper);
  challengeEnd->Init({.challengeDone = Bind(static_cast<ScriptedChallenge&>(*this), &TapChallenge::ChallengeDone)});
}

void TapChallenge::OnSetUp() {
  autoUI->SetAll(false);
  autoUI->HideThis();
  SetDrawLimiterActive(false);
  Enemy().SetCardActionReady(false);  // Their blows would only strew zeros over the helpers.
  DisableArtifactBonus();
  DisableCardHpBonus();
  GenerateHelperDummyIfAvailable();
  SetIsBossWave(true);
  Progression().SetPortrait("icon/ui/taps");
  GetEnemyPlateController().PlateDamaged.Add(Bind(*this, &TapChallenge::OnPlateDamaged));
}

std::shared_ptr<WaveData> TapChallenge::GenerateWave(const CustomWave& wave) {
  std::shared_ptr<WaveData> dummies =
      ScriptedChallenge::GenerateWave({.bossHealthMultiplier = wave.bossHealthMultiplier,
                                       .summonStatsFactor = wave.summonStatsFactor,
                                       .cardPlacements = RegeneratePlacementsForTapChallenge(wave.cardPlacements)});
  for (EnemyInWaveData& dummy : dummies->enemies) {
    dummy.stats = std::make_shared<CardGameStats>(CardGameStats::TapChallengeTarget());
  }
  return dummies;
}

// The cards of the first places, as many as there are dummies, are dealt to any of the places.
std::vector<CustomCardPlacement> TapChallenge::RegeneratePlacementsForTapChallenge(
    std::vector<CustomCardPlacement> places) const {
  const int count = StartingEnemyCount + static_cast<int>(enemyDummyCountBonus.AdditiveBonus());
  std::vector<CardId> cards;
  for (const CustomCardPlacement& place : places) cards.push_back(std::ssize(cards) < count ? place.id : NoCard);
  Random::Game().Shuffle(cards);
  for (size_t i = 0; i < places.size(); ++i) places[i].id = cards[i];
  std::erase_if(places, [](const CustomCardPlacement& place) { return place.id == NoCard; });
  return places;
}

void TapChallenge::GenerateHelperDummyIfAvailable() {
  const int count = StartingAllyCount + static_cast<int>(allyDummyCountBonus.AdditiveBonus());
  for (int i = 0; i < count; ++i) {
    Plate* plate = GetPlayerPlateController().GetAnyEmptyPlate();
    if (!plate) return;
    Card& helper = *Hand().CreateCardToBoard({HelperCard, plate->RowId(), plate->ColumnId()}, 1, 1, 0);
    helper.InitStats(std::make_shared<CardGameStats>(CardGameStats::TapChallengeHelper()));
    // Aura and buffs were taken up with the catalogue's stats.
    helper.InitPlate(*plate);
    helper.InitWithFirstBuffs();
    helper.Stats().attackTime.AddCurrentValue(Random::Game().Float(QuickestHelper, SlowestHelper));
  }
}

// --- The score

void TapChallenge::StartBossChallenge() {
  if (gameStarted) return;
  ScriptedChallenge::StartBossChallenge();
  board.tap->OnPlayerTap.Add(Bind(*this, &TapChallenge::OnPlayerTap));
}

void TapChallenge::OnPlayerTap() {
  if (!HasEnded()) ++totalTapCount;
}

void TapChallenge::OnPlateDamaged(Plate& damaged, DamageInfo& damage, Plate* source) {
  if (HasEnded() || (source && &source->PlateController() == &damaged.PlateController())) return;
  totalDamageDealt += damage.value;
}

int TapChallenge::StonesFor(const Number& score, double rewardFactor, int multiplier) {
  constexpr int Most = std::numeric_limits<int>::max();
  const int earned = std::clamp(score / DamagePerStone * rewardFactor, Number(1), Number(Most)).ToInt();
  return static_cast<int>(std::min<int64_t>(int64_t{earned} * multiplier, Most));
}

// --- The end

void TapChallenge::OnChallengeEnd() {
  board.autoTap->SetAutoTap(false);
  const double rewardFactor = CurrentChallenge()->extraValue.at(RewardMultiplierIndex);
  tapChallengeRewards.stoneCount = StonesFor(totalDamageDealt, rewardFactor, TapStoneMultiplier());
  Player().AddToStone(tapChallengeRewards.stoneCount);
  Scored.Raise(totalDamageDealt);
}

void TapChallenge::ShowEnd(bool isCleared) {
  challengeEnd->ShowLose();
  finalScore->CountUp({totalDamageDealt, tapChallengeRewards.stoneCount, totalTapCount, isCleared});
}

// Back to the page where it was chosen: there the next try waits, and what the stones and the score are good for.
void TapChallenge::SwitchToDeckScreen() {
  const auto openPage = [](DeckScreen& hub) { hub.node.GetInChildren<HomePanel>()->tapChallengeUI->OnOpened(); };
  if (!HasEnded()) return DeckScreen::ComeHome(openPage);
  DeckScreen::ComeHome(openPage, [won = tapChallengeRewards](DeckScreen& hub) { HandleTapChallengeRewards(won, hub); });
}
