#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "core/shell/title_start.h"
#include "core/ui/standard_ui.h"
#include "data/player_data_controller.h"
#include "engine/motion/tween.h"
#include "engine/scene/world.h"
#include "engine/system/device.h"
#include "looks/figure_cast.h"
#include "online/account/google_musts.h"
#include "scenes/parts/parts.h"
#include "scenes/scene_builders.h"
#include "scenes/shell/backdrop.h"
#include "scenes/shell/settings.h"

namespace {

constexpr float FadeSeconds = 0.3f;

// Waits for the player's record and the online services, then offers the start.
class TitleScreenController : public Component {
 public:
  void Start() override {
    PlayerDataController::Instance()->NotifyOnPlayerDataLoaded(Bind(*this, &TitleScreenController::OnPlayerDataLoaded));
    GoogleMusts& account = *GoogleMusts::Instance();
    account.NotifyOnInitialized(Bind(*this, &TitleScreenController::OnFirebaseLoaded));
    account.FirebaseUserStateChanged.Add(Bind(*this, &TitleScreenController::UpdatePlayerState));
    UpdatePlayerState();
    AudioManager::Instance()->SetBGM(AudioId::BGM_TitleScreenLoop);
  }

  void Update(float) override {
    if (allLoaded || !playerDataLoaded || !firebaseLoaded) return;
    allLoaded = true;
    activator->Show();
    Node& shade = *blackFade;
    World::Get().tweens.Start(
        *this, "title fades in",
        Tween<float>{
            .from = 1, .to = 0, .seconds = FadeSeconds, .step = [&shade](float alpha, float) { shade.alpha = alpha; }});
  }

  void StartGame() {
    version->node.Parent()->Hide();
    logo->Hide();
    if (const Callback<> interrupt = node.Get<TitleStart>()->CustomStartInterrupt) {
      interrupt();
    } else {
      GoToGame();
    }
    AudioManager::Play(AudioId::SFX_StartGame);
  }

  Ref<Node> activator, blackFade, logo;
  Ref<Label> version;

 private:
  void OnPlayerDataLoaded() { playerDataLoaded = true; }
  void OnFirebaseLoaded() { firebaseLoaded = true; }

  void UpdatePlayerState() {
    const GoogleMusts& account = *GoogleMusts::Instance();
    const std::string id = account.FirebaseUserExist() ? account.FirebaseUserId() : "N/A";
    version->SetText("v" + device::Version() + "  ·  build " + device::BuildId() + "  ·  ID: " + id);
  }

  static void GoToGame() {
    SceneTransitionController& transitions = *SceneTransitionController::Instance();
    if (!PlayerDataController::EndlessProgressExist()) return transitions.GoToScene(SceneId::Deck);
    PlayerDataController& player = *PlayerDataController::Instance();
    player.SetCurrentDeckPicked(player.Data().endlessDeckId);
    transitions.GoToScene(SceneId::Endless);
  }

  bool playerDataLoaded = false;
  bool firebaseLoaded = false;
  bool allLoaded = false;
};

constexpr parts::StandingFields Cast[] = {
    {CardId::EggyThoth, {213, 440}, 0.6f},
    {CardId::FrdFisherman, {326, 445}, 0.54f},
    {CardId::SeabieAnglerPuff, {967, 445}, 0.56f},
    {CardId::EggyMinato, {1069, 440}, 0.6f},
    {CardId::FrdPrincess, {436, 468}, 0.72f},
    {CardId::FrdEngineer, {846, 468}, 0.72f},
    {CardId::MsiaHangTiger, {553, 536}, 0.92f, true},
    {CardId::FrdChef, {735, 536}, 0.92f},
    {CardId::MsiaSlipperAuntie, {148, 602}, 1.04f},
    {CardId::HawaiiDrumFlamer, {1134, 602}, 0.86f},
    {CardId::SeabieMermei, {346, 652}, 0.9f},
    {CardId::EggyIset, {937, 655}, 0.92f},
};

}  // namespace

void BuildTitle(Node& root) {
  Node& lawn = parts::PicnicLawn(root);
  for (const auto& somebody : Cast) parts::Standing(lawn, somebody);
  root.Add<TitleStart>();
  auto& title = root.Add<TitleScreenController>();

  title.logo = parts::Scenery(root, "scenery/logo", {290, 34, 700, 300});
  Node& slate = parts::Slate(root, {.at = {16, 676}, .size = {350, 32}});
  title.version = parts::Text(slate, {.at = {15, 0}, .size = {320, 32}, .style = parts::Body(14)});

  title.activator = parts::Button(root, {.at = {490, 580},
                                         .size = {300, 68},
                                         .text = "Generic/g_start",
                                         .onClick = Bind(title, &TitleScreenController::StartGame),
                                         .sound = AudioId::Undefined})  // The game starts with one of its own.
                        .node;
  title.activator->Hide();
  Button& gear = parts::IconButton(root, {.at = {1216, 12}, .icon = "icon/ui/gear"});
  gear.Clicked.Add(Bind(AddSettings(root), &StandardUI::OnOpened));
  title.blackFade = parts::Swatch(root, {-20, -20, 1320, 760}, tint::Ink);
}

std::vector<std::string> TitlePictures() {
  std::vector<std::string> pictures = {"scenery/lawn", "scenery/title_blanket", "scenery/logo"};
  for (const auto& somebody : Cast) pictures.push_back(CastMember::Find(ToInt(somebody.id)).path + "/body");
  return pictures;
}
