#pragma once

#include "engine/base/colour.h"
#include "engine/scene/component.h"

class Beckon;
class Bump;
class DrawLimit;
class HandController;
class Image;
class Label;

// The ring around the deck that fills until the next draw is free, and the count of free draws.
class DrawLimitUI : public Component {
 public:
  struct Parts {
    Ref<HandController> hand;
    Ref<DrawLimit> limit;
    Ref<Image> fill;
    Ref<Label> count;
    Ref<Bump> pill;
    Ref<Beckon> card;
    Colour some, none;  // Of the count.
  };
  explicit DrawLimitUI(Parts p) : parts(std::move(p)) {}

  void Awake() override;
  void Update(float seconds) override;

 private:
  void OnCountModified();
  void Refresh();

  Parts parts;
};
