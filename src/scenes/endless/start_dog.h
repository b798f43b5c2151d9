#pragma once

class EndlessGameplay;
class Node;

// Runs onto the empty board and waits to be pressed: then the picnic begins.
void BuildStartDog(Node& field, EndlessGameplay& mode);
