#pragma once

#include <string>

#include "engine/text/label.h"

namespace devtools {

// A note on the screen that any code can write while a fault is hunted: TTT::Debug("got here"). It shows in the label
// within its node.
class TTT : public Component {
 public:
  static void Debug(const std::string& log);  // On the one that woke last.

  void Awake() override;

 private:
  static inline Ref<TTT> instance;
  Ref<Label> text;
};

}  // namespace devtools
