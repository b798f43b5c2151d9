#pragma once

#include "engine/scene/component.h"
#include "records/ids/battle_ids.h"
#include "records/stored/date_time.h"

class CanvasGroupMator;
class Image;
class Label;

// Tells for a few seconds what a badge does, and for how long.
class BossBadgeItem : public Component {
 public:
  BossBadgeItem(Image& icon, Label& text, Label& timeLeft, CanvasGroupMator& fade);

  void Awake() override;
  void Init(BossBadgeId badge);
  BossBadgeId Id() const { return id; }
  void SetTimeLeft(TimeSpan left);
  void SetDesc(const std::string& desc);  // And shows it.
  void Leave();

 private:
  BossBadgeId id = BossBadgeId::Undefined;
  Ref<Image> imgIcon;
  Ref<Label> txtDescription, txtTimeLeft;
  Ref<CanvasGroupMator> cgm;
};
