#pragma once

#include "engine/base/event.h"
#include "engine/scene/node.h"
#include "records/ids/reward_ids.h"
#include "records/stored/date_time.h"

class BattleChestUI;
class Image;
class Label;
class Slider;

// A chest in front of the wall of its kind. Its node has an Animator with the chest's clips.
class BattleChestAnimObject : public Component {
 public:
  void SetKind(BattleChestId id);
  void GoCharging() { Go("Blender_Charging"); }
  void GoBlending() { Go("Blender_Blending"); }
  void GoFull() { Go("Blender_Full"); }

  void OnShown() override { Go(currentAnimState); }

  Ref<Image> wall, chest;

 private:
  void Go(const char* state);

  const char* currentAnimState = "Blender_Charging";
};

// The tile of one chest.
class BattleChestItem : public Component {
 public:
  void Init(BattleChestUI& screen, int slot);
  void ClickedThis();
  void OnReroll() { Rerolled.Raise(id); }

  bool IsDiffVisual(BattleChestId kind) const { return kind != chestId; }
  void InitVisual(BattleChestId kind);
  void SetState(bool active);
  void SetProgress(int value, int maxValue);
  void SetTime(TimeSpan timeLeft);

  Event<int> Rerolled;  // With its slot.

  Ref<BattleChestAnimObject> currentBattleChestAnimObject;
  Ref<Label> txtProgress, txtTimeLeft;
  Ref<Slider> sldrProgressBar;
  Ref<Node> refInactiveObjects, refActiveObjects;
  Ref<Node> refCollectable, refNotCollectable;  // Both among the active objects.

 private:
  Ref<BattleChestUI> ui;
  int id = 0;
  BattleChestId chestId = BattleChestId::Undefined;
};
