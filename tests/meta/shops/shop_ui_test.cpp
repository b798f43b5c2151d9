/*
 * Plays the shop through its buttons, keys and texts and checks what reaches the player's record:
 * gems, ideas, cards and books. The fixture enters the deck scene with 1000 gems and finds the
 * page in the scene tree, the pack popup and the free chest through the page. Draws queued on the
 * page fix the cards of the next pack, so tests can count on its content. Clips, free packs and
 * their limits are tested by moving the clock, and a restart after a power cut shows what had been
 * saved by then.
 */
#include "meta/shops/shop_ui.h"

#include "cards/catalogue/card_factory.h"
#include "cards/rewards/card_pack_reward_composer.h"
#include "cards/rewards/gift_popup.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "meta/packs/gain_card_pack_popup.h"
#include "meta/packs/pack_card_view.h"
#include "meta/shops/daily_free_chest.h"
#include "meta/shops/shop_item.h"
#include "meta/shops/shop_item_reward.h"
#include "meta/shops/shop_stock.h"
#include "records/ids/card_ids.h"
#include "support/test_video.h"
#include "support/whole_game.h"

namespace {

using namespace std::chrono_literals;

CardRarity RarityOf(CardId id) { return CardFactory::Instance().GetRarity(id); }

class Shop : public WholeGame {
 protected:
  Shop() {
    game.Enter(SceneId::Deck);
    // Adding the difference sets the balance to exactly 1000, whatever a fresh record starts with.
    Player().AddToGem(1000 - Gems());
  }
  static ShopUI& Page() { return *World::Get().SceneRoot().GetInChildren<ShopUI>(); }
  static GainCardPackPopupV2& Popup() { return *Page().gainCardPackPopup; }
  static DailyFreeChest& Free() { return *Page().dailyFreeChest; }
  static int Gems() { return Player().Data().gem; }
  static int Price() { return ShopStock::Instance().offers[0].price; }

  // Buys the first offer without its button and closes the popup at once. The cards are read after
  // closing, so this relies on the popup keeping its list until the next pack.
  static std::vector<CardId> BuyAndClose() {
    Page().GetShopItem(0).DoPurchase();
    Popup().OnCancelled();
    Run(0.5f);
    return Popup().AcquiredCards();
  }
};

TEST_F(Shop, APaidPackIsReceivedOnceWhateverHappensDuringItsOpening) {
  const struct {
    const char* name;
    std::function<void()> meanwhile;
  } cases[] = {
      {"a double click", [] { Page().GetShopItem(0).DoPurchase(); }},
      {"Escape", [] { Press(Key::Escape); }},
      {"a scene change", [&] { game.Enter(SceneId::Endless); }},
      {"nothing but the power cut", [] {}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    // The record carries over from case to case, through each restart, so the starting counts are
    // read anew every time.
    const int gems = Gems(), cards = Player().TotalCardCount(), books = Player().Data().bookNeutral;
    // Makes sure that a copy is owned before the pack opens, so the five forced ones are
    // duplicates.
    Player().AddCard(CardId::NeuPizzaBoy, 1);
    for (int i = 0; i < 5; ++i) Page().AddOverrideDrawId(CardId::NeuPizzaBoy);
    Press("Shop");
    // The buy button is found by its text, which is the price.
    Press(std::to_string(Price()));
    c.meanwhile();
    // The test does not wait for the opening to end, so payment, cards and books must be saved
    // without the player taking the cards.
    game.RestartAfterPowerCut(SceneId::Deck);
    EXPECT_EQ(Gems(), gems - Price());
    // One card comes from AddCard above and five from a single pack. A second pack bought by the
    // double click would show here and in the gems.
    EXPECT_EQ(Player().TotalCardCount(), cards + 1 + 5);
    // The five copies of one card bring two books together, not two each.
    EXPECT_EQ(Player().Data().bookNeutral, books + 2) << "for the duplicate";
  }
}

TEST_F(Shop, EscapeSkipsTheShowThenTakesTheCardsAndOnlyThenComesAGift) {
  Press("Shop");
  Press(std::to_string(Price()));
  // The gift is asked for while the pack is still opening, so it must wait and not cover the
  // cards.
  GiftPopup::Instance()->DoGem(1, "Meanwhile");
  Press(Key::Escape);
  robot::WaitFor("Shop/take_cards", 2);
  EXPECT_FALSE(Sees("Meanwhile"));
  // The first Escape only skipped the show. This one takes the cards, which lets the waiting gift
  // appear while the shop page stays open.
  Press(Key::Escape);
  robot::WaitFor("Meanwhile");
  EXPECT_TRUE(Page().node.IsShown());
}

TEST_F(Shop, AnOfferForIdeasSellsOnlyToWhoHasThem) {
  // The hand-made offer has no label of its own, so it borrows the cost label of the page's first
  // item.
  Label& label = *Page().GetShopItem(0).txtCost;
  Node& row = World::Get().SceneRoot().AddChild("offer");
  row.Add<ShopItemRewardGem>(15, label);
  auto& offer = row.Add<ShopItemIdea>(40);
  offer.btnBuy = row.Add<Button>();
  offer.txtCost = label;
  Page().AddItem(offer);

  // 79 ideas pay for one offer at 40 and leave 39, one too few for the second call. So ideas are
  // taken once, and the 15 gems are added once to the 1000.
  Player().AddToIdea(79 - Player().Data().idea);
  EXPECT_TRUE(offer.btnBuy->IsInteractable());
  offer.DoPurchase();
  offer.DoPurchase();
  EXPECT_EQ(Player().Data().idea, 39);
  EXPECT_EQ(Gems(), 1015);
  EXPECT_FALSE(offer.btnBuy->IsInteractable());
}

TEST_F(Shop, ASkippedOpeningShowsEachCardOnceAndGivesTheBackKeyBack) {
  // The skip comes before the show has run at all, early in it and late in it. Wherever it falls,
  // five cards must end up visible.
  for (const float skipAt : {0.f, 0.8f, 2.7f}) {
    SCOPED_TRACE(skipAt);
    Page().GetShopItem(0).DoPurchase();  // The page has never been shown.
    Run(skipAt);
    Popup().SkipToShow();
    Run(5);
    const auto views = Popup().node.GetAllInChildren<PackCardView>();
    EXPECT_EQ(std::ranges::count_if(views, &PackCardView::IsActive), 5);
    int closings = 0;
    Popup().UIClosed.Add([&closings] { ++closings; });
    Press("Shop/take_cards");
    // The popup is closed already by the button, so this second call must not report another
    // closing.
    Popup().OnCancelled();
    EXPECT_EQ(closings, 1);
    // The handler holds a reference to this round's counter, so it has to go before the counter
    // does.
    Popup().UIClosed.Clear();
    Run(1);
    // Nothing is forced here, so a duplicate may or may not turn up. Its message has to be
    // collected before the next round or the last Escape.
    if (Sees("Duplicate*")) Press("Collect");
  }
  // The quit question appears only if the popup has let go of the back key after all three rounds.
  Press(Key::Escape);
  EXPECT_TRUE(Sees("Generic/g_quit_title"));
}

TEST_F(Shop, ACardIsCalledNewOnceAndOnlyIfItIs) {
  constexpr CardId Owned = CardId::NeuPizzaBoy, Twice = CardId::MsiaIban, Once = CardId::SeabieScuba;
  for (const CardId id : {Twice, Owned, Twice, Owned, Once}) Page().AddOverrideDrawId(id);
  Page().GetShopItem(0).DoPurchase();
  Run(6);
  // The two are the first copy of Twice and the single Once. The second Twice and both copies of
  // Owned must not be called new.
  EXPECT_EQ(std::ranges::count(robot::Texts(), "New!"), 2);
}

// Cards are ranked by their first appearance in the pack, and only the last one in that ranking
// can bring books. In the second case that is Other, although the pack ends with Owned. The order
// of the cases matters too: New is new in the first case only, because the record keeps it
// afterwards.
TEST_F(Shop, OnlyTheLastDifferentCardIsJudgedAsADuplicate) {
  constexpr CardId Owned = CardId::NeuPizzaBoy, New = CardId::MsiaIban, Other = CardId::SeabieScuba;
  const struct {
    const char* name;
    std::vector<CardId> cards;
    int books;
  } cases[] = {
      {"new, though it comes twice", {Owned, Owned, Owned, New, New}, 0},
      {"the last card is an earlier one again", {Owned, Other, Owned, Owned, Owned}, 0},
      {"owned before", {New, New, New, New, Owned}, 2},
  };
  Player().AddCard(Owned, 1);
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    const int books = Player().Data().bookNeutral;
    for (const CardId id : c.cards) Page().AddOverrideDrawId(id);
    EXPECT_EQ(BuyAndClose(), c.cards);
    EXPECT_EQ(Player().Data().bookNeutral, books + c.books);
    EXPECT_EQ(Sees("Duplicate - Common"), c.books > 0);
  }
}

TEST_F(Shop, EveryTwentiethPackHoldsALegendaryAlsoBehindForcedCards) {
  for (const int forced : {0, 1, 4}) {
    // 19 packs counted plus the one bought make 20. Adding 19 again in the next round leads to the
    // next twentieth pack.
    Player().AddCardPackProgress(CardPackId::NeighbourhoodNLautNEggyV1, 19);
    // Four forced cards leave a single free place, which must then hold the legendary.
    for (int i = 0; i < forced; ++i) Page().AddOverrideDrawId(CardId::NeuPizzaBoy);
    const std::vector<CardId> cards = BuyAndClose();
    EXPECT_EQ(cards.size(), 5u);
    EXPECT_GE(std::ranges::count(cards, CardRarity::Legendary, RarityOf), 1) << forced;
  }
}

TEST_F(Shop, TheOddsOnTheScreenAreThoseOfTheDraw) {
  constexpr int Draws = 100'000;
  const CardPack& pack = *ShopStock::Instance().offers[0].pack;
  const std::vector<CardId> pool = pack.Pool();
  Press("Shop");
  Press("Odds #1");
  for (const CardRarity minimum : {CardRarity::Common, CardRarity::Rare}) {
    std::map<CardRarity, int> drawn;
    for (int i = 0; i < Draws; ++i)
      ++drawn[RarityOf(CardPackRewardComposer::GetCardByRate(pool, minimum, pack.Rates()))];
    for (const auto& [rarity, count] : drawn) {
      // The tolerance is in percentage points. With 100,000 draws the standard deviation is at
      // most about 0.16 points, so 0.8 is some five deviations and chance hardly fails the test.
      EXPECT_NEAR(100.0 * count / Draws, pack.Chance(rarity, minimum), 0.8);
      EXPECT_TRUE(Sees(Format("{0:0.0}%", pack.Chance(rarity, minimum))));
    }
  }
}

TEST_F(Shop, SaysWhatIsMissingAndTakesNothing) {
  Player().AddToGem(Price() - 1 - Gems());
  Press("Shop");
  EXPECT_TRUE(Sees("Need 1 more"));
  int presses = 0;
  Page().GetShopItem(0).Purchased.Add([&] { ++presses; });
  Page().GetShopItem(0).DoPurchase();
  // Purchased reports the press and not a sale: it is raised even though the gems do not suffice.
  EXPECT_EQ(presses, 1);
  EXPECT_EQ(Gems(), Price() - 1);
  EXPECT_FALSE(Page().IsOpeningPack());
}

TEST_F(Shop, ThreeWatchedClipsADayPayGems) {
  TestVideo& video = TestVideo::Install();
  const int gems = Gems();
  // The search result is used unchecked, so the stock must contain an offer for clips.
  const ShopOffer& offer = *std::ranges::find(ShopStock::Instance().offers, ShopItemType::Ads, &ShopOffer::shopType);
  Press("Shop");
  Press("Watch");
  // A clip left early must not use up one of the three, or the third press in the loop would find
  // none left.
  video.LeaveEarly();
  for (int i = 0; i < 3; ++i) {
    Press("Watch");
    video.WatchToTheEnd();
  }
  Run(0.5f);
  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Gems(), gems + 3 * offer.gemCount);
  Press("Shop");
  EXPECT_TRUE(Sees("Shop/clips_gone"));
  game.MoveClock(24h);
  Run(2);
  EXPECT_TRUE(Sees("*(3 left today)"));
}

// Two packs of three cards can be taken, and the wait for a new one is 12 hours. The five hours
// before the first pack do not count. Two hours after it the second is taken, which must not start
// the wait again: just under ten hours remain, and ten hours later one pack is pending.
TEST_F(Shop, TheFreePacksTimerStartsWithTheFirstOneTakenAndRunsOn) {
  const int cards = Player().TotalCardCount();
  const auto take = [&] {
    Free().AttempGetFreePack();
    Free().AttempGetFreePack();  // A double click.
    for (const CardId id : Popup().AcquiredCards()) {
      EXPECT_EQ(CardFactory::Instance().GetFaction(id), CardFaction::Neighbourhood);
    }
    game.Enter(SceneId::Deck);
  };
  game.MoveClock(5h);
  take();
  game.MoveClock(2h);
  take();
  take();  // None is left.
  EXPECT_EQ(Player().TotalCardCount(), cards + 6);
  Press("Shop");
  EXPECT_TRUE(Sees("9:59:5*"));
  game.MoveClock(10h);
  Run(0.1f);
  EXPECT_EQ(Free().Pending(), 1);
}

TEST_F(Shop, FreePacksComeWhileThePlayerIsAway) {
  const struct {
    std::chrono::hours away;
    bool sleeps;
    int pending;
  } cases[] = {{11h, false, 0}, {13h, false, 1}, {26h, false, 2}, {90h, false, 2}, {13h, true, 1}, {26h, true, 2}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.away.count());
    // Starts the wait at the present moment with nothing pending, so each case counts only what
    // its time away brings.
    Player().SetDateTimeAndValue(DateTimeAndValueEnum::daily_draw, DateTime::Now(), 0);
    game.Enter(SceneId::Deck);
    // Time passes either while the game sleeps or between two runs of it, and both must give the
    // same packs.
    c.sleeps ? game.Sleep(c.away) : game.Restart(SceneId::Deck, c.away);
    Run(0.1f);
    EXPECT_EQ(Free().Pending(), c.pending);
    if (c.pending == 1) {
      // After 13 hours one pack has come and one hour of the next 12 has passed. TimeLeft gives
      // the remaining 11 as a negative value, rounded here because the game has run a little
      // since.
      EXPECT_EQ(std::chrono::round<std::chrono::minutes>(Free().TimeLeft()), -11h);
    }
  }
}

}  // namespace
