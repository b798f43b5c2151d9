#include "cards/decks/deck_screen.h"

#include "cards/rewards/gift_popup.h"
#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"

namespace {

void GoTo(std::string_view scene, SceneHandOver handOver = {}) {
  SceneTransitionController::Instance()->GoToScene(scene, LoadingStyle::Face, std::move(handOver));
}

// The battle that was left has paid it already.
void ShowWon(const Reward& reward, Callback<> onDone = {}) {
  GiftPopup::Instance()->Do(reward, WxLocalization::GetValue("Generic/g_challenge_reward"), std::move(onDone), true);
}

void ShowIfAny(const Reward& reward, const Callback<>& onDone) {
  if (reward.count > 0) {
    ShowWon(reward, onDone);
  } else {
    onDone();
  }
}

}  // namespace

void DeckScreen::Awake() { BecomeInstance(*this); }

void DeckScreen::Start() {
  AudioManager::Instance()->SetBGM(AudioId::BGM_MainUILoop);
  SceneTransitionController::Instance()->NotifyOnTransitionEnd(Bind(*this, &DeckScreen::HandleTransitionData));
}

void DeckScreen::HandleTransitionData() {
  const auto& transitions = *SceneTransitionController::Instance();
  if (const auto* won = transitions.HandedOver<ChallengeRewards>()) HandleBossChallengeRewards(*won);
  if (const auto* won = transitions.HandedOver<TapChallengeRewards>()) HandleTapChallengeRewards(*won);
}

// The popup shows its gifts one after the other. However many cards there are, only the first is shown.
void DeckScreen::HandleBossChallengeRewards(const ChallengeRewards& won) {
  const auto books = [&](int kind) { return won.bookRewards.contains(kind) ? won.bookRewards.at(kind) : 0; };
  GiftBookNeutral(books(0));
  GiftBookEpic(books(1));
  GiftBookLegendary(books(2));
  GiftBookZhuangBi(books(3));
  if (won.cardRewardsIdList.empty()) return;
  const CardId first = won.cardRewardsIdList.front();
  GiftCard(first, won.cardRewards.at(first));
}

void DeckScreen::HandleTapChallengeRewards(const TapChallengeRewards& won) {
  ShowWon({RewardKind::Stone, won.stoneCount});
}

void DeckScreen::GiftCard(CardId id, int count, Callback<> onDone) { ShowIfAny({RewardKind::Card, count, id}, onDone); }
void DeckScreen::GiftBookNeutral(int count, Callback<> onDone) { ShowIfAny({RewardKind::BookNeutral, count}, onDone); }
void DeckScreen::GiftBookEpic(int count, Callback<> onDone) { ShowIfAny({RewardKind::BookEpic, count}, onDone); }
void DeckScreen::GiftBookLegendary(int count, Callback<> onDone) {
  ShowIfAny({RewardKind::BookLegendary, count}, onDone);
}
void DeckScreen::GiftBookZhuangBi(int count, Callback<> onDone) {
  ShowIfAny({RewardKind::BookZhuangBi, count}, onDone);
}

void DeckScreen::OnStartGameClicked() {
  if (PlayerDataController::EndlessProgressExist()) {
    AudioManager::PlayAudio(AudioId::SFX_Endless_Continue);
    return GoToEndless();
  }
  if (disableDeckSelect) {
    Player().SetEndlessDeckId(deckPanelController->CurrentPickedDeck());
    return GoToEndless();
  }
  AudioManager::PlayAudio(AudioId::SFX_GenericButtonPress);
  deckSelectUI->InitSelected(Bind(*this, &DeckScreen::StartNewRun));
  deckSelectUI->InitEdit(Bind(*this, &DeckScreen::GoToPreparation));
  deckSelectUI->OpenThis();
}

void DeckScreen::StartNewRun(int deckId) {
  PlayerDataController& player = Player();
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
  // Opening the open panel would close it.
  if (!panelsController->IsCurrent(preparationPanelId)) panelsController->OpenPanel(preparationPanelId);
}
