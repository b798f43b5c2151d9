/*
 * Fills the card of one challenge and decides whether it may lead on. Init writes everything from
 * the challenge and the player's current state, and stores the two flags that Go tests before it
 * calls onSelect. Those flags are a snapshot; the tickets are taken later by PayForChallenge,
 * which makes its own check.
 */
#include "modes/challenges/bosses/challenge_selection.h"

#include <algorithm>

#include "board/effects/gameplay_effects.h"
#include "cards/views/card_thumbnail.h"
#include "core/constants/game_constants.h"
#include "core/shell/scene_transition_controller.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "looks/ink.h"
#include "modes/field_effects/field_effect_factory.h"
#include "modes/field_effects/field_effect_indicator.h"

namespace {

using WxLocalization::GetValue;

std::string DropRateText(const std::vector<CustomWaveReward>& drops) {
  // The first card among the drops gives the rate, and the cast cuts its fraction off, so 12.5
  // becomes 12.
  const auto card = std::ranges::find(drops, RewardKind::Card, [](const auto& drop) { return drop.reward.kind; });
  const std::string rate = card == drops.end() ? GetValue("Challenges/no_card")
                                               : Format(GetValue("Challenges/rate"), static_cast<int>(card->chance));
  return GetValue("Challenges/drop_rate") + "\n" + rate;
}

std::string DifficultyText(const SO_CustomWaveData& challenge) {
  const std::string name = challenge.GetLocalizedMinorTitle();
  // A meantForStage of 0 or below leaves the bare name.
  return challenge.meantForStage > 0 ? Format(GetValue("Challenges/meant_for"), name, challenge.meantForStage) : name;
}

void TellTooFewTickets() { effects::ShowNotice(GameplayUIEffectType::InsufficientTicketsText); }

}  // namespace

void ChallengeSelection::Init(const SO_CustomWaveData& challenge, Callback<> select) {
  const PlayerDataController& player = Player();
  onSelect = std::move(select);
  txtTitle->SetText(challenge.GetLocalizedTitle());
  txtMinorTitle->SetText(DifficultyText(challenge));
  txtDescription->SetText(challenge.GetLocalizedDescription());
  txtCost->SetText(std::to_string(challenge.cost));
  SetBanner(challenge);
  SetFieldEffects(challenge.FieldEffects());
  SetChallengeInfo(DropRateText(challenge.data.rewards));
  SetBooks(challenge.data.rewards);
  // Having exactly the cost is enough: 3 tickets cover a cost of 3.
  SetSufficientState(player.Data().bossTicket >= challenge.cost);
  SetFirstClearRewardState(!player.IsChallengeCleared(challenge.id));
  SetFirstClearReward(challenge.firstClearRewards);
  SetLockState(false);
}

void ChallengeSelection::SetChallengeInfo(const std::string& challengeInfo) {
  txtChallengeInfo->SetText(challengeInfo);
}

// One of them drops when the card does not.
void ChallengeSelection::SetBooks(const std::vector<CustomWaveReward>& drops) {
  std::vector<Reward> books;
  for (const CustomWaveReward& drop : drops) {
    if (drop.reward.kind != RewardKind::Card) books.push_back(drop.reward);
  }
  // The list is shorter than the drops only when a card was skipped: one card and two books give 2
  // < 3, so true.
  showBooks(books, books.size() < drops.size());
}

void ChallengeSelection::SetFirstClearReward(const std::vector<FirstTimeClearReward>& rewards) {
  // The card reward may stand anywhere in the list, while the gem count below is read from its
  // first entry only.
  const auto cards = std::ranges::find(rewards, RewardKind::Card, &Reward::kind);
  firstClearCard->node.SetShown(cards != rewards.end());
  if (cards != rewards.end()) {
    firstClearCard->Show(cards->card);
    txtFirstClearCards->SetText(RewardCountText(*cards));
  }
  if (rewards.empty() || rewards.front().kind != RewardKind::Gem) return;
  txtFirstClearReward->SetText("x " + std::to_string(rewards.front().count));
}

void ChallengeSelection::SetSufficientState(bool value) {
  isSufficientCost = value;
  txtCost->style.colour = value ? tint::White : GameConstants::InsufficientColor;
}

void ChallengeSelection::SetLockState(bool value) {
  isLocked = value;
  refLocked->SetShown(value);
}

void ChallengeSelection::SetFieldEffects(const std::vector<FieldEffectsPair>& effects) {
  refNoEffects->SetShown(effects.empty());
  FieldEffectIndicator::ShowAll(effectPool, effects,
                                {.show = Bind(*this, &ChallengeSelection::EffectDetailsShow),
                                 .hide = Bind(*this, &ChallengeSelection::EffectDetailsHide)});
}

void ChallengeSelection::EffectDetailsShow(FieldEffectId id, int level) {
  txtEffectDetails->SetText(FieldEffectFactory::Instance().Describe({id, level}));
  // The label sits in a bubble, so its parent is shown and hidden, and the text is set before
  // that.
  txtEffectDetails->node.Parent()->Show();
}

void ChallengeSelection::EffectDetailsHide() { txtEffectDetails->node.Parent()->Hide(); }

void ChallengeSelection::Go() {
  if (isLocked) return;
  // The lock comes first and is silent; only a lack of tickets is explained to the player.
  if (!isSufficientCost) return TellTooFewTickets();
  onSelect();
}

bool PayForChallenge(const SO_CustomWaveData& challenge) {
  // Comes before the payment, so that a second choice during the change of scene cannot take the
  // tickets twice.
  if (SceneTransitionController::Instance()->IsSwitching()) return false;
  // The cost goes in negated, so a cost of 3 adds -3; any result but Success counts as too few.
  if (Player().AddToBossTicket(-challenge.cost) == AdditionOperationResult::Success) return true;
  TellTooFewTickets();
  return false;
}
