/*
 * Puts a note in the label of the TTT that woke last, and drops it if there is none.
 */
#include "devtools/log/ttt.h"

namespace devtools {

void TTT::Awake() {
  instance = *this;
  text = node.GetInChildren<Label>();
}

void TTT::Debug(const std::string& log) {
  if (!instance) return;
  Node& overlay = instance->node;
  // Last among its siblings, so that they do not cover it.
  overlay.MoveToIndex(overlay.Parent()->Children().size() - 1);
  instance->text->SetText(log);
}

}  // namespace devtools
