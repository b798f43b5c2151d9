#include "scenes/parts/block.h"

#include <algorithm>

#include "core/animated/motion.h"
#include "core/triggers/control_sounds.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"

namespace parts {

namespace {

constexpr float PressedLip = 2;
constexpr float GreyAlpha = 0.55f;

// Remembers how the content looked while the button could be pressed.
class GreyContent : public Component {
 public:
  void Awake() override {
    button = node.Get<::Button>();
    button->StateChanged.Add(Bind(*this, &GreyContent::Refresh));
    Refresh();
  }

 private:
  void Refresh() {
    const bool isGreyNow = button->LooksDisabled();
    if (std::exchange(isGrey, isGreyNow) == isGreyNow) return;
    if (isGrey) {
      before.clear();
      for (Label* label : button->Content().GetAllInChildren<Label>()) before.emplace_back(label, label->style);
    }
    for (const auto& [label, style] : before) {
      if (!label) continue;
      label->style = style;
      if (isGrey && style.outline) {
        label->style.colour = tint::OnGrey;
        label->style.outline.reset();
      }
    }
    for (Image* image : button->Content().GetAllInChildren<Image>()) image->node.alpha = isGrey ? GreyAlpha : 1;
  }

  Ref<::Button> button;
  std::vector<std::pair<Ref<Label>, TextStyle>> before;
  bool isGrey = false;
};

class Light : public PointerTarget {
 public:
  explicit Light(Node& l) : light(l) {}
  void OnPointerEnter(const PointerEvent&) override { light.Show(); }
  void OnPointerExit(const PointerEvent&) override { light.Hide(); }
  void OnHidden() override { light.Hide(); }

 private:
  Node& light;
};

class Growth : public PointerTarget {
 public:
  explicit Growth(Node& c) : card(c) {}
  void OnPointerEnter(const PointerEvent&) override { isHovered = true; }
  void OnPointerExit(const PointerEvent&) override { isHovered = false; }
  void OnHidden() override {
    isHovered = false;
    Grow(-amount);
  }
  void Update(float seconds) override {
    constexpr float Seconds = 0.08f;
    if (amount != (isHovered ? 1 : 0)) Grow(isHovered ? seconds / Seconds : -seconds / Seconds);
  }

 private:
  void Grow(float by) {
    constexpr float Largest = 1.05f;
    amount = std::clamp(amount + by, 0.f, 1.f);
    const float scale = Lerp(1, Largest, amount);
    card.scale = {scale, scale};
  }

  Node& card;
  bool isHovered = false;
  float amount = 0;
};

}  // namespace

const char* NameOf(Paint colour) {
  switch (colour) {
    case Paint::Leaf:
      return "leaf";
    case Paint::Sun:
      return "sun";
    case Paint::Sky:
      return "sky";
    case Paint::Coral:
      return "coral";
    case Paint::Plum:
      return "plum";
    case Paint::Lilac:
      return "lilac";
  }
  return "";
}

ButtonShape ShapeFor(float height) {
  if (height < 42) return {"ui/button-s", 4, 16};
  if (height < 60) return {"ui/button-m", 5, 20};
  if (height < 100) return {"ui/button-l", 7, 28};
  return {"ui/button-xl", 9, 48};
}

ButtonLook LookOf(const ButtonShape& shape, Paint colour) {
  const std::string name = shape.name;
  const std::string normal = name + "/" + NameOf(colour);
  return {.normal = normal,
          .hovered = normal + "/hover",
          .pressed = normal + "/pressed",
          .disabled = name + "/disabled",
          .pressDepth = shape.lip - PressedLip};
}

Node& AddBox(Node& parent, const Rect& box, const std::string& picture, Colour colour) {
  Node& node = parent.AddChild();
  node.SetBox(box);
  node.Add<Image>(picture).look.tint = colour;
  return node;
}

void SoundWith(::Button& button, AudioId sound) { PlayGenericButtonClickSound(button, sound); }

void DipWith(::Button& button) {
  button.Clicked.Add([&bump = button.node.Add<Bump>()] {
    constexpr float Narrower = 10, Smallest = 0.88f, Seconds = 0.18f;
    bump.Do(std::max(Smallest, 1 - Narrower / bump.node.size.x), Seconds);
  });
}

::Button& Pressable(Node& node, Callback<> onClick, AudioId sound) {
  ::Button& button = node.Add<::Button>();
  DipWith(button);
  button.Clicked.Add(std::move(onClick));
  SoundWith(button, sound);
  return button;
}

void LightWith(Node& tab, Node& face) {
  constexpr float Outline = 3, Brighter = 0.12f;
  const Vec2 size = face.size - Vec2{2 * Outline, Outline};
  Node& light = AddBox(face, BoxAt({Outline, Outline}, size), "ui/round", tint::White.WithAlpha(Brighter));
  light.takesPointer = false;
  light.Hide();
  tab.Add<Light>(light);
}

void GrowWith(Node& touched, Node& card) { touched.Add<Growth>(card); }

void GreyWith(::Button& button) { button.node.Add<GreyContent>(); }

}  // namespace parts
