#pragma once

class Node;

// Every control in every state, the cards and the colours.
void BuildPartsPage(Node& root);
