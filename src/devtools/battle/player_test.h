#pragma once

#include "engine/scene/component.h"
#include "modes/endless/endless_save.h"

class AutoDeploy;
class AutoDraw;
class EndlessGameplay;
class HandController;

namespace devtools {

// Plays the player's side by hand, and gives him gifts. They are real, and saved.
class PlayerTest : public Component {
 public:
  void PushBoardToHand();  // Goes on from `boardData` and `endlessData`, as from a saved run.
  void DamageThis();       // Logs the player's record, without his recovery code.
  void DrawFromDeck();
  void DeployRandomly();
  void ToggleAutoDeploy();
  void ToggleAutoDraw();
  void TestRNGsus();
  void TestGiftArtifact();
  void TestGiftCard();
  void TestGiftGem();
  void TestGiftIdea();

  BoardData boardData;
  EndlessGameData endlessData;
  Ref<EndlessGameplay> endless;
  Ref<HandController> hand;
  Ref<AutoDeploy> autoDeployer;
  Ref<AutoDraw> autoDrawer;

 private:
  bool autoDraw = false;
};

}  // namespace devtools
