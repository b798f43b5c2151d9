#pragma once

class EndlessGameplay;
class Node;
class StandardUI;

// Asks whether the run shall end. Confirmed, it pays the ideas, shows them and leaves the battle.
StandardUI& BuildPrestigePopup(Node& scene, EndlessGameplay& mode);
