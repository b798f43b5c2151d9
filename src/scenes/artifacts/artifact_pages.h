#pragma once

#include "core/ui/panels_controller.h"

struct DrawerSlot;

namespace hub {
void AddArtifacts(Node& pages, PanelsController& panels, PanelProperties properties);
}

void BuildArtifactPage(const DrawerSlot& slot);
