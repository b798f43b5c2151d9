#pragma once

// All parts that screens are put together from.
#include "scenes/parts/boxes.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/cards.h"
#include "scenes/parts/controls.h"
#include "scenes/parts/marks.h"
#include "scenes/parts/scenery.h"
#include "scenes/parts/text.h"
