#pragma once

class Node;
struct DrawerSlot;

// The clock warper: its tile on the prestige page, its dialog, and the time that it shows over the battle.
void BuildClockWarper(Node& place, const DrawerSlot& slot);
