/*
 * Runs the gift popup inside the whole game and checks what is paid, what is shown and in which
 * order. A gift is paid when it is given, while its popup may have to wait in line behind other
 * gifts and other popups. The tests therefore give several at once, then let time run and press
 * keys, click or call the popup's handlers to move the line on. Callbacks write their names into
 * one list, whose order shows who had a turn. The last test reads rewards from table rows without
 * a game.
 */
#include "cards/rewards/gift_popup.h"

#include <gmock/gmock.h>

#include "cards/views/card_ui.h"
#include "core/dialogs/popup_queue.h"
#include "data/storage/player_prefs_data_layer.h"
#include "engine/draw/pictures.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"
#include "records/ids/scene_ids.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/dialogs.h"
#include "support/whole_game.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Gifts : public WholeGame {
 protected:
  Gifts() { game.Enter(SceneId::Deck); }

  static GiftPopup& Popup() { return *GiftPopup::Instance(); }
  // Gives a word for a closed popup too, so one comparison covers both whether it is open and
  // which gift it shows.
  static std::string Shown() { return Popup().IsOpen() ? Popup().txtDescription->Text() : "nothing"; }

  Callback<> Note(const char* what) {
    return [this, what] { happened.emplace_back(what); };
  }
  // Some other popup that comes unasked.
  Component& Ask(const char* name, PopupKind kind = PopupKind::Plain) {
    Component& popup = app.world.SceneRoot().AddChild().Add<Component>();
    PopupQueue::Enqueue(popup, Note(name), kind);
    return popup;
  }

  // In the double-click test the button of the dialog below lies under this same spot, so one
  // position serves for both.
  static constexpr Vec2 CollectButton{640, 538};
  std::vector<std::string> happened;
};

TEST_F(Gifts, SpaceCollectsThemOneByOneAndTheRestIsCounted) {
  for (const char* name : {"first", "second", "third"}) Popup().DoGem(1, name);
  // Pressed before any time has run, so it must not collect the first gift. The later presses come
  // after a Run and do.
  Press(Key::Space);
  Run(1);
  EXPECT_EQ(Shown(), "first") << "that press came before anybody could see it";
  EXPECT_TRUE(Sees("2 more to come"));
  Press(Key::Space);
  Run(1);
  Press(Key::Enter);
  EXPECT_EQ(Shown(), "third");
  EXPECT_FALSE(Sees("* more to come"));
}

// Gifts with the same description that follow one another count as one chest. Closing the first
// therefore skips the next two, but not the last one, which comes after the mission. The final
// round also cancels while nothing is open.
TEST_F(Gifts, ClosingOnePutsAwayTheRestOfItsChest) {
  for (const char* name : {"chest", "chest", "chest", "mission", "chest"}) Popup().DoGem(1, name);
  for (const char* expected : {"chest", "mission", "chest", "nothing"}) {
    Run(0.5f);
    EXPECT_EQ(Shown(), expected);
    Popup().OnCancelled();
  }
}

TEST_F(Gifts, EachKindIsPaidAtOnceAndShownWithItsPicture) {
  using Data = PlayerRuntimeData;
  const struct {
    decltype(&GiftPopup::DoGem) give;
    int Data::*owned;
    const char* name;
  } cases[] = {{&GiftPopup::DoGem, &Data::gem, "Gems"},
               {&GiftPopup::DoIdea, &Data::idea, "Ideas"},
               {&GiftPopup::DoStone, &Data::stone, "Tap stones"},
               {&GiftPopup::DoPizzaSlice, &Data::pizzaSlice, "Pizza slices"},
               {&GiftPopup::DoBossTicket, &Data::bossTicket, "Boss tickets"},
               {&GiftPopup::DoBookNeutral, &Data::bookNeutral, "Basic books"},
               {&GiftPopup::DoBookEpic, &Data::bookEpic, "Epic books"},
               {&GiftPopup::DoBookLegendary, &Data::bookLegendary, "Legendary books"},
               {&GiftPopup::DoBookZhuangBi, &Data::bookZhuangBi, "Mythic books"}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    const int before = Player().Data().*c.owned;
    (Popup().*c.give)(10, "real", {}, false);
    (Popup().*c.give)(7, "fake", {}, true);
    EXPECT_EQ(Player().Data().*c.owned, before + 10);
    EXPECT_EQ(Popup().txtName->Text(), c.name);
    EXPECT_EQ(Popup().txtGenericItemCount->Text(), "x10");
    // The position in the table is used as the RewardKind, so these rows must keep the order of
    // that enum.
    EXPECT_TRUE(Pictures::Get().Find(RewardIcon({static_cast<RewardKind>(&c - cases)})));
    // Puts away the real gift and then the fake one, so that the next kind starts with an empty
    // line.
    Popup().OnClaimed();
    Popup().OnCancelled();
    Run(0.5f);
  }
}

TEST_F(Gifts, NeverLowerAnArtifact) {
  constexpr ArtifactId Id = ArtifactId::AddSkorHP;
  Popup().DoArtifact(Id, 3, "before anybody runs the effects");
  EXPECT_EQ(Popup().txtGenericItemCount->Text(), "");
  // Read back from storage: the level must be saved although no hook for the effects is set yet.
  EXPECT_EQ(PlayerPrefsDataLayer::LoadPlayerData().artifactsDict[Id], 3);

  std::vector<int> levels;
  AddArtifactHook() = [&](ArtifactId, int level) { levels.push_back(level); };
  // Level 3 is already owned, so 1 and 3 change nothing and the hook hears of 4 alone.
  for (const int level : {1, 3, 4}) Popup().DoArtifact(Id, level, "again");
  // The hook outlives the test and refers to the local list, so it has to be emptied here.
  AddArtifactHook() = {};
  EXPECT_THAT(levels, ElementsAre(4));
}

// The card's callback gives one more gift. That one lines up behind the lesson, which was already
// waiting, while the milestone, though asked for before the lesson, comes after all gifts. Escape
// has to run the callbacks as well, or the gem would never be given.
TEST_F(Gifts, ASecondOneWaitsAndNoChainIsCut) {
  Popup().DoCard(CardId::MsiaBoss, 2, "chest", [this] { Popup().DoGem(1, "chest, more", Note("chest done")); });
  Ask("milestone");
  Popup().DoIdea(1, "lesson", Note("lesson done"));
  EXPECT_EQ(Player().CardOwnCount(CardId::MsiaBoss), 2);
  EXPECT_FALSE(Popup().btnClose->IsShown()) << "closing would cut the chain";

  for (const char* expected : {"chest", "lesson", "chest, more"}) {
    Run(0.5f);
    EXPECT_EQ(Shown(), expected);
    EXPECT_EQ(Popup().normalCardUIInstance->node.IsShown(), Shown() == "chest");
    app.input.PressKey(Key::Escape);
  }
  Run(0.5f);
  Popup().OnClaimed();  // Nothing is left to claim.
  EXPECT_THAT(happened, ElementsAre("lesson done", "chest done", "milestone"));
}

// Popups open one at a time, with one exception: a gift may open above a popup that gives gifts.
// One that is destroyed while it waits is passed over. A turn ends when the popup is destroyed or
// reported as finished, and even then an open gift holds up the next.
TEST_F(Gifts, TakeTurnsWithOtherPopups) {
  Component& away = Ask("away");
  Component& login = Ask("login", PopupKind::GivesGifts);
  Ask("gone").node.Destroy();
  Ask("milestone");
  Popup().DoGem(1, "gift");
  Run(1);
  EXPECT_THAT(happened, ElementsAre("away"));
  EXPECT_EQ(Shown(), "nothing");

  away.node.Destroy();
  Run(1);
  EXPECT_EQ(Shown(), "gift") << "above the one that gives gifts";
  PopupQueue::Finish(login);
  Run(1);
  EXPECT_THAT(happened, ElementsAre("away", "login")) << "the gift is still open";
  Popup().OnClaimed();
  Run(1);
  EXPECT_THAT(happened, ElementsAre("away", "login", "milestone"));
}

TEST_F(Gifts, ADoubleClickReachesNeitherTheNextGiftNorTheDialogBelow) {
  auto [question, box] = parts::AddDialog(app.world.SceneRoot(), {});
  parts::Button(box, {.at = {110, 394}, .size = {260, 68}, .onClick = Note("start anew")});
  question.OnOpened();
  Popup().DoGem(1, "first");
  Popup().DoGem(1, "second");
  // The first click comes after 0.6 seconds and collects. The second follows 0.2 seconds later and
  // must do nothing, neither to the next gift nor, when none is left, to the dialog beneath. A
  // click half a second after the last gift was collected counts again.
  const auto doubleClick = [this] {
    for (const float wait : {0.6f, 0.2f}) {
      Run(wait);
      app.input.ClickAt(CollectButton);
    }
    Run(0.1f);
  };
  doubleClick();
  EXPECT_EQ(Shown(), "second");
  doubleClick();
  EXPECT_EQ(Shown(), "nothing");
  EXPECT_THAT(happened, ElementsAre());
  Run(0.2f);
  app.input.ClickAt(CollectButton);
  Run(0.1f);
  EXPECT_THAT(happened, ElementsAre("start anew")) << "a click that is meant";
}

// A wrong row gives no reward and exactly one complaint that names the field. A card without a
// count is one card, an artifact's level goes into the count, and a type written as a number is
// not taken for a name.
TEST(Reward, IsReadFromARowOrNamedAsWrong) {
  const struct {
    const char* row;
    std::optional<Reward> reward;
    const char* complaint = nullptr;
  } cases[] = {
      {R"({"type": "Ticket", "count": 5})", Reward{RewardKind::BossTicket, 5}},
      {R"({"type": "Card", "card": "FrdChef"})", Reward{RewardKind::Card, 1, CardId::FrdChef}},
      {R"({"type": "Artifact", "artifact": "AddSkorHP", "level": 2})",
       Reward{.kind = RewardKind::Artifact, .count = 2, .artifact = ArtifactId::AddSkorHP}},
      {R"({"type": "77", "count": 5})", {}, "type"},
      {R"({"type": "Gem", "count": -5})", {}, "count"},
      {R"({"type": "Card", "card": "Nobody"})", {}, "card"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.row);
    const TableComplaints complaints;
    EXPECT_EQ(ReadReward(ParseTable("[" + std::string(c.row) + "]", "test.json")[0]), c.reward);
    // Stops here if the number is wrong, since the check below reads the first line.
    ASSERT_EQ(complaints.lines.size(), c.complaint ? 1u : 0u);
    if (c.complaint) {
      EXPECT_THAT(complaints.lines[0], HasSubstr(c.complaint));
    }
  }
}

}  // namespace
