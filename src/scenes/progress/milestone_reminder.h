#pragma once

class EndlessGameplay;
class Node;

// The banner about the next world or feature, and the list behind it. Hiding the returned node silences it.
Node& BuildMilestoneReminder(Node& scene, EndlessGameplay& mode);
