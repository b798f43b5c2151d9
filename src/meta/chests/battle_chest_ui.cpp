/*
 * Shows the chests and runs the dialog in which one that is not full can be exchanged for a
 * watched clip. The controller's events refresh the tiles while the page is shown, and the dialog
 * with them. A press stores its slot, which the dialog's buttons then use. Because waves and clips
 * go on meanwhile, each step asks the controller again whether the chest is full or may still be
 * rerolled.
 */
#include "meta/chests/battle_chest_ui.h"

#include "board/effects/gameplay_effects.h"
#include "core/dialogs/click_guard.h"
#include "core/dialogs/standard_ui.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "meta/chests/battle_chest_controller.h"
#include "meta/chests/battle_chest_data.h"
#include "meta/chests/battle_chest_item.h"
#include "records/ids/endless_constants.h"

namespace {

constexpr BattleChestId WorstAfterReroll = BattleChestId::Rare;

BattleChestController& Chests() { return *BattleChestController::Instance(); }

// Waves go on behind the dialog, and behind a clip: a chest that has been filled meanwhile stays as it is.
bool CanReroll(int slot) { return !Chests().IsFull(slot) && Chests().Chest(slot).HasRerollLeft(); }

}  // namespace

void BattleChestUI::Init() {
  // OnShown comes here each time the page appears, and a second pass would subscribe every handler
  // twice.
  if (std::exchange(initialized, true)) return;
  Chests().RuntimeValueChanged.Add(Bind(*this, &BattleChestUI::OnRuntimeValueChanged));
  Player().RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &BattleChestUI::OnIndexChanged));
  AdMobManager::Instance()->AdsLoadStateChanged.Add(Bind(*this, &BattleChestUI::ShowRerollOffer));
}

void BattleChestUI::OnShown() {
  Init();
  // Changes of value are ignored while the page is hidden, so both texts and tiles are brought up
  // to date here.
  OnIndexChanged();
  UpdateView();
}

void BattleChestUI::OnRuntimeValueChanged() {
  if (node.IsShown()) UpdateView();
}

void BattleChestUI::UpdateView() {
  for (size_t slot = 0; slot < chestItemList.size(); ++slot) {
    const BattleChestRuntime& chest = Chests().Runtimes().at(slot);
    BattleChestItem& item = *chestItemList[slot];
    if (item.IsDiffVisual(chest.id)) item.InitVisual(chest.id);
    item.SetState(chest.isActive);
    if (chest.isActive) {
      item.SetProgress(chest.index, FindBattleChestKind(chest.id)->maxValue);
    } else {
      item.SetTime(chest.timeLeft);
    }
  }
  // The chest in the dialog may have filled or been replaced since it opened.
  if (suiChestRerollPopup->root->IsShown()) ShowRerollOffer();
}

void BattleChestUI::OnIndexChanged() {
  const int stage = EndlessConstants::StageIndex(BattleChestController::MinimumEndlessIndex());
  txtMinimumEndlessStage->SetText(
      Format(WxLocalization::GetValue(stage > 0 ? "Chest/counts_after" : "Chest/all_count"), stage));
}

void BattleChestUI::ClickedThis(int slot) {
  currentHandlingChestIndex = slot;
  if (Chests().IsFull(slot)) return Chests().ClickedThis(slot);
  SetRerollInfo(Chests().Chest(slot));
  suiChestRerollPopup->OnOpened();
}

void BattleChestUI::SetRerollInfo(const BattleChestRuntime& chest) {
  currentRerollBattleChestAnimObject->SetKind(chest.id);
  currentRerollBattleChestAnimObject->GoFull();
  txtRerollChestName->SetText(
      WxLocalization::GetValue(WxLocalization::Generic + FindBattleChestKind(chest.id)->lkName));
  ShowRerollOffer();
}

void BattleChestUI::ShowRerollOffer() {
  const int slot = currentHandlingChestIndex;
  const bool isFull = Chests().IsFull(slot), canReroll = CanReroll(slot);
  const bool hasClip = AdMobManager::Instance()->AdsReady();
  // Checked before the nodes below are switched. If the last wave arrives while the reroll offer
  // is up, a press meant for that offer could otherwise land on what replaces it and open the
  // chest.
  if (isFull && (refRerollObject->IsShown() || refNoClip->IsShown())) {
    SwallowLateClicks(suiChestRerollPopup->root->WorldBox());
  }
  // CanReroll is false for a full chest, so exactly one of these four conditions holds.
  refHasFilled->SetShown(isFull);
  refRerollMax->SetShown(!isFull && !canReroll);
  refRerollObject->SetShown(canReroll && hasClip);
  refNoClip->SetShown(canReroll && !hasClip);
  // Relies on ids that grow with rarity: an Epic chest can come back as Rare, whereas a Rare one
  // cannot get worse.
  const bool mayBeWorse = Chests().Chest(slot).id > WorstAfterReroll;
  txtRerollOffer->SetText(WxLocalization::GetValue(mayBeWorse ? "Chest/reroll_risk" : "Chest/reroll_offer"));
}

void BattleChestUI::OpenThat() {
  suiChestRerollPopup->OnClosed();
  Chests().ClickedThis(currentHandlingChestIndex);
}

void BattleChestUI::RerollThat() {
  AdMobManager& ads = *AdMobManager::Instance();
  if (!CanReroll(currentHandlingChestIndex) || !ads.AdsReady()) return;
  // The slot is bound now, so the result goes to this chest even if another is pressed before the
  // clip ends.
  ads.ShowRewardedAd({}, {}, Bind(*this, &BattleChestUI::OnAdFinished, currentHandlingChestIndex));
}

void BattleChestUI::OnAdFinished(int slot, AdShowResult result) {
  if (result != AdShowResult::Finished || !CanReroll(slot)) return ShowRerollOffer();
  suiChestRerollPopup->OnClosed();
  // Counted on the old chest first, because the reroll copies this number to the new one. A chest
  // at 0 becomes 1 and its successor starts at 1; the other way round, the increase would have to
  // be saved separately.
  ++Chests().Chest(slot).rerolledCount;
  Chests().RerollBattleChestAtIndex(slot, WorstAfterReroll);
  BattleChestItem& item = *chestItemList.at(static_cast<size_t>(slot));
  effects::Show(GameplayEffectType::TimeReducedEffect, item.node.WorldPosition());
  item.OnReroll();
}

void BattleChestUI::UnlockImmediately(int slot) {
  Init();
  BattleChestRuntime& chest = Chests().Chest(slot);
  // Moves the creation back by the whole wait, so the time left is zero or less when the
  // controller next works it out, and that makes the chest active.
  chest.createdTime = DateTime::Now() - std::chrono::seconds(FindBattleChestKind(chest.id)->secondsToActive);
}
