#include "cards/decks/deck_screen.h"

#include "cards/rewards/challenge_rewards.h"
#include "cards/rewards/gift_popup.h"
#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "core/shell/wx_localization.h"
#include "data/player_data_controller.h"

namespace {

void GoTo(std::string_view scene, SceneHandOver handOver = {}) {
  SceneTransitionController::Instance()->GoToScene(scene, LoadingStyle::Face, std::move(handOver));
}

// The battle that was left has paid it already.
void ShowWon(const Reward& reward) {
  GiftPopup::Instance()->Do(reward, WxLocalization::GetValue("Generic/g_challenge_reward"), {}, true);
}

}  // namespace

void DeckScreen::Awake() { BecomeInstance(*this); }

void DeckScreen::Start() {
  AudioManager::Instance()->SetBGM(AudioId::BGM_MainUILoop);
  SceneTransitionController::Instance()->NotifyOnTransitionEnd(Bind(*this, &DeckScreen::HandleTransitionData));
}

void DeckScreen::HandleTransitionData() {
  const auto& transitions = *SceneTransitionController::Instance();
  if (const auto* won = transitions.HandedOver<ChallengeRewards>()) {
    for (const Reward& reward : RewardsOf(*won)) {
      ShowWon(reward);
      if (reward.kind == RewardKind::Card) break;  // However many there are, only the first card is shown.
    }
  }
  if (const auto* won = transitions.HandedOver<TapChallengeRewards>()) ShowWon({RewardKind::Stone, won->stoneCount});
}

void DeckScreen::OnStartGameClicked() {
  if (PlayerDataController::EndlessProgressExist()) {
    AudioManager::PlayAudio(AudioId::SFX_Endless_Continue);
    return GoToEndless();
  }
  AudioManager::PlayAudio(AudioId::SFX_GenericButtonPress);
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
void DeckScreen::GoToBossChallenge(const SO_CustomWaveData& wave) { GoTo(SceneId::BossChallenge, &wave); }
void DeckScreen::GoToDraftChallenge(const SO_CustomWaveData& wave) { GoTo(SceneId::DraftChallenge, &wave); }
void DeckScreen::GoToTapChallenge(const SO_CustomWaveData& wave) { GoTo(SceneId::TapChallenge, &wave); }

void DeckScreen::GoToPreparation(int deckId) {
  deckPanelController->PickDeck(deckId);
  const PanelProperties* open = panelsController->CurrentPanel();
  // Opening the open panel would close it.
  if (!open || open->id != preparationPanelId) panelsController->OpenPanel(preparationPanelId);
}
