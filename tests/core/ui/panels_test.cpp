#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "core/animated/canvas_group_mator.h"
#include "core/animated/incrementing_number_text.h"
#include "core/animated/incrementing_text.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "core/shell/standard_listener.h"
#include "core/triggers/swipe_invoke.h"
#include "core/triggers/toggle_some.h"
#include "core/ui/panels_controller.h"
#include "engine/motion/animator.h"
#include "engine/system/app.h"
#include "engine/widgets/button.h"
#include "scenes/parts/dialogs.h"

using testing::ElementsAre;

namespace {

constexpr float LongEnough = 1;  // For every clip and fade.

class Screens : public testing::Test {
 protected:
  void Wait(float seconds) {
    for (float waited = 0; waited < seconds - 0.001f; waited += 0.05f) app.Step(0.05f);
  }
  void Press(Key key) {
    app.input.PressKey(key);
    app.Step();
  }
  std::vector<std::string> Happened() { return std::exchange(log, {}); }

  App app{{.hasWindow = false, .preferences = {}}};
  Node& Scene() { return app.world.SceneRoot(); }
  std::vector<std::string> log;
};

// Writes down what it is told.
class RecordingPanel : public UIPanel {
 public:
  explicit RecordingPanel(std::vector<std::string>& l) : log(l) {}
  void Opened() override { UIPanel::Opened(), Note("opened"); }
  void Closed() override { UIPanel::Closed(), Note("closed"); }
  void SwitchedOff() override { UIPanel::SwitchedOff(), Note("off"); }
  void SwitchedOn() override { UIPanel::SwitchedOn(), Note("on"); }

 private:
  void Note(const char* what) { log.push_back(node.Name() + " " + what); }
  std::vector<std::string>& log;
};

class Panels : public Screens {
 protected:
  static constexpr int Artifacts = 0, Deck = 1, Home = 3, Close = -1;

  void Build() {
    controller = &Scene().Add<PanelsController>();
    controller->uiOpenCloseEffectTransform = Scene();
    controller->PanelsStateChanged.Add([this](bool isOpen) { log.push_back(isOpen ? "some" : "none"); });
    controller->OpenCloseEffect.Add([this](Vec2) { log.push_back("effect"); });
    AddPanel(Artifacts, "artifacts");
    AddPanel(Deck, "deck");
    AddPanel(Home, "home");
    controller->panels.back().forceClosePanel = true;
    controller->panels.back().mainPanel->Show();
    controller->homePanelIndex = Home;
  }

  void AddPanel(int id, const std::string& name) {
    Node& panel = Scene().AddChild(name);
    panel.Hide();
    panel.Add<RecordingPanel>(log);
    if (id != Home) panel.Add<Animator>(ClipSet::Load("panel"));
    Node& tab = Scene().AddChild("tab");
    std::vector<Ref<Node>> looks = {tab.AddChild("plain"), tab.AddChild("chosen")};
    looks[1]->Hide();
    controller->panels.push_back({.id = id,
                                  .mainPanel = panel,
                                  .closeButton = panel.AddChild("close"),
                                  .switcher = tab.Add<AnimObjectSwitcher>(std::move(looks))});
  }

  void Choose(int id) {
    if (id == Close) {
      log.push_back(controller->CloseCurrentPanel() ? "closed one" : "had none");
    } else {
      controller->OpenPanel(id);
    }
  }

  // The chosen tabs in their order.
  std::string Chosen() const {
    std::string chosen;
    for (const PanelProperties& panel : controller->panels) {
      if (panel.switcher->node.FindChild("chosen")->IsShown()) chosen += panel.mainPanel->Name() + " ";
    }
    return chosen;
  }

  PanelsController* controller = nullptr;
};

TEST_F(Panels, AtMostOneIsOpenAndEveryoneHearsOfIt) {
  Build();
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre("none")) << "the home panel never counts as open at the start";

  const struct {
    const char* name;
    int choice;
    std::vector<std::string> events;
    std::string chosen;
  } steps[] = {
      {"the first one enters", Deck, {"effect", "some"}, "deck "},
      {"another one takes its place", Artifacts, {"deck off", "artifacts on", "some"}, "artifacts "},
      {"chosen again, it closes", Artifacts, {"effect", "none"}, "home "},
      {"opened again", Deck, {"effect", "some"}, "deck "},
      {"the home tab only closes it", Home, {"effect", "none"}, "home "},
      {"a panel opens from the chosen home tab", Artifacts, {"effect", "some"}, "artifacts "},
      {"home again", Home, {"effect", "none"}, "home "},
      {"going back leaves the home tab", Close, {"none", "closed one"}, "home "},
      {"nothing is left to close", Close, {"had none"}, "home "},
      {"nobody has that id", 77, {}, "home "},
  };
  for (const auto& step : steps) {
    SCOPED_TRACE(step.name);
    Choose(step.choice);
    EXPECT_EQ(Happened(), step.events);
    EXPECT_EQ(Chosen(), step.chosen);
  }
  controller->allowAllDeactive = false;
  Choose(Deck);
  Happened();
  EXPECT_FALSE(controller->AttempOpenPanel(*controller->CurrentPanel()));
  EXPECT_THAT(Happened(), ElementsAre()) << "it may not be closed by its tab";
}

TEST_F(Panels, ClipsOpenAndHideThem) {
  Build();
  app.Step();
  Happened();
  Choose(Deck);
  Wait(LongEnough);
  EXPECT_THAT(Happened(), ElementsAre("effect", "some", "deck opened"));

  Choose(Close);
  app.Step(0.05f);
  Node& deck = *controller->GetThisPanel(Deck);
  EXPECT_TRUE(deck.IsShown()) << "on its way out";
  Choose(Deck);
  Wait(LongEnough);
  EXPECT_TRUE(deck.IsShown()) << "opened again before it was gone";
  Happened();

  Choose(Close);
  Wait(LongEnough);
  EXPECT_FALSE(deck.IsShown());
  EXPECT_THAT(Happened(), ElementsAre("effect", "none", "closed one", "deck closed"));
}

TEST_F(Panels, TheirOwnCloseButtonsWorkWhereTheyAreAllowed) {
  Build();
  controller->allowCancel = true;
  app.Step();
  Choose(Deck);
  Node& deck = *controller->GetThisPanel(Deck);
  EXPECT_TRUE(deck.FindChild("close")->IsShown());
  deck.Get<UIPanel>()->OnCancelled();
  EXPECT_EQ(controller->CurrentPanel(), nullptr);
}

const ClipSet& CoverClips() {
  static const ClipSet clips = ClipSet::Parse(R"({
      "Face_Enter": {"events": [{"at": 0.2, "call": "TransitionEnterEnd"}]},
      "Face_Exit": {"events": [{"at": 0.2, "call": "TransitionExitEnd"}]}})",
                                              "cover.json");
  return clips;
}

// What the battle lets the back key close.
class Drawer : public Component {
 public:
  void Awake() override { StandardUIController::RespondToBack(BackStep::Drawer, *this, &Drawer::Close); }
  bool Close() { return std::exchange(isOpen, false); }
  bool isOpen = false;
};

class BackKey : public Screens {
 protected:
  BackKey() {
    Scene().Build("transition", [](Node& node) {
      auto& transition = node.Add<SceneTransitionController>();
      transition.transitionObjects = node.AddChild("cover");
      transition.anim = transition.transitionObjects->Add<Animator>(CoverClips());
      transition.txtHint = transition.transitionObjects->Add<Label>();
    });
    Scene().AddChild().Add<StandardListener>();
    controller = &Scene().AddChild().Add<StandardUIController>();
    controller->suiQuitGame = AddDialog(controller->node);
    for (const auto name : {SceneId::Deck, SceneId::Endless}) app.scenes.Add(std::string(name), [](Node&) {});
    EnterScene(SceneId::Deck);
  }

  StandardUI& AddDialog(Node& parent) { return parts::AddDialog(parent, {}).ui; }
  static bool IsOpen(const StandardUI& dialog) { return dialog.root->IsShown() && dialog.root->takesPointer; }

  void EnterScene(std::string_view name) {
    SceneTransitionController::Instance()->GoToScene(name);
    Wait(LongEnough);
  }

  StandardUIController* controller = nullptr;
};

TEST_F(BackKey, ClosesWhatIsOnTopAndThenOffersToQuit) {
  StandardUI& lower = AddDialog(Scene());
  StandardUI& upper = AddDialog(Scene());
  TextPopup& popup = parts::AddTextPopup(Scene());
  auto& drawer = Scene().Add<Drawer>();
  Node& page = Scene().AddChild("page");
  auto& panels = Scene().Add<PanelsController>();
  panels.panels.push_back({.id = 1, .mainPanel = page});
  app.Step();  // The page is shown: it counts as open.

  drawer.isOpen = true;
  lower.OnOpened();
  upper.OnOpened();
  popup.DoText("Gift Already Claimed");

  const auto open = [&] {
    std::string names;
    if (popup.root->takesPointer && popup.root->IsShown()) names += "popup ";
    if (IsOpen(upper)) names += "upper ";
    if (IsOpen(lower)) names += "lower ";
    if (panels.AnyPanelActive()) names += "panel ";
    if (drawer.isOpen) names += "drawer ";
    if (IsOpen(*controller->suiQuitGame)) names += "quit";
    return names;
  };
  for (const char* left :
       {"upper lower panel drawer ", "lower panel drawer ", "panel drawer ", "drawer ", "", "quit", "", "quit"}) {
    Press(Key::Escape);
    EXPECT_EQ(open(), left);
  }
}

TEST_F(BackKey, IsSilentWhileItIsDisabled) {
  StandardUI& quit = *controller->suiQuitGame;
  controller->SetDisabled(true);
  EnterScene(SceneId::Deck);
  Press(Key::Escape);
  EXPECT_FALSE(IsOpen(quit)) << "until it is enabled again";
  controller->SetDisabled(false);

  controller->SetDisabledUntilSceneSwitched();
  Press(Key::Escape);
  EXPECT_FALSE(IsOpen(quit));
  SceneTransitionController::Instance()->GoToScene(SceneId::Deck);
  Press(Key::Escape);
  EXPECT_FALSE(IsOpen(quit)) << "nothing opens under the cover";
  Wait(LongEnough);
  Press(Key::Escape);
  EXPECT_TRUE(IsOpen(quit));
  Press(Key::Escape);

  EnterScene(SceneId::Endless);
  Press(Key::Escape);
  EXPECT_FALSE(IsOpen(quit)) << "a battle is not left like that";
}

TEST_F(BackKey, ForgetsWhatWasOpenedAfterAClosedDialog) {
  StandardUI& lower = AddDialog(Scene());
  StandardUI& upper = AddDialog(Scene());
  lower.OnOpened();
  upper.OnOpened();
  lower.OnClosed();
  EXPECT_FALSE(controller->CloseLatest());
  EXPECT_TRUE(IsOpen(upper));

  lower.OnOpened();
  lower.OnOpened();
  EXPECT_TRUE(controller->CloseLatest());
  EXPECT_FALSE(controller->CloseLatest()) << "opened twice, closed once";

  upper.OnOpened();
  upper.node.Destroy();
  EXPECT_FALSE(controller->CloseLatest()) << "a dialog that is gone";
}

TEST_F(Screens, TheDialogThatWasOpenedLastLiesAbove) {
  StandardUI& first = parts::AddDialog(Scene(), {}).ui;
  StandardUI& second = parts::AddDialog(Scene(), {}).ui;
  first.OnOpened();
  first.OnClosed();
  Wait(LongEnough);
  second.OnOpened();
  first.OnOpened();
  Wait(LongEnough);
  EXPECT_EQ(app.input.TargetsAt(CanvasSize * 0.5f).front()->node.GetInParents<StandardUI>(), &first);
}

TEST_F(Screens, ATextPopupRunsOnlyTheNewestCallbackOnce) {
  TextPopup& popup = parts::AddTextPopup(Scene());
  const auto note = [this](const char* what) { return [this, what] { log.emplace_back(what); }; };
  popup.DoText("first", note("first"));
  popup.DoText("second", note("second"));
  popup.OnOked();
  popup.OnOked();
  EXPECT_THAT(Happened(), ElementsAre("second"));

  popup.DoText("cancelled", note("cancelled"));
  popup.OnCancelled();
  popup.DoText("plain");
  popup.OnOked();
  EXPECT_THAT(Happened(), ElementsAre());

  popup.DoText("question", [&popup] { popup.DoText("answer"); });
  popup.OnOked();
  Wait(LongEnough);
  EXPECT_TRUE(popup.root->IsShown()) << "the next message stays";
  EXPECT_EQ(popup.txtDescription->Text(), "answer");
}

TEST_F(Screens, AReversedTransitionGoesBackFromWhereItIs) {
  using Type = CanvasGroupMator::TransitionType;
  Node& box = Scene().AddChild();
  box.position = {100, 100};
  auto& mator = box.Add<CanvasGroupMator>(
      CanvasGroupMator::Settings{.switchTime = 1, .offsetEnter = {0, 50}, .offsetExit = {-200, 0}});
  mator.SetStateDirect(Type::ExitGeneric);
  EXPECT_EQ(box.position.x, -100);

  mator.SetState(Type::EnterGeneric, {.onDone = [this] { log.emplace_back("entered"); }});
  Wait(0.4f);
  EXPECT_NEAR(box.alpha, 0.4f, 0.01f);
  EXPECT_NEAR(box.position.y, 130, 0.5f);
  EXPECT_FALSE(box.interactable);

  mator.SetState(Type::ExitGeneric, {.delayTime = 0.1f, .onDone = [this] { log.emplace_back("left"); }});
  Wait(0.1f);
  EXPECT_NEAR(box.alpha, 0.4f, 0.01f) << "waits first";
  Wait(0.35f);
  EXPECT_THAT(Happened(), ElementsAre());
  Wait(0.1f);
  EXPECT_EQ(box.alpha, 0);
  EXPECT_FALSE(box.takesPointer);
  EXPECT_THAT(Happened(), ElementsAre("left")) << "the first transition never ended";

  mator.SetState(Type::EnterGeneric);
  Wait(1.05f);
  EXPECT_TRUE(box.interactable && box.takesPointer);
  EXPECT_EQ(box.position.x, 100);
}

TEST_F(Screens, NumbersCountToTheirNewValue) {
  Node& first = Scene().AddChild();
  Label& plain = first.Add<Label>();
  auto& text = first.Add<IncrementingText>(CountSeconds{.defaultDuration = 1, .addonDuration = 0.2f});
  Node& second = Scene().AddChild();
  Label& large = second.Add<Label>();
  auto& number = second.Add<IncrementingNumberText>(CountSeconds{.defaultDuration = 1, .addonDuration = 0.2f});
  const auto shown = [&] { return plain.Text() + " " + large.Text(); };
  const auto set = [&](int value) { text.SetText(value, "x{0}"), number.SetText(value); };

  set(40);
  EXPECT_EQ(shown(), "x40 40") << "the first value is there at once";
  const Colour own = plain.style.colour;
  set(140);
  Wait(0.5f);
  EXPECT_EQ(shown(), "x90 90");
  EXPECT_NE(plain.style.colour, own);
  set(240);
  Wait(0.05f);
  // 0.55 of 1.2 seconds. The small counter shows the new value; the large one goes on from 90.
  EXPECT_EQ(shown(), "x240 158");
  Wait(0.8f);
  EXPECT_EQ(shown(), "x240 240");
  EXPECT_EQ(plain.style.colour, own);
  text.SetDirectText(7), number.SetDirectText(7);
  EXPECT_EQ(shown(), "x240 240") << "the resting value";

  text.SetText(-12.9, "", true);
  Wait(1.1f);
  EXPECT_EQ(plain.Text(), "-12");
  text.SetText(2'000'000'001, "");
  Wait(1.1f);
  EXPECT_EQ(plain.Text(), "2000000001") << "to the last digit";
}

class Swipes : public Screens {
 protected:
  Swipes() {
    Node& below = Scene().AddChild("button");
    below.SetBox({0, 0, 50, 50});
    below.Add<Button>().Clicked.Add([this] { log.emplace_back("clicked"); });
    Node& wall = Scene().AddChild("wall");
    wall.SetBox({40, 0, 10, 50});
    wall.Add<PointerTarget>();
    Node& area = Scene().AddChild("area");
    area.SetBox({0, 0, 400, 400});
    auto& swipe = area.Add<SwipeInvoke>();
    const auto note = [this](const char* what) { return [this, what] { log.emplace_back(what); }; };
    swipe.SwipeUp.Add(note("up"));
    swipe.SwipeDown.Add(note("down"));
    swipe.SwipeLeft.Add(note("left"));
    swipe.SwipeRight.Add(note("right"));
    swipe.AnySwipe.Add(note("any"));
  }
};

TEST_F(Swipes, HaveADirectionAndALeastLength) {
  const struct {
    const char* name;
    Vec2 way;
    std::vector<std::string> events;
  } cases[] = {
      {"to the right", {40, 5}, {"right", "any"}},
      {"to the left", {-40, 5}, {"left", "any"}},
      {"up", {5, -40}, {"up", "any"}},
      {"down", {5, 40}, {"down", "any"}},
      {"a tie is no way up or down", {30, 30}, {"right", "any"}},
      {"just long enough", {20, 0}, {"right", "any"}},
      {"too short", {19, 0}, {}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    constexpr Vec2 Start{200, 200};
    app.input.PressAt(Start);
    app.input.MoveTo(Start + c.way * 0.6f);
    app.Step();
    app.input.MoveTo(Start + c.way);
    app.input.ReleaseAt(Start + c.way);
    app.Step();
    EXPECT_EQ(Happened(), c.events);
  }
}

TEST_F(Swipes, OfASingleMoveHaveNoDirection) {
  app.input.PressAt({200, 200});
  app.input.MoveTo({260, 200});
  app.input.ReleaseAt({260, 200});
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre("any"));
}

TEST_F(Swipes, TapsReachTheButtonBelow) {
  app.input.ClickAt({10, 10});
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre("clicked"));
  app.input.ClickAt({45, 10});
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre()) << "something lies over it there";
  Scene().FindChild("button")->Get<Button>()->SetInteractable(false);
  app.input.ClickAt({10, 10});
  app.Step();
  EXPECT_THAT(Happened(), ElementsAre());
}

TEST_F(Screens, ADisabledToggleCanOnlyBeSet) {
  Node& on = Scene().AddChild();
  Node& off = Scene().AddChild();
  on.Hide();
  auto& toggle = Scene().Add<ToggleSome>(on, off);
  toggle.onToggle.Add([&] { log.emplace_back(toggle.IsOn() ? "on" : "off"); });
  toggle.DoToggle();
  toggle.SetDisable(true);
  toggle.DoToggle();
  EXPECT_THAT(Happened(), ElementsAre("on"));
  toggle.SetState(false, false);
  EXPECT_TRUE(off.IsShown() && !on.IsShown());
  EXPECT_THAT(Happened(), ElementsAre());
}

}  // namespace
