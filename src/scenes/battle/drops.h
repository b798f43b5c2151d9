#pragma once

class CardDropController;
class Node;

// What flies off when something is won: gems and tickets to the upper right, cards and books home.
CardDropController& BuildDrops(Node& scene);

// The counters that gems and tickets fly to.
void AddDropCounters(Node& scene);
