#pragma once

#include <string>

#include "engine/scene/component.h"

namespace devtools {

// Writes the words of a text to the log, numbered, once each time the flag is set.
class Test : public Component {
 public:
  void Update(float) override;

  bool bool1 = false;
  std::string string1;
};

}  // namespace devtools
