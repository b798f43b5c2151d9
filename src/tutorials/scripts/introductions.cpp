// What is introduced once, when it first becomes useful.
#include "board/inspection/character_panel_controller.h"
#include "cards/decks/deck_screen.h"
#include "cards/home/home_panel.h"
#include "core/constants/game_constant_data.h"
#include "core/dialogs/popup_queue.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"
#include "meta/chests/battle_chest_ui.h"
#include "meta/prestige/prestige_ui.h"
#include "modes/challenges/bosses/boss_challenge_ui.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/hud/battle_sheet.h"
#include "records/ids/challenge_ids.h"
#include "records/ids/panel_ids.h"
#include "research/challenges/tap_challenge_ui.h"
#include "tutorials/dragger.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/tutorial_resolver.h"

namespace {

constexpr Rect UpperHalf{0, 0, 1280, 480}, LowerHalf{0, 372, 1280, 348};

// What the easiest of all boss fights costs.
int MinReqBossTicket() {
  const SO_CustomWaveData* fight = CustomWaveFactory::Instance().Find(ChallengeId::BC_KerisGor_EZ);
  return fight ? fight->cost : 0;
}

class Introduction : public Tutorial_Resolver {
 protected:
  static HomePanel& Home() { return Page<HomePanel>(hub::HomePanelId); }
  static Subject WholePage(Node& page) { return {page, UpperHalf, DeckScreen::Instance()->header}; }
  static int BestIndex() { return Player().Data().maxEndlessIndex; }

  // After the login reward and a challenge's gifts, which queue up at the end of the scene change, and after any other
  // introduction.
  Routine TakeTurn() {
    co_await Until([] { return !SceneTransitionController::Instance()->IsSwitching(); });
    PopupQueue::Enqueue(*this, Bind(*this, &Introduction::OnTurn));
    co_await Until([this] { return hasTurn; });
    IgnoreBackKey();
    manager->SetPotrait(speaker::MainChar);
  }

  // Between two popups the player could open something else.
  Routine TakeTurnAtHome() {
    co_await TakeTurn();
    Input::Get().CancelPresses();
    StandardUIController::Instance()->CloseAll();
    Tabs().Reveal(Home().node);
  }

  void Finish(TutorialShownLockId lock) {
    Player().SetTutorialShownLock(lock, 1);
    manager->SpeakOf({});
    manager->TextBoxReset();
    IgnoreBackKey(false);
    PopupQueue::Finish(*this);
  }

 private:
  void OnTurn() { hasTurn = true; }

  bool hasTurn = false;
};

class Tutorial_Unlock_BattleChest final : public Introduction {
  Routine Play() override {
    if (Player().IsShownLock(TutorialShownLockId::BattleChestIntro)) co_return;
    PrestigeUI& prestige = Page<PrestigeUI>(drawer::PrestigePanel);
    co_await Opened(prestige);
    co_await TakeTurn();
    prestige.refBattleChestUI->Get<BattleChestUI>()->UnlockImmediately(0);
    manager->TextBoxGoUp();
    co_await Present(prestige.refBattleChestUI, Say("chests"));
    Finish(TutorialShownLockId::BattleChestIntro);
  }
};

class Tutorial_Unlock_BossChallenge final : public Introduction {
  Routine Play() override {
    Home().bossChallengeSign->Hide();
    if (BestIndex() < GameConstantData::BossChallengeMinIndex || Player().Data().bossTicket < MinReqBossTicket())
      co_return;
    co_await TakeTurnAtHome();
    co_await Say("bosses_news");
    Home().bossChallengeSign->Show();
    Ask("bosses_door");
    co_await Highlight(Home().refBossChallengeButton, Raised(Home().bossChallengeUI->UIOpened));
    manager->SpeakOf(WholePage(*Home().bossChallengeUI->root));
    manager->TextBoxGoDown();
    co_await Say("bosses");
    Finish(TutorialShownLockId::BossChallengeIntro);
  }
};

class Tutorial_Unlock_CharacterPanel final : public Introduction {
  Routine Play() override {
    if (Player().IsShownLock(TutorialShownLockId::CharacterPanelIntro)) co_return;
    CharacterPanelController& panel = Page<CharacterPanelController>(drawer::CharactersPanel);
    co_await Opened(panel);
    co_await TakeTurn();
    manager->TextBoxGoUp();
    manager->SpeakOf({panel.node, LowerHalf, panel.node.GetInParents<BattleSheet>()->btnClose->node});
    co_await Say("characters");
    co_await Present(panel.refBoardButton->node, Say("characters_board"));
    manager->SpeakOf({panel.refTopUI, LowerHalf});
    manager->ShowerDownThis(panel.spsPointTopUI.Get());
    co_await Say("characters_pick");
    panel.refReserveButton->Click();
    co_await Present(panel.refReserveButton->node, Say("characters_reserve"));
    Finish(TutorialShownLockId::CharacterPanelIntro);
  }
};

// Without a word: the warper is simply there from now on.
class Tutorial_Unlock_ClockWarper final : public Introduction {
  Routine Play() override {
    if (Player().IsShownLock(TutorialShownLockId::ClockWarperIntro)) co_return;
    Node& warper = *Page<PrestigeUI>(drawer::PrestigePanel).refClockWarper;
    warper.Hide();
    while (BestIndex() < GameConstantData::ClockWarperMinIndex) co_await NextFrame();
    warper.Show();
    Player().SetTutorialShownLock(TutorialShownLockId::ClockWarperIntro, 1);
  }
};

class Tutorial_Unlock_TapChallenge final : public Introduction {
  Routine Play() override {
    if (BestIndex() < GameConstantData::TapChallengeMinIndex || !Home().tapChallengeSign) co_return;
    Button& sign = *Home().tapChallengeSign->GetInChildren<Button>();
    sign.node.Hide();
    co_await TakeTurnAtHome();
    co_await Say("taps_news");
    if (auto* background = World::Get().SceneRoot().GetInChildren<Dragger>()) background->ProDragToLeft();
    ShadeWithoutText();
    co_await Seconds(0.7);
    sign.node.Show();
    manager->TextBoxGoSuperUp();
    Ask("taps_door");
    co_await Highlight(sign.node, Raised(sign.Clicked));
    const Node& list = World::Get().SceneRoot().GetInChildren<TapChallengeUi>()->node;
    manager->SpeakOf(WholePage(*list.GetInParents<StandardUI>()->root));
    manager->TextBoxGoDown();
    co_await Say("taps");
    Finish(TutorialShownLockId::TapChallengeIntro);
  }
};

}  // namespace

namespace lessons {
Tutorial_Resolver& AddBattleChestIntro(Node& node) { return node.Add<Tutorial_Unlock_BattleChest>(); }
Tutorial_Resolver& AddBossChallengeIntro(Node& node) { return node.Add<Tutorial_Unlock_BossChallenge>(); }
Tutorial_Resolver& AddCharacterPanelIntro(Node& node) { return node.Add<Tutorial_Unlock_CharacterPanel>(); }
Tutorial_Resolver& AddClockWarperIntro(Node& node) { return node.Add<Tutorial_Unlock_ClockWarper>(); }
Tutorial_Resolver& AddTapChallengeIntro(Node& node) { return node.Add<Tutorial_Unlock_TapChallenge>(); }
}  // namespace lessons
