#include "cards/decks/deck_screen.h"

#include "cards/rewards/gift_popup.h"
#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"

namespace {

struct Homecoming {
  Callback<DeckScreen&> openPage, showPrizes;
};

}  // namespace

void DeckScreen::Awake() { BecomeInstance(*this); }

void DeckScreen::Start() {
  AudioManager::Instance()->SetBGM(AudioId::BGM_MainUILoop);
  InvokeAfter(0, Bind(*this, &DeckScreen::OpenPageOfBattle));  // When all pages have started.
  SceneTransitionController::Instance()->NotifyOnTransitionEnd(Bind(*this, &DeckScreen::HandleTransitionData));
}

// --- The way home

void DeckScreen::ComeHome(Callback<DeckScreen&> openPage, Callback<DeckScreen&> showPrizes) {
  SceneTransitionController::Instance()->GoToScene(SceneId::Deck, LoadingStyle::Face,
                                                   Homecoming{std::move(openPage), std::move(showPrizes)});
}

void DeckScreen::OpenPageOfBattle() {
  const auto* welcome = SceneTransitionController::Instance()->HandedOver<Homecoming>();
  if (welcome) welcome->openPage(*this);
}

void DeckScreen::HandleTransitionData() {
  const auto* welcome = SceneTransitionController::Instance()->HandedOver<Homecoming>();
  if (welcome) welcome->showPrizes(*this);
}

void DeckScreen::GiftReward(const Reward& reward, Callback<> onDone) {
  GiftPopup::Instance()->Do(reward, WxLocalization::GetValue("Generic/g_challenge_reward"), std::move(onDone), true);
}

void DeckScreen::GiftIfAny(const Reward& reward, const Callback<>& onDone) {
  if (reward.count > 0) {
    GiftReward(reward, onDone);
  } else {
    onDone();
  }
}

void DeckScreen::GiftCard(CardId id, int count, Callback<> onDone) { GiftIfAny({RewardKind::Card, count, id}, onDone); }
void DeckScreen::GiftBookNeutral(int count, Callback<> onDone) { GiftIfAny({RewardKind::BookNeutral, count}, onDone); }
void DeckScreen::GiftBookEpic(int count, Callback<> onDone) { GiftIfAny({RewardKind::BookEpic, count}, onDone); }
void DeckScreen::GiftBookLegendary(int count, Callback<> onDone) {
  GiftIfAny({RewardKind::BookLegendary, count}, onDone);
}
void DeckScreen::GiftBookZhuangBi(int count, Callback<> onDone) {
  GiftIfAny({RewardKind::BookZhuangBi, count}, onDone);
}

// --- The way out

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

void DeckScreen::GoToEndless() { SceneTransitionController::Instance()->GoToScene(SceneId::Endless); }

void DeckScreen::GoToPreparation(int deckId) {
  deckPanelController->PickDeck(deckId);
  // Opening the open panel would close it.
  if (!panelsController->IsCurrent(preparationPanelId)) panelsController->OpenPanel(preparationPanelId);
}
