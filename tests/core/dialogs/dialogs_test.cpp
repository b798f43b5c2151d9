#include "scenes/parts/dialogs.h"

#include <gmock/gmock.h>

#include "core/dialogs/click_guard.h"
#include "core/dialogs/default_button.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "core/shell/standard_listener.h"
#include "core/ui/layers.h"
#include "core/ui/panels_controller.h"
#include "engine/motion/animator.h"
#include "scenes/parts/buttons.h"
#include "support/bare_screen.h"

using testing::ElementsAre;

namespace {

using Dialogs = BareScreen;

const ClipSet& CoverClips() {
  static const ClipSet clips = ClipSet::Parse(R"({
      "Face_Enter": {"events": [{"at": 0.2, "call": "TransitionEnterEnd"}]},
      "Dawg_Enter": {"events": [{"at": 0.2, "call": "TransitionEnterEnd"}]},
      "Dawg_Exit": {"events": [{"at": 0.2, "call": "TransitionExitEnd"}]},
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

class BackKey : public BareScreen {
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

TEST_F(Dialogs, WhoIsTappingPressesNothingOnWhatOpensByItself) {
  constexpr Rect Box{100, 100, 200, 60};
  int presses = 0;
  Button& button = parts::Button(Scene(), {.at = Box.Position(), .size = Box.Size(), .onClick = [&] { ++presses; }});
  const auto tap = [&] {
    app.input.PressAt(Box.Centre());
    app.Step();
    app.input.ReleaseAt(Box.Centre());
    Wait(0.15f);
  };
  SwallowTapping(button.node, 4);
  for (int i = 0; i < 6; ++i) tap();
  EXPECT_EQ(presses, 0);
  Wait(0.8f);
  tap();
  EXPECT_EQ(presses, 1) << "after a pause he means it";
}

TEST_F(Dialogs, ADoubleClickOnWhatOpensOnePressesNothingInItButItsOtherButtonsAnswerAtOnce) {
  constexpr Rect Opener{600, 300, 80, 40}, Elsewhere{450, 300, 80, 40};
  int presses = 0;
  const auto [ui, box] = parts::AddDialog(Scene(), {});
  for (const Rect& place : {Opener, Elsewhere}) {
    parts::Button(
        box, {.at = place.Position() - box.WorldBox().Position(), .size = place.Size(), .onClick = [&] { ++presses; }});
  }
  parts::Button(Scene(), {.at = Opener.Position(), .size = Opener.Size(), .onClick = Bind(ui, &StandardUI::OnOpened)});
  const auto click = [&](const Rect& place) {
    app.input.ClickAt(place.Centre());
    Wait(0.1f);
  };
  click(Opener);
  click(Opener);
  EXPECT_EQ(presses, 0);
  click(Elsewhere);
  EXPECT_EQ(presses, 1);
}

TEST_F(Dialogs, WhoClicksAGiftAwayBuysNothingBelowUntilHePauses) {
  constexpr Rect Place{600, 300, 80, 40};
  for (const Paint colour : {Paint::Sun, Paint::Leaf}) {
    const bool isCostly = colour == Paint::Sun;
    SCOPED_TRACE(isCostly ? "costs something" : "is free");
    int presses = 0;
    Node& below =
        parts::Button(Scene(),
                      {.at = Place.Position(), .size = Place.Size(), .colour = colour, .onClick = [&] { ++presses; }})
            .node;
    const auto [ui, box] = parts::AddDialog(Scene(), {});
    parts::Button(box, {.at = Place.Position() - box.WorldBox().Position(),
                        .size = Place.Size(),
                        .onClick = Bind(ui, &StandardUI::OnClosed)});
    ui.OnOpened();
    Wait(1);
    for (int click = 0; click < 3; ++click) {
      app.input.ClickAt(Place.Centre());
      Wait(0.5f);
    }
    EXPECT_EQ(presses, isCostly ? 0 : 2);
    Wait(1);
    app.input.ClickAt(Place.Centre());
    Wait(0.1f);
    EXPECT_EQ(presses, isCostly ? 1 : 3);
    below.Destroy();
  }
}

TEST_F(Dialogs, WhoClosesOneByKeyBuysAtOnceWhereThePointerRests) {
  constexpr Rect Place{40, 40, 80, 40};
  int presses = 0;
  parts::Button(Scene(),
                {.at = Place.Position(), .size = Place.Size(), .colour = Paint::Sun, .onClick = [&] { ++presses; }});
  StandardUI& ui = parts::AddDialog(Scene(), {}).ui;
  ui.OnOpened();
  app.input.MoveTo(Place.Centre());
  Wait(1);
  ui.OnClosed();
  Wait(0.2f);
  app.input.ClickAt(Place.Centre());
  Wait(0.1f);
  EXPECT_EQ(presses, 1);
}

TEST_F(Dialogs, TheDialogThatWasOpenedLastLiesAbove) {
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

TEST_F(Dialogs, OneThatIsCalledBackWhileItLeavesDoesNotFlicker) {
  StandardUI& dialog = parts::AddDialog(Scene(), {}).ui;
  dialog.OnOpened();
  Wait(LongEnough);
  dialog.OnClosed();
  dialog.OnOpened();
  EXPECT_EQ(dialog.root->alpha, 1);
}

TEST_F(Dialogs, OneKeyAnswersOneDialogAlsoWhenAnotherComesToLight) {
  const auto add = [this]() -> StandardUI& {
    const auto [ui, box] = parts::AddDialog(Scene(), {});
    parts::Button(box, {.at = {40, 40}, .onClick = Bind(ui, &StandardUI::OnClosed)}).node.Add<DefaultButton>();
    return ui;
  };
  StandardUI &above = add(), &below = add();
  below.OnOpened();
  above.OnOpened();
  Wait(LongEnough);
  Press(Key::Space);
  Wait(LongEnough);
  EXPECT_FALSE(above.root->IsShown());
  EXPECT_TRUE(below.root->IsShown());
}

TEST_F(Dialogs, SpaceAnswersNothingThatLiesUnderAnotherDialog) {
  TextPopup& notice = parts::AddTextPopup(Scene());
  notice.DoText("Gift Already Claimed");
  Node& above = Scene().AddChild();
  above.order = layer::Popups;
  StandardUI& question = parts::AddDialog(above, {}).ui;
  question.OnOpened();
  Wait(LongEnough);
  Press(Key::Space);
  question.OnClosed();
  Wait(LongEnough);
  EXPECT_TRUE(notice.root->IsShown());
  Press(Key::Space);
  Wait(LongEnough);
  EXPECT_FALSE(notice.root->IsShown());
}

TEST_F(Dialogs, ATextPopupRunsOnlyTheNewestCallbackOnce) {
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

}  // namespace
