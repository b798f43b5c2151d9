#pragma once

#include "core/dialogs/standard_ui.h"

StandardUI& BuildPizzaShop(Node& scene);
