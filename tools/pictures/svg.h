#pragma once

#include <sstream>
#include <string>
#include <vector>

#include "bitmap.h"
#include "engine/base/geometry.h"

class TableRow;

// Draws what `area` shows of an SVG text (without its outer element), with `density` pixels for each unit.
Bitmap DrawSvg(const std::string& shapes, Rect area, double density);

// Puts texts and numbers together.
template <typename... Words>
std::string Text(const Words&... words) {
  std::ostringstream text;
  (text << ... << words);
  return text.str();
}

void Replace(std::string& text, const std::string& word, const std::string& by);

// The dark line round every sticker.
inline constexpr const char* Ink = "#2e1b3c";

// As in "#2e1b3c".
bool IsColour(const std::string& text);
// So many of a field. What is missing or wrong is named, and drawn in a glaring one.
std::vector<std::string> ReadColours(const TableRow& row, const std::string& field, size_t count);

// A line of ink round the outer edge. With a `backing`, gaps up to 20 units wide are closed with that colour.
std::string WithInkLine(const std::string& shapes, double width, const std::string& backing = "");

// Turns the hue by so many degrees, then multiplies the saturation, then each of red, green and blue by the wash.
struct Colouring {
  double hue = 0;
  double saturation = 1;
  std::string wash = "#ffffff";
};
std::string Recoloured(const std::string& shapes, const Colouring& colouring);

// A shape that stands out: its upper edge catches the light, its lower edge is a lip. `id` is its own within a drawing.
struct Relief {
  std::string id;
  std::string path;
  std::vector<std::string> colours;  // Face, light, lip.
  double light = 0;
  double lip = 0;
};
std::string Raised(const Relief& relief);

std::string Disc(double x, double y, double radius);
std::string RoundedRect(Rect rect, double radius, bool squareBelow = false);

// Wedges from a centre, as wide as the gaps between them; the first begins straight up.
std::string Rays(double x, double y, double length, int count);
