#pragma once

class MilestoneUI;
class Node;

// Both for a block of 928 x 328: all of it, or its upper 100.
MilestoneUI& AddMilestoneBar(Node& block);
MilestoneUI& AddMilestoneStrip(Node& block);
