#pragma once

class Node;
class PrestigeUI;

// The page's two dialogs: the question whether the run shall end, and the ideas that it has paid.
void BuildPrestigeDialogs(Node& scene, PrestigeUI& page);
