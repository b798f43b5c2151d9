#pragma once

class Node;

// How far the player's best run is on the way to the next milestone, and what that brings. Fills a block of 928 x 328.
void AddMilestoneBar(Node& block);
