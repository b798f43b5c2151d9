#pragma once

#include <string>

#include "engine/base/event.h"
#include "engine/scene/node.h"

class Label;
struct SO_CustomWaveData;

// One place on a page of the list of tap challenges.
class TapChallengeSelection : public Component {
 public:
  void SetUp(const SO_CustomWaveData& data, bool unlock, const std::string& message);
  void HideThis() { node.Hide(); }
  void ClickThis();

  Event<const SO_CustomWaveData&> Chosen;

  Ref<Label> titleText, descriptionText, lockMessage;
  Ref<Node> startButton, lockObject;
  Callback<const SO_CustomWaveData&> showPicture;

 private:
  const SO_CustomWaveData* playable = nullptr;  // None while it is locked.
};
