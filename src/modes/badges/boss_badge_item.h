#pragma once

#include "engine/scene/component.h"
#include "records/ids/battle_ids.h"

class CanvasGroupMator;
class Image;
class Label;

// Tells for a few seconds what a badge does.
class BossBadgeItem : public Component {
 public:
  BossBadgeItem(Image& icon, Label& text, CanvasGroupMator& fade);

  void Awake() override;
  void Init(BossBadgeId id);
  void SetDesc(const std::string& desc);  // And shows it.

 private:
  void Leave();

  Ref<Image> imgIcon;
  Ref<Label> txtDescription;
  Ref<CanvasGroupMator> cgm;
};
