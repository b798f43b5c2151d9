#include "balance_report/scripted_run.h"

#include <algorithm>

#include "board/sides/hand_controller.h"
#include "core/shell/game_constant_data.h"
#include "data/player_data_controller.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/scene/world.h"
#include "meta/away/clock_warper.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/ad_dog/ads_reward.h"
#include "modes/endless/endless_gameplay.h"

namespace {

constexpr float LookSeconds = 1;
constexpr float BossRetrySeconds = 60;
constexpr float CalmSeconds = 120;  // Without a loss: no plate will come free by itself.

int BestIndex() { return PlayerDataController::Instance()->Data().maxEndlessIndex; }

// The lower the better. What is not listed comes last.
size_t Rank(PokerCardsId id) {
  constexpr std::string_view Liked[] = {"5", "4", "3", "Q", "8", "6", "7", "10"};
  const std::string& number = SO_PokerCardsStaticData::Instance().GetData(id).number;
  return static_cast<size_t>(std::ranges::find(Liked, number) - std::begin(Liked));
}

void PickEndlessCard() {
  PokerCardsUI& cards = *PokerCardsUI::Instance();
  if (BestIndex() < GameConstantData::PokerCardsMinIndex || cards.CardSelectsLeft() == 0) return;
  cards.OnOpened();
  const std::vector<PokerCardsId>& offers = cards.Offers();
  if (!offers.empty()) {
    cards.CardSelectSelected(static_cast<int>(std::ranges::min_element(offers, {}, Rank) - offers.begin()));
  }
  cards.OnClosed();
}

void UseWarper() {
  if (BestIndex() < GameConstantData::ClockWarperMinIndex) return;
  auto& warper = *World::Get().SceneRoot().GetInChildren<ClockWarper>();
  if (!warper.IsOnCooldown()) warper.StandardActivate();
}

}  // namespace

ScriptedRun::ScriptedRun(EndlessGameplay& battle, const Rules& r) : mode(battle), rules(r), hands(r.hands) {
  UseWarper();
}

void ScriptedRun::Act(float seconds) {
  hands.Act(mode, seconds);
  untilLook -= seconds;
  if (untilLook > 0) return;
  untilLook += LookSeconds;
  LookAround();
  if (mode.LevelBoostAvailable()) SpendBrains();
  if (secondsAwayFromBoss > BossRetrySeconds) mode.StopRepeatPreviousWave();
  CatchDog();
  PickEndlessCard();
}

void ScriptedRun::LookAround() {
  secondsAwayFromBoss = mode.Escape() == BossEscape::GoToBoss ? secondsAwayFromBoss + LookSeconds : 0;
  secondsInStage = mode.StageId() > furthestStage ? 0 : secondsInStage + LookSeconds;
  furthestStage = std::max(furthestStage, mode.StageId());
  const size_t cards = mode.GetPlayerPlateController().GetOccupiedPlates().size();
  secondsSinceLoss = cards < std::exchange(cardsOnBoard, cards) ? 0 : secondsSinceLoss + LookSeconds;
  hands.keepsRoom = rules.keepsRoom && secondsSinceLoss > CalmSeconds;
}

void ScriptedRun::SpendBrains() {
  for (int turn = 0; turn < 3; ++turn) {
    const size_t type = nextBoost++ % 3;
    if (rules.boosts[type] > 0) return mode.AddLevelBoost(static_cast<LevelBoostType>(type), rules.boosts[type]);
  }
}

void ScriptedRun::CatchDog() {
  const bool wasDogSeen = std::exchange(isDogSeen, mode.adsDawg->IsRunning());
  if (!isDogSeen || wasDogSeen || !(wantsDog = !wantsDog)) return;
  mode.adsDawg->OnClicked();
  mode.adsReward->AcceptThis();
}
