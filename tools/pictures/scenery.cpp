/*
 * Makes one sheet with one picture from each SVG file of the scenery folder. ScenerySheet works on
 * the file as plain text: it drops the comments, puts drawings in the place of icon tags, and
 * turns outline attributes into filters. The finished text is both the sheet's recipe and what is
 * drawn, so a changed icon also redraws the scenery that uses it. A file that fails on the way
 * becomes a sheet that throws when drawn, which lets BuildSheets report it among its troubles
 * while the others go on.
 */
#include "scenery.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>

#include "drawing.h"
#include "engine/system/folders.h"
#include "svg.h"

namespace {

using Attributes = std::map<std::string, std::string>;

// Of a tag like <icon name="noto:house" x="205"/>.
Attributes AttributesOf(const std::string& tag) {
  // Finds each equals sign followed by a double quote and looks backwards for the start of the
  // name. If nothing stands before the name, npos + 1 is 0, so a bare outline="6" works as well. A
  // name given twice keeps its last value, and an unclosed value runs to the end of the text.
  Attributes attributes;
  for (size_t equals = tag.find("=\""); equals != std::string::npos;) {
    const size_t name = tag.find_last_of(" \n<", equals) + 1;
    const size_t end = std::min(tag.find('"', equals + 2), tag.size());
    attributes[tag.substr(name, equals - name)] = tag.substr(equals + 2, end - equals - 2);
    equals = tag.find("=\"", end);
  }
  return attributes;
}

// The fallback is for a missing attribute only. Text that is no number makes stod throw, which
// ends in a BrokenSheet.
double Number(const Attributes& attributes, const std::string& name, double fallback = 0) {
  const auto found = attributes.find(name);
  return found == attributes.end() ? fallback : std::stod(found->second);
}

// Puts the result of `change` in the place of each passage from `start` to `end`.
template <typename Change>
std::string Changed(const std::string& text, const std::string& start, const std::string& end, Change change) {
  std::string result;
  size_t rest = 0;
  // The search goes on behind the passage in the original text, so what change returns is not
  // searched again.
  for (size_t at = text.find(start); at != std::string::npos; at = text.find(start, rest)) {
    result.append(text, rest, at - rest);
    // Looks for the end behind the whole start; otherwise the opening quote of an outline would
    // also count as its closing one. Without an end the passage takes all the remaining text.
    rest = std::min(text.find(end, at + start.size()), text.size() - end.size()) + end.size();
    result += change(text.substr(at, rest - at));
  }
  return result.append(text, rest);
}

// <icon name="noto:house" x="205" y="87" size="70" turn="0" flip="false"/>: an icon with its centre at x, y.
std::string PlaceIcon(const IconSets& icons, const std::string& tag) {
  const Attributes icon = AttributesOf(tag);
  const auto name = icon.find("name");
  if (name == icon.end() || !icons.Has(name->second)) throw std::runtime_error("no icon set has the icon of " + tag);
  // Icons are drawn on a square of 128, so a size of 64 gives 0.5.
  const double scale = Number(icon, "size") / 128;
  const bool isFlipped = icon.contains("flip") && icon.at("flip") == "true";
  // All other attributes belong to the drawing round the icon.
  std::string others;
  for (const auto& [key, value] : icon)
    if (key != "name" && key != "x" && key != "y" && key != "size" && key != "turn" && key != "flip")
      others += " " + key + "='" + value + "'";
  // SVG applies these from right to left: the icon's centre, 64, 64, goes to the origin, then it
  // is scaled or mirrored, turned, and moved to x, y. In another order it would turn about a
  // corner.
  return Text("<g", others, " transform='translate(", Number(icon, "x"), " ", Number(icon, "y"), ") rotate(",
              Number(icon, "turn"), ") scale(", isFlipped ? -scale : scale, " ", scale, ") translate(-64 -64)'>",
              icons.Drawing(name->second), "</g>");
}

// outline="6" on a group: ink all round it, in the shape of what it shows.
std::string Outline(const std::string& attribute) {
  return "filter=\"url(#outline" + std::to_string(static_cast<int>(Number(AttributesOf(attribute), "outline"))) + ")\"";
}

// Widens the shape's alpha, blurs it to round the corners, then sharpens the edge again: slope and
// intercept send alpha below about 0.29 to 0 and above 0.4 to 1. A width of 6 widens by 3.3 and
// blurs by 2.52. The id must match the one Outline refers to.
std::string OutlineFilter(int width) {
  return Text("<filter id='outline", width, "' x='-15%' y='-15%' width='130%' height='130%'",
              " color-interpolation-filters='sRGB'><feMorphology in='SourceAlpha' operator='dilate' radius='",
              0.55 * width, "'/><feGaussianBlur stdDeviation='", 0.42 * width,
              "'/><feComponentTransfer result='shape'><feFuncA type='linear' slope='9' intercept='-2.6'/>",
              "</feComponentTransfer><feFlood flood-color='", Ink,
              "'/><feComposite in2='shape' operator='in' result='ink'/><feMerge><feMergeNode in='ink'/>",
              "<feMergeNode in='SourceGraphic'/></feMerge></filter>");
}

SheetPlan ScenerySheet(const IconSets& icons, const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  std::string svg(std::istreambuf_iterator<char>(file), {});
  // Comments go first, so that icons inside them are not placed and the first tag left is the one
  // with the size.
  svg = Changed(svg, "<!--", "-->", [](const std::string&) { return ""; });
  svg = Changed(svg, "<icon ", "/>", [&](const std::string& tag) { return PlaceIcon(icons, tag); });
  std::string filters;
  svg = Changed(svg, "outline=\"", "\"", [&](const std::string& attribute) {
    filters += OutlineFilter(static_cast<int>(Number(AttributesOf(attribute), "outline")));
    return Outline(attribute);
  });

  const Attributes attributes = AttributesOf(svg.substr(0, svg.find('>')));
  const Vec2 size{static_cast<float>(Number(attributes, "width", 8)),
                  static_cast<float>(Number(attributes, "height", 8))};
  const std::string name = path.stem();
  SheetPlan sheet{
      .name = "scenery-" + name, .densities = {1, 1.5, 2}, .recipe = filters + svg, .draw = {}, .repeatsEdges = true};
  sheet.draw = [name, size, shapes = sheet.recipe, densities = sheet.densities] {
    return std::vector<BakedPicture>{{.name = "scenery/" + name,
                                      .size = size,
                                      .pivot = {},
                                      .borders = {},
                                      .bitmaps = DrawSharp(shapes, {0, 0, size.x, size.y}, densities)}};
  };
  return sheet;
}

// Says what is wrong when its turn comes to be drawn.
SheetPlan BrokenSheet(const std::filesystem::path& path, const std::string& trouble) {
  // BuildSheet writes its note only after drawing, so this sheet fails anew in each run until its
  // file is mended.
  return {.name = "scenery-" + path.stem().string(), .densities = {1, 2}, .recipe = {}, .draw = [trouble] {
            // The vector behind the comma is never made; it gives the lambda the return type that
            // draw needs.
            return throw std::runtime_error(trouble), std::vector<BakedPicture>();
          }};
}

}  // namespace

std::vector<SheetPlan> ScenerySheets(const IconSets& icons) {
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(ContentFolder() / "looks/scenery"))
    if (entry.path().extension() == ".svg") files.push_back(entry.path());
  // The directory's order is unspecified; sorting keeps the sheets in the same order in each run.
  std::sort(files.begin(), files.end());
  std::vector<SheetPlan> sheets;
  for (const auto& file : files) {
    try {
      sheets.push_back(ScenerySheet(icons, file));
    } catch (const std::exception& error) {
      sheets.push_back(BrokenSheet(file, error.what()));
    }
  }
  return sheets;
}
