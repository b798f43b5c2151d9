#pragma once

#include <vector>

#include "online/ads/ad_mob_manager.h"

class BattleChestAnimObject;
class BattleChestItem;
class Label;
class StandardUI;
struct BattleChestRuntime;

// The chests on the prestige page. A full one opens when it is pressed; any other can be changed once, for a clip.
class BattleChestUI : public Component {
 public:
  void Init();  // Once; also for a page that has never been shown.
  void OnShown() override;

  void ClickedThis(int slot);
  // Both of the chest that was pressed last.
  void RerollThat();
  void OpenThat();
  void UnlockImmediately(int slot);  // Within a second.

  void UpdateView();
  void SetRerollInfo(const BattleChestRuntime& chest);

  std::vector<Ref<BattleChestItem>> chestItemList;
  Ref<Label> txtMinimumEndlessStage;
  Ref<StandardUI> suiChestRerollPopup;
  Ref<BattleChestAnimObject> currentRerollBattleChestAnimObject;
  Ref<Label> txtRerollChestName;
  Ref<Label> txtRerollOffer;
  Ref<Node> refRerollObject, refRerollMax, refNoClip, refHasFilled;  // One of them is shown.

 private:
  void OnRuntimeValueChanged();
  void OnIndexChanged();
  void ShowRerollOffer();
  void OnAdFinished(int slot, AdShowResult result);

  int currentHandlingChestIndex = 0;
  bool initialized = false;
};
