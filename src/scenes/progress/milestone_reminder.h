#pragma once

class EndlessGameplay;
class Node;

// Tells now and then which world or feature opens next. Pressed, it lists all that are still to come.
Node& BuildMilestoneReminder(Node& scene, EndlessGameplay& mode);
