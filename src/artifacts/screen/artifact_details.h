#pragma once

#include <string>

#include "core/dialogs/standard_ui.h"

class ArtifactEffect;
class ArtifactUI;
class Image;
class Label;
struct ArtifactDetailData;

// Tells what one artifact does, at its level and at the next.
class ArtifactDetails : public StandardUI {
 public:
  void Init(const std::string& icon, const ArtifactEffect& effect, const ArtifactDetailData& detail);
  void SetLevel(int level);
  void OnClosed() override;

  Ref<Label> txtDetailsLabel, txtDetailsValue, txtItemLevel;
  Ref<Image> imgArtifactIcon;

  // --- Only on the artifact screen
  void InitRef(ArtifactUI& screen);
  void SetUpgradeState(bool isOffered);
  void SetUpgradeCost(int ideas, bool isAffordable = true);
  Vec2 IconCenter() const;  // On the canvas.

  Ref<Node> refUpgrade;
  Ref<Label> txtUpgradeCost;

 private:
  Ref<ArtifactUI> ui;
};

std::string PriceText(int price, bool isAffordable);
