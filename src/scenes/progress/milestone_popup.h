#pragma once

class MilestoneController;
class Node;

// Celebrates one milestone after the other, while the fight goes on behind it.
void BuildMilestonePopup(Node& scene, MilestoneController& milestones);
