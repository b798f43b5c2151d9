#pragma once

#include "engine/base/callback.h"

namespace hub {
struct Doorway;
}

Callback<> BuildCareerDoor(const hub::Doorway& doorway);
