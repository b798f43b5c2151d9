#pragma once

#include "engine/base/colour.h"
#include "engine/scene/component.h"

class Beckon;
class Bump;
class DrawLimit;
class HandController;
class Image;
class Label;

// The rings around the deck, and the count of free draws. The first ring fills until a draw is free; the second lies
// over it and fills until there is one more.
class DrawLimitUI : public Component {
 public:
  struct Parts {
    Ref<HandController> hand;
    Ref<DrawLimit> limit;
    Ref<Image> countFillLv1, countFillLv2;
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
