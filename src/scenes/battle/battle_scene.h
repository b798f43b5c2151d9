#pragma once

#include "modes/battle/gameplay_pve.h"
#include "scenes/board/battlefield.h"
#include "scenes/board/slingshot.h"
#include "scenes/parts/words.h"

class SheetRoom;
class TableRow;
class WorldEnvironment;

// In what the kinds of battle differ before their mode has a say.
struct BattleFields {
  GameplayPVE::Settings scene{};
  EnemyController::WaveSettings waves{};
  bool hasStages = false;  // The wave bar counts them; otherwise it shows the boss.
  parts::Words leaveQuestion = "Battle/give_up_question";
  // For a battle that waits for the player's return. While it does, the home button does not ask.
  std::function<bool()> isSaved{};
  bool isOnlyWatched = false;  // No cloth, deck or slingshot, and no home button.
};
// From the members "scene" and "waves" of a mode's table.
BattleFields ReadBattleFields(const TableRow& row);

// What stands before the mode does.
struct BattleGround {
  Node& root;
  WorldEnvironment& environment;
  Battlefield battlefield;
  TapParts taps;
  SheetRoom& sheets;
};
BattleGround BuildBattleGround(Node& root, const BattleFields& fields);
GameplayPVE::Board BoardOf(const BattleGround& ground);
void AddBattleScreen(const BattleGround& ground, GameplayPVE& mode, const BattleFields& fields);

// A battle on the screen, for what a kind of battle adds to it. The mode has the handles of bars and panels.
template <class Mode>
struct BattleScene : BattleGround {
  Mode& mode;
};

// Builds what every battle has: world, board, hand, slingshot, bars, level sheet, auto play, home and settings. The
// mode gets the board, its settings and then `more`. It starts after everything else of the scene, also after what is
// added later.
template <class Mode, class... More>
BattleScene<Mode> BuildBattle(Node& root, const BattleFields& fields, More&&... more) {
  const BattleGround ground = BuildBattleGround(root, fields);
  Mode& mode = root.AddChild("mode").Add<Mode>(BoardOf(ground), fields.scene, std::forward<More>(more)...);
  AddBattleScreen(ground, mode, fields);
  return {ground, mode};
}
