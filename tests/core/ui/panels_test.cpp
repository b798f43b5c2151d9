/*
 * Opens and closes panels through a PanelsController and checks the exact order of what is told.
 * The controller's events, the panels' own callbacks and the answers of CloseCurrentPanel() go
 * into one log, so their order among each other counts too. Each test calls Build() and then
 * app.Step() before it chooses a panel.
 */
#include <gmock/gmock.h>

#include "core/animated/anim_object_switcher.h"
#include "core/ui/panels_controller.h"
#include "core/ui/ui_panel.h"
#include "engine/motion/animator.h"
#include "support/bare_screen.h"

using testing::ElementsAre;

namespace {

// Writes down what it is told.
class RecordingPanel : public UIPanel {
 public:
  explicit RecordingPanel(std::vector<std::string>& l) : log(l) {}
  // The base runs first, so the note stands in the log after anything the base itself caused.
  void Opened() override { UIPanel::Opened(), Note("opened"); }
  void Closed() override { UIPanel::Closed(), Note("closed"); }
  void SwitchedOff() override { UIPanel::SwitchedOff(), Note("off"); }
  void SwitchedOn() override { UIPanel::SwitchedOn(), Note("on"); }

 private:
  void Note(const char* what) { log.push_back(node.Name() + " " + what); }
  std::vector<std::string>& log;
};

class Panels : public BareScreen {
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
    // Home has to be added last, since back() means the panel pushed most recently.
    controller->panels.back().forceClosePanel = true;
    controller->panels.back().mainPanel->Show();
    controller->homePanelIndex = Home;
  }

  void AddPanel(int id, const std::string& name) {
    Node& panel = Scene().AddChild(name);
    panel.Hide();
    panel.Add<RecordingPanel>(log);
    // Home has no clip to wait for, so the tests of opening and closing clips use the deck.
    if (id != Home) panel.Add<Animator>(ClipSet::Load("panel"));
    Node& tab = Scene().AddChild("tab");
    std::vector<Ref<Node>> looks = {tab.AddChild("plain"), tab.AddChild("chosen")};
    // The tab starts unchosen. Chosen() finds this node by its name, not by its index.
    looks[1]->Hide();
    controller->panels.push_back({.id = id,
                                  .mainPanel = panel,
                                  .closeButton = panel.AddChild("close"),
                                  .switcher = tab.Add<AnimObjectSwitcher>(std::move(looks))});
  }

  void Choose(int id) {
    if (id == Close) {
      // The answer is noted after the events that closing raised, as in "none", "closed one".
      log.push_back(controller->CloseCurrentPanel() ? "closed one" : "had none");
    } else {
      controller->OpenPanel(id);
    }
  }

  // The chosen tabs in their order.
  std::string Chosen() const {
    std::string chosen;
    for (const PanelProperties& panel : controller->panels) {
      // Two chosen tabs would give two names, so a tab that wrongly stays chosen shows in the
      // comparison.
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
      {"a panel opens from the chosen home tab", Artifacts, {"artifacts closed", "effect", "some"}, "artifacts "},
      {"home again", Home, {"effect", "none"}, "home "},
      {"going back leaves the home tab", Close, {"none", "closed one"}, "home "},
      {"nothing is left to close", Close, {"had none"}, "home "},
      {"nobody has that id", 77, {}, "home "},
  };
  // The steps build on each other and no time passes between them, so the clips do not reach their
  // end. The artifacts panel closed in the third step is therefore still on its way out when the
  // sixth opens it, and its "artifacts closed" comes first.
  for (const auto& step : steps) {
    SCOPED_TRACE(step.name);
    Choose(step.choice);
    EXPECT_EQ(Happened(), step.events);
    EXPECT_EQ(Chosen(), step.chosen);
  }
  controller->allowAllDeactive = false;
  Choose(Deck);
  // Drops the events of opening, so that the check below sees only the refused attempt.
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
  // Short enough to stop in the middle of the closing clip.
  app.Step(0.05f);
  Node& deck = *controller->GetThisPanel(Deck);
  EXPECT_TRUE(deck.IsShown()) << "on its way out";
  Happened();
  Choose(Deck);
  Wait(LongEnough);
  EXPECT_TRUE(deck.IsShown()) << "opened again before it was gone";
  // The interrupted closing is completed first, so Closed() and Opened() stay paired even when a
  // panel is opened again early.
  EXPECT_THAT(Happened(), ElementsAre("deck closed", "effect", "some", "deck opened")) << "it begins anew";

  Choose(Close);
  Wait(LongEnough);
  EXPECT_FALSE(deck.IsShown());
  // "closed one" comes at once, "deck closed" only when the clip is over.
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
  // This holds at once, without waiting for the closing clip.
  EXPECT_EQ(controller->CurrentPanel(), nullptr);
}

}  // namespace
