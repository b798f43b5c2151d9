#pragma once

class GameplayPVE;
class LevelInfo;
class Node;
class SheetRoom;

// The sheet with the share level, the three boosts and the numbers of the board.
LevelInfo& BuildLevelPanel(Node& scene, SheetRoom& room, GameplayPVE& mode);
