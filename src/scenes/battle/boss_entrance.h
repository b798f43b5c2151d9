#pragma once

class EndlessGameplay;
class Node;

// Announces the leader of a boss wave; the ground shakes when he lands.
void BuildBossEntrance(Node& field, EndlessGameplay& mode);
