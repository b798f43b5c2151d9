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
  // For the text box to keep clear of.
  static constexpr Rect OwnBlanket{202, 90, 380, 630}, BothBlankets{202, 60, 876, 410};

  static EndlessGameplay& Run();
  static PrestigeUI& Prestige();
  static void HoldBoard() { SetBoardFree(false); }
  static void ReleaseBoard() { SetBoardFree(true); }
  // Holds the board, lets the player finish with a popup or a clip, and closes whatever else he has open.
  Routine Interrupt();
  Routine WaveReached(int index);
  Routine OpenDrawerAt(int page, std::optional<int> instruction = {});  // Shows its tab, and has it pressed.

 private:
  static void SetBoardFree(bool isFree);
};
