#pragma once

#include "scenes/hub/entrances.h"

namespace hub {

Callback<> BuildAccount(Node& scene, Node& profile);
Callback<> BuildInbox(const Doorway& doorway);

}  // namespace hub
