#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/node.h"

// The opening story: pictures that come one after the other, then a flash that fades into the first battle.
class Backstory : public Component {
 public:
  // Adds the pictures of one sheet to the parent, in their order.
  using SheetLoader = std::function<void(Node& parent, const std::string& sheet)>;
  explicit Backstory(SheetLoader loader) : loadSheet(std::move(loader)) {}

  void LoadAssets();
  void StartShow();
  void Next();
  void ReadOn();  // As Next, once that is offered.
  void Endgame();

  Ref<Node> refCanvas, panelParent, refNext, refWhiteEverything;
  Ref<Node> refGround;  // Under the pictures, with the buttons.

 private:
  Routine OfferNext();
  Routine FadeOut();

  SheetLoader loadSheet;
  size_t shownCount = 0;
};
