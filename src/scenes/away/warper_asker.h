#pragma once

class ClockWarper;
class Node;

// The dialog in which a plan of the clock warper is chosen, or stopped.
void BuildWarperAsker(Node& scene, ClockWarper& warper);
