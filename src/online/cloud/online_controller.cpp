#include "online/cloud/online_controller.h"

#include "core/shell/scene_transition_controller.h"

void OnlineController::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  SceneTransitionController::Instance()->OnNewSceneEntered.Add(
      Bind(*this, &OnlineController::SetFullBlockerState, false));
}

Routine OnlineController::WatchConnection() {
  for (;;) {
    const bool isOnline = isReachable();
    if (refOnlineIndicator) refOnlineIndicator->SetShown(isOnline);
    if (refOfflineIndicator) refOfflineIndicator->SetShown(!isOnline);
    co_await Seconds(internetCheckInterval);
  }
}
