#include "engine/widgets/text_input.h"

#include <algorithm>
#include <cmath>

#include "engine/base/utf8.h"
#include "engine/scene/node.h"
#include "engine/text/text_layout.h"

namespace {

constexpr float BlinkSeconds = 0.5f;
constexpr float CaretWidth = 2;

size_t CountLetters(std::string_view text) {
  return text.size() - static_cast<size_t>(std::count_if(text.begin(), text.end(), ContinuesLetter));
}

}  // namespace

TextInput::TextInput(const TextInputLook& l)
    : look(l), box(Pictures::Get().Find(l.box)), focusedBox(Pictures::Get().Find(l.focused)) {}

void TextInput::SetText(std::string value) {
  text = std::move(value);
  caret = text.size();
  Changed.Raise(text);
}

size_t TextInput::LetterBefore(size_t at) const {
  if (at > 0) --at;
  while (at > 0 && ContinuesLetter(text[at])) --at;
  return at;
}

size_t TextInput::LetterAfter(size_t at) const {
  if (at < text.size()) ++at;
  while (at < text.size() && ContinuesLetter(text[at])) ++at;
  return at;
}

void TextInput::Replace(size_t from, size_t to, std::string_view with) {
  if (from == to && with.empty()) return;
  text.replace(from, to - from, with);
  caret = from + with.size();
  blink = 0;
  Changed.Raise(text);
}

void TextInput::OnClick(const PointerEvent&) {
  Input::Get().SetFocus(this);
  caret = text.size();
  isAllSelected = false;
}

// What was pasted may be too long, and have several lines.
void TextInput::OnText(std::string_view typed) {
  size_t letters = isAllSelected ? 0 : CountLetters(text);
  std::string fitting;
  for (const char byte : typed) {
    if (static_cast<unsigned char>(byte) < ' ') continue;
    if (!ContinuesLetter(byte) && ++letters > maxLength) break;
    fitting += byte;
  }
  if (!fitting.empty()) Replace(std::exchange(isAllSelected, false) ? 0 : caret, caret, fitting);
}

void TextInput::OnKey(Key key) {
  blink = 0;
  const bool wasAllSelected = std::exchange(isAllSelected, key == Key::SelectAll);
  if (wasAllSelected && (key == Key::Back || key == Key::Delete)) return Replace(0, text.size(), {});
  switch (key) {
    case Key::Back:
      return Replace(LetterBefore(caret), caret, {});
    case Key::Delete:
      return Replace(caret, LetterAfter(caret), {});
    case Key::Left:
      caret = LetterBefore(caret);
      return;
    case Key::Right:
      caret = LetterAfter(caret);
      return;
    case Key::Home:
      caret = 0;
      return;
    case Key::End:
    case Key::SelectAll:
      caret = text.size();
      return;
    case Key::Escape:
      return Input::Get().SetFocus(nullptr);
    case Key::Enter:
      Input::Get().SetFocus(nullptr);
      return Submitted.Raise(text);
    default:
      isAllSelected = wasAllSelected;  // A letter comes as a key first, and then as the text that replaces all.
      return;
  }
}

void TextInput::OnFocus(bool value) {
  hasFocus = value;
  blink = 0;
}

void TextInput::OnHidden() {
  if (hasFocus) Input::Get().SetFocus(nullptr);
}

void TextInput::Update(float seconds) {
  blink = std::fmod(blink + seconds, 2 * BlinkSeconds);
  if (hint) hint->SetShown(text.empty() && !hasFocus);
}

void TextInput::Draw(Painter& painter) {
  const Vec2 size = node.size;
  const Picture* ground = hasFocus && focusedBox ? focusedBox : box;
  if (ground) painter.DrawBox(*ground, {0, 0, size.x, size.y});
  const Rect inner{look.padding, 0, size.x - 2 * look.padding, size.y};

  // The end that the player types at stays in sight.
  size_t start = 0;
  const auto shownTo = [&](size_t end) { return Verbatim(text.substr(start, end - start)); };
  const auto widthTo = [&](size_t end) { return painter.MeasureText(shownTo(end), look.text, 0).x; };
  while (start < caret && widthTo(caret) > inner.w) start = LetterAfter(start);
  size_t end = text.size();
  while (end > caret && widthTo(end) > inner.w) end = LetterBefore(end);
  const float height = look.text.size * 1.2f, top = (size.y - height) / 2;
  const bool showsSelection = hasFocus && isAllSelected;
  if (showsSelection) painter.FillBox({inner.x, top, widthTo(end), height}, look.text.colour.WithAlpha(0.3f));
  painter.DrawText(shownTo(end), inner, look.text);
  if (!hasFocus || showsSelection || blink >= BlinkSeconds) return;
  painter.FillBox({inner.x + widthTo(caret), top, CaretWidth, height}, look.text.colour);
}
