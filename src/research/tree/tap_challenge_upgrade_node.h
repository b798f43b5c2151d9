#pragma once

#include "engine/scene/node.h"
#include "records/ids/research_ids.h"

class Bump;
class Image;
class Label;

// One medal of the research tree: locked, open, affordable or at its maximum.
class TapChallengeUpgradeNode : public Component {
 public:
  void SetUp(TapChallengeUpgradeType type);
  void UpgradeThis();

  void Refresh();
  void CheckAvailability();
  void LockThis() { SetLocked(true); }
  void UnlockThis() { SetLocked(false); }
  // How it stands to the node that is read: it is that one, or that one waits for it.
  void Mark(bool isChosen, bool isNeeded);

  Ref<Image> iconImage;
  Ref<Label> level;
  Ref<Node> lockObj, chosenRing, neededRing;
  Ref<Bump> bump;

 private:
  void SetLocked(bool value);

  TapChallengeUpgradeType currentType = TapChallengeUpgradeType::Null;
};
