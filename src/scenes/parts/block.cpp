#include "scenes/parts/block.h"

#include "core/audio_manager.h"
#include "engine/label.h"
#include "engine/node.h"
#include "engine/sprite.h"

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
    const bool isGreyNow = !button->IsInteractable();
    if (std::exchange(isGrey, isGreyNow) == isGreyNow) return;
    if (isGrey) {
      before.clear();
      for (Label* label : button->Content().GetAllInChildren<Label>()) before.emplace_back(label, label->style);
    }
    for (const auto& [label, style] : before) {
      if (!label) continue;
      label->style = style;
      if (isGrey && style.outline) label->style.colour = tint::OnGrey, label->style.outline.reset();
    }
    for (Image* image : button->Content().GetAllInChildren<Image>()) image->node.alpha = isGrey ? GreyAlpha : 1;
  }

  Ref<::Button> button;
  std::vector<std::pair<Ref<Label>, TextStyle>> before;
  bool isGrey = false;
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
    case Paint::Paper:
      return "paper";
    case Paint::Grey:
      return "grey";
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

Node& AddBox(Node& parent, const Rect& box, const std::string& picture) {
  Node& node = parent.AddChild();
  node.SetBox(box);
  node.Add<Image>(picture);
  return node;
}

void SoundWith(::Button& button, AudioId sound) {
  button.Clicked.Add([sound] { AudioManager::Play(sound); });
}

void GreyWith(::Button& button) { button.node.Add<GreyContent>(); }

}  // namespace parts
