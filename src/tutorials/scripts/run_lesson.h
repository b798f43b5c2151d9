#pragma once

#include <optional>

#include "tutorials/tutorial_resolver.h"

class EndlessGameplay;
class PrestigeUI;

// A lesson that takes the endless run in hand. Such a run is not saved, and has neither missions nor chests.
class RunLesson : public Tutorial_Resolver {
 public:
  void Init(TutorialManager& owner) override;

 protected:
  static EndlessGameplay& Run();
  static PrestigeUI& Prestige();
  static void HoldBoard() { SetBoardFree(false); }
  static void ReleaseBoard() { SetBoardFree(true); }
  static void Interrupt();  // Holds the board, and closes the level page and whatever else the player has open.
  Routine WaveReached(int index);
  Routine OpenDrawerAt(int page, std::optional<int> instruction = {});  // Shows its tab, and has it pressed.

 private:
  static void SetBoardFree(bool isFree);
};
