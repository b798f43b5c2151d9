/*
 * Draws SVG text with librsvg and builds the pieces that such text is put together from. The
 * builders only join strings: some return bare path data, others return whole elements wrapped in
 * filters or clip paths, so their results can be nested before one call of DrawSvg turns them into
 * pixels. Filters and clip paths are found by id within the finished drawing, which is why the ids
 * are made from the values they depend on or are handed in by the caller.
 */
#include "svg.h"

#include <librsvg/rsvg.h>

#include <cmath>
#include <numbers>
#include <stdexcept>

#include "engine/tables/table.h"

// The view box maps `area` onto the whole bitmap: an area of 128 by 128 at density 2 gives 256 by
// 256 pixels. Sizes that are no whole number of pixels are rounded. Throws when the text cannot be
// parsed or rendered.
Bitmap DrawSvg(const std::string& shapes, Rect area, double density) {
  const std::string svg =
      Text("<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' width='", area.w,
           "' height='", area.h, "' viewBox='", area.x, " ", area.y, " ", area.w, " ", area.h, "'>", shapes, "</svg>");
  Bitmap bitmap(static_cast<int>(std::lround(area.w * density)), static_cast<int>(std::lround(area.h * density)));

  GError* error = nullptr;
  // The stream reads from `svg` without copying it, so the string has to outlive the stream.
  GInputStream* stream = g_memory_input_stream_new_from_data(svg.data(), static_cast<gssize>(svg.size()), nullptr);
  // Some drawings have more elements than librsvg takes from strangers.
  RsvgHandle* handle = rsvg_handle_new_from_stream_sync(stream, nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &error);
  if (handle) {
    Brush brush(bitmap);
    const RsvgRectangle viewport{0, 0, static_cast<double>(bitmap.width), static_cast<double>(bitmap.height)};
    rsvg_handle_render_document(handle, brush, &viewport, &error);
    g_object_unref(handle);
  }
  g_object_unref(stream);
  // By now the handle and the stream are released, so throwing leaks nothing. The message belongs
  // to the error and is copied before that is freed.
  if (error) {
    const std::string trouble = error->message;
    g_error_free(error);
    throw std::runtime_error(trouble + " in: " + shapes.substr(0, 200));
  }
  return bitmap;
}

// The search goes on behind the inserted text, so `by` may itself contain `word`. `word` must not
// be empty, as it would be found at every place.
void Replace(std::string& text, const std::string& word, const std::string& by) {
  for (size_t at = text.find(word); at != std::string::npos; at = text.find(word, at + by.size()))
    text.replace(at, word.size(), by);
}

// Short forms such as "#fff" are refused. Recoloured relies on two digits for each channel at
// fixed places.
bool IsColour(const std::string& text) {
  return text.size() == 7 && text[0] == '#' && text.find_first_not_of("0123456789abcdefABCDEF", 1) == std::string::npos;
}

// The result has exactly `count` entries and each is a valid colour, so callers may index it
// without checks. Surplus colours are dropped. Missing ones are filled in before the loop and pass
// its test, so they are complained of only once.
std::vector<std::string> ReadColours(const TableRow& row, const std::string& field, size_t count) {
  constexpr const char* Wrong = "#ff00ff";  // Nobody overlooks it.
  std::vector<std::string> colours = row.Texts(field);
  if (colours.size() != count) row.Complain(field, Text("needs ", count, " colours"));
  colours.resize(count, Wrong);
  for (std::string& colour : colours) {
    if (IsColour(colour)) continue;
    row.Complain(field, "holds \"" + colour + "\", which is no colour like \"#2e1b3c\"");
    colour = Wrong;
  }
  return colours;
}

// The filter widens the silhouette by `width`, floods it with ink and lays the drawing on top, so
// that ink shows only where the silhouette grew. The id leaves out the "#" of the backing, which
// would not fit into the url that refers to it.
std::string WithInkLine(const std::string& shapes, double width, const std::string& backing) {
  // Equal filters have equal names, so that it does not matter which of them an element finds.
  const std::string id = Text("ink-", width, "-", backing.empty() ? "" : backing.substr(1));
  std::string filter =
      Text("<filter id='", id, "' x='-15%' y='-15%' width='130%' height='130%'", " color-interpolation-filters='sRGB'>",
           "<feMorphology in='SourceAlpha' operator='dilate' radius='", width, "' result='wider'/>",
           "<feFlood flood-color='", Ink, "'/><feComposite in2='wider' operator='in' result='line'/>");
  std::string under;
  if (!backing.empty()) {
    // Growing by 10 from both sides closes a gap of 20. Shrinking by 10 brings the outer edge
    // back, but a closed gap stays closed.
    filter += Text("<feMorphology in='SourceAlpha' operator='dilate' radius='10'/>",
                   "<feMorphology operator='erode' radius='10' result='closed'/>", "<feFlood flood-color='", backing,
                   "'/><feComposite in2='closed' operator='in' result='backing'/>");
    under = "<feMergeNode in='backing'/>";
  }
  return Text(filter, "<feMerge>", under,
              "<feMergeNode in='line'/><feMergeNode in='SourceGraphic'/></feMerge></filter>", "<g filter='url(#", id,
              ")'>", shapes, "</g>");
}

std::string Recoloured(const std::string& shapes, const Colouring& colouring) {
  // A colouring that changes nothing adds no filter.
  if (colouring.hue == 0 && colouring.saturation == 1 && colouring.wash == "#ffffff") return shapes;
  // Reads two hex digits as a share of 1: "#ff8000" gives 1 for red, 128 / 255 or about 0.5 for
  // green, and 0 for blue. The wash must have passed IsColour, or the conversion may throw.
  const auto share = [&](int place) { return std::stoi(colouring.wash.substr(place, 2), nullptr, 16) / 255.0; };
  const std::string id = Text("colours", colouring.hue, "-", colouring.saturation, "-", colouring.wash.substr(1));
  return Text("<filter id='", id, "' x='0' y='0' width='1' height='1' color-interpolation-filters='sRGB'>",
              "<feColorMatrix type='hueRotate' values='", colouring.hue, "'/>",
              "<feColorMatrix type='saturate' values='", colouring.saturation, "'/>",
              "<feColorMatrix type='matrix' values='", share(1), " 0 0 0 0 0 ", share(3), " 0 0 0 0 0 ", share(5),
              " 0 0 0 0 0 1 0'/></filter><g filter='url(#", id, ")'>", shapes, "</g>");
}

// Paints the whole shape in the light colour, then, inside a copy moved down by `light`, the lip
// colour and over it the face moved up by `lip`. A shape from 0 to 100 with light 4 and lip 8
// shows light down to 4, face down to 92 and lip below. Needs three colours.
std::string Raised(const Relief& relief) {
  const auto moved = [&](double y, const std::string& colour) {
    return Text("<path d='", relief.path, "' transform='translate(0 ", y, ")' fill='", colour, "'/>");
  };
  const auto clip = [&](const std::string& id, double y) {
    return Text("<clipPath id='", id, "'>", moved(y, "#000"), "</clipPath>");
  };
  const std::string below = relief.id + "-below-the-light";
  return Text(clip(relief.id, 0), clip(below, relief.light), "<g clip-path='url(#", relief.id, ")'>",
              moved(0, relief.colours.at(1)), "<g clip-path='url(#", below, ")'>", moved(0, relief.colours.at(2)),
              moved(-relief.lip, relief.colours.at(0)), "</g></g>");
}

// Two half circles, since SVG leaves out an arc that ends where it began.
std::string Disc(double x, double y, double r) {
  return Text("M", x - r, " ", y, "a", r, " ", r, " 0 1 1 ", 2 * r, " 0a", r, " ", r, " 0 1 1 ", -2 * r, " 0Z");
}

// Runs clockwise from the upper left. With `squareBelow` the lower radius is 0, so the lower arcs
// shrink to points and leave square corners.
std::string RoundedRect(Rect rect, double r, bool squareBelow) {
  const double right = rect.x + rect.w, bottom = rect.y + rect.h;
  const double below = squareBelow ? 0 : r;
  const auto corner = [](double radius, double x, double y) {
    return Text("A", radius, " ", radius, " 0 0 1 ", x, " ", y);
  };
  return Text("M", rect.x + r, " ", rect.y, "H", right - r, corner(r, right, rect.y + r), "V", bottom - below,
              corner(below, right - below, bottom), "H", rect.x + below, corner(below, rect.x, bottom - below), "V",
              rect.y + r, corner(r, rect.x + r, rect.y), "Z");
}

// Tips stand half a step apart, and each wedge spans an even tip and the next odd one. With a
// count of 4 the wedges reach from 0 to 45 degrees, from 90 to 135, and so on. The cosine is
// subtracted because y grows downwards.
std::string Rays(double x, double y, double length, int count) {
  std::string path;
  const auto tip = [&](int half) {
    const double angle = half * std::numbers::pi / count;
    return Text("L", x + std::sin(angle) * length, " ", y - std::cos(angle) * length);
  };
  for (int i = 0; i < count; ++i) path += Text("M", x, " ", y, tip(2 * i), tip(2 * i + 1), "Z");
  return path;
}
