#pragma once

class Node;

// The days of the login cycle, for every scene in which a day can begin.
void AddLoginDialog(Node& scene);
