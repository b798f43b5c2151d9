#pragma once

#include "core/ui/panels_controller.h"

struct DrawerSlot;

// The shop as a page of the hub, and in the drawer of the endless run.
void AddShop(Node& pages, PanelsController& panels, PanelProperties properties);
void BuildShopPage(const DrawerSlot& slot);
