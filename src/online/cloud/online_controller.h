#pragma once

#include <functional>

#include "engine/scene/single.h"

// Whether the backend can be reached, and the blocker that lies over everything while a call must not be disturbed.
class OnlineController : public Component, public Single<OnlineController> {
 public:
  explicit OnlineController(std::function<bool()> reachability) : isReachable(std::move(reachability)) {}

  void Awake() override;
  void Start() override { StartRoutine(WatchConnection()); }

  static bool IsOnline() { return Instance()->isReachable(); }  // At this moment.
  // It comes down by itself with the scene whose screen has raised it.
  void SetFullBlockerState(bool isUp) { refFullBlocker->SetShown(isUp); }

  float internetCheckInterval = 10;
  Ref<Node> refOnlineIndicator, refOfflineIndicator;  // May be absent.
  Ref<Node> refFullBlocker;

 private:
  Routine WatchConnection();

  std::function<bool()> isReachable;
};
