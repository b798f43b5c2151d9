#pragma once

#include "engine/scene/node.h"

class Button;
class Image;
class Label;
struct TapChallengeUpgradeData;

// What the chosen node does, what it still needs, and the button that buys it.
class TapChallengeUpgradeDetails : public Component {
 public:
  void Show(const TapChallengeUpgradeData& row);

  Ref<Image> iconImage;
  Ref<Label> title, level, description, additionalInfo, upgradeText, upgradeCostText;
  Ref<Button> upgradeButton;

 private:
  void ShowLocked(const TapChallengeUpgradeData& row);
  void ShowOpen(const TapChallengeUpgradeData& row);
};
