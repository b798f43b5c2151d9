#pragma once

#include <string>

#include "engine/draw/painter.h"
#include "engine/input/input.h"

struct TextInputLook {
  std::string box{}, focused{};
  TextStyle text{};
  float padding = 14;
};

// One line that the player types.
class TextInput : public KeyTarget {
 public:
  explicit TextInput(const TextInputLook& look);

  Event<const std::string&> Changed;
  Event<const std::string&> Submitted;  // By Enter.

  const std::string& Text() const { return text; }
  void SetText(std::string value);
  Ref<Node> hint;         // Shown while there is neither text nor focus.
  size_t maxLength = 60;  // In letters, not bytes.

  void OnClick(const PointerEvent& e) override;
  void OnKey(Key key) override;
  void OnText(std::string_view typed) override;
  void OnFocus(bool value) override;
  void OnHidden() override;
  void Update(float seconds) override;
  void Draw(Painter& painter) override;

 private:
  void Replace(size_t from, size_t to, std::string_view with);
  size_t LetterBefore(size_t at) const;
  size_t LetterAfter(size_t at) const;

  TextInputLook look;
  const Picture* box = nullptr;
  const Picture* focusedBox = nullptr;
  std::string text;
  size_t caret = 0;  // In bytes, always between two letters.
  bool isAllSelected = false;
  bool hasFocus = false;
  float blink = 0;
};
