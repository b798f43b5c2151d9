#pragma once

class Node;
class ProgressionController;

// On top of the screen. Without stages, the health takes the room of the next one's number.
ProgressionController& BuildWaveBar(Node& scene, bool hasStages);
