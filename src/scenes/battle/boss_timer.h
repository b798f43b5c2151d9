#pragma once

class BossTimerUI;
class Node;

// A stopwatch and a bar below the wave bar.
BossTimerUI& BuildBossTimer(Node& scene);
