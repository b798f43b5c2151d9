#pragma once

class GameplayPVE;
class SheetRoom;
class BattleSheet;
class TapController;
class Node;

// Where the brains are spent: every share level strengthens cards or taps, as the player likes.
BattleSheet& BuildLevelPanel(Node& scene, SheetRoom& room, GameplayPVE& mode, TapController& tap);
