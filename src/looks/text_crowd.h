#pragma once

#include <vector>

#include "engine/scene/component.h"

class FloatingText;

// Keeps the texts below its node readable: the newest stands where it belongs, older ones in its way move up. Words
// that are said again at the same place are shown once.
class TextCrowd : public Component {
 public:
  void Update(float seconds) override;

 private:
  std::vector<FloatingText*> NewestFirst() const;
};
