#pragma once

class Backstory;
class Node;

// The opening story, hidden and without its pictures until a lesson asks for it.
Backstory& AddStory(Node& parent);
