#pragma once

#include "records/number.h"

namespace TapComposer {

Number GetTapDamage(int level);

}  // namespace TapComposer
