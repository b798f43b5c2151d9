#pragma once

#include "core/ui/text_well.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/text.h"

// On slate.
TextWell& AddTextWell(Node& parent, const parts::BoxFields& fields, const TextStyle& style = parts::Reading());
