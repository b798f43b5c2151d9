#pragma once

#include "scenes/hub/entrances.h"

namespace hub {

Callback<> BuildAccount(Node& scene);
Callback<> BuildInbox(const Doorway& doorway);

}  // namespace hub
