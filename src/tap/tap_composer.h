#pragma once

#include "records/number/number.h"

namespace TapComposer {

Number GetTapDamage(int level);

}  // namespace TapComposer
