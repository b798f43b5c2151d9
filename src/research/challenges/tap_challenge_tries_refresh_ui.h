#pragma once

#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "records/stored/date_time.h"

class Image;
class Label;

// The tries that the player holds, and the time until the next one.
class TapChallengeTriesRefreshUi : public Component {
 public:
  void Start() override;

  Ref<Label> triesText, timeText;
  Ref<Label> captionText;           // Of the time.
  std::vector<Ref<Image>> targets;  // One for each try; a spent one is grey.

 private:
  void Refresh(int tries, TimeSpan timeLeft);
};

std::string WaitText(TimeSpan span);  // "1:05:09" or "04:30", whatever its sign.
