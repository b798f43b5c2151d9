/*
 * Opens the font files of a typeface, shapes text with HarfBuzz and draws single glyphs with
 * FreeType. A typeface may be spread over several files: Shape gives each stretch of text to the
 * first file that has its letters and notes the file's index in the glyph, and Draw loads the
 * glyph from there. Shape's lengths are shares of the font size and don't depend on the size that
 * Draw sets. Draw changes the state of the shared face, so two calls must not run at once.
 */
#include "engine/text/typeface.h"

#include <ft2build.h>
#include <hb-ft.h>
#include <hb.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include "engine/base/log.h"
#include "engine/system/folders.h"

namespace {

FT_Library Library() {
  static const FT_Library library = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return library;
}

// FreeType takes matrices in 1/65536 and lengths in 1/64: 1.5 is 98304 in the one and 96 in the
// other.
FT_Fixed Fixed(float value) { return std::lround(value * 65536); }
FT_Pos SixtyFourths(float value) { return std::lround(value * 64); }

// How wide a stroke must be to fill this contour, and whether it runs against the clock.
struct ContourRoom {
  double radius, area;
};

// The area comes from the shoelace formula, with curves taken as the polygon of their points, and
// its sign tells the direction. Twice the area over the length is the radius for a circle and half
// the side for a square: 2 * 10000 / 400 = 50.
ContourRoom Measure(const FT_Vector* points, int count) {
  double area = 0, length = 0;
  for (int i = 0; i < count; ++i) {
    const FT_Vector a = points[i], b = points[(i + 1) % count];
    area += static_cast<double>(a.x * b.y - a.y * b.x) / 2;
    length += std::hypot(b.x - a.x, b.y - a.y);
  }
  return {length > 0 ? 2 * std::abs(area) / length : 0, area};
}

// A stroke wider than the hole of an "a" would turn the hole inside out and leave a dot open.
void CloseHoles(FT_Outline& outline, FT_Pos stroke) {
  double whole = 0;
  std::vector<ContourRoom> contours;
  for (int i = 0, start = 0; i < outline.n_contours; start = outline.contours[i++] + 1) {
    contours.push_back(Measure(outline.points + start, outline.contours[i] + 1 - start));
    whole += contours.back().area;
  }
  short points = 0, kept = 0;
  for (int i = 0, start = 0, end = 0; i < outline.n_contours; ++i, start = end) {
    // Read before contours is written below. Kept contours move forward in the same arrays, and as
    // kept never passes i, no unread end is overwritten.
    end = outline.contours[i] + 1;
    const ContourRoom& contour = contours[static_cast<size_t>(i)];
    // A hole runs against the sum of the areas. The 32 adds half a pixel: with a stroke of 64, a
    // hole of radius 90 is dropped and one of 100 stays.
    if (contour.area * whole < 0 && contour.radius <= static_cast<double>(stroke) + 32) continue;
    std::copy(outline.points + start, outline.points + end, outline.points + points);
    std::copy(outline.tags + start, outline.tags + end, outline.tags + points);
    points = static_cast<short>(points + end - start);
    outline.contours[kept++] = static_cast<short>(points - 1);
  }
  outline.n_points = points;
  outline.n_contours = kept;
}

// Leaves a glyph that is larger all round.
void Widen(FT_Glyph& glyph, FT_Pos stroke) {
  FT_Stroker stroker = nullptr;
  FT_Stroker_New(Library(), &stroker);
  FT_Stroker_Set(stroker, stroke, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
  CloseHoles(reinterpret_cast<FT_OutlineGlyph>(glyph)->outline, stroke);
  // False picks the outer border, true frees the old glyph and puts the new one in its place.
  FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
  FT_Stroker_Done(stroker);
}

}  // namespace

struct Typeface::File {
  explicit File(FT_Face f) : face(f) {
    hb_face_t* shape = hb_ft_face_create_referenced(face);
    // The font holds its own reference to shape, and its default scale is the face's units per em,
    // by which Shape divides.
    font = hb_font_create(shape);
    hb_face_destroy(shape);
  }
  ~File() {
    hb_font_destroy(font);
    FT_Done_Face(face);
  }

  FT_Face face;
  hb_font_t* font;
};

Typeface& Typeface::Get(Font font) {
  static Typeface title("paytone-one-");
  static Typeface text("baloo-2-");
  return font == Font::Title ? title : text;
}

Typeface::Typeface(std::string_view filePrefix) {
  const std::filesystem::path folder = AssetsFolder() / "fonts";
  std::vector<std::string> paths;
  std::error_code error;
  for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
    if (entry.path().filename().string().starts_with(filePrefix)) paths.push_back(entry.path());
  }
  std::sort(paths.begin(), paths.end());  // The plain Latin letters come first.
  for (const std::string& path : paths) {
    FT_Face face = nullptr;
    if (FT_New_Face(Library(), path.c_str(), 0, &face) == 0) {
      files.push_back(std::make_unique<File>(face));
    } else {
      LogWarning(path + ": cannot be read as a font");
    }
  }
  if (files.empty()) LogWarning(folder.string() + ": no font \"" + std::string(filePrefix) + "\", its texts are empty");
}

Typeface::~Typeface() = default;

bool Typeface::Has(char32_t letter) const {
  return std::ranges::any_of(files, [&](const auto& file) { return FT_Get_Char_Index(file->face, letter) != 0; });
}

uint8_t Typeface::FileWith(char32_t letter) const {
  for (size_t i = 0; i < files.size(); ++i) {
    if (FT_Get_Char_Index(files[i]->face, letter) != 0) return static_cast<uint8_t>(i);
  }
  return 0;  // Its box for unknown letters.
}

std::vector<ShapedGlyph> Typeface::Shape(std::u32string_view text) const {
  std::vector<ShapedGlyph> result;
  if (files.empty()) return result;
  hb_buffer_t* buffer = hb_buffer_create();
  for (size_t start = 0, end = 0; start < text.size(); start = end) {
    const uint8_t file = FileWith(text[start]);
    while (end < text.size() && FileWith(text[end]) == file) ++end;

    hb_buffer_clear_contents(buffer);
    // The whole text goes in with the range to shape, so that cluster becomes an index into text
    // and HarfBuzz sees the letters around the range.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), static_cast<int>(text.size()),
                        static_cast<unsigned>(start), static_cast<int>(end - start));
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(files[file]->font, buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    const float unit = 1 / static_cast<float>(files[file]->face->units_per_EM);
    for (unsigned i = 0; i < count; ++i) {
      // After shaping, codepoint holds the glyph's index in the file. HarfBuzz counts y upwards,
      // the layout downwards.
      result.push_back(
          {infos[i].cluster,
           infos[i].codepoint,
           file,
           static_cast<float>(places[i].x_advance) * unit,
           {static_cast<float>(places[i].x_offset) * unit, -static_cast<float>(places[i].y_offset) * unit}});
    }
  }
  hb_buffer_destroy(buffer);
  return result;
}

GlyphBitmap Typeface::Draw(const ShapedGlyph& shaped, const GlyphLook& look) const {
  FT_Face face = files[shaped.file]->face;
  FT_Set_Char_Size(face, 0, SixtyFourths(look.pixels), 72, 72);
  FT_Matrix squeeze{Fixed(look.squeeze), 0, 0, Fixed(1)};
  FT_Vector shift{SixtyFourths(look.fraction), 0};
  FT_Set_Transform(face, &squeeze, &shift);
  FT_Glyph glyph = nullptr;
  // Hinting moves edges by whole pixels. In smaller letters that closes an "i" and flattens an "8".
  constexpr float SmallestHinted = 11;
  const int hinting = look.pixels < SmallestHinted ? FT_LOAD_NO_HINTING : FT_LOAD_TARGET_LIGHT;
  if (FT_Load_Glyph(face, shaped.index, FT_LOAD_NO_BITMAP | hinting) != 0 || FT_Get_Glyph(face->glyph, &glyph) != 0) {
    return {};
  }

  if (look.outline > 0) Widen(glyph, SixtyFourths(look.outline));

  GlyphBitmap result;
  // On success the bitmap replaces the outline in glyph; on failure the outline stays. Either way
  // there is one glyph to free.
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
    const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
    const FT_Bitmap& bitmap = drawn->bitmap;
    result = {static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), drawn->left, -drawn->top, {}};
    for (unsigned y = 0; y < bitmap.rows; ++y) {
      // Rows in the buffer may be padded, so pitch leads from one to the next, while coverage
      // holds them without gaps.
      const uint8_t* row = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch;
      result.coverage.insert(result.coverage.end(), row, row + bitmap.width);
    }
  }
  FT_Done_Glyph(glyph);
  return result;
}
