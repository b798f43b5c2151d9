#pragma once

struct DrawerSlot;

// The drawer's page where a run ends: what it is worth in ideas, and the way to the next milestone.
void BuildPrestigePage(const DrawerSlot& slot);
