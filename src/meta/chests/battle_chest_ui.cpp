#include "meta/chests/battle_chest_ui.h"

#include "board/effects/gameplay_effects.h"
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

BattleChestController& Chests() { return *BattleChestController::Instance(); }

}  // namespace

void BattleChestUI::Init() {
  if (std::exchange(initialized, true)) return;
  Chests().RuntimeValueChanged.Add(Bind(*this, &BattleChestUI::OnRuntimeValueChanged));
  Player().RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &BattleChestUI::OnIndexChanged));
  AdMobManager::Instance()->AdsLoadStateChanged.Add(Bind(*this, &BattleChestUI::ShowRerollOffer));
}

void BattleChestUI::OnShown() {
  Init();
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
  const bool hasRerollLeft = Chests().Chest(currentHandlingChestIndex).HasRerollLeft();
  const bool hasClip = AdMobManager::Instance()->AdsReady();
  refRerollMax->SetShown(!hasRerollLeft);
  refRerollObject->SetShown(hasRerollLeft && hasClip);
  refNoClip->SetShown(hasRerollLeft && !hasClip);
}

void BattleChestUI::RerollThat() {
  AdMobManager& ads = *AdMobManager::Instance();
  if (!Chests().Chest(currentHandlingChestIndex).HasRerollLeft() || !ads.AdsReady()) return;
  ads.ShowRewardedAd({}, {}, Bind(*this, &BattleChestUI::OnAdFinished, currentHandlingChestIndex));
}

void BattleChestUI::OnAdFinished(int slot, AdShowResult result) {
  if (result != AdShowResult::Finished) return;
  suiChestRerollPopup->OnClosed();
  ++Chests().Chest(slot).rerolledCount;
  Chests().RerollBattleChestAtIndex(slot, BattleChestId::Rare);
  BattleChestItem& item = *chestItemList.at(static_cast<size_t>(slot));
  effects::Show(GameplayEffectType::TimeReducedEffect, item.node.WorldPosition());
  item.OnReroll();
}

void BattleChestUI::UnlockImmediately(int slot) {
  Init();
  BattleChestRuntime& chest = Chests().Chest(slot);
  chest.createdTime = DateTime::Now() - std::chrono::seconds(FindBattleChestKind(chest.id)->secondsToActive);
}
