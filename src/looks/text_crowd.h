#pragma once

#include <optional>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

class FloatingText;

// Keeps the texts below its node readable: the newest stands where it belongs, older ones in its way move up, and all
// make way for a critical hit. One place shows two numbers at most and one line of words, the newest.
class TextCrowd : public Component {
 public:
  void Update(float seconds) override;

  std::optional<Rect> room;  // What lies above and beside it is kept clear.

 private:
  std::vector<FloatingText*> WeightiestFirst() const;
};
