#include "meta/title/title_screen_controller.h"

#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "engine/scene/world.h"
#include "engine/system/device.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_starter.h"
#include "online/analytics/analytix_manager.h"

namespace {

constexpr float FadeSeconds = 0.3f;

void GoToGame() {
  SceneTransitionController& transitions = *SceneTransitionController::Instance();
  if (!PlayerDataController::EndlessProgressExist()) return transitions.GoToScene(SceneId::Deck);
  PlayerDataController& player = Player();
  player.SetCurrentDeckPicked(player.Data().endlessDeckId);
  transitions.GoToScene(SceneId::Endless);
}

}  // namespace

void TitleScreenController::Start() {
  Player().NotifyOnPlayerDataLoaded(Bind(*this, &TitleScreenController::OnPlayerDataLoaded));
  GoogleMusts& account = *GoogleMusts::Instance();
  GoogleMusts::Starter().NotifyOnInitialized(Bind(*this, &TitleScreenController::OnFirebaseLoaded));
  account.FirebaseUserStateChanged.Add(Bind(*this, &TitleScreenController::UpdatePlayerState));
  UpdatePlayerState();
  AudioManager::Instance()->SetBGM(AudioId::BGM_TitleScreenLoop);
}

void TitleScreenController::Update(float) {
  if (allLoaded || !playerDataLoaded || !firebaseLoaded) return;
  allLoaded = true;
  activator->Show();
  const auto fade = [this](float alpha, float) { blackFade->alpha = alpha; };
  World::Get().tweens.Start(*this, tweenKey, Tween<float>{.from = 1, .to = 0, .seconds = FadeSeconds, .step = fade});
}

void TitleScreenController::StartGame() {
  version->node.Parent()->Hide();
  HideLogo();
  if (CustomStartInterrupt) {
    CustomStartInterrupt();
  } else {
    GoToGame();
  }
  AnalytixManager::LogPlayerStartGame();
  AudioManager::PlayAudio(AudioId::SFX_StartGame);
}

// The cover brings the same logo. Were this one gone at once, the lawn would stand empty until then.
void TitleScreenController::HideLogo() {
  World::Get().tweens.Start(*this, "logo",
                            Tween<float>{.from = 1,
                                         .to = 0,
                                         .seconds = FadeSeconds,
                                         .easing = Easing::CubicIn,
                                         .step = [this](float alpha, float) { logo->alpha = alpha; },
                                         .done = [this] { logo->Hide(); }});
}

void TitleScreenController::UpdatePlayerState() {
  const GoogleMusts& account = *GoogleMusts::Instance();
  const std::string id = account.FirebaseUserExist() ? account.FirebaseUserId() : "N/A";
  version->SetText("v" + device::Version() + "  ·  build " + device::BuildId() + "  ·  ID: " + id);
}
