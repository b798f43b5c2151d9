/*
 * Declares a boss tile that hands its boss to the page when selected; Init must come before
 * Select.
 */
#pragma once

#include "engine/scene/node.h"
#include "records/ids/challenge_ids.h"

class BossChallengeUI;
class Button;
class CanvasGroupMator;
class Label;

// The tile of one boss.
class ChallengeMainSelection : public Component {
 public:
  void Init(BossChallengeId boss, BossChallengeUI& screen, const std::string& title);
  void SetLockState(bool locked, int unlockStage);
  void SetSelectionState(bool value);
  void Select();

  void Show(float delayTime);
  void Hide();
  void HideDirect();

  Ref<Label> txtTitle, txtUnlockLabel;
  Ref<Button> btnSelect;
  Ref<CanvasGroupMator> cgmRoot;
  // Select reads the lock from this node, so its visibility is more than decoration.
  Ref<Node> refLocked;

 private:
  BossChallengeId id = {};
  Ref<BossChallengeUI> ui;
};
