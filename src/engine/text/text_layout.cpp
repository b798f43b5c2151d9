/*
 * Turns marked text into glyphs with positions. LayOutText strips the colour marks with ReadMarks,
 * has LinesOf shape and break each paragraph, lets Squeeze narrow or cut what is too wide, and
 * then walks a pen along each line. Until that last step lengths are shares of the font size, so
 * the box is divided by it first. Each glyph carries the index of its letter in the text without
 * marks, which leads to the letter's colour and to the spaces at which lines break. MeasureText
 * runs the same layout and keeps its results.
 */
#include "engine/text/text_layout.h"

#include <algorithm>
#include <unordered_map>

namespace {

constexpr float NarrowestSqueeze = 0.8f;
constexpr char32_t Ellipsis[] = U"...";
constexpr size_t KeptMeasures = 2000;
constexpr std::string_view BracketMark = "<lt>";  // A "<" that begins no mark.

// The text without its marks.
struct Letters {
  std::u32string text;
  std::vector<std::optional<Colour>> colours;
};

// The next letter of UTF-8 text. What is not well-formed reads as an unknown letter.
char32_t TakeLetter(std::string_view& text) {
  // The text must not be empty. Bytes from 0x80 to 0xC1 and from 0xF5 up can't begin a letter and
  // get length 0. For C3 A9, the lead has length 2 and leaves the value 3, and 3 << 6 | 0x29 is
  // 0xE9.
  const auto lead = static_cast<uint8_t>(text.front());
  const size_t length = lead < 0x80 ? 1 : lead < 0xC2 ? 0 : lead < 0xE0 ? 2 : lead < 0xF0 ? 3 : lead < 0xF5 ? 4 : 0;
  char32_t letter = length == 1 ? lead : lead & (0x7F >> length);
  bool isSound = length > 0 && length <= text.size();
  for (size_t i = 1; isSound && i < length; ++i) {
    const auto next = static_cast<uint8_t>(text[i]);
    isSound = (next & 0xC0) == 0x80;
    letter = letter << 6 | (next & 0x3F);
  }
  // A bad sequence costs one byte, so reading goes on and the letter after it isn't swallowed.
  text.remove_prefix(isSound ? length : 1);
  return isSound ? letter : 0xFFFD;
}

// Reads "<color=#RRGGBB>" or "<color=#RRGGBBAA>" at the start of the text.
std::optional<Colour> TakeColourMark(std::string_view& text) {
  constexpr std::string_view opening = "<color=";
  const size_t end = text.find('>');
  if (!text.starts_with(opening) || end == std::string_view::npos) return {};
  const std::optional<Colour> colour = Colour::Read(text.substr(opening.size(), end - opening.size()));
  // A mark without a readable colour stays in the text and is shown as letters.
  if (colour) text.remove_prefix(end + 1);
  return colour;
}

// Marks nest: open is a stack whose top colours the next letter, and a closing mark returns to the
// colour before. One without an open mark is kept as text. Both members of the result grow
// together, one colour for each letter.
Letters ReadMarks(std::string_view text) {
  constexpr std::string_view closing = "</color>";
  Letters result;
  std::vector<Colour> open;
  while (!text.empty()) {
    if (const auto colour = TakeColourMark(text)) {
      open.push_back(*colour);
    } else if (text.starts_with(closing) && !open.empty()) {
      open.pop_back();
      text.remove_prefix(closing.size());
    } else {
      const bool isBracket = text.starts_with(BracketMark);
      result.text += TakeLetter(text);
      if (isBracket) text.remove_prefix(BracketMark.size() - 1);
      result.colours.push_back(open.empty() ? std::nullopt : std::optional(open.back()));
    }
  }
  return result;
}

using Glyphs = std::vector<ShapedGlyph>;

float WidthOf(const Glyphs& glyphs) {
  float width = 0;
  for (const ShapedGlyph& glyph : glyphs) width += glyph.advance;
  return width;
}

// Breaks the glyphs of one paragraph at its spaces. A word that is too wide keeps a line of its own.
std::vector<Glyphs> BreakLines(const Glyphs& glyphs, std::u32string_view text, float width) {
  std::vector<Glyphs> lines(1);
  float lineWidth = 0;
  for (size_t start = 0, end = 0; start < glyphs.size(); start = end) {
    // The word is measured without the spaces behind it, so these may hang over the edge. With
    // lineWidth at 0 nothing is moved on, or a word too wide would leave an empty line before it.
    float wordWidth = 0;
    while (end < glyphs.size() && text[glyphs[end].letter] != ' ') wordWidth += glyphs[end++].advance;
    if (lineWidth > 0 && lineWidth + wordWidth > width) {
      while (!lines.back().empty() && text[lines.back().back().letter] == ' ') lines.back().pop_back();
      lines.emplace_back();
      lineWidth = 0;
    }
    while (end < glyphs.size() && text[glyphs[end].letter] == ' ') wordWidth += glyphs[end++].advance;
    lines.back().insert(lines.back().end(), glyphs.begin() + static_cast<std::ptrdiff_t>(start),
                        glyphs.begin() + static_cast<std::ptrdiff_t>(end));
    lineWidth += wordWidth;
  }
  return lines;
}

// The same number of lines, of about the same length: a last word that stands alone under a centred text looks lost.
std::vector<Glyphs> BreakEvenly(const Glyphs& glyphs, std::u32string_view text, float width) {
  constexpr float Step = 0.95f;
  std::vector<Glyphs> lines = BreakLines(glyphs, text, width);
  for (float narrower = width * Step; lines.size() > 1 && narrower > width / 2; narrower *= Step) {
    std::vector<Glyphs> tighter = BreakLines(glyphs, text, narrower);
    // The tightest breaking that needs no further line wins. From a width of 10 this tries 9.5,
    // then 9.025, and stops before half the width.
    if (tighter.size() > lines.size()) break;
    lines = std::move(tighter);
  }
  return lines;
}

// Cuts the line so that it ends in "..." within the width.
void Shorten(Glyphs& line, const Typeface& typeface, float width) {
  Glyphs dots = typeface.Shape(Ellipsis);
  const float room = width - WidthOf(dots);
  size_t lastLetter = 0;
  while (!line.empty() && WidthOf(line) > room) {
    lastLetter = line.back().letter;
    line.pop_back();
  }
  // Shape numbered them within the dots themselves, so they would point at the text's first
  // letters.
  for (ShapedGlyph& dot : dots) dot.letter = lastLetter;  // They take its colour.
  line.insert(line.end(), dots.begin(), dots.end());
}

// A width of 0: lines end only where the text says so.
std::vector<Glyphs> LinesOf(std::u32string_view text, const Typeface& typeface, float width, Align align) {
  const auto breakParagraph = align == Align::Centre ? BreakEvenly : BreakLines;
  std::vector<Glyphs> lines;
  // The equals sign lets an empty text, or one that ends in a line break, yield a last empty line.
  for (size_t start = 0; start <= text.size();) {
    const size_t end = std::min(text.find(U'\n', start), text.size());
    Glyphs glyphs = typeface.Shape(text.substr(start, end - start));
    for (ShapedGlyph& glyph : glyphs) glyph.letter += start;
    if (width > 0) {
      for (Glyphs& line : breakParagraph(glyphs, text, width)) lines.push_back(std::move(line));
    } else {
      lines.push_back(std::move(glyphs));
    }
    start = end + 1;
  }
  return lines;
}

// How narrow the lines must be drawn to fit. What would be too narrow is cut.
float Squeeze(std::vector<Glyphs>& lines, const Typeface& typeface, float width) {
  float widest = 0;
  for (const Glyphs& line : lines) widest = std::max(widest, WidthOf(line));
  if (width <= 0 || widest <= width) return 1;
  // With a width of 9 and a widest line of 10, all are drawn at 0.9. With 6 it stays at 0.8, and
  // lines above 6 / 0.8 = 7.5 are cut; the 1.001 forgives rounding.
  const float squeeze = std::max(NarrowestSqueeze, width / widest);
  for (Glyphs& line : lines) {
    if (WidthOf(line) * squeeze > width * 1.001f) Shorten(line, typeface, width / squeeze);
  }
  return squeeze;
}

float BaselineShare(Font font) { return font == Font::Title ? 0.385f : 0.35f; }

}  // namespace

std::string Verbatim(std::string_view text) {
  std::string marked;
  for (const char byte : text) marked += byte == '<' ? BracketMark : std::string_view(&byte, 1);
  return marked;
}

std::string FindUnknownLetter(std::string_view text) {
  while (!text.empty()) {
    const std::string_view rest = text;
    const char32_t letter = TakeLetter(text);
    const bool isAscii = letter < 0x80;
    if (isAscii || (Typeface::Get(Font::Title).Has(letter) && Typeface::Get(Font::Text).Has(letter))) continue;
    return std::string(rest.substr(0, rest.size() - text.size()));
  }
  return {};
}

TextLayout LayOutText(const std::string& text, const TextStyle& style, Vec2 box) {
  const Letters letters = ReadMarks(text);
  const Typeface& typeface = Typeface::Get(style.font);
  const float room = box.x / style.size;
  std::vector<Glyphs> lines = LinesOf(letters.text, typeface, style.wraps ? room : 0, style.align);
  TextLayout result;
  result.squeeze = Squeeze(lines, typeface, room);

  const float step = style.lineHeight * style.size;
  result.size.y = step * static_cast<float>(lines.size());
  // At size 20 with a line height of 1.2, step is 24, and the text font's first baseline lies 12 +
  // 7 = 19 below the top.
  float baseline = (style.wraps ? 0 : (box.y - result.size.y) / 2) + step / 2 + BaselineShare(style.font) * style.size;
  for (const Glyphs& line : lines) {
    const float toUnits = style.size * result.squeeze;
    const float width = WidthOf(line) * toUnits;
    result.size.x = std::max(result.size.x, width);
    float pen = style.align == Align::Left ? 0 : (box.x - width) / (style.align == Align::Centre ? 2 : 1);
    for (const ShapedGlyph& glyph : line) {
      result.glyphs.push_back({glyph,
                               {pen + glyph.offset.x * toUnits, baseline + glyph.offset.y * style.size},
                               letters.colours[glyph.letter]});
      pen += glyph.advance * toUnits;
    }
    baseline += step;
  }
  return result;
}

void WriteLayoutKey(std::string& key, const std::string& text, const TextStyle& style, Vec2 box) {
  key = text;
  // This tail has the same length for each key, so texts of different length can't be mixed up.
  const auto append = [&](const auto& value) { key.append(reinterpret_cast<const char*>(&value), sizeof(value)); };
  append(style.font);
  append(style.size);
  append(style.align);
  append(style.wraps);
  append(style.lineHeight);
  // The layout doesn't read the outline, but TextPainter keeps its quads under this key, and they
  // differ with and without one.
  append(style.outline.has_value());
  append(box);
}

Vec2 Painter::MeasureText(const std::string& text, const TextStyle& style, float width) {
  // Rows and floating texts ask in every frame.
  static std::unordered_map<std::string, Vec2> known;
  static std::string key;
  WriteLayoutKey(key, text, style, {width, 0});
  // Cleared before the lookup, as entry must stay valid until the result is stored.
  if (known.size() > KeptMeasures) known.clear();
  const auto [entry, isNew] = known.try_emplace(key);
  if (!isNew) return entry->second;

  TextStyle oneLine = style;
  oneLine.wraps = false;
  Vec2 size = LayOutText(text, oneLine, {}).size;
  if (width > 0 && style.wraps) size.y = LayOutText(text, style, {width, 0}).size.y;
  return entry->second = size;
}
