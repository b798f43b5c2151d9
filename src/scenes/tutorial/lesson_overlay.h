#pragma once

class Node;

// The scene's TutorialManager, with its shade, text box, arrows and story. In a battle it comes after the mode.
void AddTutorial(Node& scene);
