#include "board/drops/card_drop_controller.h"

#include "modes/battle/gameplay_pve.h"
#include "support/whole_game.h"

namespace {

class Drops : public WholeGame {
 protected:
  static constexpr Vec2 Place{700, 400};
  Drops() { game.Enter(SceneId::Endless); }
  static GameplayPVE& Mode() { return *GameplayPVE::Instance(); }
};

TEST_F(Drops, WhoWaitsHearsOnceOfTheLastArrivalAlsoOfReusedItems) {
  CardDropController& drops = *Mode().cardDropController;
  int heard = 0;
  drops.NotifyOnPickupDone([&] { ++heard; });
  EXPECT_EQ(heard, 1);

  for (int round = 1; round <= 2; ++round) {
    Mode().DropGemHere(1, Place);
    Run(0.6f);
    for (const DropType type : {DropType::Card, DropType::BossTicket, DropType::BookZhuangBi})
      drops.DoDrop(Place, type);
    drops.NotifyOnPickupDone([&] { ++heard; });
    Run(0.9f);
    EXPECT_EQ(heard, round) << "only the gem has arrived";
    Run(1);
    EXPECT_EQ(heard, round + 1);
    EXPECT_TRUE(drops.NoDropsLeft());
  }
}

TEST_F(Drops, GemsArePaidOnceWhateverEndsTheirFlight) {
  const struct {
    const char* name;
    std::function<void()> end;
  } cases[] = {
      {"they arrive", [] { Run(2); }},
      {"the scene ends", [&] { game.Enter(SceneId::Endless); }},
      {"the game is closed", [&] { game.Restart(SceneId::Endless); }},
      {"the power is cut", [&] { game.RestartAfterPowerCut(SceneId::Endless); }},
      {"the computer sleeps", [&] { game.Sleep(std::chrono::minutes(1)); }},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    const int before = Player().Data().gem;
    Mode().DropGemHere(20, Place);
    Run(0.3f);
    EXPECT_EQ(Player().Data().gem, before);
    c.end();
    Run(3);
    EXPECT_EQ(Player().Data().gem, before + 20);
    EXPECT_TRUE(Sees(std::to_string(before + 20))) << "the counter follows";
    game.RestartAfterPowerCut(SceneId::Endless);
    EXPECT_EQ(Player().Data().gem, before + 20) << "not again at the next start";
  }
}

}  // namespace
