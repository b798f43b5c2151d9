#include "board/card/card_touch.h"

#include "board/plates/plate_indicator.h"
#include "board/sides/drag_pointer.h"
#include "board/sides/hand_controller.h"
#include "core/animated/motion.h"
#include "core/texts/wx_localization.h"
#include "looks/floating_text.h"
#include "records/ids/card_ids.h"
#include "support/test_battle.h"

namespace {

constexpr Vec2 FreePlate{552, 292};

template <class T>
std::vector<T*> Shown(Node& root) {
  std::vector<T*> found = root.GetAllInChildren<T>();
  std::erase_if(found, [](const T* component) { return !component->node.IsShown(); });
  return found;
}

// Three cards in the hand.
class CardTouch : public testing::Test {
 protected:
  CardTouch() {
    battle.Hand().ForceDraw(3);
    battle.Run(2);
    battle.Hand().CardHoldDone.Add([this](Card&) { ++detailsShown; });
  }

  Card& At(size_t place) { return *battle.Hand().Hand().at(place); }
  void DragToPlate(Card& card) { DragTo(card, FreePlate); }
  void DragTo(Card& card, Vec2 place) {
    input.PressAt(card.node.WorldPosition());
    battle.Run(0.05f);
    input.MoveTo(place);
    battle.Run(0.05f);
    ASSERT_TRUE(card.isDragging);
  }

  Card& Draw(CardId id) {
    battle.Hand().ForceDraw({id});
    battle.Run(0.5f);
    return *battle.Hand().Hand().back();
  }

  TestBattle battle;
  Input& input = battle.app.input;
  int detailsShown = 0;
};

TEST_F(CardTouch, ASlowDragIsNoHold) {
  const Vec2 start = At(0).node.WorldPosition();
  input.PressAt(start);
  for (int i = 1; i <= 4; ++i) {
    battle.Run(0.15f);
    input.MoveTo(start - Vec2{0, 5.f * static_cast<float>(i)});
  }
  EXPECT_EQ(detailsShown, 0);
}

TEST_F(CardTouch, AHoldMaySlip) {
  const Vec2 start = At(0).node.WorldPosition();
  input.PressAt(start);
  battle.Run(0.1f);
  input.MoveTo(start + Vec2{12, 0});
  battle.Run(0.5f);
  EXPECT_EQ(detailsShown, 1);
}

TEST_F(CardTouch, WhileTheFanMovesACardWaitsForItsDrag) {
  for (const bool isDrawnBefore : {true, false}) {
    SCOPED_TRACE(isDrawnBefore ? "the drag begins in a moving fan" : "a draw calls the card back");
    Card& card = At(0);
    if (isDrawnBefore) battle.Hand().ForceDraw(1);
    battle.Run(0.05f);
    input.PressAt(card.node.WorldPosition());
    battle.Run(0.05f);
    input.MoveTo(FreePlate);
    battle.Run(0.05f);
    if (!isDrawnBefore) battle.Hand().ForceDraw(1);
    battle.Run(0.05f);
    EXPECT_FALSE(card.isDragging);
    battle.Run(0.3f);
    EXPECT_TRUE(card.isDragging);
    input.ReleaseAt(FreePlate);
    battle.Run(0.1f);
    EXPECT_FALSE(battle.Own().GetPlate(3).IsEmpty());
    battle.Run(3);
    battle.Own().GetPlate(3).Target()->KillThis(true);
    battle.Run(1);
  }
}

TEST_F(CardTouch, ACardThatIsPlayedInMidDragIsNotTakenAgain) {
  Card& card = At(0);
  DragTo(card, {640, 560});
  ASSERT_TRUE(battle.Hand().PlayCardToRandomLoc(card, DeployType::Both));
  battle.Run(3);
  card.KillThis(true);
  for (int i = 0; i < 9 && !card.IsCardForm(); ++i) Draw(CardId::FrdNerd);  // Until it is used again.
  ASSERT_TRUE(card.inHand);
  input.MoveTo({600, 500});
  battle.Run(0.1f);
  EXPECT_FALSE(card.isDragging);
}

TEST_F(CardTouch, ACardDoesNotRiseAwayFromUnderThePointer) {
  const Node& touch = At(1).node.GetInChildren<CardTouchHandler>()->node;
  const Vec2 lowerEdge = touch.WorldBox().Centre() + Vec2{0, touch.size.y / 2 - 3};
  input.MoveTo(lowerEdge);
  for (int i = 0; i < 20; ++i) {
    battle.Run(0.02f);
    ASSERT_EQ(&input.TargetsAt(lowerEdge).at(0)->node, &touch);
  }
}

TEST_F(CardTouch, WhatShowsBelowAChosenCardIsItsNeighbour) {
  battle.Hand().ForceDraw(9);
  battle.Run(4);
  const Vec2 chosen = At(5).node.WorldPosition();
  input.ClickAt(chosen - Vec2{40, 0});
  battle.Run(0.5f);
  ASSERT_TRUE(At(5).Animation().IsChosen());
  input.ClickAt(chosen + Vec2{30, 60});
  battle.Run(0.5f);
  EXPECT_TRUE(At(6).Animation().IsChosen());
}

TEST_F(CardTouch, ARightClickShowsTheDetailsButAShortClickNever) {
  const Vec2 place = At(0).node.WorldPosition();
  input.PressAt(place);
  battle.Run(0.05f);
  battle.Hand().ForceDraw(1);  // The hand does not react while it makes room.
  input.ReleaseAt(place);
  battle.Run(1);
  EXPECT_EQ(detailsShown, 0);
  input.RightClickAt(At(0).node.WorldPosition());
  battle.Run(0.05f);
  EXPECT_EQ(detailsShown, 1);
}

TEST_F(CardTouch, AClickThatSlipsStillChoosesTheCard) {
  const Vec2 place = At(0).node.WorldPosition();
  input.PressAt(place);
  input.MoveTo(place + Vec2{12, 8});
  input.ReleaseAt(place + Vec2{12, 8});
  battle.Run(0.5f);
  EXPECT_TRUE(battle.Hand().IsSelectingCard());
}

TEST_F(CardTouch, ADragThatIsCalledOffLeavesTheCardInTheFan) {
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"Escape", [&] { input.PressKey(Key::Escape); }},
      {"the window loses the focus", [&] { input.CancelPresses(); }},
  };
  for (const auto& [name, callOff] : cases) {
    SCOPED_TRACE(name);
    Card& card = At(0);
    DragToPlate(card);
    callOff();
    battle.Run(1);
    EXPECT_EQ(card.node.alpha, 1);
    EXPECT_LT((card.node.position - card.handPosition).Length(), 0.01f);
    input.ReleaseAt(FreePlate);
    battle.Run(1);
    EXPECT_TRUE(battle.Own().IsEmpty());
  }
}

TEST_F(CardTouch, TheArcFollowsTheDragAndEndsWithIt) {
  const DragPointer& pointer = *battle.Hand().node.GetInChildren<DragPointer>();
  const Vec2 pickedUpAt = At(0).node.WorldPosition();
  EXPECT_FALSE(pointer.IsActive());
  for (const bool isDropped : {false, true}) {
    SCOPED_TRACE(isDropped ? "dropped" : "called off");
    DragTo(At(0), {700, 300});
    input.MoveTo(FreePlate);
    battle.Run(0.05f);
    EXPECT_TRUE(pointer.IsActive());
    EXPECT_LT((pointer.Origin() - pickedUpAt).Length(), 0.01f);
    EXPECT_LT((pointer.Target() - FreePlate).Length(), 0.01f);
    if (!isDropped) input.PressKey(Key::Escape);
    input.ReleaseAt(FreePlate);
    battle.Run(0.5f);
    EXPECT_FALSE(pointer.IsActive());
  }
}

TEST_F(CardTouch, TheShadowStandsOnAnyPlateButPromisesAnAuraOnlyOnOwnOnes) {
  const auto& cards = CardFactory::Instance().CardDataPairDict();
  const auto withAura = std::ranges::find_if(cards, [](const auto& card) { return !card.stats.buff.buffs.empty(); });
  const Node& shadow = *battle.battle->field.FindChild("shadow card");
  DragTo(Draw(withAura->key), {640, 560});
  // The two plates have the same id.
  for (const Plate* plate : {&battle.Own().GetPlate(2), &battle.Enemies().GetPlate(2)}) {
    input.MoveTo(plate->Position());
    battle.Run(0.05f);
    EXPECT_TRUE(shadow.IsShown());
    EXPECT_LT((shadow.WorldPosition() - plate->Position()).Length(), 0.01f);
    EXPECT_EQ(Shown<ShadowPlateBuff>(battle.battle->field).empty(), &plate->PlateController() == &battle.Enemies());
  }
  input.MoveTo({640, 560});
  battle.Run(0.05f);
  EXPECT_FALSE(shadow.IsShown());
}

TEST_F(CardTouch, ADropFindsItsPlateOrGoesBackAndSaysWhy) {
  using enum CardId;
  constexpr Vec2 Chefs{296, 396}, Enemies{728, 292}, BesideThePlates{300, 520}, OffTheBoard{100, 400};
  battle.PutOwn(FrdChef, 4);
  battle.Run(3);  // Until the texts of his aura are gone.
  const struct {
    const char* name;
    CardId card;
    Vec2 place;
    bool isPlayed;
    std::string notice{};
  } cases[] = {
      {"a friend on a second plate", FrdChef, FreePlate, false, "FriendIsOnBoard"},
      {"on another card", FrdNerd, Chefs, false, "CannotPlaceOnDifferentCardText"},
      {"on an enemy plate, without its like", FrdNerd, Enemies, false, "NoSameCardOnBoardText"},
      {"off the board", FrdChef, OffTheBoard, false},
      {"on an enemy plate: to its like", FrdChef, Enemies, true},
      {"beside the plates: to its like", FrdChef, BesideThePlates, true},
      {"on the head of its like, above the plate behind", FrdChef, Chefs - Vec2{0, 81}, true},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Card& card = Draw(c.card);
    DragTo(card, c.place);
    input.ReleaseAt(c.place);
    battle.Run(0.2f);
    EXPECT_EQ(card.inHand, !c.isPlayed);
    EXPECT_EQ((card.node.position - card.handPosition).Length() < 0.01f, !c.isPlayed);
    const auto texts = Shown<FloatingText>(battle.battle->field);
    EXPECT_EQ(texts.empty() ? "" : texts.front()->Text(),
              c.notice.empty() ? "" : WxLocalization::GetValue("FloatingText/" + c.notice));
    battle.Run(3);
    EXPECT_EQ(battle.Own().GetOccupiedPlates().size(), 1);
  }
}

TEST_F(CardTouch, ANeutralDroppedBesideItsLikeFindsItWhileThatIsLanding) {
  Card& card = Draw(CardId::NeuPizzaBoy);
  const Card* like = battle.Hand().CreateCardToBoard({CardId::NeuPizzaBoy, 1, 1}, 1, 1, 0);
  constexpr Vec2 BetweenPlates{300, 520};
  DragTo(card, BetweenPlates);
  input.ReleaseAt(BetweenPlates);
  battle.Run(0.05f);
  EXPECT_FALSE(like->IsReady());
  EXPECT_FALSE(card.inHand);
}

TEST_F(CardTouch, ExactlyThePlatesThatTakeTheCardAreMarked) {
  using enum CardId;
  const struct {
    const char* name;
    CardId card, served;
    float waited;  // Since he was served: a moment later he is still landing.
    size_t marks;
  } cases[] = {
      {"a friend whose copy is landing", FrdChef, FrdChef, 0.1f, 0},
      {"a friend onto his copy", FrdChef, FrdChef, 3, 1},
      {"a friend beside another", FrdNerd, FrdChef, 3, 7},
      {"a neutral beside or onto its like", NeuPizzaBoy, NeuPizzaBoy, 3, 8},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Card& card = Draw(c.card);
    battle.Hand().CreateCardToBoard({c.served, 1, 1, 1}, 1, 1, 0);
    battle.Run(c.waited);
    input.ClickAt(card.node.WorldPosition());
    battle.Run(0.1f);
    EXPECT_EQ(Shown<Beckon>(battle.battle->field).size(), c.marks);
    EXPECT_EQ(std::ranges::count_if(battle.Own().ActivePlates(),
                                    [&](const Plate* plate) { return battle.Hand().CanPlace(card, *plate); }),
              c.marks);
    EXPECT_EQ(battle.Hand().PlayCardToRandomLoc(card, DeployType::Both), c.marks > 0);
    battle.Run(3);
    for (const Plate* plate : battle.Own().GetOccupiedPlates()) plate->Target()->KillThis(true);
    battle.Run(1);
  }
}

TEST_F(CardTouch, TheDraggedCardIsInFrontAndNoOtherStaysLifted) {
  Card &dragged = At(0), &other = At(2);
  const int otherOrder = other.node.order;
  input.ClickAt(dragged.node.WorldPosition());
  battle.Run(0.3f);
  DragToPlate(dragged);
  EXPECT_GT(dragged.node.order, otherOrder);
  input.PressAt(other.node.WorldPosition(), 1);
  input.ReleaseAt(other.node.WorldPosition(), 1);
  input.ReleaseAt({640, 20});
  battle.Run(1);
  EXPECT_EQ(other.node.order, otherOrder);
}

}  // namespace
