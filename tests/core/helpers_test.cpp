#include <gmock/gmock.h>

#include <fstream>
#include <thread>

#include "core/boot/tarvold_agree_d.h"
#include "core/constants/game_resource_format.h"
#include "core/shell/app_info.h"
#include "core/shell/scene_helpers.h"
#include "core/triggers/clip_actions.h"
#include "core/triggers/key_triggers.h"
#include "core/triggers/overlays.h"
#include "engine/system/app.h"
#include "records/ids/card_ids.h"
#include "support/stored_player.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Helpers : public StoredPlayer {
 protected:
  void Wait(float seconds) {
    for (float waited = 0; waited < seconds - 0.001f; waited += 0.05f) app.Step(0.05f);
  }
  void Press(Key key) {
    app.input.PressKey(key);
    app.Step(0.05f);
  }
  Node& NewNode() { return app.world.SceneRoot().AddChild(); }
  Callback<> Note(const char* what) {
    return [this, what] { log.emplace_back(what); };
  }
  std::vector<std::string> Happened() { return std::exchange(log, {}); }

  const ClipSet clips = ClipSet::Parse(R"({
    "idle": {"seconds": 9},
    "reveal": {"events": [{"at": 0.1, "id": 1}, {"at": 0.2, "call": "ShakeCameraNow"}, {"at": 0.5, "call": "OnAnimDone"},
                          {"at": 0.6, "call": "AnimEventDisableThis"}]}})",
                                       "clips.json");
  App app{{.hasWindow = false, .preferences = {}}};
  std::vector<std::string> log;
};

TEST_F(Helpers, KeysCallWhatTheyArePairedWith) {
  NewNode().Add<KeyCodeInvoke>(std::vector<KeyCodeInvoke::Pairing>{
      {Key{'a'}, Note("first")}, {Key{'b'}, Note("other")}, {Key{'a'}, Note("second")}});
  EXPECT_THAT(std::exchange(warnings, {}), ElementsAre(HasSubstr("Duplicate invoke found for key A")));
  auto& animator = NewNode().Add<Animator>(clips);
  NewNode().Add<AnimationPlayer>(animator, std::vector<AnimationPlayer::Pairing>{{Key{'a'}, "idle"}});
  Press(Key{'a'});
  EXPECT_THAT(Happened(), ElementsAre("first", "second"));
  EXPECT_TRUE(animator.IsPlaying("idle"));

  Node& text = NewNode();
  text.Add<FadingTexts>(text.Add<Label>());
  Press(Key{'e'});
  Wait(0.2f);
  EXPECT_NEAR(text.alpha, 0.75f, 0.01f);
  Press(Key{'q'});
  EXPECT_LT(text.alpha, 0.1f);
  Wait(1.1f);
  EXPECT_EQ(text.alpha, 1);
}

TEST_F(Helpers, AClipUncoversShakesEndsAndHidesItsObject) {
  Node &first = NewNode(), &second = NewNode(), &camera = NewNode(), &stage = NewNode();
  auto& curtain = NewNode().Add<Animator>(clips);
  auto& animator = stage.Add<Animator>(clips);
  stage.Add<GenericAnimationAction>(std::vector<Ref<Node>>{first, second}, camera.Add<CameraShake>())
      .AnimDone.Add(Note("done"));
  stage.Add<AnimEvent_DisableThis>();
  stage.Add<PlayAnimOnDisable>(curtain, "idle");
  NewNode().Add<PlayAnimOnEnable>(animator, "reveal");
  EXPECT_FALSE(second.IsShown());
  Wait(0.3f);
  EXPECT_TRUE(second.IsShown() && !first.IsShown());
  EXPECT_GT(camera.position.Length(), 0);
  EXPECT_FALSE(curtain.IsPlaying("idle"));
  Wait(0.5f);
  EXPECT_THAT(Happened(), ElementsAre("done"));
  EXPECT_TRUE(!stage.IsShown() && curtain.IsPlaying("idle"));
  stage.Show();
  EXPECT_FALSE(second.IsShown()) << "it starts over";
}

TEST_F(Helpers, AnInfoBoxGoesWithItsBlocker) {
  Node& box = NewNode();
  auto& info = NewNode().Add<AdditionalInfo>(box.Add<CanvasGroupMator>());
  auto& cover = NewNode().Add<Button>();
  auto& blocker = NewNode().Add<CanvasBlockerController>(cover);
  Wait(0.1f);
  EXPECT_EQ(box.alpha, 0);
  info.SetInfoState(true);
  blocker.ActiveBlocker(Bind(info, &AdditionalInfo::SetInfoState, false));
  Wait(0.5f);
  EXPECT_EQ(box.alpha, 1);
  cover.Click();
  Wait(0.5f);
  EXPECT_FALSE(box.IsShown() || cover.node.IsShown());

  info.SetInfoState(true);
  blocker.CloseBlocker();
  Wait(0.5f);
  EXPECT_TRUE(box.IsShown()) << "the callback has run already";
}

TEST_F(Helpers, TheFirstAnchorCountsWhileItLives) {
  Node &first = NewNode(), &second = NewNode();
  first.Add<ScenePositioning>(SPS::FlyOffHere);
  second.Add<ScenePositioning>(SPS::FlyOffHere);
  EXPECT_EQ(std::exchange(warnings, {}).size(), 1u);
  second.Add<DestroyWhenNotEditor>();
  EXPECT_TRUE(second.IsDestroyed());
  EXPECT_EQ(ScenePositioning::Find(SPS::FlyOffHere), &first);
  EXPECT_EQ(ScenePositioning::Find(SPS::TapChallengeBoard), nullptr);
  first.Destroy();
  EXPECT_EQ(ScenePositioning::Find(SPS::FlyOffHere), nullptr);
}

TEST_F(Helpers, WhatIsForDevelopersIsGoneFromTheBuildThatPlayersGet) {
  Node& node = NewNode();
  node.Add<DestroyWhenNotDevelopment>();
  EXPECT_EQ(node.IsDestroyed(), std::string_view(BUILD_TYPE) == "Release");
}

TEST_F(Helpers, TheGateHandsAnAddressToTheDesktopAsItStands) {
  const std::string address = "https://example.org/terms?a=1&b=$HOME; x";
  // Beside this program: where the test's folder lies, containers let nothing run.
  const std::filesystem::path programs = std::filesystem::read_symlink("/proc/self/exe").parent_path();
  const std::filesystem::path opener = programs / "xdg-open", heard = folder / "heard";
  std::ofstream(opener) << "#!/bin/sh\necho \"$1\" > " << heard << '\n';
  std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
  const std::string path = getenv("PATH");
  setenv("PATH", programs.c_str(), 1);
  TarvoldAgreeD::GoTo(address);
  setenv("PATH", path.c_str(), 1);

  std::string opened;
  for (int i = 0; i < 6000 && opened.empty(); ++i) {  // The opener runs beside the game.
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
    std::getline(std::ifstream(heard), opened);
  }
  std::filesystem::remove(opener);
  EXPECT_EQ(opened, address);
}

TEST_F(Helpers, OnlyALinkThatIsUpCountsAsAConnection) {
  const auto connectedWith = [&](const char* link, const char* state) {
    std::filesystem::create_directories(folder / "net" / link);
    std::ofstream(folder / "net" / link / "operstate") << state << '\n';
    return AppInfo::IsConnectedToInternet(folder / "net");
  };
  EXPECT_FALSE(AppInfo::IsConnectedToInternet(folder / "net"));
  EXPECT_FALSE(connectedWith("lo", "unknown"));
  EXPECT_FALSE(connectedWith("eth0", "down"));
  EXPECT_TRUE(connectedWith("eth0", "up"));
  EXPECT_TRUE(connectedWith("eth0", "unknown")) << "its driver doesn't say";
}

TEST_F(Helpers, APageOpensInItsAppWhereThatIsInstalled) {
  const OpenUrl page{.mobileUrl = "app", .standardUrl = "browser"};
  setenv("XDG_DATA_DIRS", ("/nowhere:" + folder.string()).c_str(), 1);
  EXPECT_EQ(page.Address(), "browser");
  std::filesystem::create_directories(folder / "applications");
  std::ofstream(folder / "applications/com.facebook.katana.desktop") << "[Desktop Entry]";
  EXPECT_EQ(page.Address(), "app");
  unsetenv("XDG_DATA_DIRS");
}

TEST(GameResourceFormat, PadsIdsAndCutsNone) {
  using namespace GameResourceFormat;
  const std::pair<std::string, const char*> cases[] = {
      {GetCharacterPrefabString(CardId::NeuPizzaBoy), "charactervisual/prefab/char_005000"},
      {GetAudioString(AudioId::Undefined), "audio/audio_4220000"},
      {GetEffectString(GameplayEffectType::Damaged), "effect/world/effect_w_000000"},
      {GetUIEffectString(GameplayUIEffectType::HealText), "effect/ui/effect_ui_000003"},
      {GetWorldBG(3), "world/world_3/world_bg_3"},
      {GetWorldBossBG(3), "world/world_3/world_bg_boss_3"},
      {GetEnvironmentEffectNormal(12), "world/world_12/enveff_normal_12"},
      {GetEnvironmentEffectBoss(12), "world/world_12/enveff_boss_12"},
  };
  for (const auto& [path, expected] : cases) EXPECT_EQ(path, expected);
}

}  // namespace
