#pragma once

class BossTimerUI;
class Node;

// A stopwatch and a bar beside the wave bar.
BossTimerUI& BuildBossTimer(Node& scene);
