#pragma once

class Node;
class StandardUI;

// A page to read, over the screen.
StandardUI& AddReading(Node& scene, const char* title, const char* text);
