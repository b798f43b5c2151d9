/*
 * Types a text into a label as time passes. StartFeed stores the text, Update turns the time gone
 * by into letters, and both a finished and a skipped text end in Skip, which shows the whole and
 * reports it once.
 */
#include "tutorials/text_auto_feed.h"

#include <string_view>
#include <utility>

#include "engine/base/utf8.h"
#include "engine/text/label.h"

namespace {

constexpr std::string_view Closing = "</color>";

// Of "<color=#RRGGBB>" or "<color=#RRGGBBAA>"; 0 when the text begins with neither.
size_t OpeningLength(std::string_view text) {
  constexpr size_t Short = 15, Long = 17;
  // The 23 characters asked for, mark and closing together, also keep the look at index 16 below
  // within the text.
  if (text.size() < Short + Closing.size() || !text.starts_with("<color=#")) return 0;
  return text[Short - 1] == '>' ? Short : text[Long - 1] == '>' ? Long : 0;
}

// Ends the lines where the label would: no word begins on one of them and jumps to the next as it grows.
std::string BreakLines(std::string text, const Label& label) {
  const auto heightUntil = [&](size_t end) {
    return Painter::MeasureText(text.substr(0, end), label.style, label.node.size.x).y;
  };
  for (size_t space = text.find(' '); space != text.npos; space = text.find(' ', space + 1)) {
    // If the text grows taller with the next word, that word would wrap, so its space becomes the
    // line break. One character replaces another, and positions stay valid.
    if (heightUntil(text.find_first_of(" \n", space + 1)) > heightUntil(space)) text[space] = '\n';
  }
  return text;
}

}  // namespace

void TextAutoFeed::StartFeed(std::string text, Label& target, Callback<> onDone) {
  content = target.style.wraps ? BreakLines(std::move(text), target) : std::move(text);
  txtTarget = target;
  feedDone = std::move(onDone);
  feeding = true;
  isWithinColorFormat = false;
  currentIndex = 0;
  timer = 0;
  target.SetText({});
  // Must follow the line that sets feeding, without which Skip does nothing. The end of an empty
  // text is thus reported before StartFeed returns.
  if (content.empty()) Skip();
}

void TextAutoFeed::Skip() {
  if (!std::exchange(feeding, false)) return;
  txtTarget->SetText(content);
  // The callback is taken out before it runs, so it may start another feed without having its own
  // callback wiped.
  std::exchange(feedDone, {})();
}

void TextAutoFeed::Update(float seconds) {
  if (!feeding) return;
  timer += seconds;
  if (timer < characterInterval) return;
  // At 0.05 seconds a letter, a frame of 0.12 types two and leaves 0.02 for the next frame.
  for (; timer >= characterInterval && currentIndex < content.size(); timer -= characterInterval) TypeOne();
  if (currentIndex >= content.size()) return Skip();
  txtTarget->SetText(content.substr(0, currentIndex).append(isWithinColorFormat ? Closing : ""));
}

void TextAutoFeed::TypeOne() {
  // Goes first, so that a step ends behind a visible letter. When a mark closes the text, the
  // index ends one past the end, hence the >= in Update.
  PassMarks();
  do {
    ++currentIndex;
  } while (currentIndex < content.size() && ContinuesLetter(content[currentIndex]));
}

void TextAutoFeed::PassMarks() {
  if (content[currentIndex] != '<') return;
  // Within a colour a '<' is taken for the closing mark. Outside, one that opens no colour has
  // length 0 and is typed as a letter.
  const size_t length =
      isWithinColorFormat ? Closing.size() : OpeningLength(std::string_view(content).substr(currentIndex));
  if (length > 0) isWithinColorFormat = !isWithinColorFormat;
  currentIndex += length;
}
