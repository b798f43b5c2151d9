// The lessons of the second run. All begin with it, and each waits for its wave.
#include <algorithm>

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_workshop.h"
#include "artifacts/screen/artifact_details.h"
#include "artifacts/screen/artifact_item_ui.h"
#include "artifacts/screen/artifact_ui.h"
#include "artifacts/screen/gain_artifact_popup_ui.h"
#include "data/player.h"
#include "engine/widgets/button.h"
#include "meta/missions/mission_controller.h"
#include "meta/packs/gain_card_pack_popup.h"
#include "meta/shops/shop_item.h"
#include "meta/shops/shop_stock.h"
#include "meta/shops/shop_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/hud/auto_ui.h"
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"
#include "records/ids/panel_ids.h"
#include "tutorials/scripts/run_lesson.h"
#include "tutorials/scripts/scripts.h"

namespace {

// Must not lie behind ArtifactIndex, since the artifact lesson waits for this wave first and for
// that one afterwards.
constexpr int SecondBossIndex = EndlessConstants::GetIndexByStage(10) - 1;
constexpr int ArtifactIndex = EndlessConstants::GetIndexByStage(12);
constexpr int ShopIndex = EndlessConstants::GetIndexByStage(17);

constexpr ArtifactId FirstArtifact = ArtifactId::TapBoostForNewbie;
constexpr int TooManyGems = 500, GemsKept = 200, GemsGiven = 100;

// Talks over the start of the run without holding the board. Progress moves on only after the last
// text, so a player who leaves earlier still has this opening ahead of him.
class Tutorial_Core_4 final : public RunLesson {
  Routine Play() override {
    Tabs().ShowThisButton({drawer::CharactersPanel, drawer::PrestigePanel});
    manager->TextBoxGoDown();
    co_await Say("second_run");
    co_await Highlight(Run().autoUI->Panel(), Say("auto_play"), Arrow::Below);
    manager->TextBoxReset();
    Player().SetTutorialIndex(TutorialProgress::OpeningRead);
  }
};

// The boss who ended the first run falls; then an artifact is crafted and upgraded.
class Tutorial_Core_5_E_A final : public RunLesson {
  static ArtifactUI& Artifacts() { return Page<ArtifactUI>(drawer::ArtifactsPanel); }

  // The board is held twice: briefly for the boss, then from Interrupt until the last line,
  // through crafting and upgrading.
  Routine Play() override {
    Tabs().ShowThisButton({drawer::PrestigePanel});
    co_await MeetBoss();
    co_await WaveReached(ArtifactIndex);
    co_await Interrupt();
    manager->SetPotrait(speaker::Scientist);
    co_await Say("scientist");
    co_await OpenDrawerAt(drawer::ArtifactsPanel, "artifacts_tab");
    co_await Craft();
    co_await Upgrade();
    // Set only when both craft and upgrade are done. Whoever leaves in between keeps the old
    // index, which is why Craft has to cope with an artifact that is already owned.
    Player().SetTutorialIndex(TutorialProgress::ArtifactsDone);
    co_await Say("dismissed");
    manager->SpeakOf({});
    manager->TextBoxReset();
    ReleaseBoard();
  }

  Routine MeetBoss() {
    co_await WaveReached(SecondBossIndex);
    HoldBoard();
    manager->SetPotrait(speaker::KerisGor);
    co_await Seconds(0.5);
    // Stopped before Interrupt, which may wait long for a clip or a popup; that time must not be
    // taken from the fight.
    Run().SetBossTimerActive(false);
    co_await Interrupt();
    manager->SpeakOf(Board());
    co_await Say("boss_again");
    manager->SpeakOf({});
    ReleaseBoard();
    // Asked afresh, because the wave need not be a boss wave: WaveReached also returns when the
    // index is already past it.
    Run().SetBossTimerActive(Run().IsBossWave());
  }

  // Nobody is stuck here for want of ideas.
  static void PayFor(int price) { Player().AddToIdea(std::max(0, price - Player().Data().idea)); }

  Routine Craft() {
    manager->TextBoxGoSuperUp();
    manager->SpeakOf(DrawerPage(Artifacts().node));
    co_await Say("artifacts");
    // Who was cut off here before has spent his ideas on the same artifact.
    if (ArtifactController::Instance()->HasArtifact(FirstArtifact)) {
      ArtifactController::Instance()->RemoveArtifact(FirstArtifact);
    }
    // Only the shortfall is given: at a price of 50, a player with 30 ideas gets 20 and one with
    // 80 gets none.
    PayFor(ArtifactWorkshop::CraftPrice());
    // Has to be set before the player is asked to craft, or the craft could bring another artifact
    // than the one Upgrade looks for.
    Artifacts().AddOverrideArtifactId(FirstArtifact);
    // Holds until the artifact has been talked over, and is lifted at the end of this routine.
    Artifacts().dontAllowReroll = true;
    Ask("craft");
    co_await Highlight(Artifacts().btnCraft->node, Raised(Artifacts().btnCraft->Clicked));
    // The request has been met by the click, so it is ended here, before the wait for the popup.
    manager->EndCurrentRuntimeData();
    co_await Raised(Artifacts().gainArtifactPopup->ConfimedClicked);
    co_await PopupsGone();
    ShadeWithoutText();
    co_await Seconds(0.1);
    co_await Say("crafted");
    Artifacts().dontAllowReroll = false;
  }

  Routine Upgrade() {
    Artifacts().HideCurrentArtifactDetails();
    ArtifactItemUI& item = *Artifacts().GetAritfactItemUI(FirstArtifact);
    Ask("select_artifact");
    // A second click within the frame takes the choice back.
    while (!item.ring->IsShown()) co_await Highlight(item.node, Raised(item.OnSelected));
    // Crafting may have used up the ideas, so the shortfall is worked out again for this price.
    PayFor(ArtifactWorkshop::UpgradePrice(FirstArtifact));
    Ask("upgrade_artifact");
    co_await Highlight(Artifacts().artifactDetails->refUpgrade, Raised(Artifacts().UpgradeClicked), Arrow::Below);
    co_await Seconds(0.8);
    Artifacts().HideCurrentArtifactDetails();
  }
};

// A first pack, with the fisherman in it. This is the last lesson.
class Tutorial_Core_5_E_S final : public RunLesson {
  static ShopUI& Shop() { return Page<ShopUI>(drawer::ShopPanel); }

  Routine Play() override {
    Tabs().ShowThisButton({drawer::PrestigePanel});
    // Progress counts down, so this holds at 1418 and below. At 1419 the tab stays hidden, for the
    // artifact lesson has yet to present it.
    if (Player().Data().tutorialIndex <= TutorialProgress::ArtifactsDone)
      Tabs().ShowThisButton({drawer::ArtifactsPanel});
    // After the wave, a craft in progress is also waited for, because Interrupt would close the
    // drawer over it.
    co_await WaveReached(ShopIndex);
    while (Page<ArtifactUI>(drawer::ArtifactsPanel).isCrafting) co_await NextFrame();
    co_await Interrupt();
    co_await GiveGems();
    co_await BuyPack();
    co_await Say("farewell");
    Finish();
  }

  Routine GiveGems() {
    manager->SetPotrait(speaker::Merchant);
    co_await Say("merchant");
    // A player with 650 gems is first brought down to 200. If the pack costs 350, 150 are missing
    // and he is given 150. With 499 gems nothing is missing, and he gets the least gift of 100.
    if (Player().Data().gem >= TooManyGems) Player().AddToGem(GemsKept - Player().Data().gem);
    const int missing = ShopStock::Instance().offers.at(0).price - Player().Data().gem;  // For the pack of this lesson.
    const Reward gems{.kind = RewardKind::Gem, .count = std::max(GemsGiven, missing)};
    co_await Give(gems, "Tutorial/pocket_money");
    co_await Say("merchant_gems");
    manager->SetPotrait(speaker::MainChar);
  }

  // The board is still held from Interrupt; Finish releases it.
  Routine BuyPack() {
    co_await OpenDrawerAt(drawer::ShopPanel, "to_shop");
    manager->SetPotrait(speaker::Merchant);
    // The pack must stay where the highlight points; scrolling comes back when the purchase is
    // over.
    Shop().SetScrollable(false);
    manager->TextBoxGoSuperUp();
    manager->SpeakOf(DrawerPage(Shop().node));
    co_await Say("shop");
    constexpr CardId Fisherman = CardId::FrdFisherman;
    // Copies he already has are taken away, so that the pack brings the card as a new one: three
    // owned means adding minus three.
    if (Player().CardOwned(Fisherman)) Player().AddCard(Fisherman, -Player().CardOwnCount(Fisherman));
    // Comes before the purchase is asked for, since it decides what the pack will draw.
    Shop().AddOverrideDrawId(Fisherman);
    ShopItem& pack = Shop().GetShopItem(0);
    manager->SpeakOf(Sheet(pack.node));
    Ask("buy_pack");
    co_await Highlight(pack.btnBuy->node, Raised(pack.Purchased), Arrow::Below);
    manager->SpeakOf({});
    manager->EndCurrentRuntimeData();
    co_await Raised(Shop().gainCardPackPopup->UIClosed);
    co_await Seconds(1);  // Doubles bring books, which are shown first.
    co_await PopupsGone();
    Shop().SetScrollable(true);
  }

  // The run may go on for hours from here: it is saved and counts like any other, and the back key works again.
  void Finish() {
    ReleaseBoard();
    Player().SetTutorialIndex(TutorialProgress::EndIndex);
    // With this lock set, a CoreDone trigger holds, which lets the introductions begin.
    Player().SetTutorialShownLock(TutorialShownLockId::CoreDone, 1);
    // From here on, undoes what RunLesson::Init switched off: reminder, saving, mission opener and
    // back key. The battle chest and the clock warper, hidden there too, are not shown again by
    // this method.
    Run().milestoneReminder->Show();
    Tabs().ShowThisButton({drawer::CharactersPanel});
    Run().SetOfflineSavingActive(true);
    if (auto* missions = MissionController::Instance()) missions->Init();
    Run().refDailyMissionOpener->Show();
    IgnoreBackKey(false);
  }
};

}  // namespace

namespace lessons {
// The classes are local to this file, so these functions are the way to them from outside.
Tutorial_Resolver& AddSecondRunOpening(Node& node) { return node.Add<Tutorial_Core_4>(); }
Tutorial_Resolver& AddArtifactLesson(Node& node) { return node.Add<Tutorial_Core_5_E_A>(); }
Tutorial_Resolver& AddShopLesson(Node& node) { return node.Add<Tutorial_Core_5_E_S>(); }
}  // namespace lessons
