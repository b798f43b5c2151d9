/*
 * Plays one endless run beside the cards. Act lets the hands work in every frame, but looks at
 * everything else only once a second. LookAround comes first, because the boss, the warper and the
 * arcana are decided by the counters it keeps. The rules are copied and the battle is held by
 * reference, so an object serves one battle and must not outlive it.
 */
#include "balance_report/scripted_run.h"

#include <algorithm>

#include "board/sides/hand_controller.h"
#include "core/constants/game_constant_data.h"
#include "data/player.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/active_card_skill_panel.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/scene/world.h"
#include "meta/away/clock_warper.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/ad_dog/ads_reward.h"
#include "modes/endless/endless_gameplay.h"

namespace {

constexpr float LookSeconds = 1;
constexpr float BossRetrySeconds = 60;

int BestIndex() { return Player().Data().maxEndlessIndex; }

std::optional<int> EmptySkillSlot() {
  const PokerCardsUI& cards = *PokerCardsUI::Instance();
  for (int slot = 0; slot < std::ssize(cards.skillSelectList); ++slot) {
    if (cards.SkillIn(slot) == PokerCardsId::Undefined) return slot;
  }
  return {};
}

// The lower the better. What is not listed comes last. He wants an arcanum that hurts a boss for each slot.
size_t Rank(PokerCardsId id) {
  using enum PokerCardsId;
  constexpr PokerCardsId Striking[] = {VIIChariot, XIStrength, XVITower, XVIIStar, XIXSun, XXJudgement, XXIWorld};
  constexpr std::string_view Liked[] = {"5", "4", "3", "arcanum", "Q", "8", "6", "7", "10"};
  // Once all slots are taken, a striking arcanum loses this favour and is ranked by its own
  // number.
  const bool isWanted = std::ranges::count(Striking, id) > 0 && EmptySkillSlot();
  const std::string number = isWanted ? "arcanum" : SO_PokerCardsStaticData::Instance().GetData(id).number;
  // The place in the list is the rank: a "4" gets 1, a wanted arcanum 3, and anything unlisted 9.
  return static_cast<size_t>(std::ranges::find(Liked, number) - std::begin(Liked));
}

void PickEndlessCard() {
  PokerCardsUI& cards = *PokerCardsUI::Instance();
  if (BestIndex() < GameConstantData::PokerCardsMinIndex || cards.CardSelectsLeft() == 0) return;
  cards.OnOpened();
  const std::vector<PokerCardsId> offers = cards.Offers();
  if (const auto best = std::ranges::min_element(offers, {}, Rank); best != offers.end()) {
    cards.CardSelectSelected(static_cast<int>(best - offers.begin()));
    const std::optional<int> slot = EmptySkillSlot();
    // Asked after the pick, as only a card that is now among the active ones can fill a slot.
    if (slot && cards.ActiveRuntimes().Has(*best)) cards.AssignSkill(*slot, *best);
  }
  cards.OnClosed();
}

void CastAnArcanum() {
  ActiveCardSkillPanel& panel = *PokerCardsUI::Instance()->activeCardSkillPanel;
  const auto ready =
      std::ranges::find_if(panel.slots, [](const auto& slot) { return slot.hasSkill && !slot.isCooldown; });
  if (ready != panel.slots.end()) panel.TriggerSkill(static_cast<int>(ready - panel.slots.begin()));
}

// Act calls it only below half the record: with a record of 50 up to stage 24, and not at all in a
// first run, whose record is 0.
void UseWarper() {
  if (BestIndex() < GameConstantData::ClockWarperMinIndex) return;
  auto& warper = *World::Get().SceneRoot().GetInChildren<ClockWarper>();
  if (!warper.IsOnCooldown()) warper.StandardActivate();
}

}  // namespace

ScriptedRun::ScriptedRun(EndlessGameplay& battle, const Rules& r) : mode(battle), rules(r), hands(r.hands) {}

void ScriptedRun::Act(float seconds) {
  // There is no way back: once past that stage he only taps, even if he is thrown back below it.
  if (mode.StageId() > rules.lastStageOfCards) hands.RestFromCards();
  hands.Act(mode, seconds);
  untilLook -= seconds;
  if (untilLook > 0) return;
  untilLook += LookSeconds;
  LookAround();
  if (mode.LevelBoostAvailable()) SpendBrains();
  // After more than a minute of repeating the wave before the boss, he tries the boss again.
  if (secondsAwayFromBoss > BossRetrySeconds) mode.StopRepeatPreviousWave();
  // The warper speeds up the battle, but not the draws. So it serves him where nobody falls.
  if (furthestStage < rules.record / 2) UseWarper();
  FightForRecord();
  CatchDog();
  PickEndlessCard();
}

void ScriptedRun::LookAround() {
  secondsAwayFromBoss = mode.Escape() == BossEscape::GoToBoss ? secondsAwayFromBoss + LookSeconds : 0;
  // Compared before furthestStage is raised. Falling from stage 12 to 11 and returning lets the
  // clock run on; only stage 13 sets it to 0.
  secondsInStage = mode.StageId() > furthestStage ? 0 : secondsInStage + LookSeconds;
  furthestStage = std::max(furthestStage, mode.StageId());
}

// An arcanum rests for a day. So he keeps them for a boss who has beaten him short of a record, and casts one in each
// further try.
void ScriptedRun::FightForRecord() {
  if (mode.Escape() == BossEscape::GoToBoss) {
    // Set while he is kept from the boss, and used up by the first cast. The exchange stands last
    // in the condition below, so the wish is not spent before an enemy is ready to be hit.
    wantsArcanum = furthestStage <= rules.record;
  } else if (mode.IsBossWave() && mode.GetEnemyPlateController().AnyReady() && std::exchange(wantsArcanum, false)) {
    CastAnArcanum();
  }
}

void ScriptedRun::SpendBrains() {
  // Three turns at most, so shares of 0,0,0 end the loop. With 1,2,0 the calls give health 1,
  // damage 2, then skip taps and give health 1 again.
  for (int turn = 0; turn < 3; ++turn) {
    const size_t type = nextBoost++ % 3;
    if (rules.boosts[type] > 0) return mode.AddLevelBoost(static_cast<LevelBoostType>(type), rules.boosts[type]);
  }
}

void ScriptedRun::CatchDog() {
  // A dog counts once, when it starts to run, not at each look while it does. The wish flips with
  // every new one, so he catches the first, leaves the second and catches the third.
  const bool wasDogSeen = std::exchange(isDogSeen, mode.adsDawg->IsRunning());
  if (!isDogSeen || wasDogSeen) return;
  wantsDog = !wantsDog;
  if (!wantsDog) return;
  mode.adsDawg->OnClicked();
  mode.adsReward->AcceptThis();
}
