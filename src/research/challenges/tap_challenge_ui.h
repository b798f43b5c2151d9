#pragma once

#include <vector>

#include "core/dialogs/standard_ui.h"
#include "core/ui/pager.h"
#include "engine/scene/node.h"
#include "online/ads/ad_mob_manager.h"

class Label;
class TapChallengeSelection;
struct SO_CustomWaveData;

// The list of tap challenges: spends a try on one, and offers a clip that shortens the wait for the next.
class TapChallengeUi : public Component {
 public:
  void Awake() override;
  void OnShown() override;

  void UpdateTCSelections();
  void UpdateChallengeCount();
  void PreviousPage() { Turn(-1); }
  void NextPage() { Turn(1); }
  void AttempStartChallenge(const SO_CustomWaveData& data);
  [[nodiscard]] bool StartThisChallenge();  // Spends a try. Without one it offers the clip, or names the wait.
  void WatchAdsReduceTime();                // Offers the clip.
  void WatchAds();

  std::vector<Ref<TapChallengeSelection>> selections;
  Callback<const Pager&, size_t> showPage;
  Ref<StandardUI> adsRoot;
  Ref<Label> adsText;
  Ref<Node> watchAdsOnlyButton, triesRow;  // One takes the place of the other.
  Ref<Node> spsTimer;

 private:
  void Turn(int pages);
  void OnAdFinished(AdShowResult result);

  Pager page;
};
