#include "online/google_musts.h"

#include "engine/device.h"
#include "engine/node.h"

void GoogleMusts::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void GoogleMusts::Start() { StartRoutine(LookForServices()); }

Routine GoogleMusts::LookForServices() {
  co_await NextFrame();
  isReady = device::IsOnline();
  InitializationDone.Raise();
  isInitialized = true;
}

void GoogleMusts::NotifyOnInitialized(Callback<> handler) {
  if (isInitialized) return handler();
  InitializationDone.AddOnce(std::move(handler));
}
