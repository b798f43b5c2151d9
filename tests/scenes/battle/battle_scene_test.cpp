#include "scenes/battle/battle_scene.h"

#include "board/card/card.h"
#include "cards/decks/deck_composer.h"
#include "core/shell/scene_transition_controller.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "modes/arena/arena_battle.h"
#include "modes/hud/boss_timer_ui.h"
#include "modes/hud/brains_ui.h"
#include "modes/hud/progression_controller.h"
#include "modes/hud/progression_ui.h"
#include "modes/waves/custom_wave.h"
#include "modes/waves/generic_wave_composer.h"
#include "records/ids/card_ids.h"
#include "support/whole_game.h"

namespace {

constexpr int Desert = 6;
constexpr float DuelSeconds = 10;

// A second kind of battle: one boss against the clock, in the desert.
class Duel : public GameplayPVE {
 public:
  Duel(Board parts, Settings scene, bool locksUpgrades)
      : GameplayPVE(std::move(parts), scene), isLocked(locksUpgrades) {}

  void Start() override {
    ShowWorld(GetWorldProgressDataByWorld(Desert));
    Hand().Deck().Init([] { return Deck{CardId::NeuPizzaBoy}; });
    GameplayPVE::Start();
    brainsUI->SetRootActive(false);
    Progression().InitWavePlots(1);
    Progression().SetBoss(CardId::EggyPtah);
    progressionController->SetWaveNumber(1);
    SetBossTime(DuelSeconds);
  }

  void Begin() {
    Enemy().fetchWaveData = [this] {
      const CustomWave wave{.cardPlacements = {{.id = CardId::EggyPtah, .rowId = 1, .colId = 1}}};
      return waveComposer.GenerateWaveData(Desert, wave);
    };
    OnStartGame();
    ShowWorldWithMusic(AudioId::BGM_OrisisLoop);
    Enemy().StartGame();
    SetIsBossWave(true);
    StartBossTimer();
  }

  bool isLost = false;

 private:
  void InitArtifactsUpgrade() override {
    if (!isLocked) GameplayPVE::InitArtifactsUpgrade();
  }
  void InitCardsListUpgrade() override {
    if (!isLocked) GameplayPVE::InitCardsListUpgrade();
  }
  void OnBossTimerEnded() override {
    isLost = true;
    ResetBossTimer();
  }

  const bool isLocked;
};

class SecondBattle : public WholeGame {
 protected:
  Duel& Enter(bool locksUpgrades = false) {
    app.world.ReplaceScene([&](Node& root) { BuildBattle<Duel>(root, {}, locksUpgrades); }, {});
    Run(2);
    return static_cast<Duel&>(*GameplayPVE::Instance());
  }
};

TEST_F(SecondBattle, HasHandBarsWorldAndMusicOfItsOwn) {
  Duel& duel = Enter();
  EXPECT_EQ(duel.Parts().hand->CardsInHandCount(), 6);
  EXPECT_TRUE(duel.Progression().IsSeen()) << "also without stages";
  EXPECT_FALSE(duel.brainsUI->btnOpenLevelInfo->node.IsShown());
  EXPECT_FALSE(duel.bossTimerUI->refTimerVisual->IsShown());

  duel.Begin();
  Run(2);
  EXPECT_EQ(duel.Look().picture, "scenery/desert");
  EXPECT_EQ(duel.Look().music, AudioId::BGM_OrisisLoop);
  EXPECT_TRUE(duel.bossTimerUI->refTimerVisual->IsShown());
  EXPECT_NEAR(duel.bossTimerUI->refTimerVisual->GetInChildren<Slider>()->Value(), 1 - 2 / DuelSeconds, 0.02);
  EXPECT_FLOAT_EQ(duel.Progression().Fill(), 1);
  Card& boss = *duel.GetEnemyPlateController().GetOccupiedPlates().at(0)->Target();
  boss.SetHealthPercent(0.25f);
  Run(0.1f);
  EXPECT_NEAR(duel.Progression().Fill(), 0.25, 1e-5);
  Run(DuelSeconds);
  EXPECT_TRUE(duel.isLost);
}

TEST_F(SecondBattle, ASecondModeIsGoneBeforeItTouchesTheBoard) {
  Duel& duel = Enter();
  duel.node.Build("second",
                  [&](Node& node) { node.Add<ArenaBattle>(duel.Parts(), duel.Scene(), ArenaBattleSettings()); });
  Run(0.1f);
  EXPECT_EQ(GameplayPVE::Instance(), &duel);
  EXPECT_FALSE(duel.Parts().enemy->getEnemyStatsFactor) << "it would ask somebody who is gone";
}

TEST_F(SecondBattle, TheHomeButtonAsksAndTimeEndsNothingAfterThePlayerHasLeft) {
  Duel& duel = Enter();
  duel.Begin();
  Press("house");
  EXPECT_TRUE(duel.suiBackToHome->root->IsShown());
  EXPECT_FALSE(SceneTransitionController::Instance()->IsSwitching());
  duel.StopGameplayPVE();
  Run(DuelSeconds);
  EXPECT_FALSE(duel.isLost);
}

TEST_F(SecondBattle, TheBarCanBeEmptiedByHandAndEndsAtZero) {
  Duel& duel = Enter();
  ProgressionController& progression = *duel.progressionController;
  auto& deductor = duel.node.Add<ProgressionDeductor>();
  progression.RegisterDeductor(deductor);
  int ends = 0;
  progression.CurrentProgressEnded.Add([&] { ++ends; });
  deductor.DeductProgress(Number(1));
  EXPECT_EQ(ends, 0) << "nothing has begun";
  progression.StartNewProgress({.maxValue = Number(10)});
  deductor.DeductProgress(Number(4));
  EXPECT_NEAR(duel.Progression().Fill(), 0.6, 1e-5);
  EXPECT_EQ(ends, 0);
  deductor.DeductProgress(Number(7));
  EXPECT_EQ(duel.Progression().Fill(), 0);
  EXPECT_EQ(ends, 1);
}

// Stands in for artifacts and research.
struct Collections : Referable {
  void GiveArtifacts(GameplayPVE& battle) { battle.SetArtifactBonus(100); }
  void GiveResearch() { ++researched; }
  int researched = 0;
};

TEST_F(SecondBattle, MayRefuseArtifactsAndCardCopiesButTakesResearch) {
  Collections collections;
  GameplayPVE::TakesArtifacts.Add(Bind(collections, &Collections::GiveArtifacts));
  GameplayPVE::TakesResearch.Add(Bind(collections, &Collections::GiveResearch));
  const auto statsOfACard = [this](bool locksUpgrades) {
    HandController& hand = *Enter(locksUpgrades).Parts().hand;
    Card& card = *hand.Hand().front();
    EXPECT_TRUE(hand.PlayCardToRandomLoc(card, DeployType::DeployOnly));
    Run(1);
    Player().AddCard(CardId::FrdChef, 50);  // Won in the middle of the battle.
    return std::pair(card.Stats().Attack().CurrentValue().ToDouble(), card.Stats().health.MaxValue().ToDouble());
  };
  const auto [attack, health] = statsOfACard(true);
  const auto [raisedAttack, raisedHealth] = statsOfACard(false);
  EXPECT_NEAR(raisedAttack / attack, 2, 1e-6);
  EXPECT_NEAR(raisedHealth / health, 1 + Player().BonusHealthByCount() / 100, 1e-6);
  EXPECT_GT(raisedHealth, health);
  EXPECT_EQ(collections.researched, 2);
}

}  // namespace
