// What a player pays and what he gets for it, and a reward and the note that he has had it, reach the disk together. A
// double click pays once, unless the button sells the same again and again.
#include <gtest/gtest.h>

#include "records/ids/card_ids.h"
#include "robot/script.h"
#include "support/whole_game.h"

namespace {

struct Payment {
  const char* name;
  std::string_view scene;
  const char* steps;
};
void PrintTo(const Payment& payment, std::ostream* out) { *out << payment.steps; }

const Payment Payments[] = {
    {"Pack", SceneId::Deck, "press Shop; power-cuts 8 double-click gems #2"},
    {"FreePack", SceneId::Deck, "press Shop; power-cuts 8 double-click Open"},
    {"ShopClip", SceneId::Deck, "press Shop; power-cuts 12 double-click Watch"},
    {"PizzaArtifact", SceneId::Deck, "press Shop; press Visit; power-cuts 3 double-click for sale"},
    {"Chest", SceneId::Endless, "press Prestige; power-cuts 3 double-click Open"},
    {"Mission", SceneId::Deck, "missions 1; press Missions; power-cuts 3 double-click Claim"},
    {"Streak", SceneId::Deck,
     "missions 5; press Missions; press Claim; key Escape; press Claim; key Escape; press Claim; key Escape;"
     "press Claim; key Escape; power-cuts 3 double-click Claim"},
    {"OtherMission", SceneId::Deck, "press Missions; power-cuts 3 double-click Reroll"},
    {"Achievement", SceneId::Deck, "press Missions; press Achievements; power-cuts 3 double-click Claim"},
    {"Login", SceneId::Deck, "power-cuts 3 clock 1d"},
    {"Prestige", SceneId::Endless, "press Prestige; press Prestige; power-cuts 6 double-click Battle/start_anew"},
    {"Craft", SceneId::Deck, "press Artifacts; power-cuts 5 double-click Craft"},
    {"ArtifactLevel", SceneId::Deck, "press Artifacts; press artifact #4; power-cuts 2 press Upgrade"},
    {"Salvage", SceneId::Deck, "press Artifacts; press artifact #15; press gems #2; power-cuts 5 double-click Yes"},
    {"CardLevel", SceneId::Deck, "press Upgrades; press FrdNurse; power-cuts 4 double-click Upgrade"},
    {"Research", SceneId::Deck, "press Taps; press Research; press AddTapDamage; power-cuts 3 press Upgrade"},
    {"BossTicket", SceneId::Deck, "press Bosses; press Keris Gor; press Go #1; power-cuts 3 double-click Choose #1"},
    {"TapMilestone", SceneId::TapChallenge,
     "await Time's up!; press Continue; await Generic/g_challenge_reward; key Escape;"
     "power-cuts 3 double-click Claim"},
    {"DogsGems", SceneId::Endless, "dog Gem; power-cuts 8 double-click Watch"},
    {"DogsTickets", SceneId::Endless, "dog BossTicket; power-cuts 8 double-click Watch"},
};

class PowerCuts : public WholeGame, public testing::WithParamInterface<Payment> {};

TEST_P(PowerCuts, NeverPartAPaymentFromWhatItBuys) {
  robot::BecomeTypicalPlayer(512);
  robot::SaveTypicalRun(301);
  DailyController::disable = false;
  PlayerDataController& player = Player();
  for (const auto add : {&PlayerDataController::AddToGem, &PlayerDataController::AddToIdea,
                         &PlayerDataController::AddToPizzaSlice, &PlayerDataController::AddToStone,
                         &PlayerDataController::AddToBossTicket, &PlayerDataController::AddToBookNeutral}) {
    (void)(player.*add)(1'000'000);
  }
  player.AddCard(CardId::FrdChef, 1000);
  game.Enter(GetParam().scene);
  robot::Play(game, GetParam().steps);
}

INSTANTIATE_TEST_SUITE_P(At, PowerCuts, testing::ValuesIn(Payments),
                         [](const auto& payment) { return std::string(payment.param.name); });

}  // namespace
