#include "cards/decks/deck_screen.h"

#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player_data_controller.h"

namespace {

void GoTo(std::string_view scene, SceneHandOver handOver = {}) {
  SceneTransitionController::Instance()->GoToScene(scene, LoadingStyle::Face, std::move(handOver));
}

Gift Reward(GiftKind kind, int count, CardId card = CardId::Undefined) {
  return {.kind = kind, .count = count, .card = card, .description = "Challenge Reward", .isFake = true};
}

std::deque<Gift> RewardsOf(const ChallengeRewards& won) {
  constexpr GiftKind Books[] = {GiftKind::BookNeutral, GiftKind::BookEpic, GiftKind::BookLegendary,
                                GiftKind::BookZhuangBi};
  std::deque<Gift> rewards;
  for (const auto& [kind, count] : won.bookRewards) {
    if (count > 0) rewards.push_back(Reward(Books[kind], count));
  }
  // However many there are, only the first card is shown.
  if (!won.cardRewardsIdList.empty()) {
    const CardId card = won.cardRewardsIdList.front();
    rewards.push_back(Reward(GiftKind::Card, won.cardRewards.at(card), card));
  }
  return rewards;
}

}  // namespace

void DeckScreen::Awake() { BecomeInstance(*this); }

void DeckScreen::Start() {
  AudioManager::Instance()->SetBGM(AudioId::BGM_MainUILoop);
  SceneTransitionController::Instance()->NotifyOnTransitionEnd(Bind(*this, &DeckScreen::HandleTransitionData));
}

void DeckScreen::HandleTransitionData() {
  const auto& transitions = *SceneTransitionController::Instance();
  if (const auto* won = transitions.HandedOver<ChallengeRewards>()) rewards = RewardsOf(*won);
  if (const auto* won = transitions.HandedOver<TapChallengeRewards>()) {
    rewards.push_back(Reward(GiftKind::Stone, won->stoneCount));
  }
  ShowNextReward();
}

// One after the other, as the player closes them.
void DeckScreen::ShowNextReward() {
  if (rewards.empty() || !GiftPopup::Instance()) return;
  Gift reward = std::move(rewards.front());
  rewards.pop_front();
  reward.onClaimed = Bind(*this, &DeckScreen::ShowNextReward);
  GiftPopup::Instance()->Do(reward);
}

void DeckScreen::OnStartGameClicked() {
  if (PlayerDataController::EndlessProgressExist()) {
    AudioManager::Play(AudioId::SFX_Endless_Continue);
    return GoToEndless();
  }
  AudioManager::Play(AudioId::SFX_GenericButtonPress);
  deckSelectUI->InitSelected(Bind(*this, &DeckScreen::StartNewRun));
  deckSelectUI->InitEdit(Bind(*this, &DeckScreen::GoToPreparation));
  deckSelectUI->OpenThis();
}

void DeckScreen::StartNewRun(int deckId) {
  PlayerDataController& player = *PlayerDataController::Instance();
  player.SetEndlessDeckId(deckId);
  NewRunStarted.Raise(player.Data().decksList.at(deckId));
  GoToEndless();
}

void DeckScreen::GoToEndless() { GoTo(SceneId::Endless); }
void DeckScreen::GoToArena(std::shared_ptr<const ArenaBattleInstance> battle) {
  GoTo(SceneId::ArenaBattle, std::move(battle));
}
void DeckScreen::GoToBossChallenge(const CustomWaveData& wave) { GoTo(SceneId::BossChallenge, &wave); }
void DeckScreen::GoToTapChallenge(const CustomWaveData& wave) { GoTo(SceneId::TapChallenge, &wave); }

void DeckScreen::GoToPreparation(int deckId) {
  deckPanelController->PickDeck(deckId);
  const PanelProperties* open = panelsController->CurrentPanel();
  // Opening the open panel would close it.
  if (!open || open->id != preparationPanelId) panelsController->OpenPanel(preparationPanelId);
}
