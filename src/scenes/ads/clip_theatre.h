#pragma once

class Node;

// The managers of clips, and the screen on which the cast performs them above every scene.
void BuildClipTheatre(Node& node);
