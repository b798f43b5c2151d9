#pragma once

class EndlessGameplay;
class GameplayPVE;
class Node;

// The time that is left to beat a boss. Hidden while none runs.
void BuildBossTimer(Node& scene, GameplayPVE& mode);

// The way out of a boss wave that is too hard, and back to it.
void BuildBossEscape(Node& scene, EndlessGameplay& mode);
