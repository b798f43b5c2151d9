#pragma once

#include <optional>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

class FloatingText;

// Keeps the texts below its node readable: the newest stands where it belongs, older ones in its way move up. Words
// that are said again at the same place are shown once, and of its numbers only the two newest.
class TextCrowd : public Component {
 public:
  void Update(float seconds) override;

  // What lies above and beside it is kept clear. Texts that begin close below its top make way downwards.
  std::optional<Rect> room;

 private:
  std::vector<FloatingText*> NewestFirst() const;
};
