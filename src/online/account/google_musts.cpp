#include "online/account/google_musts.h"

#include "engine/scene/node.h"
#include "engine/system/device.h"

void GoogleMusts::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void GoogleMusts::Start() { StartRoutine(LookForServices()); }

Routine GoogleMusts::LookForServices() {
  co_await NextFrame();
  SetFirebaseReady(device::IsOnline());
  InitializationDone.Raise();
  isInitialized = true;
}

void GoogleMusts::NotifyOnInitialized(Callback<> handler) {
  if (isInitialized) return handler();
  InitializationDone.AddOnce(std::move(handler));
}
