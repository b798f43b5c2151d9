#include <functional>
#include <set>

#include "board/card/card_skill_texts.h"
#include "board/card/card_upgrade_resolver.h"
#include "board/inspection/card_info_panel.h"
#include "board/inspection/character_panel_controller.h"
#include "board/inspection/mini_board_panel.h"
#include "board/inspection/mini_deck_panel.h"
#include "cards/catalogue/aura_reach.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "cards/lists/card_book.h"
#include "cards/lists/popout_card_info_controller.h"
#include "cards/upgrades/card_skill_menu.h"
#include "cards/upgrades/card_upgrade_ui.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/constants/game_constant_data.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/ui/panels_controller.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/widgets/button.h"
#include "meta/collection/card_collection_ui.h"
#include "modes/battle/gameplay_pve.h"
#include "records/ids/card_ids.h"
#include "records/ids/panel_ids.h"
#include "records/ids/scene_ids.h"
#include "robot/script.h"
#include "scenes/hub/entrances.h"
#include "scenes/shops/tab_badge.h"
#include "support/test_battle.h"
#include "support/whole_game.h"

namespace {

constexpr CardId Rare = CardId::FrdChef, Epic = CardId::FrdGrabDriver, Legendary = CardId::FrdHeadmaster,
                 Neutral = CardId::NeuPizzaBoy;

TEST(AuraReach, LightsTheDiscsThatItReaches) {
  using enum AffectDirection;
  const struct {
    const char* name;
    std::vector<AffectDirection> aura, lit, dark;
  } cases[] = {
      {"one neighbour", {Back}, {Back}, {BackEX, Front, Self}},
      {"a farther one comes with the near one", {FrontEX, Down}, {Front, FrontEX, Down}, {DownEX, Back}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    const BuffGig aura{.directions = c.aura, .buffs = {}};
    EXPECT_FALSE(AuraReach::IsShownOnBoard(aura));
    for (const AffectDirection d : c.lit) EXPECT_TRUE(AuraReach::ReachesNeighbour(aura, d)) << ToName(d);
    for (const AffectDirection d : c.dark) EXPECT_FALSE(AuraReach::ReachesNeighbour(aura, d)) << ToName(d);
  }
}

TEST(AuraReach, ShowsWholeLinesOnTheBoardThatBattlesHave) {
  TestBattle battle;
  for (const AffectDirection line : {AffectDirection::Global, AffectDirection::Frontline, AffectDirection::Backline}) {
    SCOPED_TRACE(ToName(line));
    const BuffGig aura{.directions = {line}, .buffs = {{CardBuffType::Attack, 10}}};
    BuffGigHandler handler;
    handler.Init(battle.Own().GetPlate(3), &aura, battle.Own());
    ASSERT_TRUE(AuraReach::IsShownOnBoard(aura));
    for (Plate* plate : battle.Own().ActivePlates()) {
      EXPECT_EQ(AuraReach::ReachesPlate(aura, plate->Id()), std::ranges::count(handler.AffectedPlates(), plate) > 0)
          << "plate " << plate->Id();
    }
  }
}

TEST(CardBook, EveryFactionBeginsAPage) {
  const CardFactory& cards = CardFactory::Instance();
  const auto inFirstFaction = static_cast<int>(cards.FactionData(CardFaction::Neighbourhood).size());
  for (const int perPage : {12, inFirstFaction, inFirstFaction - 1}) {
    SCOPED_TRACE(perPage);
    const std::vector<CardId> book = ArrangeCardBook(perPage);
    ASSERT_EQ(book.size() % static_cast<size_t>(perPage), 0u);
    std::set<CardId> all;
    for (size_t page = 0; page < book.size(); page += static_cast<size_t>(perPage)) {
      ASSERT_NE(book[page], NoCard) << "an empty page";
      for (size_t i = page; i < page + static_cast<size_t>(perPage) && book[i] != NoCard; ++i) {
        EXPECT_EQ(cards.GetFaction(book[i]), cards.GetFaction(book[page]));
        EXPECT_TRUE(all.insert(book[i]).second) << ToName(book[i]) << " stands there twice";
      }
    }
    EXPECT_EQ(all.size(), cards.CardDataPairDict().size());
  }
}

class CardScreens : public WholeGame {
 protected:
  CardScreens() {
    Player().Data().cardsDict = {{Rare, 6}, {Epic, 12}, {Legendary, 4}};
    Player().cardsList = {Rare, Epic, Legendary};
  }
};

TEST_F(CardScreens, ALevelTakesCopiesAndTheBooksOfItsRarity) {
  const struct {
    const char* name;
    CardId card;
    int level, copies;
    int PlayerRuntimeData::*kind;
    int books;
    bool isRaised;
  } cases[] = {
      {"all that it takes", Legendary, 2, 4, &PlayerRuntimeData::bookLegendary, 40, true},
      {"a book too few", Legendary, 2, 4, &PlayerRuntimeData::bookLegendary, 39, false},
      {"a copy too few", Legendary, 2, 3, &PlayerRuntimeData::bookLegendary, 40, false},
      {"books of another kind", Epic, 1, 4, &PlayerRuntimeData::bookLegendary, 400, false},
      {"rare cards take the plain books", Rare, 1, 6, &PlayerRuntimeData::bookNeutral, 80, true},
      {"a neutral that heals more when stacked", Neutral, 14, 168, &PlayerRuntimeData::bookNeutral, 1120, true},
      {"one that cannot heal more than all", Neutral, 15, 1000, &PlayerRuntimeData::bookNeutral, 10000, false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    PlayerRuntimeData& data = Player().Data();
    data.bookNeutral = data.bookEpic = data.bookLegendary = data.bookZhuangBi = 0;
    data.cardsDict[c.card] = c.copies;
    data.*c.kind = c.books;
    Player().SetCardUpgradeLevel(c.card, c.level);
    EXPECT_EQ(CardUpgrading::Raise(c.card), c.isRaised);
    EXPECT_EQ(Player().GetCardLevel(c.card), c.isRaised ? c.level + 1 : c.level);
    EXPECT_EQ(data.*c.kind, c.isRaised ? 0 : c.books);
    EXPECT_EQ(Player().CardOwnCount(c.card), c.copies) << "copies are not spent";
  }
}

TEST_F(CardScreens, TheTabCountsTheCardsThatAreReadyForALevel) {
  Player().Data().cardsDict[Rare] = 1;
  game.Enter(SceneId::Deck);
  const TabBadge& badge = *PanelsController::Instance()->GetThisButton(hub::UpgradesPanel)->Get<TabBadge>();
  const CardUpgrading::Price price = CardUpgrading::PriceOf(Rare);
  Player().AddToBookNeutral(price.books - price.booksOwned);
  EXPECT_EQ(badge.Shown(), 0) << "copies are missing";
  Player().AddCard(Rare, price.copies - price.copiesOwned);
  EXPECT_EQ(badge.Shown(), 1);
  Player().AddCard(CardId::FrdFisherman, 100);
  EXPECT_EQ(badge.Shown(), 1) << "the books are enough for one of the two";
  ASSERT_TRUE(CardUpgrading::Raise(Rare));
  EXPECT_EQ(badge.Shown(), 0);
}

TEST_F(CardScreens, TheUpgradesOpenOnThePageOfACardThatCanBeRaised) {
  const CardId last = CardUpgrading::Cards().back();
  PlayerRuntimeData& data = Player().Data();
  data.cardsDict = {{Rare, 1}, {last, 100}};
  data.bookNeutral = data.bookEpic = data.bookLegendary = data.bookZhuangBi = 100;
  game.Enter(SceneId::Deck);
  Press("Upgrades");
  EXPECT_TRUE(robot::FindReadyControl(ToName(last)));
}

TEST_F(CardScreens, SkillPointsArePlacedAndTakenBackForGems) {
  Player().SetCardUpgradeLevel(Epic, 2);
  Player().Data().gem = 99;
  EXPECT_EQ(CardUpgrading::ResetPrice(Epic), 0) << "nothing to take back";
  for (const int option : {2, 0, 2}) EXPECT_TRUE(CardUpgrading::PlacePoint(Epic, option));
  EXPECT_FALSE(CardUpgrading::PlacePoint(Epic, 1)) << "all three are placed";
  EXPECT_EQ(Player().GetCardUpgradePoints(Epic).GetValue(2), 2);

  EXPECT_FALSE(CardUpgrading::ResetPoints(Epic)) << "a gem too few";
  Player().AddToGem(1);
  EXPECT_TRUE(CardUpgrading::ResetPoints(Epic));
  EXPECT_EQ(Player().Data().gem, 0);
  EXPECT_EQ(CardUpgrading::PointsLeft(Epic), 3);

  Player().SetCardUpgradeLevel(Neutral, 2);
  EXPECT_FALSE(CardUpgrading::PlacePoint(Neutral, 0)) << "it has no skill that a point could help";
}

TEST_F(CardScreens, APointThatOnlyHelpsALaterLevelSaysSo) {
  Player().SetCardUpgradeLevel(Epic, 2);
  game.Enter(SceneId::Deck);
  Press("Upgrades");
  EXPECT_THAT(robot::FindControl("FrdGrabDriver")->names, testing::Contains("+3")) << "left to place";
  Press("FrdGrabDriver");
  Press("Skill points");
  EXPECT_TRUE(Sees("Duration*seconds"));
  EXPECT_TRUE(Sees("Skill charge chance*before card level 4"));
  Player().SetCardUpgradeLevel(Epic, 4);
  Press(Key::Escape);
  Press("Skill points");
  EXPECT_FALSE(Sees("*before card level*"));
}

TEST_F(CardScreens, TheSkillPointsCloseWithTheirPage) {
  game.Enter(SceneId::Deck);
  for (const char* control : {"Upgrades", "FrdGrabDriver"}) Press(control);
  Run(1);
  robot::Play(game, "click close; click Skill points; wait 1");  // While the page is on its way out.
  EXPECT_FALSE(Sees("Choose what to improve"));
}

TEST_F(CardScreens, EverySkillCanBeReadWholeBesideItsPoints) {
  Player().Data().cardsDict[Epic] = 1;
  game.Enter(SceneId::Deck);
  for (const char* control : {"Upgrades", "FrdGrabDriver", "Skill points"}) Press(control);
  Run(0.4f);
  EXPECT_TRUE(Sees(CardSkillTexts::DescribePeriod(Epic) + ": Honks*"));

  CardSkillInfoUI& skill = *app.world.SceneRoot().GetInChildren<CardSkillInfoUI>();
  for (const CardFaction faction : GameConstantData::InGameFactionList) {
    for (const CardId id : CardFactory::Instance().FactionData(faction)) {
      skill.InitWithId(id);
      EXPECT_LE(skill.txtDesc->label->node.size.y, skill.txtDesc->scroll->node.size.y) << ToName(id);
    }
  }
}

TEST_F(CardScreens, TheDetailsLeadToTheUpgradesOfTheirCard) {
  app.scenes.Load(SceneId::Deck);
  Run(0.2f);
  PanelsController& panels = *PanelsController::Instance();
  const auto& upgrades = *panels.GetThisPanel(hub::UpgradesPanel)->Get<CardUpgradeUI>();
  Press("Collection");                                // It may be open below the details.
  const CardId last = CardUpgrading::Cards().back();  // Not on the first page.
  for (const CardId id : {Epic, last}) {
    SCOPED_TRACE(ToName(id));
    Player().AddCard(id, 1);
    PopoutCardInfoController::Instance()->Popout(id);
    Run(0.4f);
    const Vec2 upgrade = robot::Reach("Upgrades");
    app.input.PressAt(upgrade);
    app.Step();
    app.input.ReleaseAt(upgrade);
    Run(0.4f);
    ASSERT_TRUE(panels.CurrentPanel());
    EXPECT_EQ(panels.CurrentPanel()->id, hub::UpgradesPanel);
    EXPECT_EQ(upgrades.Shown(), id);
    EXPECT_FALSE(StandardUIController::Instance()->CloseLatest()) << "something still covers the page";
    int cell = 0;
    while (cell < CardUpgradeUI::CardsPerPage && upgrades.CardAt(cell) != id) ++cell;
    EXPECT_LT(cell, CardUpgradeUI::CardsPerPage) << "it is not on the page";
  }
}

TEST_F(CardScreens, AnUpgradeSaysWhatIsMissing) {
  Player().Data().cardsDict[Epic] = 3;
  Player().Data().bookEpic = 15;
  game.Enter(SceneId::Deck);
  Press("Upgrades");
  Press("FrdGrabDriver");
  EXPECT_TRUE(Sees("You need 1 more copy and 25 more books.*"));
  Player().AddCard(Epic, 1);
  EXPECT_TRUE(Sees("You need 25 more books.*"));
  Player().AddToBookEpic(25);
  Press("Upgrade");
  EXPECT_EQ(Player().GetCardLevel(Epic), 2);
}

TEST_F(CardScreens, TheCollectionHasAllPagesForAPlayerWithoutArtifacts) {
  game.Enter(SceneId::Deck);
  Press("Collection");
  Press("Artifacts");
  const auto& pages = *app.world.SceneRoot().GetInChildren<CardCollectionUI>()->artifactPages;
  EXPECT_FALSE(pages.pageArrows.left->node.IsShown());
  for (size_t page = 1; page < pages.pageCount; ++page) Press("arrow-right"), Run(0.3f);
  EXPECT_TRUE(Sees("Page " + std::to_string(pages.pageCount)));
  EXPECT_FALSE(pages.pageArrows.right->node.IsShown());
}

TEST_F(CardScreens, TheDetailsTurnTheirCardAndSwitchTheirPapers) {
  game.Enter(SceneId::Deck);
  PopoutCardInfoController::Instance()->Popout(CardId::NeuPizzaBoy);
  Run(0.4f);
  EXPECT_TRUE(Sees("Level 2: +*")) << "a card without a skill tells what its levels give, too";
  Press("NeuPizzaBoy");
  Run(0.4f);
  EXPECT_FALSE(Sees("Pizza Boy"));
  PopoutCardInfoController::Instance()->Popout(Rare);
  EXPECT_TRUE(Sees(CardTexts::GetTranslatedName(Rare))) << "the next card lies face up";

  auto& panel = *app.world.SceneRoot().GetInChildren<CardInfoPanel>();
  panel.SwitchToCardSkillPanel();
  EXPECT_TRUE(Sees("Skill") && !Sees("Stats"));
  panel.SwitchToCardStatPanel();
  EXPECT_TRUE(Sees("Stats") && !Sees("Skill"));
}

// The drawer's page over a real run.
class CharacterPage : public CardScreens {
 protected:
  CharacterPage() {
    Player().Data().cardsDict = {{Rare, 1}, {Epic, 1}, {Legendary, 1}, {CardId::NeuPizzaBoy, 1}};
    Player().cardsList = {Rare, Epic, Legendary, CardId::NeuPizzaBoy};
    Player().Data().decksList = {{Legendary, Epic}};
    app.scenes.Load(SceneId::Endless);
    Run(0.2f);
    PanelsController::Instance()->OpenPanel(drawer::CharactersPanel);
    page = PanelsController::Instance()->GetThisPanel(drawer::CharactersPanel);
    Run(0.5f);
  }

  template <class T>
  T& Find() {
    return *page->GetInChildren<T>();
  }

  Ref<Node> page;
};

TEST_F(CharacterPage, TheReserveComesAfterTheDeckOfTheRun) {
  Find<CharacterPanelController>().refReserveButton->Clicked.Raise();
  MiniDeckPanel& reserve = Find<MiniDeckPanel>();
  std::vector<CardId> told;
  for (int cell = 0; cell < 4; ++cell) {
    reserve.ShowCardDetail(cell);
    told.push_back(Find<CardInfoPanel>().CurrentCardId());
  }
  EXPECT_EQ(told, (std::vector{Legendary, Epic, CardId::NeuPizzaBoy, Rare}));
  reserve.ShowCardDetail(4);
  EXPECT_EQ(Find<CardInfoPanel>().CurrentCardId(), Rare) << "an empty place was pressed";
}

TEST_F(CharacterPage, ASecondFormShowsWhatTheLevelsOfTheFirstGiveIt) {
  Player().SetCardUpgradeLevel(CardId::HawaiiPele, 5);
  Find<CardInfoPanel>().LoadCardInfo(CardId::HawaiiPeleTransformed);
  EXPECT_TRUE(Sees("*Level 5"));
  EXPECT_TRUE(Sees("*Raging Ruby's skill also gives*"));
}

TEST_F(CharacterPage, OnlyCardsThatAreDrawnTellWhatStackingDoes) {
  Find<CardInfoPanel>().LoadCardInfo(CardId::NeuPizzaBoy);
  EXPECT_TRUE(Sees("Generic/g_when_stacked"));
  Find<CardInfoPanel>().LoadCardInfo(CardId::EggyPillar);
  EXPECT_FALSE(Sees("Generic/g_when_stacked"));
  EXPECT_TRUE(Sees("*can only be summoned*"));
}

TEST_F(CharacterPage, TheNumbersFollowTheCardUntilItFalls) {
  HandController& hand = *GameplayPVE::Instance()->Parts().hand;
  Plate& plate = hand.PlateController().GetPlate(3);
  MiniBoardPanel& board = Find<MiniBoardPanel>();
  board.ShowCardDetail(plate.RowId(), plate.ColumnId());
  EXPECT_NE(Find<CardInfoPanel>().CurrentCardId(), Epic) << "nobody stands there";

  const auto place = [&](CardId id) {
    hand.CreateCardToBoard({id, plate.RowId(), plate.ColumnId(), 1}, 1, 1, 0);
    Run(2);
  };
  const auto health = [&] { return plate.Target()->Stats().health.MaxValue().ToString(); };
  place(Epic);
  EXPECT_EQ(Find<CardInfoPanel>().CurrentCardId(), Epic) << "the first to arrive is shown unasked";
  board.ShowCardDetail(plate.RowId(), plate.ColumnId());
  EXPECT_TRUE(Sees(health()));
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"a buff of its own", [&] { plate.AddTargetBuff(CardBuffType::Health, 50); }},
      {"one of its whole side", [&] { hand.PlateController().AddGlobalBuff(CardBuffType::Health, 20); }},
      {"a new level", [&] { hand.SetAllShareLevel(7); }}};
  for (const auto& [name, change] : changes) {
    change();
    Run(0.05f);
    EXPECT_TRUE(Sees(health())) << name;
  }
  const std::string last = health();

  plate.Target()->KillThis(true);
  place(Legendary);
  plate.AddTargetBuff(CardBuffType::Health, 70);
  Run(0.05f);
  EXPECT_TRUE(Sees(last)) << "another card stands there now";
}

// A player raises a card for what its details promise.
TEST(CardUpgrades, TheBattleDoesWhatTheDetailsSay) {
  Preferences::Get().DeleteAll();
  TestBattle battle;
  battle.app.world.KeptRoot().AddChild().Add<PlayerDataController>();
  CardUpgradeResolver resolver;
  resolver.Init(battle.Own());
  for (const int level : {1, 4}) {
    SCOPED_TRACE(level);
    Player().SetCardUpgradeLevel(Epic, level);
    const CardInfoStats told = *CardFactory::Instance().GetCardInfoStats(Epic, level);
    const Card& card = battle.PutOwn(Epic, 3);
    const CardGameStats& stats = card.Stats();
    EXPECT_NEAR((stats.health.MaxValue() / stats.health.Value()).ToDouble(), 1 + told.health.bonus, 1e-6);
    EXPECT_NEAR((stats.Attack().MaxValue() / stats.Attack().Value()).ToDouble(), 1 + told.attack.bonus, 1e-6);
    EXPECT_NEAR(stats.damageKit.critChance.CurrentValue(), told.critChance.value, 1e-4);
    EXPECT_NEAR(stats.damageKit.critDamage.CurrentValue(), told.critDamage.value, 1e-4);
    EXPECT_NEAR(stats.attackTime.CurrentValue(), told.attackTime.value, 1e-4);
    EXPECT_EQ(card.MyPassiveLevel(), level == 1 ? 0 : 1);
  }
}

}  // namespace
