#pragma once

#include "core/ui/standard_ui.h"

StandardUI& BuildPizzaShop(Node& scene);
