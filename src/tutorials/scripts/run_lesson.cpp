/*
 * Strips an endless run down for a lesson and gives the lesson its shared steps: holding and
 * freeing the battlefield, waiting for a wave, and leading the player to a drawer tab. Interrupt
 * leaves the board held, so the lesson that awaits it has to call ReleaseBoard later.
 */
#include "tutorials/scripts/run_lesson.h"

#include "core/dialogs/standard_ui_controller.h"
#include "engine/input/input.h"
#include "engine/widgets/button.h"
#include "meta/prestige/prestige_ui.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/hud/battle_sheet.h"
#include "modes/hud/bottom_open_closer.h"
#include "online/ads/ad_mob_manager.h"
#include "records/ids/panel_ids.h"
#include "tap/tap_controller.h"

void RunLesson::Init(TutorialManager& owner) {
  IgnoreBackKey();
  Run().SetOfflineSavingActive(false);
  for (const Ref<Node>& unknown :
       {Run().refDailyMissionOpener, Run().milestoneReminder, Prestige().refBattleChestUI, Prestige().refClockWarper}) {
    unknown->Hide();
  }
  Tabs().HideAllButton();
  owner.SetPotrait(speaker::MainChar);
  Tutorial_Resolver::Init(owner);
}

// Needs the endless mode: the cast is to a reference, so another kind of gameplay throws
// std::bad_cast.
EndlessGameplay& RunLesson::Run() { return dynamic_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }

PrestigeUI& RunLesson::Prestige() { return Page<PrestigeUI>(drawer::PrestigePanel); }

Subject RunLesson::Board() { return {Run().refBattlefield, {240, 90, 800, 400}}; }

Subject RunLesson::Sheet(Node& part) { return {part, {0, 384, 1280, 336}}; }

Subject RunLesson::DrawerPage(Node& page) {
  Subject subject = Sheet(page);
  subject.onTop = page.GetInParents<BattleSheet>()->btnClose->node;
  return subject;
}

// Freed at index 16, the dog still stays off; from 17 on it follows isFree.
void RunLesson::SetBoardFree(bool isFree) {
  Run().SetActionReady(isFree);
  Run().Parts().tap->SetTapEnable(isFree);
  Run().adsDawg->SetReadyState(isFree && Run().Index() >= DogIndex);  // Under the shade nobody could catch it.
}

Routine RunLesson::Interrupt() {
  HoldBoard();
  const Ref<Node> clip = AdMobManager::Instance()->refBlocker;
  while (clip && clip->IsShown()) co_await NextFrame();
  co_await PopupsGone();
  Input::Get().CancelPresses();  // A card in mid-drag would be dropped under the shade.
  StandardUIController::Instance()->CloseAll();
}

// Returns at once when the wave has already been passed, so a lesson may ask late.
Routine RunLesson::WaveReached(int index) {
  while (Run().Index() < index) co_await NextFrame();
}

Routine RunLesson::OpenDrawerAt(int page, const char* instruction) {
  manager->SpeakOf({});
  ShadeWithoutText();
  Run().bottomOpenCloser->Open();
  co_await Seconds(0.3);
  Tabs().ShowThisButton({page});
  // Not awaited, so the request stands while the highlight waits for the page to open.
  Ask(instruction);
  co_await Highlight(Tabs().GetThisButton(page), Opened(Page<UIPanel>(page)));
}
