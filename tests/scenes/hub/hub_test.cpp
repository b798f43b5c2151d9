#include <gmock/gmock.h>

#include <functional>

#include "cards/decks/deck_screen.h"
#include "cards/decks/deck_selection_item.h"
#include "cards/lists/popout_card_info_controller.h"
#include "cards/rewards/gift_popup.h"
#include "cards/views/card_ui.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "data/storage/player_prefs_data_layer.h"
#include "modes/challenges/challenge_rewards.h"
#include "modes/endless/endless_save.h"
#include "records/ids/card_ids.h"
#include "support/whole_game.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr CardId Chef = CardId::FrdChef, Nurse = CardId::FrdNurse, PizzaBoy = CardId::NeuPizzaBoy;

// Writes down whose details were asked for.
class Details : public PopoutCardInfoController {
 public:
  void Awake() override { BecomeInstance(*this); }
  void Popout(CardId id) override { shown.push_back(id); }
  void ClosePopout() override {}
  std::vector<CardId> shown;
};

// The real hub, played by hand.
class Hub : public WholeGame {
 protected:
  Hub() {
    details = app.world.KeptRoot().AddChild().Add<Details>();
    Player().Data().cardsDict = {{Chef, 1}, {Nurse, 1}, {PizzaBoy, 3}};
    Player().cardsList = {Chef, Nurse, PizzaBoy};
    Player().Data().decksList = std::vector<Deck>(8);
  }

  void Enter() { game.Enter(SceneId::Deck); }
  void OpenEditor() {
    Enter();
    Screen().GoToPreparation(0);
    Run(0.5f);
  }

  static DeckScreen& Screen() { return *DeckScreen::Instance(); }
  static DeckEditorPanel& Editor() { return *Screen().deckEditorPanel; }
  static CardInventoryPanelController& Inventory() { return *Editor().inventoryController; }
  static Deck& DeckAt(size_t id) { return Player().Data().decksList[id]; }
  static void Hold(const Deck& deck) {
    DeckAt(0) = deck;
    Player().SetCurrentDeckPicked(0);
  }

  Vec2 InInventory(CardId id) {
    if (const auto* slot = Inventory().FindCardSlot(id)) return slot->node.WorldPosition();
    ADD_FAILURE() << ToName(id) << " is not on this page";
    return {};
  }
  static Vec2 InDeck(size_t place) {
    return Editor().deckController->deckSlotParent->Children()[place]->WorldPosition();
  }
  void Drag(Vec2 from, Vec2 to) {
    app.input.PressAt(from);
    app.Step();
    app.input.MoveTo(to);
    app.Step();
    app.input.ReleaseAt(to);
    app.Step();
  }

  Ref<Details> details;
};

TEST_F(Hub, ACardIsDraggedIntoTheDeckHoweverTheHandMoves) {
  OpenEditor();
  Input& input = app.input;
  const Vec2 card = InInventory(Chef), free = InDeck(7), beside = {900, 600}, pastTheDeck = {566, 300};
  const struct {
    const char* name;
    std::function<void()> play;
    bool isAdded;
  } cases[] = {
      {"at ease", [&] { Drag(card, free); }, true},
      {"all in one frame", [&] { input.PressAt(card), input.MoveTo(free), input.ReleaseAt(free); }, true},
      {"never seen on the way", [&] { input.PressAt(card), input.ReleaseAt(free); }, true},
      {"with a finger",
       [&] { input.PressAt(card, 1), input.MoveTo(free, 1), input.ReleaseAt(free, 1), input.Leave(1); }, true},
      {"let go just past the deck",
       [&] { input.PressAt(card), input.MoveTo(free), app.Step(), Drag(card, pastTheDeck); }, true},
      {"a slip of the hand",
       [&] {
         Drag(card, card + Vec2{15, 0});
       },
       false},
      {"dropped beside the deck", [&] { Drag(card, beside); }, false},
      {"over the deck and back again",
       [&] {
         input.PressAt(card), input.MoveTo(free), app.Step(), input.MoveTo(beside), Run(0.2f), Drag(card, beside);
       },
       false},
      {"let go outside of the window",
       [&] {
         Drag(card, {-80, 900});
       },
       false},
      {"the back key calls it off",
       [&] {
         input.PressAt(card), input.MoveTo(free), app.Step(), input.PressKey(Key::Escape), app.Step(),
             input.ReleaseAt(free);
       },
       false},
      {"another deck is picked meanwhile",
       [&] {
         input.PressAt(card), input.MoveTo(free), app.Step(), Editor().deckController->PickDeck(1),
             input.ReleaseAt(free), app.Step(), Editor().deckController->PickDeck(0);
       },
       false},
      {"the page is closed meanwhile",
       [&] {
         input.PressAt(card), input.MoveTo(free), app.Step(), Screen().panelsController->CloseCurrentPanel(), Run(0.5f),
             input.ReleaseAt(free), app.Step(), Screen().GoToPreparation(0), Run(0.5f);
       },
       false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Hold({});
    c.play();
    app.Step();
    EXPECT_EQ(DeckAt(0), c.isAdded ? Deck{Chef} : Deck{});
    EXPECT_THAT(DeckAt(1), IsEmpty());
    Drag(InInventory(Nurse), free);
    EXPECT_EQ(DeckAt(0).size(), c.isAdded ? 2u : 1u) << "the next card can be dragged";
  }
}

TEST_F(Hub, ACardInTheHandIsLeftBehindWithTheScene) {
  DeckAt(0) = {Nurse};
  OpenEditor();
  app.input.PressAt(InDeck(0));
  app.input.MoveTo({900, 600});
  app.Step();
  SceneTransitionController::Instance()->ReloadScene();
  Run(3);
  app.input.ReleaseAt({900, 600});
  OpenEditor();
  EXPECT_THAT(DeckAt(0), ElementsAre(Nurse));
  Drag(InInventory(Chef), InDeck(5));
  EXPECT_THAT(DeckAt(0), ElementsAre(Nurse, Chef));
}

TEST_F(Hub, CardsLeaveTheDeckOnlyWhenTheyAreDroppedOutside) {
  DeckAt(0) = {Chef, Nurse, PizzaBoy};
  OpenEditor();
  const Vec2 outside{900, 600}, pastTheDeck{566, 300};
  Drag(InDeck(1), InDeck(9));
  Drag(InDeck(1), pastTheDeck);
  EXPECT_THAT(DeckAt(0), ElementsAre(Chef, Nurse, PizzaBoy));

  Drag(InDeck(1), outside);
  EXPECT_THAT(DeckAt(0), ElementsAre(Chef, PizzaBoy));
  EXPECT_FALSE(Inventory().FindCardSlot(Nurse)->IsInDeck());
  EXPECT_THAT(details->shown, IsEmpty());
}

TEST_F(Hub, AChangedDeckIsKeptAtOnce) {
  OpenEditor();
  Drag(InInventory(Chef), InDeck(0));
  EXPECT_EQ(PlayerPrefsDataLayer::LoadPlayerData().decksList[0], Deck{Chef}) << "whatever happens to the program next";
}

TEST_F(Hub, APressedCardTellsAboutItself) {
  DeckAt(0) = {Chef};
  OpenEditor();
  app.input.ClickAt(InDeck(0));
  app.input.ClickAt(InInventory(Nurse));
  app.input.ClickAt(InDeck(12));
  app.Step();
  EXPECT_THAT(details->shown, ElementsAre(Chef, Nurse)) << "and an empty place says nothing";
  app.input.ClickAt(InInventory(Chef));
  app.Step();
  EXPECT_THAT(details->shown, ElementsAre(Chef, Nurse, Chef)) << "also one that is in the deck";
}

TEST_F(Hub, TheDeckKeepsItsRules) {
  const Deck friends = {CardId::FrdFisherman, CardId::FrdGardener, CardId::FrdNerd, CardId::FrdMonk,
                        CardId::FrdPrincess};
  const Deck full(15, CardId::MsiaDurianBoy);
  const struct {
    const char* name;
    Deck deck;
    CardId card;
    bool isOnTheRun;
    const char* refusal;
  } cases[] = {
      {"five friends are enough", friends, Chef, false, "Generic/g_deck_no_more_friends"},
      {"others still come along", friends, PizzaBoy, false, nullptr},
      {"there is no sixteenth place", full, PizzaBoy, false, "Generic/g_deck_full"},
      {"one copy is enough", {PizzaBoy}, PizzaBoy, false, "Generic/g_deck_has_card"},
      {"the deck of the run in progress stays as it is", {Nurse}, Chef, true, "Generic/g_deck_locked"},
  };
  OpenEditor();
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    ClearEndlessData();
    if (c.isOnTheRun) SaveEndlessData({}, {});
    Hold(c.deck);
    Drag(InInventory(c.card), InDeck(14));
    EXPECT_EQ(DeckAt(0).size(), c.deck.size() + (c.refusal ? 0 : 1));
    EXPECT_TRUE(Sees(c.refusal ? c.refusal : "Generic/g_deck_help"));
  }
  EXPECT_THAT(details->shown, IsEmpty());
  EXPECT_FALSE(Editor().deckController->RemoveCardToDecklist(Nurse));
}

TEST_F(Hub, TheInventoryFollowsItsBar) {
  constexpr size_t CardCount = 6 * 15 + 9;  // Of fifteen to a page.
  Player().cardsList = CardListFiltSort::Catalogue();
  Player().cardsList.resize(CardCount);
  Player().Data().cardsDict.Clear();
  for (const CardId id : Player().cardsList) Player().Data().cardsDict[id] = 1;
  OpenEditor();
  CardInventoryPanelController& inventory = *Editor().inventoryController;
  CardListSortUI& bar = *inventory.cardListSortUI;
  for (int i = 0; i < 20; ++i) inventory.MoveRight();
  EXPECT_EQ(inventory.Page().current, 6);
  EXPECT_EQ(inventory.GetCardSlot(9)->Card(), NoCard) << "the last page has six places left";

  bar.searchField->SetText("epic female");
  bar.ClickSearch();
  EXPECT_EQ(inventory.Page().current, 0) << "what is found fits on the first page";
  EXPECT_NE(inventory.GetCardSlot(0)->Card(), NoCard);
  bar.searchField->SetText("");
  EXPECT_EQ(inventory.CardCount(), CardCount) << "without words there is nothing to look for";

  bar.searchField->SetText("epic female");
  bar.ClickSearch();
  Player().AddCard(Player().cardsList.front(), 1);
  EXPECT_EQ(inventory.CardCount(), CardCount) << "a new card might be missing in what was found";
  EXPECT_EQ(bar.searchField->Text(), "") << "the words no longer say what is shown";

  bar.searchField->SetText("qwertz");
  bar.ClickSearch();
  EXPECT_EQ(inventory.CardCount(), CardCount);
  EXPECT_TRUE(bar.noResult->IsShown());
  Run(3.2f);
  EXPECT_FALSE(bar.noResult->IsShown());
  bar.ClickSearch();
  Screen().panelsController->CloseCurrentPanel();
  Run(0.5f);
  Screen().GoToPreparation(0);
  Run(0.5f);
  EXPECT_FALSE(bar.noResult->IsShown()) << "the page was closed before it went";

  const CardId first = inventory.GetCardSlot(0)->Card();
  bar.ClickDescending();
  EXPECT_EQ(inventory.GetCardSlot(0)->Card(), Player().cardsList.back());
  bar.ClickReset();
  EXPECT_EQ(inventory.GetCardSlot(0)->Card(), first);
}

TEST_F(Hub, ACellTurnsOverToItsNextCard) {
  OpenEditor();
  const Label& name = *Inventory().GetCardSlot(0)->cardUI->nameText;
  const Node& lastFace = Inventory().GetCardSlot(2)->cardUI->node;
  Inventory().cardListSortUI->searchField->SetText("nurse");
  Inventory().cardListSortUI->ClickSearch();
  app.Step();
  EXPECT_EQ(name.Text(), "Pizza Boy") << "it is still turning away";
  Run(0.3f);
  EXPECT_EQ(name.Text(), "Nurse Nina");
  EXPECT_FALSE(lastFace.IsShown());

  Inventory().cardListSortUI->ClickReset();
  Editor().node.Hide();
  Editor().node.Show();
  EXPECT_EQ(name.Text(), "Pizza Boy") << "the page was closed in the middle of the turn";
}

TEST_F(Hub, AnInventoryWithoutDraggingPicksFreeCopiesByAClick) {
  DeckAt(0) = {PizzaBoy};
  OpenEditor();
  std::vector<CardId> picked;
  Inventory().CardSelected.Add([&](CardId id) { picked.push_back(id); });
  Inventory().disableDrag = Inventory().ignoreInDeck = true;
  const auto clickBoth = [&] {
    Inventory().UpdateDeckListPanel();
    for (const CardId id : {PizzaBoy, Chef}) app.input.ClickAt(InInventory(id)), app.Step();
    return std::exchange(picked, {});
  };
  for (const CardId id : {PizzaBoy, Chef}) Inventory().AddAbsenceCard(id);
  EXPECT_THAT(clickBoth(), ElementsAre(PizzaBoy)) << "the only chef is elsewhere";
  EXPECT_FALSE(Inventory().FindCardSlot(PizzaBoy)->IsInDeck());
  EXPECT_EQ(Inventory().FindCardSlot(PizzaBoy)->txtCardCount->Text(), "x1");
  Inventory().RemoveAbsenceCard(Chef);
  EXPECT_THAT(clickBoth(), ElementsAre(PizzaBoy, Chef));

  Inventory().CancelSelected.Add([&] { picked.push_back(NoCard); });
  Inventory().OnCancelSelected();
  EXPECT_THAT(std::exchange(picked, {}), ElementsAre(NoCard)) << "giving up picks no card";

  Drag(InInventory(Chef), InDeck(5));
  EXPECT_THAT(DeckAt(0), ElementsAre(PizzaBoy));
  EXPECT_THAT(details->shown, IsEmpty());
}

TEST_F(Hub, ADeckThatOutgrowsItsPageGetsAnother) {
  DeckAt(0) = Deck(15, CardId::MsiaDurianBoy);
  OpenEditor();
  DeckPanelController& deck = *Editor().deckController;
  EXPECT_FALSE(deck.pageArrows.right->node.IsShown());
  deck.maxCardInDeck = 17;
  Drag(InInventory(Chef), InDeck(0));
  ASSERT_TRUE(deck.pageArrows.right->node.IsShown());
  deck.pageArrows.right->Click();
  EXPECT_EQ(deck.GetCardSlot(0)->Card(), Chef);
  EXPECT_TRUE(deck.GetCardSlot(1)->node.IsShown());
  EXPECT_FALSE(deck.GetCardSlot(2)->node.IsShown()) << "there is no eighteenth place";
  deck.RemoveCardToDecklist(Chef);
  EXPECT_EQ(deck.GetCardSlot(0)->Card(), CardId::MsiaDurianBoy) << "back on the first page";
}

TEST_F(Hub, WithoutTheQuestionANewRunTakesTheDeckOfTheEditor) {
  DeckAt(4) = {Chef};
  Enter();
  Screen().disableDeckSelect = true;
  Screen().deckPanelController->PickDeck(4);
  Press("Start");
  Run(3);
  EXPECT_EQ(Player().Data().endlessDeckId, 4);
  EXPECT_EQ(SceneTransitionController::CurrentScene(), SceneId::Endless);
}

TEST_F(Hub, PressingHomeAtHomeTakesNothingAway) {
  Enter();
  for (int presses = 1; presses <= 3; ++presses) {
    Press("Home");
    Press("gear");
    EXPECT_TRUE(StandardUIController::Instance()->CloseLatest()) << "no settings after press " << presses;
    Run(0.5f);
  }
}

TEST_F(Hub, AModesPageKeepsItsOwnCounterAndMakesWayForTheShop) {
  Player().Data().maxEndlessIndex = 3000;
  Player().Data().bossTicket = 36;
  Player().Data().gem = 500;
  Enter();
  GrantReward({.kind = RewardKind::PizzaSlice, .count = 57});
  const auto counts = [&](const std::string& amount) {
    return std::ranges::any_of(app.world.SceneRoot().GetAllInChildren<Label>(),
                               [&](const Label* label) { return label->node.IsShown() && label->Text() == amount; });
  };
  for (const std::string door : {"Bosses", "Taps", "Arena"}) {
    SCOPED_TRACE(door);
    Press(door);
    Run(1);
    EXPECT_EQ(counts("36"), door == "Bosses");
    EXPECT_FALSE(counts("57"));
    Press("gems");
    Run(1);
    EXPECT_TRUE(counts("57"));
    Press("Home");
  }
  EXPECT_FALSE(counts("0"));
  Press("Artifacts");
  EXPECT_TRUE(counts("0")) << "ideas are there where they are spent";
  Player().AddToGem(-500);
  Press("Home");
  Run(2);
  EXPECT_TRUE(counts("0")) << "gems are there everywhere";
}

TEST_F(Hub, ANewRunAsksForItsDeck) {
  DeckAt(5) = {Chef};
  Enter();
  DeckSelectUI& dialog = *Screen().deckSelectUI;
  Screen().OnStartGameClicked();
  Run(0.5f);
  dialog.OnClosed();
  dialog.SelectDeck(2);
  EXPECT_EQ(Player().Data().endlessDeckId, 0) << "a closed dialog has forgotten who asked";

  Screen().OnStartGameClicked();
  Run(0.5f);
  dialog.MovePageId(1);
  Press("Choose near Deck 6");
  Run(3);
  EXPECT_EQ(Player().Data().endlessDeckId, 5);
  EXPECT_EQ(SceneTransitionController::CurrentScene(), SceneId::Endless);
}

TEST_F(Hub, ARunInProgressGoesOnWithItsDeck) {
  Player().SetEndlessDeckId(3);
  SaveEndlessData({}, {});
  Enter();
  Screen().OnStartGameClicked();
  Run(3);
  EXPECT_EQ(SceneTransitionController::CurrentScene(), SceneId::Endless);
  EXPECT_EQ(Player().Data().endlessDeckId, 3);
}

TEST_F(Hub, WhatWasWonIsShownOneAfterTheOther) {
  Enter();
  const ChallengeRewards won{
      .cardRewardsIdList = {Nurse, Chef}, .cardRewards = {{Chef, 4}, {Nurse, 2}}, .bookRewards = {{0, 0}, {1, 3}}};
  bool hasPageOpened = false;
  DeckScreen::ComeHome([&](DeckScreen&) { hasPageOpened = true; },
                       [&](DeckScreen& hub) { HandleBossChallengeRewards(won, hub); });
  while (!hasPageOpened) app.Step();
  EXPECT_TRUE(SceneTransitionController::Instance()->IsSwitching()) << "the home page was to be seen first";
  Run(3);
  GiftPopup& popup = *GiftPopup::Instance();
  EXPECT_EQ(popup.txtName->Text(), "Epic books");
  popup.OnClaimed();
  EXPECT_EQ(popup.normalCardUIInstance->nameText->Text(), "Nurse Nina");
  EXPECT_EQ(popup.txtGenericItemCount->Text(), "x2");
  EXPECT_EQ(Player().CardOwnCount(Nurse), 1) << "it has been paid already";
  popup.OnClaimed();
  EXPECT_FALSE(popup.IsOpen());
}

TEST(CardSearch, FindsCardsByWhatTheyAreCalledAndWhatTheyAre) {
  using namespace CardListFiltSort;
  const CardList cards = {Chef, Nurse, PizzaBoy, CardId::HawaiiPele, CardId::EggyMummyLvOne};
  const struct {
    const char* text;
    CardList found;
  } cases[] = {
      {"", {}},
      {"   ", {}},
      {"MALE", {Chef, PizzaBoy}},
      {"female", {Nurse, CardId::HawaiiPele}},
      {"friend female", {Nurse, CardId::HawaiiPele}},
      {"hawaii", {CardId::HawaiiPele}},
      {"mummy", {CardId::EggyMummyLvOne}},
      {"pizza", {PizzaBoy, CardId::EggyMummyLvOne}},  // By name first, and each once.
      {"pizza female", {}},
      {"undefined", {}},
      {"summoned", {CardId::EggyMummyLvOne}},  // As its details call it.
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.text);
    CardList found = SearchCardsWithKeyword(c.text, cards);
    EXPECT_EQ(found, c.found);
  }
}

TEST(CardSearch, EqualCardsAreOrderedByRarityAndPlace) {
  using namespace CardListFiltSort;
  CardList cards = Catalogue();
  OrderedMap<CardId, int> counts;
  for (const CardId id : cards) counts[id] = id == Chef ? 2 : 1;
  std::ranges::reverse(cards);
  SortCardListBasedOnCount(cards, counts);
  EXPECT_EQ(cards.back(), Chef);
  cards.pop_back();
  CardList byRarity = cards;
  SortCardListBasedOnRarity(byRarity);
  EXPECT_EQ(cards, byRarity);
}

}  // namespace
