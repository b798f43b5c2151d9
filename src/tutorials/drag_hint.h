#pragma once

#include "engine/scene/node.h"

// Its object, a hand, shows a drag again and again. It keeps out of the way while the player has the button down.
class DragHint : public Component {
 public:
  void Show(Node& from, Node& to);
  void Hide() { node.Hide(); }

  void Update(float seconds) override;

 private:
  Ref<Node> start, end;
  float time = 0;
};
