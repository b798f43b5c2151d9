#include "core/dialogs/static_popup.h"

#include <gmock/gmock.h>

#include "core/dialogs/standard_ui_controller.h"
#include "engine/base/log.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "support/bare_screen.h"

using testing::ElementsAre;

namespace {

class StaticPopups : public BareScreen {
 protected:
  StaticPopups() {
    Scene().AddChild().Build("host", [](Node& node) {
      node.Add<StaticPopup>();
      Node& container = node.AddChild();
      container.Add<StaticPopupContainer>();
      Node& box = container.AddChild();
      auto& popup = box.Add<PopupOK>();
      popup.txtTitle = box.AddChild().Add<Label>();
      popup.txtContent = box.AddChild().Add<Label>();
      popup.btnOK = box.AddChild().Add<Button>();
    });
  }
  StaticPopup& Host() { return *StaticPopup::Instance(); }
  Callback<> Note(const char* what) {
    return [this, what] { log.emplace_back(what); };
  }
};

TEST_F(StaticPopups, AreResetWhenTheyHaveGone) {
  PopupOK& popup = *Host().OpenPopup<PopupOK>(Note("opened"));
  popup.Set("text", "title", Note("ok"));
  popup.Set("other text", "title");
  Wait(0.5f);
  popup.btnOK->Click();
  EXPECT_THAT(Happened(), ElementsAre("opened", "ok"));
  EXPECT_EQ(popup.txtContent->Text(), "other text");

  Host().ClosePopup(Note("closed"));
  Host().ClosePopup(Note("closed again"));
  EXPECT_TRUE(Host().IsActive() && popup.node.IsShown());
  Wait(0.5f);
  EXPECT_FALSE(Host().IsActive() || popup.node.IsShown());
  Host().OpenPopup<PopupOK>()->btnOK->Click();
  EXPECT_THAT(Happened(), ElementsAre("closed"));
}

TEST_F(StaticPopups, CloseOnlyInTheWaysThatTheirOpeningAllows) {
  Node& keys = Scene().AddChild();
  auto& back = keys.Add<StandardUIController>();
  keys.Hide();  // It is asked by hand, and needs no start.
  const auto staysAfter = [&](Callback<> attempt) {
    attempt();
    Wait(0.5f);
    return Host().IsActive();
  };
  const Callback<> escape = Bind(back, &StandardUIController::OnBackButtonClicked);
  const Callback<> click = Bind(Host(), &StaticPopup::BGClicked);
  Host().OpenPopup<PopupOK>()->SetConf().CloseByBGClick(true);
  EXPECT_TRUE(staysAfter(escape));
  EXPECT_FALSE(staysAfter(click));
  Host().OpenPopup<PopupOK>()->SetConf().CloseByEscapeKey(true);
  EXPECT_TRUE(staysAfter(click));
  EXPECT_FALSE(staysAfter(escape));

  Host().OpenPopup<PopupOK>();
  Host().ClosePopup(Note("closed"));
  EXPECT_TRUE(staysAfter([&] { Host().OpenPopup<PopupOK>(); })) << "opened while the last one fades";
  EXPECT_THAT(Happened(), ElementsAre("closed"));
}

TEST(StaticPopup, WhoAsksForTheHostWithoutOneReadsItInTheLog) {
  std::string logged;
  SetLogListener([&logged](LogLevel, const std::string& line) { logged += line; });
  EXPECT_EQ(StaticPopup::Instance(), nullptr);
  SetLogListener({});
  EXPECT_THAT(logged, testing::HasSubstr("No instance available."));
}

}  // namespace
