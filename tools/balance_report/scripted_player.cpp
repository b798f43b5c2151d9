#include "balance_report/scripted_player.h"

#include <algorithm>

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_workshop.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "cards/upgrades/card_upgrading.h"
#include "data/player_data_controller.h"
#include "meta/progress/prestige_ui.h"
#include "meta/shops/shop_item.h"
#include "meta/shops/shop_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/scene_ids.h"
#include "robot/hand.h"
#include "robot/pupil.h"
#include "robot/typical_player.h"

namespace {

constexpr float BossRetrySeconds = 60;
constexpr float PrestigeSeconds = 6;  // Until the hub is there.
constexpr double ShareForCrafts = 0.4;

}  // namespace

ScriptedPlayer::ScriptedPlayer(uint64_t seed, Rules r)
    : game({.seed = seed}),
      rules(std::move(r)),
      hands({rules.secondsPerCard, rules.placesByRole, rules.tapsPerSecond}) {
  robot::SkipLessons();
  robot::SkipLoginRewards(3650);  // Their popup would take his taps.
  if (!rules.deck.empty()) PlayerDataController::Instance()->Data().decksList.at(0) = rules.deck;
  StartRun();
}

void ScriptedPlayer::StartRun() {
  furthestStage = 0;
  game.Enter(SceneId::Endless);
  Mode().Parts().hand->CardTrueKilled.Add([this](Card&, bool) { ++deaths; });
  Mode().Parts().enemy->RepeatWave.Add([this] { ++bossesLeft; });
  meter.Watch(Mode());
  Play(2);  // The first hand is dealt.
  Mode().StartGame();
}

EndlessGameplay& ScriptedPlayer::Mode() const { return static_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }

void ScriptedPlayer::Play(float seconds) {
  for (int frames = static_cast<int>(seconds / FrameSeconds); frames > 0; --frames) {
    game.GetApp().Step();
    meter.Measure(Mode(), FrameSeconds);
    Act();
  }
}

void ScriptedPlayer::Act() {
  hands.Act(Mode(), FrameSeconds);
  if (Mode().LevelBoostAvailable()) SpendBrains();
  ReturnToBoss();
  if (rules.raisesCards) RaiseCards();
  if (IsStuck()) Prestige();
}

void ScriptedPlayer::SpendBrains() {
  for (int turn = 0; turn < 3; ++turn) {
    const size_t type = nextBoost++ % 3;
    if (rules.boosts[type] > 0) return Mode().AddLevelBoost(static_cast<LevelBoostType>(type), rules.boosts[type]);
  }
}

void ScriptedPlayer::ReturnToBoss() {
  secondsAwayFromBoss = Mode().Escape() == BossEscape::GoToBoss ? secondsAwayFromBoss + FrameSeconds : 0;
  if (rules.retriesBosses && secondsAwayFromBoss > BossRetrySeconds) Mode().StopRepeatPreviousWave();
}

void ScriptedPlayer::RaiseCards() {
  for (const CardId id : PlayerDataController::Instance()->cardsList) {
    if (!CardUpgrading::Raise(id)) continue;
    ++cardsRaised;
    while (CardUpgrading::PointsLeft(id) > 0) CardUpgrading::PlacePoint(id, CardUpgrading::PointsLeft(id) % 3);
  }
}

bool ScriptedPlayer::IsStuck() {
  secondsInStage = Mode().StageId() > furthestStage ? 0 : secondsInStage + FrameSeconds;
  furthestStage = std::max(furthestStage, Mode().StageId());
  return rules.patienceSeconds > 0 && secondsInStage > rules.patienceSeconds &&
         Mode().CurrentReward().GetTotalReward() > 0;
}

void ScriptedPlayer::Prestige() {
  ++prestiges;
  secondsInStage = 0;
  BuyPacks();
  game.GetApp().world.SceneRoot().GetInChildren<PrestigeUI>()->Prestige();
  robot::Wait(PrestigeSeconds);
  SpendIdeas();
  if (rules.deck.empty()) robot::ChooseBestDecks();
  StartRun();
}

void ScriptedPlayer::BuyPacks() {
  ShopItem& pack = game.GetApp().world.SceneRoot().GetInChildren<ShopUI>()->GetShopItem(0);
  const int& gems = PlayerDataController::Instance()->Data().gem;
  for (int before = gems + 1; gems < before; pack.DoPurchase()) before = gems;
}

// A share goes into crafts, the rest into the cheapest levels: each of them adds damage.
void ScriptedPlayer::SpendIdeas() {
  using namespace ArtifactWorkshop;
  const int& ideas = PlayerDataController::Instance()->Data().idea;
  ideasForCrafts += static_cast<int>((ideas - ideasForCrafts) * ShareForCrafts);
  for (int price = CraftPrice(); price <= ideasForCrafts && Craft() != ArtifactId::Undefined; price = CraftPrice()) {
    ideasForCrafts -= price;
  }
  while (true) {
    std::vector<ArtifactId> offers = ArtifactController::Instance()->ArtifactsList();
    std::erase_if(offers, [&](ArtifactId id) { return !CanUpgrade(id) || UpgradePrice(id) > ideas - ideasForCrafts; });
    if (offers.empty() || !Upgrade(std::ranges::min(offers, {}, UpgradePrice))) return;
  }
}
