#pragma once

#include "tutorials/tutorial_resolver.h"

class EndlessGameplay;
class PrestigeUI;

// A lesson that takes the endless run in hand. Such a run is not saved, and has neither missions nor chests.
class RunLesson : public Tutorial_Resolver {
 public:
  void Init(TutorialManager& owner) override;

 protected:
  static constexpr int DogIndex = 17;  // From this wave on the ad dog runs, too.

  static EndlessGameplay& Run();
  static PrestigeUI& Prestige();
  static Subject Board();
  static Subject Sheet(Node& part);  // Of the drawer, or the levels'.
  static Subject DrawerPage(Node& page);
  static void HoldBoard() { SetBoardFree(false); }
  static void ReleaseBoard() { SetBoardFree(true); }
  // Holds the board, lets the player finish with a popup or a clip, and closes whatever else he has open.
  Routine Interrupt();
  Routine WaveReached(int index);
  Routine OpenDrawerAt(int page, const char* instruction);  // Shows its tab, and has it pressed.

 private:
  static void SetBoardFree(bool isFree);
};
