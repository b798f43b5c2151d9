#pragma once

class Node;

// The days of the login cycle, for the hub and the run. A fight against the clock is not interrupted: the day waits.
void AddLoginDialog(Node& scene);
