#include "modes/hud/bottom_open_closer.h"

#include "board/card/card.h"
#include "board/sides/hand_controller.h"
#include "modes/battle/gameplay_pve.h"
#include "support/whole_game.h"

namespace {

using DrawerTabs = WholeGame;

TEST_F(DrawerTabs, TheHandRisesAndFallsWithThem) {
  game.Enter(SceneId::Endless);
  Run(3);
  const GameplayPVE& mode = *GameplayPVE::Instance();
  const Card& card = *mode.Parts().hand->Hand().at(0);
  const float raised = card.node.WorldPosition().y;
  Press(Key::Escape);
  Run(0.5f);
  EXPECT_GT(card.node.WorldPosition().y, raised + 5);
  mode.bottomOpenCloser->Toggle();
  Run(0.5f);
  EXPECT_NEAR(card.node.WorldPosition().y, raised, 0.01);
  EXPECT_TRUE(card.inHand);
}

}  // namespace
