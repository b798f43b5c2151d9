#pragma once

class GameplayPVE;
class Node;

// On top of the screen: the stage and the next one, its waves, and what is left of the enemies' health.
void BuildWaveBar(Node& scene, GameplayPVE& mode);
