#pragma once

class EnemyController;
class Node;

// The banner across the board that names a boss.
void BuildBossEntrance(Node& field, EnemyController& enemy);
