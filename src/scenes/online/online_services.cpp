#include "scenes/online/online_services.h"

#include "engine/system/device.h"
#include "online/account/google_musts.h"
#include "online/account/player_sync_controller.h"
#include "online/backend/backend_store.h"
#include "online/backend/local_backend.h"
#include "online/backend/local_sign_in.h"
#include "online/cloud/firebase_db.h"
#include "online/cloud/online_controller.h"
#include "online/inbox/inbox_controller.h"
#include "scenes/online/online_parts.h"

void BuildOnlineServices(Node& node) {
  const auto store = std::make_shared<BackendStore>(device::DataFolder() / "backend.sqlite");
  node.Add<GoogleMusts>(std::make_shared<LocalSignIn>(store));
  node.Add<FirebaseDB>(std::make_shared<LocalBackend>(store));
  node.Add<PlayerSyncController>();
  node.Add<InboxController>();
  node.Add<OnlineController>([store] { return store->CanOpen(); }).refFullBlocker = online::Blocker(node);
}
