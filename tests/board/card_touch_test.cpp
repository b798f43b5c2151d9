#include "board/sides/hand_controller.h"
#include "support/test_battle.h"

namespace {

constexpr Vec2 FreePlate{552, 292};

// Three cards in the hand.
class CardTouch : public testing::Test {
 protected:
  CardTouch() {
    battle.Hand().ForceDraw(3);
    battle.Run(2);
    battle.Hand().CardHoldDone.Add([this](Card&) { ++detailsShown; });
  }

  Card& At(size_t place) { return *battle.Hand().Hand().at(place); }
  void DragToPlate(Card& card) {
    input.PressAt(card.node.WorldPosition());
    battle.Run(0.05f);
    input.MoveTo(FreePlate);
    battle.Run(0.05f);
    ASSERT_TRUE(card.isDragging);
  }

  TestBattle battle;
  Input& input = battle.app.input;
  int detailsShown = 0;
};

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

TEST_F(CardTouch, ADragThatIsCalledOffLeavesTheCardInTheFan) {
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"Escape", [&] { input.PressKey(Key::Escape); }},
      {"the window loses the focus", [&] { input.CancelPresses(); }},
      {"a card is drawn", [&] { battle.Hand().ForceDraw(1); }},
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
